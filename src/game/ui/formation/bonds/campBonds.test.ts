/*
 * Checks how bondOfCamps() counts camps and picks a bond, with a small table in place of the
 * game's own.
 */
import { expect, it } from 'vitest';
import { bondOfCamps } from './campBonds';

/**
 * The order matters, because the first match wins: the camps 2, 2, 2, 3, 5 would also satisfy
 * bonds 3 and 1, but bond 2 stands before them.
 */
const bonds = [
  { sk_id: 4, sk_camp_num1: 5, sk_camp_num2: 0 },
  { sk_id: 2, sk_camp_num1: 3, sk_camp_num2: 2 },
  { sk_id: 3, sk_camp_num1: 4, sk_camp_num2: 0 },
  { sk_id: 1, sk_camp_num1: 3, sk_camp_num2: 0 },
];

it.each<[camps: number[], gayOther: number, nLight: number, nCamp1: number, nCamp2: number, nGodKing: number]>([
  [[], 0, 0, 0, 0, 0],
  [[1, 1, 1, 1, 1], 4, 0, 5, 0, 0],
  [[2, 2, 2, 3, 5], 2, 1, 3, 1, 0],
  [[4, 4, 4, 4, 1], 3, 0, 4, 1, 0],
  // Wildcards, who count for any camp, cannot join two camps at once.
  [[1, 1, 2, 6, 8], 3, 2, 2, 1, 1],
  [[7, 7, 7, 0, 1], 0, 0, 1, 0, 0],
])('heroes of the camps %j reach bond %i', (camps, gayOther, nLight, nCamp1, nCamp2, nGodKing) => {
  expect(bondOfCamps(camps, bonds)).toEqual({ gayOther, nLight, nCamp1, nCamp2, nGodKing });
});
