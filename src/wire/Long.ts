export const TWO_PWR_16_DBL = 65536;
export const TWO_PWR_24_DBL = 16777216;
export const TWO_PWR_32_DBL = 4294967296;

/** An exact 64-bit value of two unsigned 32-bit words. It is used for order numbers and flags; all other values are plain numbers. */
export class Long {
  private low = 0;
  private high = 0;

  constructor(low = 0, high = 0) {
    this.set(low, high);
  }

  static fromNumber(n: number): Long {
    return new Long(n, Math.floor(n / TWO_PWR_32_DBL));
  }

  /** Sets both words. Only the low 32 bits of each argument count. */
  set(low: number, high: number): void {
    this.low = low >>> 0;
    this.high = high >>> 0;
  }

  getLow(): number {
    return this.low;
  }

  getHight(): number {
    return this.high;
  }

  /** The value as a plain number, which is rounded above 2^53. */
  toNumber(): number {
    return this.high * TWO_PWR_32_DBL + this.low;
  }

  /** The high word without leading zeros, then the low word in eight digits. */
  toHex(): string {
    return this.high.toString(16) + this.low.toString(16).padStart(8, '0');
  }

  equal(other: Long): boolean {
    return this.low === other.low && this.high === other.high;
  }

  notEqual(other: Long): boolean {
    return !this.equal(other);
  }
}
