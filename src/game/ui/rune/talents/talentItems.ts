/** The items that the windows of talents name. */

export const VOW_COIN = 28;
export const TALENT_DUST = 54;
export const PLUNDER_TOKEN = 55;
export const TALENT_ESSENCE = 120;
export const MELTING_FLAME = 121;

/** Experience for talents, the most valuable first. */
export const TALENT_TOMES: readonly number[] = [61, 62, 63, 64, 65];

/** The box with a choice among the talents of a quality: 55001 for blue, 55006 for violet… */
export const talentBoxOf = (quality: number): number => 55_001 + 5 * (quality - 1);
