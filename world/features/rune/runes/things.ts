/** The item types of runes. */

/** The item type of the ordinary rune of a quality. */
export const runeOfQuality = (quality: number): number => 30000 + quality;
export const RED_RUNE = runeOfQuality(6);
export const GOLDEN_RUNE = runeOfQuality(7);
export const COLOURFUL_RUNE = runeOfQuality(8);
export const ANCIENT_RUNE = runeOfQuality(9);
/** A red rune that always has a rated skill. Golden runes need it to be raised. */
export const RED_ESSENCE = 31002;
