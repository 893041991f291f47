/*
 * Shows a talent as an item, with the number the player has and a button to choose it. A subclass
 * names the window, works out the offer and decides what choosing does. `OpenFor` stores the row
 * that drawing and the button depend on, and hiding the window drops it again.
 */
import { strGet, strHtmlParse } from '#core/base/strings';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import type { s_card_talent_item } from '#game/data/tables/s_card_talent';
import { s_item_type } from '#game/data/tables/s_item_type';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { plainParam } from '../talents/talentViews';

const CHOOSE = 10000428;

export const wantedTipParts = { item: Component, Name: Label, Desc: Label, Num: Label, btnR: Button };

export const WANTED_TIP_OPTIONS = { skin: 'TipWishesSkin', need_black: true, ani: true } as const;

/** The tip of a talent in a `WantedList`, with a button that chooses it. */
export abstract class WantedTip extends UIBase<typeof wantedTipParts> {
  private m_ItemType?: s_card_talent_item;

  protected abstract readonly windowId: number;
  /** The item that stands for the talent, how many of it the player has, and whether he may choose the talent. */
  protected abstract offerOf(row: s_card_talent_item): { itemType: number; owned: number; isAllowed: boolean };
  protected abstract OnChoose(row: s_card_talent_item): void;

  OpenFor(row: s_card_talent_item): void {
    this.m_ItemType = row;
    // The row has to be stored before the window opens, since `OnUpdateUI` draws nothing without
    // it. A talent without an entry in `s_item_type` opens no window.
    if (s_item_type.Ins.Query(row.sk_id)) UIMgr.Ins.OpenWindow(this.windowId);
  }

  override OnCreateWindow(): void {
    // The row is read at the tap, so the button acts on the talent shown now and does nothing once
    // the row is dropped.
    this.tap(this.ui.btnR, () => this.m_ItemType && this.OnChoose(this.m_ItemType));
  }

  override OnUpdateUI(): void {
    if (!this.m_ItemType) return;
    const { ui } = this;
    const { itemType, owned, isAllowed } = this.offerOf(this.m_ItemType);
    item.SetParam(ui.item, plainParam(itemType));
    ui.Name.text = s_item_type.Ins.QueryName(itemType);
    // `itemType` comes from the subclass and may differ from the id checked in `OpenFor`, so its
    // entry can be missing; the description is then empty.
    ui.Desc.textFlow = strHtmlParse(s_item_type.Ins.Query(itemType)?.sk_desc ?? '');
    ui.Num.text = String(owned);
    ui.btnR.label = strGet(CHOOSE);
    ui.btnR.enabled = isAllowed;
    MainCommon.setComponentGray(ui.btnR, !isAllowed);
  }

  override OnHideWindow(): void {
    this.m_ItemType = undefined;
  }
}
