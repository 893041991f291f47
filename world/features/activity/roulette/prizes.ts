import type { Goods } from '#world/content/kit';
import { Coin, Thing } from '../../shop/goods/things';
import { Prize } from '../draws/things';

/**
 * One slot of a ring: the items that a refresh can put there, its weight in a draw, and how often it can be won. A `limit` of 0 means any
 * number of times.
 */
export interface Place {
  readonly choices: Goods;
  readonly weight: number;
  readonly limit: number;
}

const place = (weight: number, limit: number, ...choices: Goods): Place => ({ weight, limit, choices });

const ring = (times: number, best: Goods): Place[] => [
  place(2, 1, ...best),
  place(20, 0, [Coin.gold, 10000 * times], [Coin.gold, 15000 * times]),
  place(5, 1, [Thing.scroll, times], [Thing.lesserSeal, times]),
  place(20, 0, [Thing.heroExp, 2000 * times], [Thing.heroExp, 3000 * times]),
  place(5, 1, [Thing.roadChest, times], [Thing.hammer, times]),
  place(20, 0, [Thing.stone, 20 * times], [Thing.stone, 30 * times]),
  place(8, 2, [Prize.talentEssence, 2 * times], [Prize.recastStone, 2 * times]),
  place(20, 0, [Prize.runeDust, 30 * times], [Prize.talentDust, 30 * times]),
];

/** The slots of each ring, by `TURNTABLE_TYPE`. */
export const RINGS = {
  1: ring(1, [
    [Thing.greaterSeal, 1],
    [Prize.royalSummons, 1],
  ]),
  2: ring(4, [
    [Thing.heroChest, 1],
    [Thing.chestOfChoice, 1],
  ]),
};

export const POINTS_A_DRAW = 10;
