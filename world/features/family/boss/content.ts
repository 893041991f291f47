import type { s_league_boss_item } from '#game/data/tables/s_league_boss';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { FamilyAttempts } from '#game/ui/family/attempts/attempts';
import { bossRewardType } from '#game/ui/family/boss/leagueBossRules';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { type FeatureContent, type Goods, idsOf, table } from '#world/content/kit';
import { alwaysOpen } from '#world/features/pve/parts/kinds';
import { type Band, placeRewards } from '#world/features/pvp/rankings/placeRewards';

const ids = idsOf('family', 13);
/** The grade is the same in all weeks. */
export const GRADE = 1;

/** `points`: the family's points of the week that open each boss. Residents earn about 1800 a day. */
const BOSSES = [
  { name: 'Cinder Lord', look: 100903, points: 0 },
  { name: 'Grave Warden', look: 100902, points: 1600 },
  { name: 'Dusk Wing', look: 100901, points: 3200 },
  { name: 'Furnace Heart', look: 100903, points: 5200 },
  { name: 'Pale Emperor', look: 100902, points: 7600 },
  { name: 'Star Eater', look: 100901, points: 10000 },
];

const band = (last: number, size: number): Band => [
  last,
  [
    [Item.diamonds, 20 * size],
    [Item.familyCrest, 40 * size],
  ],
];
const rewards = BOSSES.map((_, i) =>
  placeRewards(bossRewardType(GRADE, Ranking.leagueBoss + i), ids.gift(100), [band(1, 5), band(3, 3), band(10, 2), band(50, 1)]),
);

const bosses = BOSSES.map(({ name, look, points }, i) => {
  const n = i + 1;
  const sk_id = mapIdOf(MapType.leagueBoss, n);
  const map: Partial<s_sgmap_item> = {
    ...{
      sk_id,
      sk_activity_type: MapType.leagueBoss,
      sk_chapter: 1,
      sk_name: `Boss ${n}`,
      sk_nickname: name,
      sk_need_pass_map: i && sk_id - 1,
    },
    ...{ sk_lookface: look, sk_battle_bg: 'map3_jpg', sk_battle_field_num: 1, sk_battle_power: 10_000 * n },
    ...{ sk_activity_gift: ids.gift(2 * n), sk_boss_gift: ids.gift(2 * n + 1) },
  };
  const gifts: [number, Goods][] = [
    [
      ids.gift(2 * n),
      [
        [Item.merit, 30],
        [Item.gold, 5000 * n],
      ],
    ],
    [
      ids.gift(2 * n + 1),
      [
        [Item.diamonds, 20 * n],
        [Item.familyCrest, 60 * n],
        [Item.recruitmentScroll, 1],
      ],
    ],
  ];
  return { map, gifts, row: { sk_id, sk_week_point: points, sk_boss_lve: 20 * n } };
});

export const content: FeatureContent = {
  functions: { [Func.leagueBoss]: { name: 'Family Boss', desc: 'Six bosses in a week.', icon: 'minotaur', level: 30 } },
  settings: { LEAGUE_BOSS_END_TIME: 2100 },
  prices: { [FamilyAttempts.boss.buyType]: [50, 80, 120] },
  privileges: { [FamilyAttempts.boss.privilege]: (vip) => 1 + Math.floor(vip / 4) },
  packages: { ...Object.fromEntries(bosses.flatMap(({ gifts }) => gifts)), ...rewards[0].packages },
  tables: [
    table<s_sgmap_item>(
      's_sgmap',
      ['sk_id'],
      bosses.map(({ map }) => map),
    ),
    table<s_league_boss_item & { sk_id: number }>(
      's_league_boss',
      ['sk_id'],
      bosses.map(({ row }) => row),
    ),
    ...rewards.map((reward) => reward.table),
    ...alwaysOpen({ mapType: MapType.leagueBoss, name: 'Family Boss', func: Func.leagueBoss, dailyTries: 2 }),
  ],
};
