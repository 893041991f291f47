import { strGet } from './strings';

/** Stands for an unlimited count or price. */
export const MAX_SAFE_INTEGER = Number.MAX_SAFE_INTEGER;

export function PadNumber(value: number, width: number): string {
  return String(value).padStart(width, '0');
}

/** The number cut to `decimals` decimals, not rounded. `fixed` keeps zeros at the end. */
export function NumFixed(value: number, decimals = 0, fixed = false): string {
  if (decimals < 1) return String(Math.floor(value));
  // Moving the decimal point as text keeps 1.15 from turning into 1.14.
  const cut = Number(`${Math.floor(shift(value, decimals))}e-${decimals}`);
  return fixed ? cut.toFixed(decimals) : String(cut);
}

function shift(value: number, places: number): number {
  const text = String(value);
  return text.includes('e') ? value * 10 ** places : Number(`${text}e${places}`);
}

/** The upper bound, the size and the text id of each unit. */
const UNITS: readonly [below: number, size: number, unit: number][] = [
  [1e6, 1e3, 550010721],
  [1e9, 1e6, 550010722],
  [1e12, 1e9, 550010723],
  [Number.POSITIVE_INFINITY, 1e12, 550010724],
];

/** Short form with a unit, rounded up: 1001 becomes 2 thousand. Any `mode` but 1 gives the plain number. */
export function NumFormat(value: number, mode = 1): string {
  const unit = mode === 1 && value >= 1000 && UNITS.find(([below]) => value < below);
  return unit ? Math.ceil(value / unit[1]) + strGet(unit[2]) : String(value);
}
