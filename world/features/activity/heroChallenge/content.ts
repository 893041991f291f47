import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { banner, type FeatureContent, type Goods, idsOf, table } from '#world/content/kit';
import { bossStage, modeRows } from '../bosses/stages';

const ids = idsOf('activity', 84);

/** The leader and the strength of each stage. */
const STAGES = [
  ['Corvin', 101005, 2000],
  ['Sera', 102202, 5000],
  ['Kaede', 102100, 10_000],
  ['Isolde', 101100, 20_000],
  ['Solenne', 105100, 40_000],
  ['Nyx', 106100, 80_000],
] as const;

const MOODS = ['ember', 'frost', 'forest', 'void'] as const;

const stages = STAGES.map(([name, sk_lookface, sk_battle_power], n) =>
  bossStage(MapType.heroChallenge1, n + 1, name, { sk_lookface, sk_battle_power, sk_boss_gift: ids.gift(n + 1) }),
);

const goodsOf = (stage: number): Goods => [
  [Item.diamonds, 50 * stage],
  [Item.recruitmentScroll, stage],
  [Item.breakthroughStone, 20 * stage],
];

export const content: FeatureContent = {
  functions: { [Func.heroChallenge]: { name: 'Hero Challenge', desc: 'Six heroes, one after the other.', icon: 'sword-clash' } },
  tables: [...modeRows(MapType.heroChallenge1, 'Hero Challenge'), table<s_sgmap_item>('s_sgmap', ['sk_id'], stages)],
  packages: Object.fromEntries(STAGES.map((_, n) => [ids.gift(n + 1), goodsOf(n + 1)])),
  pictures: () => Object.fromEntries(MOODS.map((mood, n) => [`yw169_${n + 1}_jpg`, banner(mood)])),
};
