import { column } from '#game/data/reader/columns';
import type { s_wicked_equip_item } from '#game/data/tables/s_wicked_equip';

type Span = readonly [min: number, max: number];

/** The lowest and the highest values that the pieces of a recipe can have. */
export interface ResultRange {
  readonly words: Span;
  readonly score: Span;
  /** The three basic attributes. `type` is 0 if there is none. */
  readonly attributes: readonly { readonly type: number; readonly values: Span }[];
}

/** Without rows, all values are 0. If the rows have different types for an attribute, the type of the last row is used. */
export function resultRange(results: readonly s_wicked_equip_item[]): ResultRange {
  const valuesOf = (name: string) => (results.length ? results.map((row) => Number(column(row, name) ?? 0)) : [0]);
  const span = (least: string, most = least): Span => [Math.min(...valuesOf(least)), Math.max(...valuesOf(most))];
  return {
    words: span('sk_word_min', 'sk_word_max'),
    score: span('sk_score_min', 'sk_score_max'),
    attributes: [1, 2, 3].map((n) => ({ type: valuesOf(`sk_type${n}`).at(-1) ?? 0, values: span(`sk_val${n}`) })),
  };
}
