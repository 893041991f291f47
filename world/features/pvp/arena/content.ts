import { E_BATTLE_TYPE } from '#game/ui/pve/adventure/E_BATTLE_TYPE';
import { AchieveType } from '#wire/AchieveType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { Ranking } from '#wire/Ranking';
import { type FeatureContent, type Goods, idsOf, Page } from '#world/content/kit';
import { adventureCard } from '#world/features/pve/adventure/card';
import { type Band, placeRewards } from '../rankings/placeRewards';
import { skins, templates } from './templates';

const ids = idsOf('pvp', 1);

export const VICTORY_GIFT = ids.gift(1);
const SHOWN_REWARDS = ids.gift(2);

/** The diamonds that each band of places brings a day. The key is the last place of the band. */
const DIAMONDS_A_DAY = { 1: 120, 2: 100, 3: 80, 10: 60, 20: 40, 50: 30, 999: 20 };
const bands = (goodsFor: (diamonds: number) => Goods): Band[] =>
  Object.entries(DIAMONDS_A_DAY).map(([last, diamonds]) => [Number(last), goodsFor(diamonds)]);

const daily = placeRewards(
  Ranking.arena,
  ids.gift(100),
  bands((diamonds) => [
    [Item.diamonds, diamonds],
    [Item.gold, 200 * diamonds],
    [Item.arenaLaurel, 2 * diamonds],
  ]),
);
const weekly = placeRewards(
  Ranking.arenaWeek,
  ids.gift(200),
  bands((diamonds) => [
    [Item.diamonds, 5 * diamonds],
    [Item.recruitmentScroll, diamonds / 10],
    [Item.arenaTicket, 3],
  ]),
);

/** The rewards in the treasure chest. The key is the number of victories that each of them needs. */
const CHEST: Readonly<Record<number, Goods>> = {
  1: [[Item.diamonds, 30]],
  5: [[Item.arenaTicket, 3]],
  15: [[Item.diamonds, 150]],
  30: [[Item.recruitmentScroll, 10]],
};
/** The goals of the treasure chest are in this group. No list of goals shows them. */
const CHEST_GROUP = 30;
const steps = Object.keys(CHEST).map(Number);

export const content: FeatureContent = {
  functions: { [Func.arena]: { name: 'Arena', desc: 'Fight other players.', icon: 'crossed-swords', level: 9 } },
  settings: {
    PK_AUTO_RECOVER_INTERVAL: 3600,
    PK_AWARD_TIME: [2100, '21,0,0'],
    // Fights can be skipped after more than this number of wins, so -1 allows it from the first fight on.
    PK_BATTLE_SKIP: -1,
    PK_RECOVER_MAX_NUM: 5,
    // In hundredths of a percent of the main formation's power.
    Pk_Defensive_Redpoint: 8000,
  },
  items: {
    [Item.arenaTicket]: {
      name: 'Arena Ticket',
      quality: 4,
      page: Page.things,
      icon: 'ticket',
      desc: 'One more fight in the arena.',
      from: [Func.arena],
      to: Func.arena,
    },
  },
  tables: [
    daily.table,
    weekly.table,
    adventureCard({
      place: 20,
      tab: E_BATTLE_TYPE.DailyBattle,
      func: Func.arena,
      mood: 'ember',
      sign: 'crossed_swords',
      text: 'Fight other players for a place.',
      rewards: SHOWN_REWARDS,
    }),
  ],
  packages: {
    ...daily.packages,
    ...weekly.packages,
    ...Object.fromEntries(steps.map((wins) => [ids.gift(300 + wins), CHEST[wins]])),
    [VICTORY_GIFT]: [
      [Item.gold, 2000],
      [Item.arenaLaurel, 20],
    ],
    [SHOWN_REWARDS]: [
      [Item.diamonds, 1],
      [Item.recruitmentScroll, 1],
      [Item.arenaLaurel, 1],
    ],
  },
  goals: Object.fromEntries(
    steps.map((goal) => [
      ids.row(goal),
      { group: CHEST_GROUP, counter: AchieveType.arenaWins, goal, text: 'Arena wins: {0}', gift: ids.gift(300 + goal) },
    ]),
  ),
  templates,
  skins,
};
