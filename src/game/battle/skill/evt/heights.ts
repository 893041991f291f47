type Heights = number | readonly number[];

/** Picks the height for the running map or for battles. If there is none for battles, that of the running map is used. */
export const pickHeight = (runMap: Heights | undefined, battle: Heights | undefined, isRunMap: boolean): Heights =>
  (isRunMap ? runMap : (battle ?? runMap)) ?? 0;

/** Picks the offset for a column. Lists have three entries for the running map, and three more for battles if those differ. */
export function pickOffset(offsets: readonly number[] | undefined, column: number, isRunMap: boolean): number {
  if (!offsets) return 0;
  return offsets[!isRunMap && offsets.length > 3 ? column + 3 : column] ?? 0;
}
