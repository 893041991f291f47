import { visible } from '#core/ui/visible';
import type { ItemBase } from '#game/data/ItemBase';
import type { Component } from '#platform/ui/Component';
import type { UIComponent } from '#platform/ui/UIComponent';
import { item } from '../../common/item';

/** What all panels draw with. */

export function reveal(...parts: (UIComponent | undefined)[]): void {
  for (const part of parts) visible(part, true);
}

export function conceal(...parts: (UIComponent | undefined)[]): void {
  for (const part of parts) visible(part, false);
}

export const isSomething = ({ itemType, itemNum }: ItemBase): boolean => itemType > 0 && itemNum > 0;

/** Puts each item into the slot of its place in the list. Slots without one hide, and so do the `places` that hold them. */
export function fillSlots(slots: Iterable<Component>, items: readonly (ItemBase | undefined)[], places: Iterable<UIComponent> = []): void {
  for (const [i, place] of [...places].entries()) visible(place, !!items[i]);
  for (const [i, slot] of [...slots].entries()) {
    const entry = items[i];
    visible(slot, !!entry);
    if (entry) item.SetBase(slot, entry);
  }
}

/** An item with its amount; nothing when there is none of it. */
export function showAmount(slot: Component, itemType: number, amount: number): void {
  visible(slot, amount > 0);
  if (amount > 0) item.SetType(slot, itemType, amount);
}
