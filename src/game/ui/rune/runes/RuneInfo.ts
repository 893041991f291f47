/** A rune of the player, as far as others show it. */
export interface RuneInfo {
  readonly idRune: number;
  readonly itemType: number;
  readonly camp: number;
  readonly starLev: number;
  readonly qua: number;
  /** Groups of its skills. */
  readonly skillArr: readonly number[];
}

/** The lowest quality of a colourful rune. An awakened one is above it. */
export const RUNE_MULTICOLOUR = 8;
