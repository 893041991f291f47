import { expect, test } from 'vitest';
import { needCard } from '#game/data/bases/NeedCost';
import { GODKING_MATERIAL_STAR } from '#game/ui/hero/godKing/godKingRules';
import { Tables } from '#world/game/Tables';
import { documents } from './documents';
import { heroes, placeholders } from './heroes';

test('whoever cannot reach the highest star ends with one that others take', () => {
  const tables = new Tables(documents());
  const campOf = (sk_id: number) => tables.row('s_card', { sk_id })?.sk_camp;
  const rows = tables.rows('s_card_star');
  const highest = Math.max(...rows.map(({ sk_star }) => sk_star));
  const costs = rows
    .filter(({ sk_card_type }) => sk_card_type in heroes)
    .flatMap((row) => [1, 2, 3].map((place) => ({ ...needCard(row, place), camp: campOf(row.sk_card_type) })));
  const ends = Object.keys({ ...heroes, ...placeholders }).map((type) => {
    const cardType = Number(type);
    return { cardType, last: Math.max(...rows.filter((row) => row.sk_card_type === cardType).map(({ sk_star }) => sk_star)) };
  });
  const dead = ends.filter(
    ({ cardType, last }) =>
      last < highest &&
      last !== GODKING_MATERIAL_STAR &&
      !costs.some(({ type, star, camp }) => star === last && [cardType, 2, camp === campOf(cardType) && 1].includes(type)),
  );
  expect(dead).toEqual([]);
});
