/** Returns the field with which a swap button exchanges field `a`; undefined if it cannot. `open`: which fields are not won yet. */
export type SwapRule = (open: readonly boolean[], a: number, b: number) => number | undefined;

/** With three fields, neighbours can be swapped. The two outer ones can only be swapped if the middle one is won. */
export const swapOfThree: SwapRule = (open, a, b) => (open[a] && open[b] && (b === a + 1 || !open[a + 1]) ? b : undefined);

/** With up to five fields, a field is swapped with the next open one from `b` on, so fields that are won are skipped. */
export const swapOfFive: SwapRule = (open, a, b) => {
  const other = open.indexOf(true, b);
  return open[a] && other >= 0 ? other : undefined;
};
