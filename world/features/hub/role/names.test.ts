import { expect, test } from 'vitest';
import { isReadable } from './rules';

test.each([
  ['Zoé 大王', true],
  ['👩‍🚀❤️👍🏽', true],
  [' \u3000', false],
  ['a\nb', false],
  ['ada\u200b', false],
  ['a\u200dda', false],
  ['\u202eada', false],
  ['\u2066ada\u2069', false],
  ['\u3164', false],
  ['\u2800', false],
  ['👍\u200d\u200d', false],
])('%j is readable: %s', (name, expected) => {
  expect(isReadable(name)).toBe(expected);
});
