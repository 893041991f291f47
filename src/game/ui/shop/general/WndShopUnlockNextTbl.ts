import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { optional } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { ItemBase } from '#game/data/ItemBase';
import { item } from '#game/ui/common/item';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';

const parts = { item: Component, item_name: optional(Label) };

/** One item that a step opens in the shop. */
export class WndShopUnlockNextTbl extends BaseItemRenderer<typeof parts, ItemBase> {
  override OnCreateTbl(): void {
    visible(this.ui.item_name, false);
  }

  OnDataChg(): void {
    item.SetBase(this.ui.item, this.data);
  }
}

registerView('WndShopUnlockNextTbl', WndShopUnlockNextTbl, parts, 'Guild_shopshow_tblSkin');
