/** The item types of runes and of their materials. */
import { idsOf } from '#world/content/kit';

const ids = idsOf('rune', 0);

/** The item type of the ordinary rune of a quality. */
export const runeOfQuality = (quality: number): number => 30000 + quality;
export const RED_RUNE = runeOfQuality(6);
export const GOLDEN_RUNE = runeOfQuality(7);
export const COLOURFUL_RUNE = runeOfQuality(8);
export const ANCIENT_RUNE = runeOfQuality(9);
/** A red rune that always has a rated skill. Golden runes need it to be raised. */
export const RED_ESSENCE = 31002;

export const RUNE_DUST = ids.item(1);
export const WASHING_SAND = ids.item(2);
export const PRISM = ids.item(3);
export const RECAST_STONE = ids.item(4);
export const FINE_RECAST_STONE = ids.item(5);
export const CAMP_SEAL = ids.item(6);
export const ANCIENT_EMBER = 70;
export const ANCIENT_TABLET = 115;
