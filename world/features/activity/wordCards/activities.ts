import { Item } from '#wire/Item';
import type { Goods } from '#world/content/FeatureContent';
import { FORTUNE_STALL, lotteryLevels, WORD_CARDS } from '../draws/things';
import { type Activity, everyDays, Hub } from '../frame/records';

export const WORD_TRADE = 678;
export const SHOP = 330;
export const ARENA_SHOP = 335;

const schedule = everyDays(7);
/** The Fortune Stall sells the cards. */
export const CARDS_LEVEL = lotteryLevels[FORTUNE_STALL];
/** The pages take the items that they show from a first line, which cannot be claimed. */
const showing = (goods: Goods): Activity['lines'] => [{ goods, paidBy: 'rule' }];

export const activities: Activity[] = [
  {
    id: WORD_TRADE,
    title: 'Word Cards',
    schedule,
    level: CARDS_LEVEL,
    lines: showing([
      [Item.emberEgg, 1],
      [Item.royalSummons, 1],
      [Item.recruitmentScroll, 2],
      [Item.breakthroughStone, 50],
    ]),
    tab: { group: Hub.events, look: ['ember', 'card-pick'], order: 1 },
  },
  { id: SHOP, title: 'Word Card Shop', schedule, lines: showing(WORD_CARDS.map((card) => [card, 1])) },
  {
    id: 2559,
    title: 'Word Cards',
    schedule,
    level: CARDS_LEVEL,
    lines: showing([
      [Item.frostEgg, 1],
      [Item.smithsHammer, 5],
      [Item.spiritDust, 200],
    ]),
    tab: { group: Hub.eudemonArena, look: ['frost', 'card-pick'], order: 1 },
  },
  { id: ARENA_SHOP, title: 'Arena Word Card Shop', schedule },
];
