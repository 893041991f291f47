import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { FamilyAttempts } from '#game/ui/family/attempts/attempts';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';
import { type FeatureContent, type Goods, idsOf, table } from '#world/content/kit';
import { alwaysOpen } from '#world/features/pve/parts/kinds';

const ids = idsOf('family', 12);
const PLACES = [
  'Ash Ford',
  'Wolf Pass',
  'Dead Marsh',
  'Red Quarry',
  'Bone Field',
  'Storm Keep',
  'Salt Waste',
  'Black Fen',
  'Ice Stair',
  'Old Crown',
  'Sky Bridge',
  "World's End",
];
const MONSTERS = [100903, 100902, 100901];

const stages = PLACES.map((place, i) => {
  const n = i + 1;
  const [forFight, forKill, forFirst] = [0, 1, 2].map((k) => ids.gift(3 * n + k));
  const map: Partial<s_sgmap_item> = {
    ...{
      sk_id: mapIdOf(MapType.leagueBattle, n),
      sk_activity_type: MapType.leagueBattle,
      sk_chapter: 1,
      sk_name: place,
      sk_nickname: `${n}. ${place}`,
    },
    ...{
      sk_lookface: MONSTERS[i % MONSTERS.length],
      sk_battle_bg: `map${1 + (i % 3)}_jpg`,
      sk_battle_field_num: 1,
      sk_battle_power: 4000 * n,
    },
    ...{ sk_fighting_gift: forFight, sk_boss_gift: forKill, sk_activity_gift: forFirst },
  };
  const gifts: [number, Goods][] = [
    [
      forFight,
      [
        [Item.merit, 20],
        [Item.gold, 2000 * n],
      ],
    ],
    [
      forKill,
      [
        [Item.familyCrest, 50 * n],
        [Item.breakthroughStone, 10 * n],
      ],
    ],
    [forFirst, [[Item.diamonds, 50 + 10 * n]]],
  ];
  return { map, gifts };
});

export const content: FeatureContent = {
  functions: {
    [Func.leagueBattle]: { name: 'Campaign', desc: 'The family wears down monster after monster.', icon: 'path-distance', level: 30 },
  },
  prices: { [FamilyAttempts.mapBattle.buyType]: [30, 50, 80] },
  privileges: { [FamilyAttempts.mapBattle.privilege]: (vip) => 1 + Math.floor(vip / 3) },
  packages: Object.fromEntries(stages.flatMap(({ gifts }) => gifts)),
  tables: [
    table<s_sgmap_item>(
      's_sgmap',
      ['sk_id'],
      stages.map(({ map }) => map),
    ),
    ...alwaysOpen({ mapType: MapType.leagueBattle, name: 'Campaign', func: Func.leagueBattle, dailyTries: 3 }),
  ],
};
