/*
 * Checks the forecast of feeding a talent on a small ladder whose three levels need 600 experience
 * in all. The same ladder serves the preview, the paid share and the choice of items.
 */
import { expect, it } from 'vitest';
import { carriesToTop, chooseToTop, expPaidFor, type Ladder, previewOf } from './feeding';

/** Levels 0, 1 and 2 need 100, 200 and 300 experience to the next one. */
const ladder = (level = 0, exp = 0): Ladder => ({ level, exp, top: 3, need: (at) => [100, 200, 300, 0][at] });

// The reached level counts an exact amount, but the bar moves on only with more. So 30 + 70 = 100
// reaches level 1 in a full bar of level 0, while 30 + 120 = 150 leaves 50 of 200.
it.each([
  ['nothing shows the next level', 0, 30, { reach: 1, barLevel: 0, shown: 30, total: 100, isOver: false }],
  ['an exact amount reaches a level but leaves its bar full', 70, 30, { reach: 1, barLevel: 0, shown: 100, total: 100, isOver: false }],
  ['the rest goes into the next bar', 120, 30, { reach: 1, barLevel: 1, shown: 50, total: 200, isOver: true }],
  ['the last level keeps what is over', 700, 0, { reach: 3, barLevel: 2, shown: 400, total: 300, isOver: true }],
])('%s', (_, fed, exp, preview) => {
  expect(previewOf(ladder(0, exp), fed)).toEqual(preview);
});

// With 30 already gained, 600 - 30 = 570 is missing.
it('is full with exactly what is missing, and pays for no more than that', () => {
  expect([569, 570].map((fed) => carriesToTop(ladder(0, 30), fed))).toEqual([false, true]);
  expect([500, 5000].map((fed) => expPaidFor(ladder(0, 30), fed))).toEqual([500, 570]);
});

// Counts follow the order of `TOMES`, most valuable first. At level 2 with 290 only 10 is missing,
// and since none of the last kind is held, the fourth pays for it.
it.each([
  ['one of each kind in turn', ladder(), [1, 1, 1, 9, 9], [0, 0, 1, 1, 0]],
  ['the poorest for a small rest', ladder(2, 290), [1, 1, 0, 1, 0], [0, 0, 0, 1, 0]],
  ['all there is when it is too little', ladder(), [0, 0, 0, 2, 3], [0, 0, 0, 2, 3]],
  ['nothing at the top', ladder(3), [1, 1, 1, 1, 1], [0, 0, 0, 0, 0]],
])('chooses %s', (_, from, held, chosen) => {
  expect(chooseToTop(from, held)).toEqual(chosen);
});
