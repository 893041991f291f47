/** The widths of items in a row. An item with an unknown width counts like the last known one before it, or else as typical. */
export class WidthSums {
  private readonly widths: (number | undefined)[] = [];
  /** The widths that are used for the items, and their sums from the first item on. Both are computed when they are needed. */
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

  /** Must be called when the typical width has changed. */
  forgetSums(): void {
    this.counted = [];
    this.sums = [0];
  }
}
