import type { s_crazy_lottery_item } from '#game/data/tables/s_crazy_lottery';
import { MapType, mapIdOf } from '#wire/MapType';
import { emblem, type FeatureContent, type Goods, groupedTable, idsOf, medal } from '#world/content/kit';
import { CAMPS } from '../../hero/common/camps';
import { heroTypes } from '../../hero/recruit/chances';

const ids = idsOf('activity', 64);
const BY_MAP = 1;
const BY_TOWER = 3;
const TYPES = [1, 2, 3, 4, 5];

const floors = (n: number) => ({
  sk_unlock_type: BY_TOWER,
  sk_unlock_val: mapIdOf(MapType.trialTower, n),
  sk_desc: 'Trial tower floors',
  sk_desc_num: n,
});
const stages = (n: number) => ({
  sk_unlock_type: BY_MAP,
  sk_unlock_val: mapIdOf(MapType.mainLine, n),
  sk_desc: 'Main line stages',
  sk_desc_num: n,
});
const ROUNDS = [floors(12), stages(30), floors(20), stages(45), floors(30)];

/** The heroes of a draw. For types 1 to 4 the best one is an SSR hero of that element. For the paid type it is one of light or darkness. */
function drawOf(round: number, type: number): Goods {
  const some = (types: readonly number[], count: number) =>
    Array.from({ length: count }, (_, i) => types[(round + type + i) % types.length]);
  const elements = [1, 2, 3, 4];
  const heroes = [
    ...some(heroTypes(type === 5 ? [5, 6] : [type], 7), 1),
    ...some(heroTypes(elements, 5), 3),
    ...some(heroTypes(elements, 3), 6),
  ];
  return heroes.map((hero) => [hero, 1]);
}

const rows = ROUNDS.flatMap((unlock, r) =>
  TYPES.map((sk_type) => ({ sk_round: r + 1, sk_type, sk_package: ids.gift(10 * r + sk_type), ...unlock })),
);

/** The backs of the cards: the first four camps, then light and dark together. */
const BACKS = [...CAMPS.slice(0, 4), { mood: 'gold', sign: 'yin-yang' } as const];

export const content: FeatureContent = {
  tables: [groupedTable<s_crazy_lottery_item>('s_crazy_lottery', ['sk_round'], rows)],
  packages: Object.fromEntries(rows.map(({ sk_round, sk_type, sk_package }) => [sk_package, drawOf(sk_round, sk_type)])),
  pictures: () => ({
    ...Object.fromEntries(BACKS.map(({ mood, sign }, i) => [`ywbg815_${i + 1}_png`, emblem(mood, sign)])),
    ywbg816_1_png: medal('gold', 'card-random'),
    ywbg816_2_png: medal('night', 'padlock'),
    ywbg816_3_png: medal('forest', 'check-mark'),
  }),
};
