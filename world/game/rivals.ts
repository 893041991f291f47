import type { LineUp } from '#world/battle/rules';
import { heroOf } from './heroOf';
import { lineUpOf, WILD } from './lineUps';
import type { Tables } from './Tables';

/** Others who have long been playing on every server of the local world, so that nobody finds an empty realm. */
const RIVALS: readonly (readonly [name: string, lookFace: number])[] = [
  ['Rowan', 101000],
  ['Isolde', 100110],
  ['Brannock', 103100],
  ['Maerwynn', 102100],
  ['Caspian', 101000],
  ['Odile', 100110],
];
export const rivalIds = RIVALS.map((_, i) => i + 1);

const FORM = 0;
/** Where their heroes stand. */
const PLACES = [2, 5, 1, 7, 9];

/** A rival with heroes of a level; each leads others. */
export function rivalOf(tables: Tables, id: number, level: number): LineUp {
  const [name, lookFace] = RIVALS[id - 1];
  const known = tables.rows('s_card').filter(({ sk_camp }) => sk_camp !== WILD);
  const chosen = known.filter((_, i) => i % RIVALS.length === id - 1 || (i + 3) % RIVALS.length === id - 1).slice(0, PLACES.length);
  const heroes = chosen.map(({ sk_id }, i) => heroOf(tables, { idCard: i + 1, idCardType: sk_id, u8Lev: level }));
  const posObj = new Array<number>(9).fill(0);
  for (const [i, { idCard }] of heroes.entries()) posObj[PLACES[i] - 1] = idCard;
  const nBattlePower = heroes.reduce((sum, hero) => sum + (hero.nBattlePower ?? 0), 0);
  return lineUpOf(
    tables,
    {
      name,
      lookFace,
      heroes: Object.fromEntries(heroes.map((hero) => [hero.idCard, hero])),
      formations: { [FORM]: { posObj, nBattlePower } },
    },
    FORM,
  );
}
