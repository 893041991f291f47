/*
 * Checks the countdown to an end at 21:00 on Sunday. At 20:30:15 there are 1785 seconds to go, and
 * one less, 1784, reads 0:29:44.
 */
import { expect, it } from 'vitest';
import { clockOn } from '#game/model/testing/serverClock';
import { weekClock } from './leagueBossRules';

it.each([
  ['Wednesday morning', clockOn(2026, 1, 7, 10), false, [106, 59, 59]],
  ['the last half hour', clockOn(2026, 1, 11, 20, 30, 15), false, [0, 29, 44]],
  ['the end', clockOn(2026, 1, 11, 21), true, [2, 59, 59]],
])("the week's clock at %s", (_name, now, isEnd, left) => {
  expect(weekClock(2100, now)).toEqual({ isEnd, left });
});
