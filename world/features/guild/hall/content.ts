import type { s_guild_build_item } from '#game/data/tables/s_guild_build';
import type { s_pray_process_gift_item } from '#game/data/tables/s_pray_process_gift';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { E_LEAGUE_PRAY_TYPE, SENIOR_BUILD } from '#game/ui/guild/hall/hallRules';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, type Goods, idsOf, table } from '#world/content/kit';
import { templates } from './templates';

const ids = idsOf('guild', 1);

const BUILDS = [
  { cost: [Item.gold, 5000], contribution: 50, honour: 10, heroExp: 1000 },
  { cost: [Item.diamonds, 50], contribution: 120, honour: 20, heroExp: 3000 },
  { cost: [Item.diamonds, 200], contribution: 400, honour: 50, heroExp: 10_000 },
];
const BOXES: readonly Goods[] = [
  [[Item.gold, 10_000]],
  [
    [Item.contribution, 60],
    [Item.breakthroughStone, 10],
  ],
  [
    [Item.diamonds, 30],
    [Item.recruitmentScroll, 1],
  ],
];
const buildGift = (i: number) => ids.gift(1 + i);
const boxGift = (i: number) => ids.gift(11 + i);

const gainsOf = ({ contribution, honour, heroExp }: (typeof BUILDS)[number], i: number): Goods => [
  [Item.contribution, contribution],
  [Item.guildHonour, honour],
  [Item.heroExperience, heroExp],
  ...(i + 1 === E_LEAGUE_PRAY_TYPE.eLPT_3 ? [[Item.recruitmentScroll, 1] as const] : []),
];

export const content: FeatureContent = {
  templates,
  functions: { [Func.guildHall]: { name: 'Guild Hall', desc: 'Build once a day.', icon: 'castle', level: 12 } },
  settings: { GUILD_SALARY_GUILD_COEFFICIENT: 5000, GUILD_SALARY_USER_AWARD_COEFFICIENT: 3000 },
  privileges: { [SENIOR_BUILD]: [0, 0, 1] },
  packages: Object.fromEntries([
    ...BUILDS.map((one, i) => [buildGift(i), gainsOf(one, i)]),
    ...BOXES.map((goods, i) => [boxGift(i), goods]),
  ]),
  tables: [
    table<s_guild_build_item & { sk_id: number }>(
      's_guild_build',
      ['sk_id'],
      BUILDS.map(({ cost }, i) => ({ sk_id: i + 1, sk_cost_type: cost[0], sk_cost_num: cost[1], sk_package_id: buildGift(i) })),
    ),
    table<s_pray_process_gift_item & { sk_id: number }>(
      's_pray_process_gift',
      ['sk_id'],
      BOXES.map((_, i) => ({ sk_id: i + 1, sk_process: ZX_GLOBAL.GetFamilyHallTotalVal(i + 1), sk_package_id: boxGift(i) })),
    ),
  ],
};
