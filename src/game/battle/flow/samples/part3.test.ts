/*
 * Plays the sample battles 21 to 30 and expects an empty list.
 */
import { expect, it } from 'vitest';
import { playBattle } from '../testing/playBattle';
import { PARTS } from './parts';

it.each(PARTS[2])('battle %i ends as its report says, however it is played', async (seed) => {
  expect(await playBattle(seed)).toEqual([]);
});
