import { Coin, Thing } from '../../shop/goods/things';
import type { Odds } from '../draws/odds';
import { ActCoin, Prize, WORD_CARDS } from '../draws/things';

export const EGG_ODDS: Odds = [
  [Thing.heroChest, 1, 1],
  [Thing.emberEgg, 1, 2],
  [Prize.royalSummons, 1, 5],
  [Thing.greaterSeal, 1, 7],
  [Thing.hammer, 3, 15],
  [ActCoin.fair, 10, 25],
  [Thing.stone, 30, 20],
  [Coin.gold, 20000, 25],
];

export const MINE_ODDS: Odds = [
  [Prize.prism, 2, 2],
  [Prize.recastStone, 3, 6],
  [WORD_CARDS[3], 1, 7],
  [Prize.washingSand, 10, 15],
  [Thing.stone, 40, 15],
  [ActCoin.mine, 10, 25],
  [Prize.runeDust, 100, 20],
  [Coin.gold, 30000, 10],
];

export const TALENT_ODDS: Odds = [
  [Prize.grandTalentBox, 1, 1],
  [Prize.greaterTalentBox, 1, 4],
  [Prize.talentTome, 1, 5],
  [Prize.lesserTalentBox, 1, 15],
  [Prize.talentEssence, 5, 15],
  [ActCoin.talentBox, 10, 25],
  [Prize.talentDust, 100, 25],
  [Coin.gold, 30000, 10],
];

export const COMPASS_ODDS: Odds = [
  [Thing.chestOfChoice, 1, 1],
  [Thing.stormEgg, 1, 3],
  [Coin.diamonds, 200, 4],
  [Thing.smithsCrate, 1, 7],
  [WORD_CARDS[0], 1, 10],
  [Thing.scroll, 2, 15],
  [Thing.learningOf2Hours, 1, 15],
  [ActCoin.compass, 10, 25],
  [Thing.goldOf2Hours, 1, 20],
];

/** The first one is the super prize. */
export const SNATCHER_ODDS: Odds = [
  [Coin.diamonds, 1000, 1],
  [Thing.heroChest, 1, 2],
  [Thing.frostEgg, 1, 4],
  [Thing.bagOfWonders, 1, 8],
  [WORD_CARDS[1], 1, 10],
  [WORD_CARDS[2], 1, 10],
  [Thing.lesserSeal, 2, 20],
  [Coin.eudemon, 100, 20],
  [Thing.heroExp, 5000, 25],
];
