/** The reward slots of a pass's step. Skins name them in one of two ways, lettered or numbered. */

import { each, optional, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { ItemBase } from '#game/data/ItemBase';
import { item } from '#game/ui/common/item';
import { Component } from '#platform/ui/Component';
import { UIComponent } from '#platform/ui/UIComponent';

/** One reward's place. Each part may be missing. */
export interface LadderSlot {
  readonly slot?: Component;
  /** Holds the slot and its marks. */
  readonly group?: UIComponent;
  readonly done?: UIComponent;
  readonly lock?: UIComponent;
}

export interface LadderSlots {
  readonly free: readonly LadderSlot[];
  readonly paid: readonly LadderSlot[];
}

/** The rewards of one step on one track. */
export interface TrackLook {
  readonly items: readonly ItemBase[];
  readonly isTaken: boolean;
  readonly isLocked?: boolean;
}

/** Fills the slots of a step. Slots for which no item is left are taken out of the layout. */
export function showTrack(slots: readonly LadderSlot[], { items, isTaken, isLocked = false }: TrackLook): void {
  for (const [i, { slot, group, done, lock }] of slots.entries()) {
    visible(group, i < items.length);
    if (i >= items.length) continue;
    if (slot) item.SetBase(slot, items[i]);
    visible(done, isTaken);
    visible(lock, isLocked);
  }
}

/** "a" is the first track and "b" the second. The skin is a `t:LadderRow`. */
export const letteredParts = {
  aitem: each(Component, 0, 1),
  g_aitem: each(UIComponent, 0, 1),
  g_aitem_get: each(UIComponent, 0, 1),
  aitem_lock: each(UIComponent, 0, 1),
  bitem: each(Component, 0, 1),
  g_bitem: each(UIComponent, 0, 1),
  g_bitem_get: each(UIComponent, 0, 1),
  bitem_lock: each(UIComponent, 0, 1),
};

export const letteredSlots = (ui: Ui<typeof letteredParts>): LadderSlots => ({
  free: [0, 1].map((n) => ({ slot: ui.aitem[n], group: ui.g_aitem[n], done: ui.g_aitem_get[n], lock: ui.aitem_lock[n] })),
  paid: [0, 1].map((n) => ({ slot: ui.bitem[n], group: ui.g_bitem[n], done: ui.g_bitem_get[n], lock: ui.bitem_lock[n] })),
});

/** 0 and 1 are the free slots, 2 and 3 the paid ones. The skin is a `t:TaskLadderRow`. */
export const numberedParts = {
  item: each(Component, 0, 3),
  g_gift: each(UIComponent, 0, 3),
  itemDone: each(UIComponent, 0, 3),
  giftLock: each(optional(UIComponent), 0, 3),
};

export function numberedSlots(ui: Ui<typeof numberedParts>): LadderSlots {
  const slotOf = (n: number) => ({ slot: ui.item[n], group: ui.g_gift[n], done: ui.itemDone[n], lock: ui.giftLock[n] });
  return { free: [0, 1].map(slotOf), paid: [2, 3].map(slotOf) };
}

/** Sums the amounts of each item type. Types keep the order in which they first appear. */
export function mergedByType(items: readonly ItemBase[]): ItemBase[] {
  const sums = new Map<number, number>();
  for (const { itemType, itemNum } of items) sums.set(itemType, (sums.get(itemType) ?? 0) + itemNum);
  return [...sums].map(([itemType, itemNum]) => new ItemBase(itemType, itemNum));
}
