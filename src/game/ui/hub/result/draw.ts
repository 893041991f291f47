/** Helpers for all panels of a result. */

import { visible } from '#core/ui/visible';
import type { ItemBase } from '#game/data/ItemBase';
import type { Component } from '#platform/ui/Component';
import type { UIComponent } from '#platform/ui/UIComponent';
import { item } from '../../common/item';

export function reveal(...parts: (UIComponent | undefined)[]): void {
  for (const part of parts) visible(part, true);
}

export function conceal(...parts: (UIComponent | undefined)[]): void {
  for (const part of parts) visible(part, false);
}

export const isSomething = ({ itemType, itemNum }: ItemBase): boolean => itemType > 0 && itemNum > 0;

/** Puts the items into the slots in the same order. A slot without an item is hidden, and so is its entry in `places`. */
export function fillSlots(slots: Iterable<Component>, items: readonly (ItemBase | undefined)[], places: Iterable<UIComponent> = []): void {
  for (const [i, place] of [...places].entries()) visible(place, !!items[i]);
  for (const [i, slot] of [...slots].entries()) {
    const entry = items[i];
    visible(slot, !!entry);
    if (entry) item.SetBase(slot, entry);
  }
}

/** Shows an item with its amount. If there is none, the slot is hidden. */
export function showAmount(slot: Component, itemType: number, amount: number): void {
  visible(slot, amount > 0);
  if (amount > 0) item.SetType(slot, itemType, amount);
}
