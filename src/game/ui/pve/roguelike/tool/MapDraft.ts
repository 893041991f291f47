import { COLUMNS, columnOf, endsOf, type Path, rowOf } from '../grid';
import type { Layout } from './generator';
import { linksOf } from './routes';

export enum EditType {
  none,
  remove,
  draw,
}

/** A map whose paths the operator changes by hand. Each change makes a new layout; the original one is not touched. */
export class MapDraft {
  private mEditType = EditType.none;
  /** The path that is being drawn. While a path is to be removed, its first end. */
  private mEditList: number[] = [];

  constructor(public layout: Layout) {}

  choose(type: EditType): void {
    this.mEditType = type;
    this.mEditList = [];
  }

  /** Whether the cell can be tapped now. */
  IsEdit(cell: number): boolean {
    return this.mEditType === EditType.draw || (this.mEditType === EditType.remove && this.isPoint(cell));
  }

  isMarked(cell: number): boolean {
    return this.mEditList.includes(cell);
  }

  tap(cell: number): void {
    const last = this.mEditList.at(-1);
    if (!this.IsEdit(cell) || cell === last) return;
    if (last === undefined) this.mEditList = this.isPoint(cell) ? [cell] : [];
    else if (this.mEditType === EditType.remove) this.remove(last, cell);
    else this.draw(last, cell);
  }

  private isPoint(cell: number): boolean {
    return this.layout.points.includes(cell);
  }

  private remove(one: number, other: number): void {
    const { links } = this.layout;
    const at = links.findLastIndex((link) => endsOf(link).every((end) => end === one || end === other));
    if (at >= 0) this.finish(links.toSpliced(at, 1));
  }

  /** Draws in a straight line. The line ends at the first point that it meets. */
  private draw(from: number, to: number): void {
    const isInRow = rowOf(from) === rowOf(to);
    if (!isInRow && columnOf(from) !== columnOf(to)) return;
    const step = Math.sign(to - from) * (isInRow ? 1 : COLUMNS);
    let cell = from;
    do {
      cell += step;
      this.mEditList.push(cell);
    } while (cell !== to && !this.isPoint(cell));
    if (this.isPoint(cell)) this.finish(linksOf(this.layout, [...this.layout.links, this.mEditList]));
  }

  private finish(links: readonly Path[]): void {
    this.layout = { ...this.layout, links };
    this.mEditList = [];
  }
}
