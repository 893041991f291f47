/*
 * Checks the states of days 2 to 5 while single values of one base standing are changed.
 */
import { expect, it } from 'vitest';
import { SignShowType, stateOfSearchDay } from './searchRules';

/**
 * Days 2 and 3 depend on the counts alone. Day 4 is the next to sign, so its state varies.
 */
const signedThrice = { signs: 3, claimed: 2, daysBegun: 4, isSigned: true, isReSignOver: false };

it.each([
  ['a missed day', {}, 'hasGet canGet canReSign notComplete'],
  ['not signed today', { isSigned: false }, 'hasGet canGet canSign notComplete'],
  ['no day missed', { daysBegun: 3 }, 'hasGet canGet notComplete notComplete'],
  ['re-signed today', { isReSignOver: true }, 'hasGet canGet notComplete notComplete'],
])('days 2 to 5 with %s', (_, standing, states) => {
  expect([2, 3, 4, 5].map((day) => SignShowType[stateOfSearchDay(day, { ...signedThrice, ...standing })]).join(' ')).toBe(states);
});
