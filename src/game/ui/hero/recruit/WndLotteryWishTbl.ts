/*
 * Shows one hero of the wish list and passes a tap on to the chooser that comes with the row's
 * data. The row keeps no selection itself: it asks the chooser each time it is drawn, so it has to
 * be redrawn when the wishes change.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import type { ChoiceRow } from '../choose/ChoiceItemTbl';

const parts = { card_head: Component, txt_name: Label, g_inForm: Group };

/** A hero who can be wished for, by his card type. */
export class WndLotteryWishTbl extends BaseItemRenderer<typeof parts, ChoiceRow<number>> {
  override OnCreateTbl(): void {
    this.touchEnabled = true;
    // Makes the row itself the target of a touch on the head or the name.
    this.touchChildren = false;
    this.tap(this, () => this.data.chooser.OnSel(this.data.item));
  }

  OnDataChg(): void {
    const { item: cardType, chooser } = this.data;
    item.SetParam(this.ui.card_head, tmpItemParam.get().SetItemType(cardType).SetTipNone());
    this.ui.txt_name.text = item.GetName(cardType);
    visible(this.ui.g_inForm, chooser.IsSel(cardType));
  }
}

registerView('WndLotteryWishTbl', WndLotteryWishTbl, parts, 'WishList_tblSkin');
