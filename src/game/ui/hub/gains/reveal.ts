import type { ItemBase } from '#game/data/ItemBase';
import { IsCard } from '#game/data/itemKinds';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { GetTime } from '#platform/time/clock';

/** When each reward of the popup appears. Everything is worked out from one moment, so that a list may show any row at any time. */

/** Things in a row of the list. */
export const IN_ROW = 4;

/** How the popup comes in. */
export const entrance = (count: number): string => (count > IN_ROW ? 'ani1' : 'ani2');

/** Each of several heroes counts. */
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

/** Where each row begins, by the names of all entries. */
export function rowOffsets(names: readonly string[], { height, gap, letter, line }: RowSize): number[] {
  const offsets = [0];
  for (let row = 1; row < names.length / IN_ROW; row++) {
    const longest = Math.max(...names.slice(row * IN_ROW, (row + 1) * IN_ROW).map((name) => name.length));
    const moreLines = Math.max(Math.ceil((longest * letter) / line) - 1, 0);
    offsets.push(offsets[row - 1] + height + moreLines * letter + gap);
  }
  return offsets;
}

/** The clock of one showing of the list, shared by its rows. */
export class Reveal {
  /** The player has touched the list: everything is there at once. */
  isStopped = false;
  private readonly start = GetTime();

  /** Milliseconds since the entry has begun to appear; less than 0 before that. */
  sinceStartOf(index: number): number {
    return GetTime() - this.start - appearsAt(index);
  }
}
