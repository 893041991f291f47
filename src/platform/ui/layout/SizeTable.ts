/**
 * The known sizes of successive elements. For all others a typical size is assumed.
 *
 * Adding up the first elements takes only a few steps, however many there are. The sums are in a binary indexed tree, in which node `i`
 * holds the sum of the last `i & -i` sizes up to element `i - 1`.
 */
export class SizeTable {
  private known: (number | undefined)[] = [];
  private sums: number[] = [0];
  private counts: number[] = [0];
  private stale = false;

  get(index: number): number | undefined {
    return this.known[index];
  }

  set(index: number, size: number): void {
    const old = this.known[index];
    if (old === size) return;
    while (this.known.length < index) this.known.push(undefined);
    this.known[index] = size;
    if (index + 1 >= this.sums.length) this.stale = true;
    if (this.stale) return;
    for (let i = index + 1; i < this.sums.length; i += i & -i) {
      this.sums[i] += size - (old ?? 0);
      if (old === undefined) this.counts[i]++;
    }
  }

  /** The total size of the first elements. */
  sum(elements: number, typical: number): number {
    if (this.stale) this.rebuild();
    let size = 0;
    let count = 0;
    for (let i = Math.min(elements, this.sums.length - 1); i > 0; i -= i & -i) {
      size += this.sums[i];
      count += this.counts[i];
    }
    return size + (elements - count) * typical;
  }

  insert(index: number): void {
    if (index >= this.known.length) return;
    this.known.splice(index, 0, undefined);
    this.stale = true;
  }

  remove(index: number): void {
    if (index >= this.known.length) return;
    this.known.splice(index, 1);
    this.stale = true;
  }

  clear(): void {
    this.known = [];
    this.sums = [0];
    this.counts = [0];
    this.stale = false;
  }

  /** Rebuilds the sums with room for twice as many elements, so that a list that is scrolled down seldom needs a rebuild. */
  private rebuild(): void {
    this.stale = false;
    const length = 2 * this.known.length + 1;
    this.sums = new Array(length).fill(0);
    this.counts = new Array(length).fill(0);
    for (let i = 1; i < length; i++) {
      const size = this.known[i - 1];
      if (size !== undefined) {
        this.sums[i] += size;
        this.counts[i]++;
      }
      const next = i + (i & -i);
      if (next >= length) continue;
      this.sums[next] += this.sums[i];
      this.counts[next] += this.counts[i];
    }
  }
}
