import { visible } from '#core/ui/visible';
import type { ItemBase } from '#game/data/ItemBase';
import type { Component } from '#platform/ui/Component';
import { item } from './item';

/** Fills slots with items. Slots for which no item is left are taken out of the layout. */
export function showRewards(slots: Iterable<Component>, items: readonly ItemBase[]): void {
  for (const [i, slot] of [...slots].entries()) {
    visible(slot, i < items.length);
    if (i < items.length) item.SetBase(slot, items[i]);
  }
}
