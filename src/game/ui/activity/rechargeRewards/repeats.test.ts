import { expect, it } from 'vitest';
import { ItemBase } from '#game/data/ItemBase';
import { countRepeats } from './repeats';

it.each([
  [100, 250, 4, 50],
  [100, 200, 4, 100],
  [100, 99, 0, 1],
  [0, 250, 0, 0],
])('with a goal of %i, a recharge of %i has earned %i and lacks %i', (goal, progress, claimable, missing) => {
  expect(countRepeats(goal, progress, [new ItemBase(12, 2)])).toMatchObject({ claimable, missing });
});
