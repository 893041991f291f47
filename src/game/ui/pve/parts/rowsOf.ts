import type { DataGroup } from '#platform/ui/list/DataGroup';
import type { ItemRenderer } from '#platform/ui/list/ItemRenderer';

/** The rows that a list shows at the moment. */
export function rowsOf<Row extends ItemRenderer>(list: DataGroup, cls: abstract new () => Row): Row[] {
  const children = Array.from({ length: list.numChildren }, (_, i) => list.getChildAt(i));
  return children.filter((row): row is Row => row instanceof cls && row.visible && row.itemIndex !== -1);
}
