import { expect, it } from 'vitest';
import { stretchOf } from './luckyBoxes';

it.each([
  [0, 2, { done: 2, span: 5, percent: 40 }],
  [1, 10, { done: 5, span: 15, percent: 33 }],
  [1, 99, { done: 15, span: 15, percent: 100 }],
  [2, 20, { done: 0, span: 0, percent: 100 }],
])('line %i at a progress of %i', (index, progress, stretch) => {
  expect(stretchOf([5, 20, 20], index, progress)).toEqual(stretch);
});
