import { expect, it } from 'vitest';
import { PrgValue, SignShowType, type SignStanding, stateOfSignDay } from './signRules';

const unsigned: SignStanding = {
  signs: 5,
  today: 10,
  isSigned: false,
  isSignExtraTaken: false,
  isReSigned: false,
  isReSignExtraTaken: false,
  paidForSign: false,
  paidForReSign: false,
  isPayClosed: false,
};
const signed = { isSigned: true };
const reSigned = { isSigned: true, isReSigned: true };

it.each<[Partial<SignStanding>, string]>([
  [{}, 'hasGet hasGet canSign notComplete'],
  [signed, 'hasGet canGetMore canReSign notComplete'],
  [{ ...signed, today: 5, paidForSign: true }, 'hasGet canGet notComplete notComplete'],
  [{ ...signed, isPayClosed: true }, 'hasGet hasGet canReSign notComplete'],
  [reSigned, 'canGetMore reSignCanGetMore notComplete notComplete'],
  [{ ...reSigned, paidForSign: true, paidForReSign: true }, 'canGet ReSigncanGet notComplete notComplete'],
  [{ ...reSigned, isSignExtraTaken: true, isReSignExtraTaken: true }, 'hasGet hasGet notComplete notComplete'],
])('with five signs and %o, days 4 to 7 are %s', (standing, states) => {
  expect([4, 5, 6, 7].map((day) => SignShowType[stateOfSignDay(day, { ...unsigned, ...standing })]).join(' ')).toBe(states);
});

it('gives each award a fifth of the bar', () => {
  expect([0, 2, 10, 21, 28].map((signs) => PrgValue(signs, [3, 7, 14, 21, 28]))).toEqual([0, 13, 48, 80, 100]);
  expect(PrgValue(25, [3, 7])).toBe(0);
});
