import { LinearLayout } from '#platform/ui/layout/LinearLayout';
import type { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import type { DataGroup } from '#platform/ui/list/DataGroup';

/** How many lines that are no longer kept stay above the others. More would make the way back to the newest one long. */
const MOST_ABOVE = 100;

/**
 * Adds the newest lines to a list of which somebody reads older ones. What he reads stays where it is: lines for which there is no room any
 * more remain above, and when there are too many of them, the list scrolls by the height of those that go.
 */
export function addBelow<Line>(list: DataGroup, lines: ArrayCollection<Line>, kept: readonly Line[]): void {
  const isKept = new Set(kept);
  const oldest = lines.source.findIndex((line) => isKept.has(line));
  const above = lines.source.slice(0, oldest < 0 ? undefined : oldest).slice(-MOST_ABOVE);
  const all = new Set([...above, ...kept]);
  for (const line of lines.source.filter((one) => !all.has(one))) removeAt(lines.getItemIndex(line), list, lines);
  lines.replaceAll([...all]);
}

function removeAt(index: number, list: DataGroup, lines: ArrayCollection<unknown>): void {
  const { layout } = list;
  if (!(layout instanceof LinearLayout)) return;
  const [top, next] = [layout.getStartPosition(index), layout.getStartPosition(index + 1)];
  lines.removeItemAt(index);
  list.shiftContent(0, -Math.max(0, Math.min(next, list.scrollV) - top));
}
