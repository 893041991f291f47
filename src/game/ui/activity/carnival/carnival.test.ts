import { expect, it } from 'vitest';
import { stepsOfRun } from './actOpenNewGift';
import { Prg2Val } from './carnivalLists';

it.each([
  { open: [1, 2, 4, 5, 7, 9, 10], won: 3, steps: 24, first: 2 },
  { open: [2, 3, 4, 5, 7, 9, 10], won: 3, steps: 25, first: 2 },
  { open: [1, 2, 3, 4, 5], won: 0, steps: 20, first: 2 },
  { open: [6], won: 0, steps: 1, first: 6 },
])('the highlight over $open takes $steps steps and stops on the prize', ({ open, won, steps, first }) => {
  const run = stepsOfRun(open, won);
  expect([run.length, run[0], run.at(-1)]).toEqual([steps, first, open[won]]);
});

it('reads the values of some activities as stages', () => {
  expect([Prg2Val(4205001, 0), Prg2Val(4205001, 2700023), Prg2Val(4206001, 2700023)]).toEqual([0, 24, 2700023]);
});
