/*
 * Fills one row of a gift package from the ItemBase it is given. The shared item helpers draw icon
 * and name, while the state picture depends on type and amount together, so a change of either
 * needs a redraw.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { ItemBase } from '#game/data/ItemBase';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { item } from '../../common/item';

const parts = { item: Component, itemName: Label, stateFlag: Image };

/** An item in a gift package. */
export class WndTipBox_tbl extends BaseItemRenderer<typeof parts, ItemBase> {
  OnDataChg(): void {
    const { ui, data } = this;
    item.SetBase(ui.item, data);
    item.SetBaseName(ui.itemName, data);
    ui.stateFlag.source = item.GetShopItemStateImg(data.itemType, data.itemNum);
  }
}
registerView('WndTipBox_tbl', WndTipBox_tbl, parts, 'RewardChoice_tblSkin');
