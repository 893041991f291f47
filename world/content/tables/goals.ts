import type { s_achieve_item } from '#game/data/tables/s_achieve';
import type { s_achieve_op_item } from '#game/data/tables/s_achieve_op';
import type { s_fchaptermap_item } from '#game/data/tables/s_fchaptermap';
import { AchieveGroup } from '#wire/AchieveGroup';
import { AchieveType } from '#wire/AchieveType';
import { Func } from '#wire/Func';
import type { FeatureContent } from '../FeatureContent';
import { chapters, FIRST_MAP } from './maps';
import { table } from './table';

/** The counters of the game server. Daily ones begin anew every day. */
export const Counter = {
  daysPlayed: 110001,
  battlesWon: 110002,
  thingsUsed: 110003,
  thingsSold: 110004,
  chestsEmptied: 110005,
  dailyPoints: 110205,

  achievementPoints: 120047,
  /** The id of the highest map that the player has passed. */
  mapsPassed: 220100,
  chapterRewards: AchieveType.chapterRewards,
  /** The highest map that the player has passed, as 100 × chapter + number in the chapter. */
  mapInChapter: 220016,
} as const;

/** The points that a claimed goal adds, and the counter of these points, by the goal's group. */
export const points: Readonly<Record<number, { readonly counter: number; readonly each: number } | undefined>> = {
  [AchieveGroup.daily]: { counter: Counter.dailyPoints, each: 20 },
  [AchieveGroup.achievements]: { counter: Counter.achievementPoints, each: 10 },
};

const texts: Readonly<Record<number, string>> = {
  1: 'Pass map {0} of the main line',
  2: 'A gift for every fifth map',
  3: 'Finish the chapter',
  4: 'Log in today',
  5: 'Win battles: {0}',
  6: 'Use items from your bag: {0}',
  7: 'Sell {0} pieces of gear from your bag',
  8: 'Gather {0} points',
  9: 'Empty the treasure chest',
};

const goals = (
  first: number,
  sk_typeID: number,
  sk_achieveType: number,
  sk_descInfo: number,
  steps: readonly [goal: number, gift: number][],
) =>
  steps.map(([sk_goalVal, sk_achieveItem], i) => ({
    sk_id: first + i,
    sk_achieveType,
    sk_typeID,
    sk_goalVal,
    sk_descInfo,
    sk_rewardTitle: 0,
    sk_achieveItem,
    sk_showPrgBrief: 0,
  }));

const { daily, achievements } = AchieveGroup;
const DAILY_POINTS = [20, 60, 120];
const mapGift = (step: number) => 5000001 + step;
const boxGift = (step: number) => 5100001 + (step % 3);
/** 5, 10 and so on, up to the last map. */
const everyFifthMap = Array.from({ length: Math.floor(chapters.flatMap(({ maps }) => maps).length / 5) }, (_, i) => 5 * (i + 1));
const lastMapOf = (chapter: number) => 100 * (chapter + 1) + chapters[chapter].maps.length;

/** The hero who joins at the end of each chapter. */
const chapterHeroes = [103100, 102100, 101001, 104102, 103102, 105100];

const rows = [
  ...goals(101, daily, Counter.daysPlayed, 4, [[1, 5200001]]),
  ...goals(111, daily, Counter.battlesWon, 5, [
    [1, 5200002],
    [3, 5200003],
  ]),
  ...goals(121, daily, Counter.thingsUsed, 6, [[1, 5200002]]),
  ...goals(131, daily, Counter.thingsSold, 7, [[2, 5200001]]),
  ...goals(141, daily, Counter.chestsEmptied, 9, [[1, 5200002]]),
  ...goals(
    191,
    daily,
    Counter.dailyPoints,
    8,
    DAILY_POINTS.map((n, i) => [n, 5200004 + i]),
  ),

  ...goals(
    1001,
    achievements,
    Counter.mapsPassed,
    1,
    [1, 3, ...everyFifthMap].map((n, i) => [FIRST_MAP + n - 1, mapGift(3 * i)]),
  ),
  ...goals(
    2001,
    achievements,
    Counter.chapterRewards,
    2,
    everyFifthMap.map((n, i) => [FIRST_MAP + n - 1, mapGift(3 * i + 1)]),
  ),
  ...goals(
    3001,
    achievements,
    Counter.mapInChapter,
    3,
    chapters.map((_, i) => [lastMapOf(i), 5100011 + i]),
  ),
  ...goals(
    4001,
    achievements,
    Counter.achievementPoints,
    8,
    [30, 70, 110, 150, 200, 250, 300, 350, 400].map((n, i) => [n, boxGift(i)]),
  ),
];

/** The function in which the player can work on the goals of a counter. */
const ways = {
  // There are battles every day, even for a player who has passed the whole main line.
  [Counter.battlesWon]: Func.dailyBattles,
  [Counter.chestsEmptied]: Func.mainLineBattle,
  [Counter.thingsUsed]: Func.bag,
  [Counter.thingsSold]: Func.bag,
  [Counter.mapsPassed]: Func.mainLineBattle,
  [Counter.chapterRewards]: Func.mainLineBattle,
  [Counter.mapInChapter]: Func.mainLineBattle,
};

export const goalContent: FeatureContent = {
  settings: { DAILY_QUESTS_REWARD_SPECIAL: DAILY_POINTS.join() },
  goalWays: ways,
  tables: [
    table<s_achieve_item>('s_achieve', ['sk_id'], rows),
    table<{ sk_id: number; sk_desc: string }>(
      's_comstr_ach',
      ['sk_id'],
      Object.entries(texts).map(([id, sk_desc]) => ({ sk_id: Number(id), sk_desc })),
    ),
    table<s_achieve_op_item>(
      's_achieve_op',
      ['sk_typeAch'],
      [Counter.mapsPassed, Counter.chapterRewards].map((sk_typeAch) => ({ sk_typeAch, sk_op: 15, sk_brief: 1, sk_guide_type: 0 })),
    ),
    // The rows of the panel that leads through the first chapters, by the goal that the player claimed last. Tasks can be for any map.
    table<s_fchaptermap_item & { sk_id: number }>(
      's_fchaptermap',
      ['sk_id'],
      chapters.flatMap(({ maps }, i) =>
        maps.map((_, n) => ({
          sk_id: n ? 100 * (i + 1) + n : i && lastMapOf(i - 1),
          sk_battle_id: FIRST_MAP + chapters.slice(0, i).reduce((sum, before) => sum + before.maps.length, 0) + maps.length - 1,
          sk_show: `card_${chapterHeroes[i]}_png`,
          sk_show_card: 0,
        })),
      ),
    ),
  ],
};
