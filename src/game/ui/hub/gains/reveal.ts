/** When each reward of the popup appears. All times count from the same start, so that a row is right whenever it is scrolled into view. */

import type { ItemBase } from '#game/data/ItemBase';
import { IsCard } from '#game/data/itemKinds';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { GetTime } from '#platform/time/clock';

/** Rewards in each row of the list. */
export const IN_ROW = 4;

/** The name of the popup's opening animation. */
export const entrance = (count: number): string => (count > IN_ROW ? 'ani1' : 'ani2');

/** The number of rewards. Heroes of one type count one by one, other items once. */
export const weightOf = (items: readonly ItemBase[]): number =>
  items.reduce((sum, { itemType, itemNum }) => sum + (IsCard(itemType) ? itemNum : 1), 0);

const pace = () => ({
  first: ZX_GLOBAL.FLYGET2_ITEM_FIRST_ITEM_MOMENT,
  step: ZX_GLOBAL.FLYGET2_ITEM_SHOW_SPACE,
  scroll: ZX_GLOBAL.FLYGET2_LIST_TO_BOTTOM_DURATION,
});

/** Milliseconds from the start of the list until the entry at `index` appears. */
export function appearsAt(index: number): number {
  const { first, step, scroll } = pace();
  return first + step * index + Math.floor(index / IN_ROW) * scroll;
}

/** What the height of a row depends on. */
export interface RowSize {
  /** The height of a row whose names take one line. */
  readonly height: number;
  readonly gap: number;
  /** Height of a letter and width of a line, for the names. */
  readonly letter: number;
  readonly line: number;
}

/** The vertical offset of each row. `names` are those of all entries: a long one makes its row higher. */
export function rowOffsets(names: readonly string[], { height, gap, letter, line }: RowSize): number[] {
  const offsets = [0];
  for (let row = 1; row < names.length / IN_ROW; row++) {
    const longest = Math.max(...names.slice(row * IN_ROW, (row + 1) * IN_ROW).map((name) => name.length));
    const moreLines = Math.max(Math.ceil((longest * letter) / line) - 1, 0);
    offsets.push(offsets[row - 1] + height + moreLines * letter + gap);
  }
  return offsets;
}

/** The time since the list was opened, shared by its rows. */
export class Reveal {
  /** Set when the player touches the list. All rewards are visible at once then. */
  isStopped = false;
  private readonly start = GetTime();

  /** Milliseconds since the entry has begun to appear; less than 0 before that. */
  sinceStartOf(index: number): number {
    return GetTime() - this.start - appearsAt(index);
  }
}
