/** The list of heroes from which the player chooses, for both kinds of voyages. */

import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { s_card } from '#game/data/tables/s_card';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import type { Sailor } from './crew';

export function sailorOf(idCard: number): Sailor | undefined {
  const card = ZxCardMgr.Ins.GetCInfo(idCard);
  const row = card && s_card.Ins.Query(card.idCardType);
  return card && row && { idCard, star: card.u32Star, camp: row.sk_camp, sort: s_card.Ins.QuerySort(card.idCardType) };
}

/** The heroes of a camp (0 for all camps) who are not on a mission. Those with the most stars come first. */
export function sailorsAtHome(away: readonly number[], camp: number): Sailor[] {
  return [...ZxCardMgr.Ins.GetCInfoAll().values()]
    .filter(({ idCard, idCardType }) => !away.includes(idCard) && s_card.Ins.Query(idCardType)?.CheckCamp(camp))
    .flatMap(({ idCard }) => sailorOf(idCard) ?? [])
    .sort((a, b) => b.star - a.star || a.camp - b.camp || a.sort - b.sort);
}

/** If the player does not own the hero, the slot is hidden. */
export function showSailor(slot: Component, idCard: number): void {
  const card = ZxCardMgr.Ins.GetCInfo(idCard);
  slot.visible = !!card;
  if (card) item.SetParam(slot, tmpItemParam.get().SetCardInfo(card).SetTipNone());
}

const MET = 0x13a703;
const UNMET = 0xff0000;

export const conditionColour = (isMet: boolean): number => (isMet ? MET : UNMET);

export interface HeroPicker {
  OnSetCard(idCard: number): void;
  CheckInTmpForm(idCard: number): boolean;
}

export const sailorParts = { card: Component, g_inForm: Group };

/** A hero in the list, by his id. */
export abstract class SailorRow extends BaseItemRenderer<typeof sailorParts, number> {
  protected abstract get picker(): HeroPicker;

  override OnCreateTbl(): void {
    this.touchEnabled = true;
    this.touchChildren = false;
    this.tap(this, () => this.picker.OnSetCard(this.data));
  }

  OnDataChg(): void {
    showSailor(this.ui.card, this.data);
    this.ui.g_inForm.visible = this.picker.CheckInTmpForm(this.data);
  }
}
