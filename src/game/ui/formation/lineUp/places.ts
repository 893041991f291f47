/** The positions and slots of a formation on the screen. */
import type { Numbered } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { CardInfo } from '#game/model/CardInfo';
import { SlotAttr, tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import type { Component } from '#platform/ui/Component';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { CardTypes } from '../bonds/campBonds';
import type { FormData } from './FormData';
import { GetFormCInfo, IsFriendTag } from './formCards';

export interface Place {
  /** The frame around the place, which stays visible when nobody stands there. */
  readonly frame: UIComponent;
  readonly head: Component;
  readonly data: FormData;
  /** The position or the slot, from 1 on. */
  readonly index: number;
  /** The id of whoever stands there; 0 for nobody. */
  readonly id: number;
  /** Draws whoever stands there on any head. Returns false if nobody does. */
  draw(head: Component): boolean;
}

/** A hero of somebody else's line-up. */
export interface ShownCard {
  readonly pos: number;
  readonly card_type: number;
  readonly star: number;
  readonly lev: number;
}

export function showCardHead(head: Component, idCard: number, form: number): boolean {
  const card = GetFormCInfo(idCard, form);
  if (!card) return false;
  const param = tmpItemParam.get().SetTipNone();
  if (card instanceof CardInfo) param.SetCardInfo(card);
  else
    param
      .SetItemType(card.idCardType)
      .SetStarLev(card.u32Star)
      .SetLev(card.u8Lev)
      .SetAttr(SlotAttr.cardSkin, card.nSkinId ?? 0);
  item.SetParam(head, param.SetAttr(SlotAttr.lent, Number(IsFriendTag(idCard, form))));
  return true;
}

export function showEudemonHead(head: Component, idEudemon: number): boolean {
  const eudemon = ZxEudemonMgr.Ins.GetEudemonObj().get(idEudemon);
  if (eudemon) item.SetParam(head, tmpItemParam.get().SetEudInfo(eudemon).SetTipNone());
  return !!eudemon;
}

export function cardPlace(data: FormData, index: number, frame: UIComponent, head: Component): Place {
  const id = data.posObj[index];
  return { frame, head, data, index, id, draw: (on) => showCardHead(on, id, data.eForm) };
}

/** The places of the open positions in a grid of nine. */
export function cardPlaces(data: FormData, frames: Numbered<UIComponent>, heads: Numbered<Component>): Place[] {
  return data.openPositions.map((position) => cardPlace(data, position, frames[position], heads[position]));
}

export function eudemonPlaces(data: FormData, frames: Numbered<UIComponent>, heads: Numbered<Component>): Place[] {
  return frames.entries().map(([index, frame]) => {
    const id = data.posEudemon[index];
    return { frame, head: heads[index], data, index, id, draw: (on) => showEudemonHead(on, id) };
  });
}

export function showPlaces(places: readonly Place[]): void {
  for (const { head, draw } of places) visible(head, draw(head));
}

/** Draws a grid of nine: the positions that the style opens, with their heroes. */
export function showGrid(data: FormData, frames: Numbered<UIComponent>, heads: Numbered<Component>): void {
  for (const [position, frame] of frames.entries()) visible(frame, data.openPositions.includes(position));
  showPlaces(cardPlaces(data, frames, heads));
}

/** Shows the enemy's side. Only taken positions are visible. */
export function showEnemyGrid(cards: readonly ShownCard[], frames: Numbered<UIComponent>, heads: Numbered<Component>): void {
  for (const [position, frame] of frames.entries()) {
    const card = cards.find(({ pos }) => pos === position);
    for (const part of [frame, heads[position]]) visible(part, !!card);
    if (!card) continue;
    item.SetParam(heads[position], tmpItemParam.get().SetItemType(card.card_type).SetStarLev(card.star).SetLev(card.lev).SetTipNone());
  }
}

export const typesOf = (cards: readonly ShownCard[]): CardTypes => Object.fromEntries(cards.map((card) => [card.pos, card.card_type]));
