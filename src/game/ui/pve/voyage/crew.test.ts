/*
 * Checks the automatic choice of a crew on small groups of heroes. Each case lists the heroes, the
 * required camps, the stars needed and the expected ids by position.
 */
import { expect, it } from 'vitest';
import { placeAutomatically } from './crew';

/** Makes heroes from pairs of [camp, star]. Their ids are 1, 2, 3 and so on. */
const sailors = (...heroes: (readonly [number, number])[]) => heroes.map(([camp, star], n) => ({ idCard: n + 1, camp, star, sort: 0 }));

// In the swap case heroes 1 and 2 come first, but neither has 5 stars. Hero 4 is the lowest
// fitting one who does, and replaces hero 2 of his camp.
it.each([
  ['takes two heroes for a repeated camp', sailors([1, 5], [1, 3], [1, 4]), [1, 1, 0], 0, [2, 3, 0]],
  ['needs only as many heroes as there are positions', sailors([2, 3]), [2, 0, 0], 3, [1, 0, 0]],
  ['lets a wildcard stand in for a missing camp', sailors([1, 3], [6, 4], [3, 3]), [2, 1, 0], 0, [2, 1, 0]],
  ['swaps in the lowest hero who has the stars', sailors([1, 3], [2, 3], [2, 7], [2, 5], [4, 5]), [1, 2, 0], 5, [1, 4, 0]],
  ['places nobody when a camp is missing', sailors([1, 3], [3, 3], [4, 3]), [1, 2, 0], 0, undefined],
  ['places nobody when no fitting hero has the stars', sailors([1, 3], [2, 9]), [1, 0, 0], 5, undefined],
])('automatic placement %s', (_, heroes, camps, star, placed) => {
  expect(placeAutomatically(heroes, camps, star)).toEqual(placed);
});
