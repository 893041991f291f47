import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import type { NoParts } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import type { ItemBase } from '#game/data/ItemBase';
import type { Component } from '#platform/ui/Component';

type Fill = (slot: Component, entry: ItemBase) => void;

let fill: Fill = () => {};

/**
 * Lets the item rows fill slots: the code that fills them needs half of the game, and windows name this class while that is still
 * loading.
 */
export function useItemRows(next: Fill): void {
  fill = next;
}

/**
 * A list row that is an item slot; its data is an entry of any reward.
 *
 * ```ts
 * const parts = { list: rows(ItemTbl) };
 * ```
 */
export class ItemTbl extends BaseItemRenderer<NoParts, ItemBase> {
  override OnCreateTbl(): void {
    this.touchEnabled = true;
    this.touchChildren = false;
  }

  OnDataChg(): void {
    fill(this, this.data);
  }
}
registerView('zx.game.item.Tbl', ItemTbl, {}, 'ItemSkin');
