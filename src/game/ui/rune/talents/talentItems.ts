/** The items that are used in the windows of talents. */

export const VOW_COIN = 28;
export const TALENT_DUST = 54;
export const PLUNDER_TOKEN = 55;
export const TALENT_ESSENCE = 120;
export const MELTING_FLAME = 121;

/** Items that give experience to talents, the most valuable first. */
export const TALENT_TOMES: readonly number[] = [61, 62, 63, 64, 65];

/** The box from which the player can choose a talent of a quality: 55001 for blue, 55006 for violet, and so on. */
export const talentBoxOf = (quality: number): number => 55_001 + 5 * (quality - 1);
