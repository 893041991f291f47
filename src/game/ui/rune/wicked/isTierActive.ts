import type { s_wicked_equip_suit_item } from '#game/data/tables/s_wicked_equip_suit';

/** `levels` are those of the pieces of the suit that one hero wears: there must be enough of them, and none too low. */
export function isTierActive({ sk_num, sk_lev }: Pick<s_wicked_equip_suit_item, 'sk_num' | 'sk_lev'>, levels: readonly number[]): boolean {
  return levels.length >= sk_num && Math.min(...levels) >= sk_lev;
}
