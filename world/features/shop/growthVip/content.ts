import type { s_vip_right_item } from '#game/data/tables/s_vip_right';
import { AchieveGroup } from '#wire/AchieveGroup';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { sparksAtEnds } from '#world/content/art/controlEffects';
import { type FeatureContent, type Goods, idsOf, table } from '#world/content/kit';

const ids = idsOf('shop', 2);

/** The counters of the conditions. */
export const Growth = { teamLevel: 220105, power: 220106, thirdHeroLevel: 220114, bestHeroStar: 220116 } as const;

const LEVELS = [
  { title: 'Wanderer', colour: '8FE36B' },
  { title: 'Pathfinder', colour: '6BC8FF' },
  { title: 'Champion', colour: 'D79BFF' },
  { title: 'Warlord', colour: 'FFC24D' },
  { title: 'Legend', colour: 'FF7A66' },
].map((look, i) => ({ ...look, level: i + 1 }));
export const HIGHEST_LEVEL = LEVELS.length;

/** `goals` has one value for each level. The reward increases with the level. */
const CONDITIONS = [
  {
    counter: Growth.teamLevel,
    goals: [12, 25, 40, 60, 80],
    text: 'Reach team level {0}',
    reward: [Item.diamonds, 50],
    way: Func.mainLineBattle,
  },
  {
    counter: Growth.thirdHeroLevel,
    goals: [20, 40, 60, 80, 100],
    text: 'Raise 3 heroes to level {0}',
    reward: [Item.heroExperience, 10000],
    way: Func.heroList,
  },
  {
    counter: Growth.bestHeroStar,
    goals: [5, 6, 7, 8, 10],
    text: 'Own a hero with {0} stars',
    reward: [Item.recruitmentScroll, 2],
    way: Func.recruitment,
  },
  {
    counter: Growth.power,
    goals: [5000, 20000, 60000, 150000, 400000],
    text: 'Reach a power of {0}',
    reward: [Item.gold, 20000],
    way: Func.heroList,
  },
];
const goals = LEVELS.flatMap(({ level }) =>
  CONDITIONS.map(({ counter, goals, text, reward: [itemType, amount] }, i) => {
    const n = 10 * level + i;
    return { id: ids.row(n), counter, goal: goals[level - 1], text, gift: ids.gift(n), goods: [[itemType, amount * level]] as Goods };
  }),
);

export const countersOf = (level: number) => CONDITIONS.map(({ counter, goals }) => ({ counter, goal: goals[level - 1] }));
export const freeGiftOf = (level: number): number => ids.gift(100 + level);
export const cardGiftOf = (level: number): number => ids.gift(200 + level);
/** The bonus for every hero, as effects with values: hit points, attack, defence and speed. */
export const bonusesOf = (level: number): (readonly [effect: number, value: number])[] => [
  [1, 300 * level],
  [2, 40 * level],
  [3, 20 * level],
  [10, 2 * level],
];

/** Turns a list into numbered columns: `sk_attr_type1`, `sk_attr_val1`, `sk_attr_type2`… */
const numbered = (entries: readonly Record<string, unknown>[]) =>
  Object.fromEntries(entries.flatMap((columns, i) => Object.entries(columns).map(([name, value]) => [`${name}${i + 1}`, value])));

export const content: FeatureContent = {
  functions: {
    [Func.growthVip]: { name: 'Growth VIP', desc: 'Privileges that are earned.', icon: 'laurel-crown', level: 10, hidden: true },
  },
  goals: Object.fromEntries(
    goals.map(({ id, counter, goal, text, gift }) => [id, { group: AchieveGroup.growthVip, counter, goal, text, gift }]),
  ),
  goalWays: Object.fromEntries(CONDITIONS.map(({ counter, way }) => [counter, way])),
  packages: Object.fromEntries([
    ...goals.map(({ gift, goods }) => [gift, goods]),
    ...LEVELS.map(({ level }) => [
      freeGiftOf(level),
      [
        [Item.diamonds, 10 * level],
        [Item.gold, 5000 * level],
      ],
    ]),
    ...LEVELS.map(({ level }) => [
      cardGiftOf(level),
      [
        [Item.recruitmentScroll, level],
        [Item.breakthroughStone, 10 * level],
      ],
    ]),
  ]),
  tables: [
    table<Record<string, unknown>>(
      's_growth_vip',
      ['sk_id'],
      LEVELS.map(({ level, title, colour }) => ({
        sk_id: level,
        sk_title: title,
        sk_free_package: freeGiftOf(level),
        sk_package_id: cardGiftOf(level),
        sk_name_color: colour,
        sk_name_outline: '141B3C',
        ...numbered(
          CONDITIONS.map(({ counter, goals, text }) => ({
            sk_achieve_type: counter,
            sk_achieve_value: goals[level - 1],
            sk_achieve_str: `${text.replace('{0}', String(goals[level - 1]))} `,
          })),
        ),
      })),
    ),
    table<Record<string, unknown>>(
      's_attr_growth_vip',
      ['sk_id'],
      LEVELS.map(({ level }) => ({
        sk_id: level,
        ...numbered(bonusesOf(level).map(([sk_attr_type, sk_attr_val]) => ({ sk_attr_type, sk_attr_val }))),
      })),
    ),
    table<s_vip_right_item & { sk_id: number }>(
      's_vip_right',
      ['sk_id'],
      LEVELS.map(({ level, title }) => ({
        sk_id: 500 + level,
        sk_desc: `• Your name shines in the colour of a ${title}.\n• A gift of ${10 * level} diamonds every day.\n• Your treasure chest fills for ${level > 1 ? `${level} hours` : 'an hour'} longer.`,
        sk_astrict: '\n• A second daily gift with the Moon Card.',
      })),
    ),
  ],
  effects: () => ({ ui_anniu: { show: sparksAtEnds } }),
  templates: {
    /** Slot `n` of a daily gift, with its tick and its lock. */
    GrowthGift: ({ n }) => `
      <s:Group id="g_item${n}" width="100" height="100">
        <t:Slot id="item${n}" size="100"/>
        <s:Rect id="img_mask${n}" fillColor="0x0D1330" alpha="0.4" ellipseWidth="20" ellipseHeight="20" width="100" height="100" touchEnabled="false"/>
        <s:Image id="img_got${n}" source="icon_forest_check_mark_png" width="60" height="60" horizontalCenter="0" verticalCenter="0" touchEnabled="false"/>
        <s:Image id="img_lock${n}" source="ui_lock_png" right="-6" top="-6" touchEnabled="false"/>
      </s:Group>`,
  },
};
