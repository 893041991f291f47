/** Rows that speak of a range of places, the best first; both ends belong to it. */
export interface RankRange {
  sk_high_pos: number;
  sk_low_pos: number;
}

export const covers =
  (place: number) =>
  ({ sk_high_pos, sk_low_pos }: RankRange): boolean =>
    sk_high_pos <= place && place <= sk_low_pos;
