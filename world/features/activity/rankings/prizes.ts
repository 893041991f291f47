import { Attr } from '#wire/Attr';
import type { FeatureContent, Goods } from '#world/content/kit';
import { placeRewards } from '../../pvp/rankings/placeRewards';
import { Thing } from '../../shop/goods/things';

/** The last place of each range, and how many shares it brings. */
const RANGES = [
  [1, 10],
  [2, 7],
  [3, 5],
  [10, 3],
  [9999, 1],
];

export interface Prizes {
  readonly rankType: number;
  /** What the last range asks for; the others ask for more, as they bring more. */
  readonly needs: number;
  /** Beside diamonds and gold. */
  readonly special?: number;
  readonly batch?: number;
}

/** Each entry takes ten packages, from `firstGift` on. */
export function prizeContent(firstGift: number, all: readonly Prizes[]): Required<Pick<FeatureContent, 'tables' | 'packages'>> {
  const made = all.map(({ rankType, needs, special = Thing.scroll, batch }, n) => {
    const goodsOf = (shares: number): Goods => [
      [Attr.diamonds, 50 * shares],
      [special, shares],
      [Attr.gold, 10_000 * shares],
    ];
    const bands = RANGES.map(([last, shares]) => [last, goodsOf(shares), { needs: needs * shares }] as const);
    return placeRewards(rankType, firstGift + 2 * RANGES.length * n, bands, batch);
  });
  return { tables: made.map((one) => one.table), packages: Object.assign({}, ...made.map((one) => one.packages)) };
}
