/*
 * Checks when a pack counts as sold out under two readings of an activity: the goal of its first
 * line, or the number of its lines.
 */
import { expect, it } from 'vitest';
import { ActInfo } from '#game/model/ActInfo';
import { ActItem } from '#game/model/ActItem';
import { BuyLimit, limitedByGoal, limitedByLines } from './listedPacks';

const line = (values: Partial<ActItem>) => Object.assign(new ActItem(1), values);

it.each([
  ['a goal without a limit', limitedByGoal, BuyLimit.none, 5, false],
  ['a goal that is reached', limitedByGoal, BuyLimit.day, 3, true],
  ['a goal that is not', limitedByGoal, BuyLimit.cycle, 2, false],
  ['lines that are through, whatever the limit', limitedByLines, BuyLimit.none, 2, true],
  ['a line that is left', limitedByLines, BuyLimit.day, 1, false],
])('tells whether a pack with %s is sold out', (_, packOf, u32Param3, curPrg, IsSellAll) => {
  // One record serves both readings: the first line sets a goal of 3, and the two lines make a
  // limit of 2.
  const info = Object.assign(new ActInfo(2670), { u32Param3, curPrg, ArrActItem: [line({ maxPrg: 3 }), line({})] });
  expect(packOf(info).IsSellAll).toBe(IsSellAll);
});
