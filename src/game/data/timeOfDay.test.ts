import { expect, it } from 'vitest';
import { clockText, msOfDay } from './timeOfDay';

it('reads times of day that tables write as HHMM', () => {
  expect([5, 930, 2400].map(clockText)).toEqual(['00:05', '09:30', '24:00']);
  expect([5, 930, 2400].map(msOfDay)).toEqual([300_000, 34_200_000, 86_400_000]);
});
