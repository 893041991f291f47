import { s_config } from '#game/data/tables/s_config';

/** How many kinds of word cards there are in the usual activity, and in that of the eudemon arena. */
export const [ALL_CARDS, ARENA_CARDS] = [4, 3];

/** The item types of the first `count` word cards; 0 for one that is not configured. */
export const wordCardTypes = (count: number): number[] =>
  Array.from({ length: count }, (_, i) => s_config.Ins.QueryVal(`WORDCARD_SHOP_CURRENCY${i + 1}`));
