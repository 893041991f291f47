import type { s_wicked_equip_suit_item } from '#game/data/tables/s_wicked_equip_suit';

/** `levels`: those of all pieces of the suit that a hero wears. He needs enough pieces, and all of them must have the tier's level. */
export function isTierActive({ sk_num, sk_lev }: Pick<s_wicked_equip_suit_item, 'sk_num' | 'sk_lev'>, levels: readonly number[]): boolean {
  return levels.length >= sk_num && Math.min(...levels) >= sk_lev;
}
