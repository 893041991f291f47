/** Which field a swap button exchanges field `a` with, if any. `open` says of each field whether it is still to be won. */
export type SwapRule = (open: readonly boolean[], a: number, b: number) => number | undefined;

/** With three fields, neighbours can be swapped; the outer two only when the middle one is won. */
export const swapOfThree: SwapRule = (open, a, b) => (open[a] && open[b] && (b === a + 1 || !open[a + 1]) ? b : undefined);

/** With up to five fields, a swap reaches over those that are won. */
export const swapOfFive: SwapRule = (open, a, b) => {
  const other = open.indexOf(true, b);
  return open[a] && other >= 0 ? other : undefined;
};
