import { expect, it } from 'vitest';
import { rebateFor } from './rebateFor';

it('gives a VIP level the highest tier that it reaches', () => {
  expect([-1, 0, 4, 5, 7, 12].map((vip) => rebateFor(vip)?.vip)).toEqual([0, 0, 0, 5, 5, 10]);
});
