/*
 * Checks how attribute values are written as texts.
 */
import { expect, it } from 'vitest';
import { CardAttr } from '#game/model/CardInfo';
import { TipCardAttr } from './TipCardAttr';

// A critical damage bonus is added to the basic 15000 before dividing: 12345 + 15000 = 27345,
// hence 273.45%.
it.each([
  [CardAttr.nCriDmg, 0, '150%'],
  [CardAttr.nCriDmg, 12_345, '273.45%'],
  [CardAttr.nCriRate, 1234, '12.34%'],
  [CardAttr.nDex, 1234, '1234'],
])('writes attribute %i of %i as %s', (attribute, value, text) => {
  expect(new TipCardAttr().SetParam(attribute, value).GetAttr(attribute)).toBe(text);
});
