/** Returns its elements by ascending score. Each comparison computes the scores again. */
export class BinaryHeap<T> {
  content: T[] = [];

  constructor(readonly scoreFunction: (element: T) => number) {}

  push(element: T): void {
    this.content.push(element);
    this.sinkDown(this.content.length - 1);
  }

  /** The element with the lowest score. */
  pop(): T | undefined {
    const first = this.content[0];
    const last = this.content.pop();
    if (last !== undefined && this.content.length) {
      this.content[0] = last;
      this.bubbleUp(0);
    }
    return first;
  }

  remove(element: T): void {
    const at = this.content.indexOf(element);
    if (at < 0) return;
    const last = this.content.pop() as T;
    if (at === this.content.length) return;
    this.content[at] = last;
    if (this.scoreFunction(last) < this.scoreFunction(element)) this.sinkDown(at);
    else this.bubbleUp(at);
  }

  size(): number {
    return this.content.length;
  }

  clear(): void {
    this.content = [];
  }

  /** Call when an element's score has fallen. */
  rescoreElement(element: T): void {
    this.sinkDown(this.content.indexOf(element));
  }

  /** Moves an element toward the front. */
  sinkDown(at: number): void {
    let i = at;
    while (i > 0) {
      const parent = ((i + 1) >> 1) - 1;
      if (!this.isLower(i, parent)) return;
      this.swap(i, parent);
      i = parent;
    }
  }

  /** Moves an element toward the back. */
  bubbleUp(at: number): void {
    let i = at;
    for (;;) {
      let lowest = i;
      for (const child of [2 * i + 1, 2 * i + 2]) if (child < this.content.length && this.isLower(child, lowest)) lowest = child;
      if (lowest === i) return;
      this.swap(i, lowest);
      i = lowest;
    }
  }

  private isLower(a: number, b: number): boolean {
    return this.scoreFunction(this.content[a]) < this.scoreFunction(this.content[b]);
  }

  private swap(a: number, b: number): void {
    [this.content[a], this.content[b]] = [this.content[b], this.content[a]];
  }
}
