/*
 * Checks two pure calculations of the forge: what a cascade of compounding yields for given gold,
 * and how many moves a camp spin takes.
 */
import { expect, it } from 'vitest';
import { movesTo, otherCamps } from '../campSpin/spin';
import { cascade } from './cascade';

it.each([
  ['goes on with what it has made', Array(9).fill(1), 1000, { made: [3], spent: 50, isGoldShort: false }],
  ['stops where the gold ends', Array(6).fill(1), 15, { made: [2], spent: 10, isGoldShort: true }],
  ['makes nothing of too few', [1, 1, 2], 1000, { made: [], spent: 0, isGoldShort: false }],
  ['leaves the best grade alone', [4, 4, 4], 1000, { made: [], spent: 0, isGoldShort: false }],
])('the cascade %s', (_what, grades, gold, result) => {
  // Nine of grade 1 take three steps at 10 and one at 20, which spends 50 and leaves one of grade
  // 3. The steps map is not compared.
  expect(cascade(grades, { top: 4, perStep: 3, gold, costOf: (grade) => 10 * grade })).toMatchObject(result);
});

it.each([
  [3, 8, 23],
  [8, 1, 18],
  [3, 3, undefined],
])('the spin from camp %i to camp %i takes %s moves', (from, to, moves) => {
  expect(movesTo(to, otherCamps(from))).toBe(moves);
});
