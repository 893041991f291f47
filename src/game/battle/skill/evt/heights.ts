type Heights = number | readonly number[];

/** A height for the running map, and one for battles; where the latter is missing, battles take the former. */
export const pickHeight = (runMap: Heights | undefined, battle: Heights | undefined, isRunMap: boolean): Heights =>
  (isRunMap ? runMap : (battle ?? runMap)) ?? 0;

/** Lists of offsets have three entries for the running map, and three more for battles if those differ. */
export function pickOffset(offsets: readonly number[] | undefined, column: number, isRunMap: boolean): number {
  if (!offsets) return 0;
  return offsets[!isRunMap && offsets.length > 3 ? column + 3 : column] ?? 0;
}
