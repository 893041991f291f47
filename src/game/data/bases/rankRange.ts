/** Rows for a range of places in a ranking, from the best to the worst, including both. */
export interface RankRange {
  sk_high_pos: number;
  sk_low_pos: number;
}

export const covers =
  (place: number) =>
  ({ sk_high_pos, sk_low_pos }: RankRange): boolean =>
    sk_high_pos <= place && place <= sk_low_pos;
