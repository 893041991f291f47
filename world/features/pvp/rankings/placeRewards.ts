import type { s_pk_daypos_award_item } from '#game/data/tables/s_pk_daypos_award';
import { type Goods, table } from '#world/content/kit';

/**
 * The places from the end of the band before up to `last`. `auction` is the goods that go to auction, `needs` the least value in the
 * ranking.
 */
export type Band = readonly [last: number, goods: Goods, more?: { readonly auction?: Goods; readonly needs?: number }];

/**
 * The rows and packages of a ranking's rewards. Each band takes two package ids, from `firstGift` on.
 *
 * ```ts
 * const ranked = placeRewards(Ranking.mine, ids.gift(100), [[1, [[DIAMONDS, 300]]], [10, [[DIAMONDS, 100]]]]);
 * export const content = { tables: [ranked.table], packages: { ...ranked.packages } };
 * ```
 */
export function placeRewards(sk_rank_type: number, firstGift: number, bands: readonly Band[], sk_batch = 0) {
  const packages: Record<number, Goods> = {};
  const rows = bands.map(([sk_low_pos, goods, { auction, needs = 0 } = {}], n) => {
    const sk_gift = firstGift + 2 * n;
    const sk_cond_gift = auction ? sk_gift + 1 : 0;
    packages[sk_gift] = goods;
    if (auction) packages[sk_cond_gift] = auction;
    return { sk_rank_type, sk_batch, sk_high_pos: n ? bands[n - 1][0] + 1 : 1, sk_low_pos, sk_cond: needs, sk_gift, sk_cond_gift };
  });
  return { table: table<s_pk_daypos_award_item>('s_pk_daypos_award', ['sk_rank_type', 'sk_batch', 'sk_high_pos'], rows), packages };
}
