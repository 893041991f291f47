import type { Long } from '#wire/Long';

/** Bits count from 0. Values up to 2^53 are allowed. */
export function BitTest(value: number, bit: number): boolean {
  // Shifts work only on the lower 32 bits.
  return (bit < 32 ? (value >>> bit) & 1 : Math.floor(value / 2 ** bit) % 2) === 1;
}

/** The value with one of its lower 32 bits set or cleared. */
export function BitSet(value: number, bit: number, on: boolean): number {
  return on ? value | (1 << bit) : value & ~(1 << bit);
}

export function GetLongFlag(flags: Long, bit: number): boolean {
  return bit < 32 ? BitTest(flags.getLow(), bit) : BitTest(flags.getHight(), bit - 32);
}
