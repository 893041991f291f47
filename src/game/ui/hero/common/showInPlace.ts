import type { ArrayCollection } from '#platform/ui/list/ArrayCollection';

/** Fills a list. When its items are the same as before its rows only redraw, and keep their place and their effects. */
export function showInPlace<T>(list: ArrayCollection<T>, items: readonly T[]): void {
  if (list.length === items.length && items.every((one, i) => one === list.source[i])) for (const one of items) list.itemUpdated(one);
  else list.source = [...items];
}
