const wordsFor = (bits: number) => Math.ceil(bits / 32);

/** A growing set of bit numbers. Reading a bit beyond the end also makes it grow. */
export class BitSet {
  words: Uint32Array;

  /** A copy of another set, or room for that many bits. */
  constructor(from?: BitSet | number) {
    this.words = from instanceof BitSet ? from.words.slice() : new Uint32Array(from === undefined ? 1 : wordsFor(from));
  }

  size(): number {
    return this.words.length * 32;
  }

  set(bit: number, on = true): void {
    this.grow(wordsFor(bit + 1));
    if (on) this.words[bit >>> 5] |= 1 << bit;
    else this.words[bit >>> 5] &= ~(1 << bit);
  }

  clear(bit: number): void {
    this.set(bit, false);
  }

  /** Sets the bits `from` to `to`, both included. */
  setRange(from: number, to: number, on = true): void {
    this.grow(wordsFor(to + 1));
    for (let bit = from; bit <= to; bit++) this.set(bit, on);
  }

  clearRange(from: number, to: number): void {
    this.setRange(from, to, false);
  }

  setAll(on = true): void {
    this.words.fill(on ? 0xffffffff : 0);
  }

  clearAll(): void {
    this.setAll(false);
  }

  get(bit: number): boolean {
    this.grow(wordsFor(bit + 1));
    return ((this.words[bit >>> 5] >>> bit) & 1) === 1;
  }

  and(other?: BitSet): void {
    if (other) this.combine(other, (a, b) => a & b);
    else this.clearAll();
  }

  or(other?: BitSet): void {
    if (other) this.combine(other, (a, b) => a | b);
  }

  xor(other?: BitSet): void {
    if (other) this.combine(other, (a, b) => a ^ b);
  }

  not(): void {
    this.words = this.words.map((word) => ~word);
  }

  isEmpty(): boolean {
    return this.words.every((word) => !word);
  }

  intersects(other?: BitSet): boolean {
    return !!other && this.words.some((word, i) => (word & (other.words[i] ?? 0)) !== 0);
  }

  /** Whether all bits of another set are in this one. Bits beyond this set's length are ignored. */
  contains(other?: BitSet): boolean {
    return !!other && this.words.every((word, i) => ((other.words[i] ?? 0) & ~word) === 0);
  }

  equals(other: unknown): boolean {
    if (!(other instanceof BitSet)) return false;
    const [short, long] = this.words.length < other.words.length ? [this.words, other.words] : [other.words, this.words];
    return long.every((word, i) => word === (short[i] ?? 0));
  }

  cardinality(): number {
    let count = 0;
    for (const word of this.words) for (let rest = word; rest; rest &= rest - 1) count++;
    return count;
  }

  /** The words as text, with the highest first. */
  toString(radix = 2): string {
    return Array.from(this.words, (word) => word.toString(radix))
      .reverse()
      .join(' ');
  }

  private grow(words: number): void {
    if (words <= this.words.length) return;
    const grown = new Uint32Array(words);
    grown.set(this.words);
    this.words = grown;
  }

  private combine(other: BitSet, join: (a: number, b: number) => number): void {
    this.grow(other.words.length);
    this.words = this.words.map((word, i) => join(word, other.words[i] ?? 0));
  }
}
