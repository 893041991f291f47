/*
 * Tests how `TalentSale` limits and toggles its choice, and how `splitExp` divides experience into
 * tomes.
 */
import { expect, it } from 'vitest';
import { splitExp } from './resetReturns';
import { TalentSale } from './TalentSale';

let lastId = 0;
/**
 * Ids keep rising across all tests, so `lastId` is the last talent of the heap made most recently.
 * The type equals the quality unless it is given.
 */
const heap = (count: number, ShowQua: number, nType = ShowQua) =>
  Array.from({ length: count }, () => ({ idTalent: ++lastId, nType, ShowQua }));

it('a sale holds 100 talents at most, also when they are chosen from the start', () => {
  const sale = new TalentSale(heap(120, 3));
  expect([sale.toggleQuality(3), sale.chosen.length, sale.toggleQuality(3), sale.toggle(lastId)]).toEqual([false, 100, false, false]);
  // Starting with a type chooses 99 of 120 talents of one quality, whereas 70 and 70 of two
  // qualities reach 100.
  expect(new TalentSale(heap(120, 3), 3).chosen).toHaveLength(99);
  expect(new TalentSale([...heap(70, 3, 7), ...heap(70, 4, 7)], 7).chosen).toHaveLength(100);
});

it('the box of a quality completes its choice, and then clears it', () => {
  // Both talents of type 3 are chosen from the start. One of quality 4 is added by hand, and the
  // box adds the other two: five in all.
  const sale = new TalentSale([...heap(2, 3), ...heap(3, 4)], 3);
  sale.toggle(lastId);
  sale.toggleQuality(4);
  expect([sale.chosen.length, sale.hasAllOf(4), sale.hasAllOf(5)]).toEqual([5, true, false]);
  sale.toggleQuality(4);
  expect(sale.chosen).toHaveLength(2);
});

it('experience comes back in the largest tomes, and its rest is lost', () => {
  const worths: Record<number, number> = { 61: 1000, 62: 500, 63: 100, 64: 50, 65: 10 };
  const split = (exp: number) => splitExp(exp, (tome) => worths[tome]).map(({ itemType, itemNum }) => `${itemNum} x ${itemType}`);
  expect([split(1675), split(2009), split(9)]).toEqual([['1 x 61', '1 x 62', '1 x 63', '1 x 64', '2 x 65'], ['2 x 61'], []]);
});
