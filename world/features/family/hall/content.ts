import type { s_league_pray_gift_item } from '#game/data/tables/s_league_pray_gift';
import { Item } from '#wire/Item';
import { type FeatureContent, type Goods, idsOf, table } from '#world/content/kit';

const ids = idsOf('family', 1);

/** The prayers by kind, from 1. `progress` fills the hall's boxes, `points` are for the member, and `size` multiplies the gift. */
export const PRAYERS = [
  { cost: [Item.gold, 10_000], progress: 5, points: 10, size: 1 },
  { cost: [Item.diamonds, 50], progress: 10, points: 30, size: 3 },
  { cost: [Item.diamonds, 200], progress: 20, points: 100, size: 10 },
];

const giftOf = (size: number): Goods => [
  [Item.merit, 20 * size],
  [Item.voucher, 10 * size],
  [Item.familyCrest, 15 * size],
];

export const content: FeatureContent = {
  packages: Object.fromEntries(PRAYERS.map(({ size }, i) => [ids.gift(i + 1), giftOf(size)])),
  tables: [
    table<s_league_pray_gift_item & { sk_id: number }>(
      's_league_pray_gift',
      ['sk_id'],
      PRAYERS.map(({ cost }, i) => ({ sk_id: i + 1, sk_cost_type: cost[0], sk_cost_num: cost[1], sk_package_id: ids.gift(i + 1) })),
    ),
  ],
};
