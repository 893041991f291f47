import { Item } from '#wire/Item';
import type { Goods } from '#world/content/kit';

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
  place(20, 0, [Item.gold, 10000 * times], [Item.gold, 15000 * times]),
  place(5, 1, [Item.recruitmentScroll, times], [Item.lesserSeal, times]),
  place(20, 0, [Item.heroExperience, 2000 * times], [Item.heroExperience, 3000 * times]),
  place(5, 1, [Item.chestOfTheRoad, times], [Item.smithsHammer, times]),
  place(20, 0, [Item.breakthroughStone, 20 * times], [Item.breakthroughStone, 30 * times]),
  place(8, 2, [Item.talentEssence, 2 * times], [Item.recastStone, 2 * times]),
  place(20, 0, [Item.runeDust, 30 * times], [Item.talentDust, 30 * times]),
];

/** The slots of each ring, by `TURNTABLE_TYPE`. */
export const RINGS = {
  1: ring(1, [
    [Item.greaterSeal, 1],
    [Item.royalSummons, 1],
  ]),
  2: ring(4, [
    [Item.heroChest, 1],
    [Item.chestOfChoice, 1],
  ]),
};

export const POINTS_A_DRAW = 10;
