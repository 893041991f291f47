import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { ItemBase } from '#game/data/ItemBase';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { UIComponent } from '#platform/ui/UIComponent';

const popup = () => getWnd('WndActCustomGiftChoose');

const parts = { g_item: UIComponent, item: Component, sel: UIComponent };

/** A candidate for the slot that is being filled. */
export class WndActCustomGiftChooseTbl extends BaseItemRenderer<typeof parts, ItemBase> {
  override OnCreateTbl(): void {
    this.tap(this.ui.g_item, () => popup().SetItemSel(this.data.itemType));
  }

  OnDataChg(): void {
    const { itemType, itemNum } = this.data;
    item.SetType(this.ui.item, itemType, itemNum);
    visible(this.ui.sel, popup().IsSel(itemType));
  }
}

registerView('WndActCustomGiftChooseTbl', WndActCustomGiftChooseTbl, parts, 'custom_giftchooseSkin_tbl');
