/*
 * Draws one candidate with a mark if he is the chosen one. The choice itself lives in the picking
 * window: taps go to its `Choose`, which then updates the rows concerned so that they read it
 * again.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { CardInfo } from '#game/model/CardInfo';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';

const parts = { cardHead: Component, g_confirm: Group };

/**
 * Looked up at each call by name, because that window imports this module and a direct import
 * would close a circle.
 */
const picker = () => getWnd('WndCrystalSlotInsert');

/** A hero who could enter the crystal. */
export class WndCrystalSlotInsertTbl extends BaseItemRenderer<typeof parts, CardInfo> {
  override OnCreateTbl(): void {
    this.tap(this.ui.cardHead, () => picker().Choose(this.data.idCard));
    // The mark shows only on the chosen hero, so a tap on it can simply clear the choice.
    this.tap(this.ui.g_confirm, () => picker().Choose(0));
  }

  OnDataChg(): void {
    item.SetParam(this.ui.cardHead, tmpItemParam.get().SetCardInfo(this.data).SetTipNone());
    this.ui.g_confirm.visible = picker().mCardIdToInsert === this.data.idCard;
  }
}

registerView('WndCrystalSlotInsertTbl', WndCrystalSlotInsertTbl, parts, 'GoddessBlessing_Choice_tblSkin');
