/** The items that are used in the windows of talents. */

import { Item } from '#wire/Item';

/** Items that give experience to talents, the most valuable first. */
export const TALENT_TOMES: readonly number[] = [Item.talentCodex, Item.talentTome, Item.talentBook, Item.talentScroll, Item.talentNote];

/** The box from which the player can choose a talent of a quality: 55001 for blue, 55006 for violet, and so on. */
export const talentBoxOf = (quality: number): number => Item.lesserTalentBox + 5 * (quality - 1);
