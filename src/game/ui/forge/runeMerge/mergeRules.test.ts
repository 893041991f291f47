import { expect, it } from 'vitest';
import type { RuneInfo } from '#game/ui/rune/runes/RuneInfo';
import { quickChoice } from './mergeRules';

it.each([
  ['the lowest quality that has enough', [1, 2, 2, 2, 2, 2, 2], [2, 2, 2, 2, 2]],
  ['else the lowest with two or more', [2, 2, 2, 2, 1, 1, 1], [1, 1, 1]],
  ['not a single rune while there is a pair', [1, 3, 3], [3, 3]],
  ['never red runes', [6, 6, 6, 6, 6, 4], [4]],
])('the quick choice of five takes %s', (_case, free, chosen) => {
  const runes = free.map((qua) => ({ qua }) as RuneInfo);
  expect(quickChoice(runes, 5).map(({ qua }) => qua)).toEqual(chosen);
});
