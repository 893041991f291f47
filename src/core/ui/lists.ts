import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import type { ItemRenderer } from '#platform/ui/list/ItemRenderer';

/** Sets the items of a list. The scroll position does not change. */
export function fillList(list: DataGroup, items: readonly unknown[]): void {
  if (list.dataProvider instanceof ArrayCollection) list.dataProvider.replaceAll([...items]);
  else list.dataProvider = new ArrayCollection([...items]);
}

/** Sets the items of a list and scrolls to the top. */
export function fillFromTop(list: DataGroup, items: readonly unknown[]): void {
  if (list.dataProvider instanceof ArrayCollection) list.dataProvider.source = [...items];
  else list.dataProvider = new ArrayCollection([...items]);
}

/** The rows that a list shows at the moment. */
export function rowsOf<Row extends ItemRenderer>(list: DataGroup, cls: abstract new () => Row): Row[] {
  const children = Array.from({ length: list.numChildren }, (_, i) => list.getChildAt(i));
  return children.filter((row): row is Row => row instanceof cls && row.visible && row.itemIndex !== -1);
}
