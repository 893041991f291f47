import { column } from '#game/data/reader/columns';
import type { s_wicked_equip_item } from '#game/data/tables/s_wicked_equip';

type Span = readonly [min: number, max: number];

/** Between which values the pieces of a make lie. */
export interface ResultRange {
  readonly words: Span;
  readonly score: Span;
  /** The three initial attributes; type 0 for none. */
  readonly attributes: readonly { readonly type: number; readonly values: Span }[];
}

/** Zeros without any rows. Where the rows differ in the type of an attribute, that of the last one stands. */
export function resultRange(results: readonly s_wicked_equip_item[]): ResultRange {
  const valuesOf = (name: string) => (results.length ? results.map((row) => Number(column(row, name) ?? 0)) : [0]);
  const span = (least: string, most = least): Span => [Math.min(...valuesOf(least)), Math.max(...valuesOf(most))];
  return {
    words: span('sk_word_min', 'sk_word_max'),
    score: span('sk_score_min', 'sk_score_max'),
    attributes: [1, 2, 3].map((n) => ({ type: valuesOf(`sk_type${n}`).at(-1) ?? 0, values: span(`sk_val${n}`) })),
  };
}
