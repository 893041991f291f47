import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';

/** The star that a one-key star-up leads to. */
const NEW_STAR = 6;

const parts = { item: Component, item_num: Label };

/** A hero that the one-key star-up will make. */
export class WndRecGet3Tbl extends BaseItemRenderer<typeof parts, { readonly cardType: number }> {
  OnDataChg(): void {
    item.SetParam(this.ui.item, tmpItemParam.get().SetItemType(this.data.cardType).SetStarLev(NEW_STAR));
    visible(this.ui.item_num, false);
  }
}

registerView('WndRecGet3Tbl', WndRecGet3Tbl, parts, 'Recovery_Get_tblSkin');
