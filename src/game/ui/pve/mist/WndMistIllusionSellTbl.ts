/*
 * Draws one row of the sale list and passes taps on its box to the sale window. The row keeps no
 * choice of its own: the window holds the selection and has the row drawn again after a change.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { NumValFormate } from '#game/data/text/numberTexts';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import type { Loot } from './loot';

const parts = { item: Component, item_name: Label, price_icon: Image, price_num: Label, check_sel: CheckBox };

/**
 * Fetched by name, since the sale window's module imports this one.
 */
const sale = () => getWnd('WndMistIllusionSell');

/** One kind of loot, with the price for one piece. */
export class WndMistIllusionSellTbl extends BaseItemRenderer<typeof parts, Loot> {
  override OnCreateTbl(): void {
    // Toggle takes a list, so one row goes in as a list of one and is simply switched over.
    this.tap(this.ui.check_sel, () => sale().Toggle([this.data]));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { itemType, itemNum, currency, price } = this.data;
    item.SetType(ui.item, itemType, itemNum);
    item.SetTypeName(ui.item_name, itemType);
    ui.price_icon.source = IconInfoMgr.Ins.QueryItem(currency);
    ui.price_num.text = NumValFormate(price);
    // Read from the window each time, so a row that is given other loot does not keep the old
    // tick.
    ui.check_sel.selected = sale().CheckSel(this.data);
  }
}

registerView('WndMistIllusionSellTbl', WndMistIllusionSellTbl, parts, 'MistIllusion_Sell_tblSkin');
