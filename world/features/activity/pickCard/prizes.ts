import { Item } from '#wire/Item';
import type { Odds } from '../draws/odds';
import { WORD_CARDS } from '../draws/things';

export const EGG_ODDS: Odds = [
  [Item.heroChest, 1, 1],
  [Item.emberEgg, 1, 2],
  [Item.royalSummons, 1, 5],
  [Item.greaterSeal, 1, 7],
  [Item.smithsHammer, 3, 15],
  [Item.fairToken, 10, 25],
  [Item.breakthroughStone, 30, 20],
  [Item.gold, 20000, 25],
];

export const MINE_ODDS: Odds = [
  [Item.prism, 2, 2],
  [Item.recastStone, 3, 6],
  [WORD_CARDS[3], 1, 7],
  [Item.washingSand, 10, 15],
  [Item.breakthroughStone, 40, 15],
  [Item.mineScrip, 10, 25],
  [Item.runeDust, 100, 20],
  [Item.gold, 30000, 10],
];

export const TALENT_ODDS: Odds = [
  [Item.grandTalentBox, 1, 1],
  [Item.greaterTalentBox, 1, 4],
  [Item.talentTome, 1, 5],
  [Item.lesserTalentBox, 1, 15],
  [Item.talentEssence, 5, 15],
  [Item.scholarCoin, 10, 25],
  [Item.talentDust, 100, 25],
  [Item.gold, 30000, 10],
];

export const COMPASS_ODDS: Odds = [
  [Item.chestOfChoice, 1, 1],
  [Item.stormEgg, 1, 3],
  [Item.diamonds, 200, 4],
  [Item.smithsCrate, 1, 7],
  [WORD_CARDS[0], 1, 10],
  [Item.recruitmentScroll, 2, 15],
  [Item.twoHoursOfLearning, 1, 15],
  [Item.doubloon, 10, 25],
  [Item.twoHoursOfGold, 1, 20],
];

/** The first one is the super prize. */
export const SNATCHER_ODDS: Odds = [
  [Item.diamonds, 1000, 1],
  [Item.heroChest, 1, 2],
  [Item.frostEgg, 1, 4],
  [Item.bagOfWonders, 1, 8],
  [WORD_CARDS[1], 1, 10],
  [WORD_CARDS[2], 1, 10],
  [Item.lesserSeal, 2, 20],
  [Item.spiritDust, 100, 20],
  [Item.heroExperience, 5000, 25],
];
