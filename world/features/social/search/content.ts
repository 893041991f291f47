import { WX_SEARCH_MONTH_SIGN_MON as sk_month } from '#game/data/bases/SignMonths';
import type { s_month_sign_award_item } from '#game/data/tables/s_month_sign_award';
import type { s_month_sign_gift_item } from '#game/data/tables/s_month_sign_gift';
import { Item } from '#wire/Item';
import { gold, ink, paper } from '#world/content/art/palette';
import { TEXT_FACE } from '#world/content/art/Sketch';
import { sign } from '#world/content/art/signs';
import { type FeatureContent, type Goods, idsOf, Sketch, table } from '#world/content/kit';
import { guidePictures } from '../hosts/pictures';

const ids = idsOf('social', 21);

/** The gifts of the days. After the last one they repeat. */
const DAILY: Goods = [
  [Item.boundDiamonds, 20],
  [Item.gold, 15_000],
  [Item.heroExperience, 8000],
  [Item.breakthroughStone, 15],
];
const AWARDS = [3, 7, 14, 21, 28];
const days = Array.from({ length: 28 }, (_, i) => i + 1);

const giftOfAward = (signs: number) => ids.gift(100 + signs);

/** The host's search field, with the name that players should search for. */
function searchField(name: string): Sketch {
  const s = new Sketch(250, 48).box(2, 2, 246, 44, 22, { fill: paper.light, stroke: gold.dark, line: 3 });
  sign(s, 'magnifying-glass', 14, 8, 32);
  return s.text(140, 33, 25, name, { family: TEXT_FACE, fill: ink.base });
}

export const content: FeatureContent = {
  settings: { SEARCH_RESIGN_COST_EMONEY: 20 },
  tables: [
    table<s_month_sign_gift_item>(
      's_month_sign_gift',
      ['sk_month', 'sk_day'],
      days.map((sk_day) => ({ sk_month, sk_day, sk_package_id: ids.gift(sk_day) })),
    ),
    table<s_month_sign_award_item>(
      's_month_sign_award',
      ['sk_month', 'sk_sign_count'],
      AWARDS.map((signs) => ({ sk_month, sk_sign_count: signs, sk_package_id: giftOfAward(signs) })),
    ),
  ],
  packages: Object.fromEntries([
    ...days.map((day) => [ids.gift(day), [DAILY[(day - 1) % DAILY.length]]]),
    ...AWARDS.map((signs, i) => [giftOfAward(signs), [[Item.recruitmentScroll, 2 * i + 1]]]),
  ]),
  pictures: () => ({
    ywwd526_png: searchField('Starveil'),
    ywwd526_1_png: searchField('Starveil Saga'),
    ...guidePictures('sea', {
      xcx003_1_png: ['magnifying-glass', 'Open the/search'],
      xcx003_2_png: ['keyboard', 'Type/"Starveil"'],
      xcx003_3_png: ['calendar', 'Start the game/from there, and/the day is signed'],
    }),
  }),
};
