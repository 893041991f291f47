import { expect, it } from 'vitest';
import { ItemBase } from '#game/data/ItemBase';
import { OrderState } from '#game/model/RewardOrderMgr';
import { railOf } from './rail';
import { actionOfStep } from './steps';
import { totalsOf } from './totals';

const { running, claimable, claimed, waiting } = OrderState;
const open = (state: OrderState) => ({ isOpen: true, state });
const locked = (state: OrderState) => ({ isOpen: false, state });

it.each([
  ['go', open(running), locked(running)],
  ['claim', open(claimable), locked(waiting)],
  ['claimEarlier', open(claimable), open(waiting)],
  ['claim', open(claimed), open(claimable)],
  ['buySecond', open(claimed), locked(waiting)],
  ['buyFirst', locked(claimable), locked(claimable)],
  ['none', open(claimed), open(claimed)],
])('the button of a step does "%s" with %o and %o', (action, first, second) => {
  expect(actionOfStep(first, second)).toBe(action);
});

it('fills the bar between two thresholds, and gives only the last of several steps a node of its own', () => {
  expect(railOf(25, { lastGoal: 20, goal: 30, isLast: true })).toEqual({
    last: { text: '20', isReached: true },
    cur: { text: '30', isReached: false },
    percent: 50,
    showsOwnNode: true,
  });
  expect(railOf(25, { goal: 20, isLast: true }).showsOwnNode).toBe(false);
});

it('sums what a pass brings by item type, in the order of the types', () => {
  const steps = [
    { items: [new ItemBase(301, 2), new ItemBase(100, 50)], isReached: true },
    { items: [new ItemBase(104, 5), new ItemBase(301, 1)], isReached: false },
  ];
  const { all, atOnce } = totalsOf([new ItemBase(100, 300)], steps);
  expect([all, atOnce].map((items) => items.map(({ itemType, itemNum }) => `${itemType}:${itemNum}`).join(' '))).toEqual([
    '100:350 104:5 301:3',
    '100:350 301:2',
  ]);
});
