import { expect, it } from 'vitest';
import { actionOfDay, currentDay, growthDay, hasDayDot, lookOfDay } from './growthDays';

/** The letters stand for the slots: reached, free taken, achieved, task taken, appended one achieved and taken. */
const dayWith = (marks: string, ahead: number) => growthDay((slot) => Number(marks.includes(' RFATxy'[slot])), 1, 1 - ahead);

it.each([
  ['RFA', -1, true, 'claim', 'claim', true],
  ['RFA', -1, false, 'recharge', 'recharge', true],
  ['RFATx', -1, true, 'claim', 'claimAppend', true],
  ['RFAT', -1, true, 'missed', 'none', false],
  ['RFx', -1, true, 'missed', 'none', false],
  ['', -1, true, 'missed', 'none', false],
  ['R', 0, false, 'claim', 'claim', true],
  ['RF', 0, true, 'go', 'goTask', false],
  ['RFAT', 0, true, 'go', 'goAppend', false],
  ['RFATxy', 0, true, 'claimed', 'none', false],
  ['', 1, true, 'ahead', 'none', false],
])('a day with %s, %i ahead, recharged %s, looks like "%s" and does "%s"', (marks, ahead, hasRecharged, look, action, hasDot) => {
  const day = dayWith(marks, ahead);
  expect([lookOfDay(day, hasRecharged).look, actionOfDay(day, hasRecharged), hasDayDot(day)]).toEqual([look, action, hasDot]);
});

it('takes the highest day that was reached for the current one', () => {
  expect([0, 0b1, 0b10101].map((bits) => currentDay(() => bits, 15))).toEqual([0, 1, 5]);
});
