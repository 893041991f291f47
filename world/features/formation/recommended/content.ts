import type { s_recommend_array_item } from '#game/data/tables/s_recommend_array';
import type { FeatureContent } from '#world/content/FeatureContent';
import { Camp } from '#world/content/tables/heroes';
import { table } from '#world/content/tables/table';

const CROSS = 0;
const ARROW = 1;
const SQUARE = 2;

interface LineUp {
  name: string;
  camp: Camp;
  style: number;
  /** Card types by position. */
  heroes: Record<number, number>;
  title: string;
  lines: string[];
}

const lineUps: LineUp[] = [
  {
    name: 'Rising Tide',
    camp: Camp.water,
    style: CROSS,
    heroes: { 2: 101101, 4: 101004, 5: 101005, 6: 101102, 8: 101100 },
    title: 'Outlasts every enemy',
    lines: [
      'Maris takes the blows, and two healers keep him standing.',
      'Isolde strikes from behind.',
      'Five of one camp earn the best bond.',
    ],
  },
  {
    name: 'Frost and Storm',
    camp: Camp.water,
    style: ARROW,
    heroes: { 2: 101101, 4: 104101, 6: 104100, 7: 101102, 9: 101100 },
    title: 'Two mages behind one shield',
    lines: [
      'Isolde and Merrow hit many enemies at once.',
      'Raiko finishes off whoever is left.',
      'Three and two of a camp earn a bond too.',
    ],
  },
  {
    name: 'Wildfire',
    camp: Camp.fire,
    style: SQUARE,
    heroes: { 1: 102102, 3: 102200, 5: 102100, 7: 102202, 9: 102101 },
    title: 'Wins early',
    lines: [
      'Drakon and Borin share the front.',
      'Kaede and Ignis deal the damage, while Sera heals.',
      'Best against teams without a healer.',
    ],
  },
];

const rowOf = ({ name, camp, style, heroes, title, lines }: LineUp, i: number) => ({
  sk_id: i + 1,
  sk_camp: camp,
  sk_name: name,
  sk_style: style,
  sk_desc_title1: title,
  sk_desc1: lines.join('#'),
  ...Object.fromEntries(Object.entries(heroes).map(([position, cardType]) => [`sk_card_type${position}`, cardType])),
});

/** The front is on the right. */
function heroesOnField(): string {
  const byRows = [1, 4, 7, 2, 5, 8, 3, 6, 9];
  const place = (n: number) => `x="${420 - 170 * Math.floor((n - 1) / 3)}" y="${56 + 202 * ((n - 1) % 3)}"`;
  return byRows.map((n) => `<s:RecommendedHero id="pos${n}" ${place(n)}/>`).join('');
}

export const content: FeatureContent = {
  tables: [table<s_recommend_array_item>('s_recommend_array', ['sk_id'], lineUps.map(rowOf))],
  templates: { RecommendedHeroes: heroesOnField },
};
