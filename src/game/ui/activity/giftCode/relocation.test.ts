import { expect, it } from 'vitest';
import { relocationOf } from './relocation';

it.each([
  ['/reloc', undefined],
  ['reloc https://other.test/', undefined],
  ['/reloc javascript:alert(1)', undefined],
  ['/reloc https://', undefined],
  ['/reloc https://other.test/play more', 'https://other.test/play'],
  ['/reloc //other.test/', 'https://other.test/'],
  ['/reloc\t/beta', 'https://game.test/beta?token=7'],
  ['/reloc https://game.test/beta?v=2', 'https://game.test/beta?v=2&token=7'],
])('"%s" leads to %s', (text, address) => {
  expect(relocationOf(text, 'https://game.test/?token=7')).toBe(address);
});
