/*
 * Checks the rounding of tickets and the merging of drops with small numbers that can be followed
 * by hand.
 */
import { expect, it } from 'vitest';
import { previewOf, sweepLimit } from './yearBosses';

it('sweeps whole fights only, and no more than the most', () => {
  // With 3 tickets a fight, 20 tickets make 6 whole fights, so 18. 40 tickets would make 39, which
  // the most of 30 cuts down.
  expect([20, 40].map((held) => sweepLimit(held, 3, 30))).toEqual([18, 30]);
});

it('adds up the chances of an item that both groups drop, and spans its amounts', () => {
  const drop = (sk_itemtype: number, sk_num: number, sk_rate: number, sk_sort: number) => ({
    sk_gift_type: 1,
    sk_itemtype,
    sk_num,
    sk_rate,
    sk_sort,
  });
  // Item 7 was seen first but comes last, because its later drop replaces the sort number 1 with
  // 3.
  expect(previewOf([drop(7, 5, 1000, 1), drop(8, 1, 500, 2), drop(7, 2, 250, 3)])).toEqual([
    { item_type: 8, rate: 500, minNum: 1, maxNum: 1, sk_sort: 2 },
    { item_type: 7, rate: 1250, minNum: 2, maxNum: 5, sk_sort: 3 },
  ]);
});
