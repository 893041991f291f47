import { s_gift } from '#game/data/tables/s_gift';
import { item } from '#game/ui/common/item';
import type { Component } from '#platform/ui/Component';

/** Shows the first item of a package in a slot. If the package is empty, the slot is hidden. */
export function showFirstGift(slot: Component, gift: number): void {
  const first = s_gift.Ins.QueryFirstItem(gift);
  slot.visible = !!first;
  if (first) item.SetBase(slot, first);
}
