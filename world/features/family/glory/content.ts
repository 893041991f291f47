import { GLORY_UPGRADES, GloryTask } from '#game/ui/family/glory/gloryGoals';
import { AchieveGroup } from '#wire/AchieveGroup';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, type Goods, hitBurst, idsOf, table } from '#world/content/kit';
import { effectColumns } from '../ladder/medals';

const ids = idsOf('family', 2);

/** The points for each level, from the first on. */
const POINTS = [0, 30, 100, 250, 500, 1000, 2000, 4000, 7000, 12_000];
const TASK_STEPS = [1, 10, 50];
const TASKS = [
  { counter: GloryTask.prayers, text: 'Builds in the hall ', way: Func.league },
  { counter: GloryTask.ladderFights, text: 'Ladder victories ', way: Func.familyKing },
  { counter: GloryTask.mapBattles, text: 'Campaign fights ', way: Func.leagueBattle },
  { counter: GloryTask.bossFights, text: 'Boss fights ', way: Func.leagueBoss },
];
/** The colours of the fonts 42 to 48. Each is used for two ranks at first. */
const RANK_COLOURS = ['#d8843a', '#a8b8d8', '#5cc83e', '#3fa7f6', '#c566f0', '#ff7a4a', '#ffc23c'];

const giftOf = (first: number, size: number): Goods => [
  [first, 20 * size],
  [Item.familyCrest, 30 * size],
];

const goals = [
  ...POINTS.slice(1).map((_, i) => ({
    ...{ group: AchieveGroup.gloryUpgrade, counter: GLORY_UPGRADES, goal: i + 2, text: 'Reach glory level {0}' },
    goods: giftOf(Item.diamonds, i + 1),
  })),
  ...TASKS.flatMap(({ counter, text }) =>
    TASK_STEPS.map((goal, i) => ({ group: AchieveGroup.gloryTasks, counter, goal, text, goods: giftOf(Item.merit, i + 1) })),
  ),
];

export const content: FeatureContent = {
  goals: Object.fromEntries(goals.map(({ goods: _, ...goal }, i) => [ids.row(i + 1), { ...goal, gift: ids.gift(i + 1) }])),
  packages: Object.fromEntries(goals.map(({ goods }, i) => [ids.gift(i + 1), goods])),
  goalWays: Object.fromEntries(TASKS.map(({ counter, way }) => [counter, way])),
  tables: [
    table(
      's_league_glory',
      ['sk_id'],
      POINTS.map((sk_point, i) => ({ sk_id: i + 1, sk_lev: i + 1, sk_point, sk_font_type: i, ...effectColumns(200 * i, 15 * i, 8 * i) })),
    ),
  ],
  fonts: Object.fromEntries(
    RANK_COLOURS.map((colour, i) => [`ywmf0${42 + i}_fnt`, { letters: '0123456789', fill: ['#ffffff', colour], line: '#2a1a40' }]),
  ),
  effects: () => ({ ui_pjts: { show: hitBurst('#ffe070') } }),
};
