/** Short texts for large numbers. This file imports nothing of the game, because tables use it as well. */

import { NumFixed } from '#core/base/numbers';
import { strGet } from '#core/base/strings';
import { translated } from '#core/base/translated';

/** The upper bound, the size and the text id of each unit. */
const UNITS: readonly [below: number, size: number, unit: number][] = [
  [1e6, 1e3, 35000000002],
  [1e9, 1e6, 35000000003],
  [1e10, 1e9, 35000000004],
  [Number.POSITIVE_INFINITY, 1e10, 35000000005],
];

/** The unit that shortens a number. Numbers below `from` have none. */
const unitOf = (value: number, from: number) => (value >= from ? UNITS.find(([below]) => value < below) : undefined);

function short(value: number, from: number, decimals: number): string {
  const unit = unitOf(value, from);
  return unit ? numFixed(value / unit[1], decimals) + strGet(unit[2]) : String(value);
}

/** The number cut to `decimals` decimals, without zeros at the end. */
export function numFixed(value: number, decimals = 0): string {
  return NumFixed(value, decimals);
}

/** "12.5%" */
export const percentText = (percent: number): string => `${numFixed(percent, 1)}%`;

/** Like `numFixed`, but it keeps the error of binary fractions: 0.29 with two decimals can give "0.28". */
export function numNoFixed(value: number, decimals = 0): string {
  const places = 10 ** Math.max(0, decimals);
  return String(Math.floor(value * places) / places);
}

export const MoneyFormate = (value: number, decimals = 1): string => short(value, 1000, decimals);
export const NumValFormate = (value: number, decimals = 0): string => short(value, 100_000, decimals);
export const NumValFormate_5NumChg = (value: number, decimals = 1): string => short(value, 100_000, decimals);

/**
 * What the player must pay or reach. It is rounded up, because all other numbers are cut: whoever seems to have enough has enough. Numbers
 * below `from` are not shortened.
 */
export function neededText(amount: number, decimals = 2, from = 100_000): string {
  const unit = unitOf(amount, from);
  if (!unit) return String(amount);
  const step = unit[1] / 10 ** decimals;
  // This can lead to the next unit: 999,950 with one decimal is a million.
  return short(Math.ceil(amount / step) * step, from, decimals);
}

export const MoneyFormateForHero = (price: number, decimals = 0): string => neededText(price, decimals, 10_000);

/** If `from` is below 10000, the number is never shortened. */
export function NumValFormateEx(value: number, decimals = 1, from = 10_000): string {
  return from < 10_000 ? String(value) : short(value, from, decimals);
}

/** Battle power, in windows and on the main screen. */
export const PowerFormate = (value: number): string => NumValFormate(value, 1);
export const BattleFormate = (value: number): string => NumValFormate(value, 1);
/** The text for a hero's attribute. */
export const AttrFormate = (value: number): string => NumValFormate(value, 1);
export const ExpFormate = (value: number): string => NumValFormateEx(value);

/** Two digits of a packed number: those that count `unit`, which is 1, 100, 10000 and so on. */
export function TenBit2(value: number, unit: number): number {
  return Math.floor(value / unit) % 100;
}

const CHINESE_DIGITS = '零一二三四五六七八九';

/** The word for a number below 100, a Chinese numeral: 12 gives "十二", 30 gives "三十". Any other keeps its digits. */
export function NumberToChinese(value: number): string {
  if (!Number.isInteger(value) || value < 0 || value > 99) return String(value);
  if (value < 10) return translated(CHINESE_DIGITS[value]);
  const [tens, ones] = [Math.floor(value / 10), value % 10];
  return translated(`${tens > 1 ? CHINESE_DIGITS[tens] : ''}十${ones ? CHINESE_DIGITS[ones] : ''}`);
}
