import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, Page, Sketch, table } from '#world/content/kit';
import { heroes } from '#world/content/tables/heroes';
import { basicEffects } from '../common/gifts';

const LOWEST_STAR = 5;
/** The titles, with the stars that a hero needs in addition to his first one, and the colour of the plate. */
const TITLES = [
  ['Acolyte', 0, '#7fd68a'],
  ['Deacon', 0, '#6cb8ff'],
  ['Priest', 1, '#c58aff'],
  ['Bishop', 2, '#ffb347'],
  ['Primate', 3, '#ff6a5a'],
] as const;

/** The first title costs only incense. The others also cost a seal and copies of the hero. */
const levelsOf = (sk_card_type: number, star: number) =>
  TITLES.map(([sk_name, stars, colour], i) => ({
    sk_card_type,
    sk_lev: i + 1,
    sk_name,
    sk_icon: `clergy_plate_${i + 1}_png`,
    sk_blood_icon: `clergy_plate_${i + 1}_png`,
    sk_color: colour.slice(1),
    sk_Stroke: '1a1030',
    sk_card_star: star + stars,
    sk_need_card_type1: i && sk_card_type,
    sk_need_card_num1: Math.ceil(i / 2),
    sk_need_card_star1: i && star,
    sk_cost_item1: Item.incense,
    sk_cost_num1: 20 * (i + 1),
    sk_cost_item2: i && Item.holySeal,
    sk_cost_num2: i,
    ...basicEffects(60 * (i + 1)),
    sk_attr_type4: 10,
    sk_attr_val4: 2 * (i + 1),
  }));

const plate = (colour: string): Sketch =>
  new Sketch(380, 72).path('M4 36L34 5H364Q376 5 376 17V55Q376 67 364 67H34Z', { fill: '#1a1f48', stroke: colour, line: 5 });

const thing = { page: Page.things, from: [Func.talentShop], to: Func.heroList };

export const content: FeatureContent = {
  tables: [
    table(
      's_card_clergy',
      ['sk_card_type', 'sk_lev'],
      Object.entries(heroes).flatMap(([type, { star }]) => (star >= LOWEST_STAR ? levelsOf(Number(type), star) : [])),
    ),
  ],
  items: {
    [Item.incense]: { name: 'Incense', quality: 4, icon: 'incense', desc: 'Burnt when a hero takes his vows.', ...thing },
    [Item.holySeal]: { name: 'Holy Seal', quality: 5, icon: 'wax-seal', desc: 'Confirms the higher titles of the clergy.', ...thing },
  },
  pictures: () => Object.fromEntries(TITLES.map(([, , colour], i) => [`clergy_plate_${i + 1}_png`, plate(colour)])),
};
