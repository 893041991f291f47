import type { s_turntable_cost_item } from '#game/data/tables/s_turntable_cost';
import type { s_turntable_gift_item } from '#game/data/tables/s_turntable_gift';
import type { s_turntable_point_item } from '#game/data/tables/s_turntable_point';
import { TURNTABLE_TYPES, TURNTABLES } from '#game/ui/activity/roulette/turntables';
import { HOUR_S } from '#platform/time/durations';
import { BuyType } from '#wire/BuyType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import type { ItemContent } from '#world/content/FeatureContent';
import { backdrop, type FeatureContent, type Goods, groupedTable, idsOf, Page, Sketch } from '#world/content/kit';
import { LOG_LINE_SKIN } from '../draws/templates';
import { toolOfDraws } from '../draws/wheelArt';
import { titledBanner } from '../frame/pictures';
import { RINGS } from './prizes';

const ids = idsOf('activity', 70);
const RUNGS: readonly (readonly [points: number, itemType: number, amount: number])[] = [
  [50, Item.breakthroughStone, 100],
  [100, Item.recruitmentScroll, 2],
  [300, Item.greaterSeal, 1],
  [600, Item.royalSummons, 1],
  [1000, Item.heroChest, 1],
];
const rungs = TURNTABLE_TYPES.flatMap((sk_type) =>
  RUNGS.map(([sk_point, itemType, amount], i) => ({
    row: { sk_type, sk_idx: i + 1, sk_point, sk_gift: ids.gift(10 * sk_type + i) },
    goods: [[itemType, amount * sk_type]] as Goods,
  })),
);

const points = (name: string): ItemContent => ({
  name,
  quality: 3,
  page: Page.none,
  icon: 'round-star',
  desc: 'Each draw of its turntable brings ten.',
  from: [Func.luckyRoulette],
});
const halo = (colour: string): Sketch => {
  const glow = new Sketch(180, 180);
  return glow.circle(90, 90, 90, { fill: glow.round([0.5, 0.5, 0.5], [colour, 0.55], [`${colour}00`, 1]) });
};

export const content: FeatureContent = {
  functions: {
    [Func.luckyRoulette]: { name: 'Lucky Roulette', desc: 'Two turntables full of prizes.', icon: 'cartwheel', level: 23, hidden: true },
  },
  items: {
    [Item.luckyChip]: toolOfDraws('Lucky Chip', 'token', 'Turns the lucky turntable once.', Func.luckyRoulette, 3),
    [Item.grandChip]: toolOfDraws('Grand Chip', 'abstract-050', 'Turns the grand turntable once.', Func.luckyRoulette, 5),
    [TURNTABLES[1].points]: points('Lucky Points'),
    [TURNTABLES[2].points]: points('Grand Points'),
  },
  tables: [
    groupedTable<s_turntable_gift_item>(
      's_turntable_gift',
      ['sk_type'],
      TURNTABLE_TYPES.flatMap((sk_type) => RINGS[sk_type].map(({ limit, weight }) => ({ sk_type, sk_count: limit, sk_weight: weight }))),
    ),
    groupedTable<s_turntable_cost_item>(
      's_turntable_cost',
      ['sk_type'],
      TURNTABLE_TYPES.flatMap((sk_type) => [
        { sk_type, sk_num: 1, sk_cost_num: 1 },
        { sk_type, sk_num: 10, sk_cost_num: 9 },
      ]),
    ),
    groupedTable<s_turntable_point_item>(
      's_turntable_point',
      ['sk_type'],
      rungs.map(({ row }) => row),
    ),
  ],
  packages: Object.fromEntries(rungs.map(({ row, goods }) => [row.sk_gift, goods])),
  prices: { [BuyType.rouletteRefresh]: [0, 30] },
  settings: {
    TURNTABLE_FREE_REFRESH_NUM: 3,
    TURNTABLE_FREE_REFRESH_CD: 3 * HOUR_S,
    LUCKTURN_POINT_REWARD_SPECIAL: '2,4,5',
    LUCKTURN_POINT_REWARD_SPECIAL_ADVANCED: '3,5',
  },
  pictures: () => ({
    ywbg318_1_png: backdrop('sea'),
    ywbg318_2_png: backdrop('void'),
    ywwd171_1_png: halo('#7ad4ff'),
    ywwd171_2_png: halo('#ffc94a'),
    yw074_7_jpg: titledBanner('sea', 'cartwheel', 'Every Draw Counts', 'Points stay until you claim.'),
    yw074_6_jpg: titledBanner('void', 'crown', 'Grand Points', 'Points stay until you claim.'),
  }),
  templates: {
    /** The eight slots of the ring. Every second one has a glow behind it. */
    RouletteRing: () =>
      Array.from({ length: 8 }, (_, n) => {
        const [x, y] = [360 + 228 * Math.sin((n * Math.PI) / 4), 405 - 228 * Math.cos((n * Math.PI) / 4)].map(Math.round);
        const glow = n % 2 ? '' : `<s:Image id="qua_eff${n / 2}" x="${x - 90}" y="${y - 90}" touchEnabled="false"/>`;
        return `${glow}<t:Slot id="item${n}" x="${x - 55}" y="${y - 55}"/><t:Anchor id="eff${n}" x="${x}" y="${y}"/>`;
      }).join(''),
  },
  skins: {
    LuckyRoulette_tblSkin: LOG_LINE_SKIN,
    LuckyRouletteLogSkin: '<s:Skin><t:LogWindow id="ListLog"/></s:Skin>',
    LuckyRouletteRateSkin:
      '<s:Skin><t:ChanceWindow title="Chances" note="A prize that is used up returns with the next refresh."/></s:Skin>',
  },
};
