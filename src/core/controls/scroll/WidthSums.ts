/** Widths of items in a row, where an item not seen yet counts like the last one before it, and as typical if there is none. */
export class WidthSums {
  private readonly widths: (number | undefined)[] = [];
  /** What items count with, and what the first of them take together, as far as it was asked for. */
  private counted: number[] = [];
  private sums: number[] = [0];

  set(index: number, width: number): void {
    if (this.widths[index] === width) return;
    this.widths[index] = width;
    this.counted.length = Math.min(this.counted.length, index);
    this.sums.length = this.counted.length + 1;
  }

  sum(items: number, typical: number): number {
    for (let i = this.counted.length; i < items; i++) {
      this.counted[i] = this.widths[i] || this.counted[i - 1] || typical;
      this.sums[i + 1] = this.sums[i] + this.counted[i];
    }
    return this.sums[items];
  }

  /** To be called when the typical width has changed. */
  forgetSums(): void {
    this.counted = [];
    this.sums = [0];
  }
}
