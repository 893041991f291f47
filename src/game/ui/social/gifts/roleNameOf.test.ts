import { expect, it } from 'vitest';
import { roleNameOf } from './roleNameOf';

it.each([
  ['Robin ☆ 7', 'Robin7'],
  ['a'.repeat(31), 'a'.repeat(15)],
  ['a'.repeat(32), ''],
  ['星'.repeat(5), '星'.repeat(5)],
  ['星'.repeat(6), ''],
  ['☆!', ''],
])('the nickname %s gives the name "%s"', (nickName, name) => {
  expect(roleNameOf(nickName)).toBe(name);
});
