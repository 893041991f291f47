import type { s_guild_build_item } from '#game/data/tables/s_guild_build';
import type { s_pray_process_gift_item } from '#game/data/tables/s_pray_process_gift';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { E_LEAGUE_PRAY_TYPE, SENIOR_BUILD } from '#game/ui/guild/hall/hallRules';
import { CONTRIBUTION } from '#game/ui/guild/home/guildRecords';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { type FeatureContent, type Goods, idsOf, table } from '#world/content/kit';
import { Thing } from '#world/features/shop/goods/things';
import { HONOUR } from '../home/content';
import { templates } from './templates';

const ids = idsOf('guild', 1);
const { diamonds, gold } = Attr;

const BUILDS = [
  { cost: [gold, 5000], contribution: 50, honour: 10, heroExp: 1000 },
  { cost: [diamonds, 50], contribution: 120, honour: 20, heroExp: 3000 },
  { cost: [diamonds, 200], contribution: 400, honour: 50, heroExp: 10_000 },
];
const BOXES: readonly Goods[] = [
  [[gold, 10_000]],
  [
    [CONTRIBUTION, 60],
    [Thing.stone, 10],
  ],
  [
    [diamonds, 30],
    [Thing.scroll, 1],
  ],
];
const buildGift = (i: number) => ids.gift(1 + i);
const boxGift = (i: number) => ids.gift(11 + i);

const gainsOf = ({ contribution, honour, heroExp }: (typeof BUILDS)[number], i: number): Goods => [
  [CONTRIBUTION, contribution],
  [HONOUR, honour],
  [Thing.heroExp, heroExp],
  ...(i + 1 === E_LEAGUE_PRAY_TYPE.eLPT_3 ? [[Thing.scroll, 1] as const] : []),
];

export const content: FeatureContent = {
  templates,
  functions: { [Func.guildHall]: { name: 'Guild Hall', desc: 'Build once a day.', icon: 'castle', level: 12 } },
  settings: { GUILD_SALARY_GUILD_COEFFICIENT: 5000, GUILD_SALARY_USER_AWARD_COEFFICIENT: 3000 },
  privileges: { [SENIOR_BUILD]: [0, 0, 0, 1] },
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
