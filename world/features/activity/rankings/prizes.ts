import { Item } from '#wire/Item';
import type { FeatureContent, Goods } from '#world/content/kit';
import { placeRewards } from '../../pvp/rankings/placeRewards';

/** The last place of a range that ends with the ranking. */
const ALL = 9999;

/** The last place of each range, and its number of shares in the rewards. */
const RANGES = [
  [1, 10],
  [2, 7],
  [3, 5],
  [10, 3],
  [ALL, 1],
];

export interface Prizes {
  readonly rankType: number;
  /** The value that the last range requires. Ranges with more shares require more. */
  readonly needs: number;
  /** An item that is given besides diamonds and gold. */
  readonly special?: number;
  readonly batch?: number;
  /** The last place that gets a reward, if not all do. */
  readonly lastPlace?: number;
}

/** The rows and packages of several rankings. Each ranking takes ten package ids, from `firstGift` on. */
export function prizeContent(firstGift: number, all: readonly Prizes[]): Required<Pick<FeatureContent, 'tables' | 'packages'>> {
  const made = all.map(({ rankType, needs, special = Item.recruitmentScroll, batch, lastPlace = ALL }, n) => {
    const goodsOf = (shares: number): Goods => [
      [Item.diamonds, 50 * shares],
      [special, shares],
      [Item.gold, 10_000 * shares],
    ];
    const bands = RANGES.map(([last, shares]) => [Math.min(last, lastPlace), goodsOf(shares), { needs: needs * shares }] as const);
    return placeRewards(rankType, firstGift + 2 * RANGES.length * n, bands, batch);
  });
  return { tables: made.map((one) => one.table), packages: Object.assign({}, ...made.map((one) => one.packages)) };
}
