/*
 * Draws one reward in a list row: the item component is filled from the row's ItemBase, and the
 * label gets the name of its item type. Everything comes from this.data, so drawing again is
 * harmless.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { ItemBase } from '#game/data/ItemBase';
import { s_item_type } from '#game/data/tables/s_item_type';
import { item } from '#game/ui/common/item';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';

const parts = { item: Component, itemName: Label };

/** A reward of the next level. */
export class WndVoyageLevTbl extends BaseItemRenderer<typeof parts, ItemBase> {
  OnDataChg(): void {
    item.SetBase(this.ui.item, this.data);
    this.ui.itemName.text = s_item_type.Ins.QueryName(this.data.itemType);
  }
}

registerView('WndVoyageLevTbl', WndVoyageLevTbl, parts, 'voyage_LevtblSkin');
