/** Opponents who are not players. They only have a name and a line-up. Clients recognise them by their low ids. */
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Dice } from '#world/battle/Dice';
import type { LineUp } from '#world/battle/rules';
import { pickSome } from './dice';
import { heroOf } from './heroOf';
import { lineUpOfHeroes } from './lineUps';
import type { Tables } from './Tables';

const NAMES = [
  'Recruit Bram',
  'Scout Odile',
  'Squire Caspian',
  'Archer Maud',
  'Warden Rowan',
  'Knight Edda',
  'Captain Holt',
  'Marshal Ysolt',
];
/** The team level of each robot, which is also the level of his heroes. */
const LEVELS = [1, 3, 6, 10, 16, 24, 34, 46];
const MOST_STARS = 7;

/** The ids of the robots, with the weakest first. */
export const robotIds: readonly number[] = NAMES.map((_, i) => i + 1);

export const robotLevelOf = (id: number): number => LEVELS[id - 1] ?? 0;

/** The line-up of a robot, by default at his own level. The first robots have fewer than five heroes. */
export function robotOf(tables: Tables, id: number, u8Lev = robotLevelOf(id)): LineUp | undefined {
  if (!robotIds.includes(id)) return undefined;
  const places = (ZX_GLOBAL.GET_FORM_STYLE_DATA(0)?.pos ?? []).slice(0, id + 1);
  const cards = tables.rows('s_card').filter(({ sk_sort, sk_star }) => sk_sort && sk_star <= Math.min(MOST_STARS, id + 3));
  const heroes = pickSome(new Dice(id), cards, places.length).map(({ sk_id }) => heroOf(tables, { idCard: 0, idCardType: sk_id, u8Lev }));
  const leader = { name: NAMES[id - 1], lookFace: heroes[0]?.idCardType ?? 0 };
  return lineUpOfHeroes(tables, leader, Object.fromEntries(heroes.map((hero, i) => [places[i], hero])));
}
