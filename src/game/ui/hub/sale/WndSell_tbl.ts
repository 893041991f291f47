/*
 * Draws one row of the sale list: a stack, its amount, a tick box and up to three things that a
 * single item brings. The row keeps no choice itself, but asks its entry for it and reports taps
 * to it.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_item_sell } from '#game/data/tables/s_item_sell';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import { Component } from '#platform/ui/Component';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { item } from '../../common/item';

const parts = {
  item: Component,
  itemName: Label,
  num: Label,
  /** What one of these items brings. */
  g: each(Group, 0, 2),
  getItem: each(Image, 0, 2),
  getItemNum: each(Label, 0, 2),
  selFlag: CheckBox,
};

export interface SellEntry {
  readonly thing: ZXItemInfo;
  readonly isSelected: () => boolean;
  readonly toggle: () => void;
}

/** An item that can be sold. */
export class WndSell_tbl extends BaseItemRenderer<typeof parts, SellEntry> {
  override OnCreateTbl(): void {
    // The entry is looked up at the time of the tap, so this one handler follows whatever entry
    // the row shows then.
    this.tap(this.ui.selFlag, () => this.data.toggle());
  }

  OnDataChg(): void {
    const { ui } = this;
    const { thing, isSelected } = this.data;
    const { TypeID: type, Amount: amount } = thing;
    item.SetType(ui.item, type, amount);
    item.SetTypeName(ui.itemName, type);
    ui.num.text = String(amount);
    ui.selFlag.selected = isSelected();
    // The two arrays belong together by index: TypeArr[n] is brought in the amount NumArr[n].
    // Without a sale row both are empty and all groups are hidden.
    const { TypeArr = [], NumArr = [] } = s_item_sell.Ins.Query(type) ?? {};
    for (const [n, group] of ui.g.entries()) {
      visible(group, !!TypeArr[n]);
      if (!TypeArr[n]) continue;
      ui.getItem[n].source = IconInfoMgr.Ins.QueryItem(TypeArr[n]);
      ui.getItemNum[n].text = String(NumArr[n]);
    }
  }
}
registerView('WndSell_tbl', WndSell_tbl, parts, 'SellSkin_tbl');
