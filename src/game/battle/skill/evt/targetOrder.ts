import type { FTRoleTarget } from '../../report/FTRoleTarget';
import type { SkillEvtColRowHelper } from '../../role/SkillEvtColRowHelper';
import type { SC_Data } from '../SC_Data';

interface Order {
  /** Milliseconds between two targets. With 0 they keep the order of the report. */
  readonly interval: number;
  readonly reverse: boolean;
  readonly walk: number;
  readonly shared: boolean;
  readonly group?: number;
}

/** Puts the targets in the order in which they are hit. A random order is the same for all steps of a cast with `shared`. */
export function setOrder(
  order: SkillEvtColRowHelper,
  show: SC_Data,
  targets: readonly FTRoleTarget[],
  { interval, reverse, walk, shared, group = 0 }: Order,
): void {
  const { RandTargets: known, RandPos: places } = show;
  if (shared && known && places) order.SetInfoPos(known, places, walk);
  else {
    order.SetInfo(targets, walk, interval > 0, shared);
    order.SortRC(group);
    if (shared) show.SetRand(targets, order.TarPos);
  }
  if (interval > 0 && reverse) order.ReversTargets();
}
