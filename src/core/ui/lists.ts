import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import type { ItemRenderer } from '#platform/ui/list/ItemRenderer';
import { showTop } from './listFocus';

/** What the lists show, as far as their windows have said. */
const subjects = new WeakMap<DataGroup, unknown>();

/**
 * Sets the items of a list. The list stays where it is scrolled to. If it can show several things in turn, `subject` says which one: the
 * tab, the page or the player. When that changes, the list begins at the top.
 */
export function fillList(list: DataGroup, items: readonly unknown[], subject?: unknown): void {
  if (list.dataProvider instanceof ArrayCollection) list.dataProvider.replaceAll([...items]);
  else list.dataProvider = new ArrayCollection([...items]);
  const before = subjects.get(list);
  subjects.set(list, subject);
  if (before !== undefined && before !== subject) showTop(list);
}

/** The rows that a list shows at the moment. */
export function rowsOf<Row extends ItemRenderer>(list: DataGroup, cls: abstract new () => Row): Row[] {
  const children = Array.from({ length: list.numChildren }, (_, i) => list.getChildAt(i));
  return children.filter((row): row is Row => row instanceof cls && row.visible && row.itemIndex !== -1);
}

/** The row that shows an item, once its skin is complete. A row comes late on a slow device, and may be outside the view: see `whenThere`. */
export function rowShowing<Row extends ItemRenderer>(
  list: DataGroup,
  cls: abstract new () => Row,
  isWanted: (data: Row['data']) => boolean,
): Row | undefined {
  return rowsOf(list, cls).find((row) => row.skin && isWanted(row.data));
}
