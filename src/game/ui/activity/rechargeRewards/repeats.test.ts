/*
 * Checks how a recharge splits into earned items and the amount still lacking, and that an ended
 * activity gives a tip.
 */
import { expect, it } from 'vitest';
import { ItemBase } from '#game/data/ItemBase';
import { receive } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { parseAllActInfoOnEnter } from '#wire/MsgCard2';
import { claimOrRecharge, countRepeats } from './repeats';

// In the first row 250 holds the goal of 100 twice, so 2 repeats of 2 items make 4, and 100 - 50
// is lacking.
it.each([
  [100, 250, 4, 50],
  [100, 200, 4, 100],
  [100, 99, 0, 1],
  [0, 250, 0, 0],
])('with a goal of %i, a recharge of %i has earned %i and lacks %i', (goal, progress, claimable, missing) => {
  expect(countRepeats(goal, progress, [new ItemBase(12, 2)])).toMatchObject({ claimable, missing });
});

it('leads to no recharge after the end, while rewards can still be claimed', () => {
  receive(parseAllActInfoOnEnter, [{ ActID: 160, endTime: 2001010000, endShowTime: 3001010000 }]);
  const player = new TestPlayer();
  claimOrRecharge(160);
  expect(player.tips).toEqual(['#30000073']);
});
