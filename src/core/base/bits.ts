import { log } from '#core/host/log';
import { translated } from './translated';

/** Flag words use bits 0 to 29. */
export const MAX_INTEGER_BITSET = 30;

/** The word with one bit set or cleared. */
export function Bitset(word: number, bit: number, on: boolean): number {
  if (bit >= MAX_INTEGER_BITSET) {
    log.Alert(translated('BitSet设置位数超过最大限制'));
    return 0;
  }
  return on ? word | (1 << bit) : word & ~(1 << bit);
}

export function Bittest(word: number, bit: number): boolean {
  return (word & (1 << bit)) !== 0;
}
