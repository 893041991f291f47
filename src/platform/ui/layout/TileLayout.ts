import { Rectangle } from '../../display/geometry';
import { defineProperties, registerComponent } from '../properties';
import type { UIComponent } from '../UIComponent';
import { type Align, type Axis, axisX, axisY, type HorizontalAlign, spareBefore, type VerticalAlign } from './Axis';
import { LayoutBase } from './LayoutBase';

const bounds = new Rectangle();

interface Size {
  width: number;
  height: number;
}

/**
 * Places elements in cells of the same size, row by row, or column by column with the orientation "columns".
 *
 * The cells are as large as the largest element, unless `columnWidth` and `rowHeight` are set. A row has `requestedColumnCount` cells, or
 * by default as many as fit.
 */
export class TileLayout extends LayoutBase {
  declare horizontalGap: number;
  declare verticalGap: number;
  declare paddingLeft: number;
  declare paddingRight: number;
  declare paddingTop: number;
  declare paddingBottom: number;
  /** The width and height of the cells. With NaN the largest element decides. */
  declare columnWidth: number;
  declare rowHeight: number;
  /** The number of columns and rows. With 0 there are as many as fit. */
  declare requestedColumnCount: number;
  declare requestedRowCount: number;
  declare orientation: 'rows' | 'columns';
  /** The position of an element in its cell. "justify" stretches it. */
  declare horizontalAlign: HorizontalAlign;
  declare verticalAlign: VerticalAlign;
  /** "justify" makes the gaps between columns wider, so that a row reaches from edge to edge. */
  declare columnAlign: 'left' | 'justify';

  /** The numbers of columns and rows in the present layout. */
  columnCount = 0;
  rowCount = 0;

  private range: [number, number] = [-1, -1];
  /** The width that "justify" adds to each gap between columns. */
  private addedGap = 0;
  /** The room for a line that the parent has set. NaN while the group can decide its own length. */
  private givenRoom = Number.NaN;

  /** The axis along which the cells of a line follow each other. */
  private get line(): Axis {
    return this.orientation === 'columns' ? axisY : axisX;
  }

  private get stack(): Axis {
    return this.orientation === 'columns' ? axisX : axisY;
  }

  private get gaps(): Size {
    return { width: this.horizontalGap, height: this.verticalGap };
  }

  private padding(axis: Axis): number {
    return this[axis.before] + this[axis.after];
  }

  private cellSize(): Size {
    const cell = { width: this.columnWidth, height: this.rowHeight };
    if (this.useVirtualLayout) return { width: cell.width || this.typicalWidth, height: cell.height || this.typicalHeight };
    if (cell.width && cell.height) return cell;
    let { width, height } = { width: 0, height: 0 };
    for (const element of this.target?.layoutElements() ?? []) {
      element.preferredBounds(bounds);
      width = Math.max(width, bounds.width);
      height = Math.max(height, bounds.height);
    }
    return { width: cell.width || width, height: cell.height || height };
  }

  private countElements(): number {
    const target = this.target;
    if (!target || this.useVirtualLayout) return target?.numElements ?? 0;
    let count = 0;
    for (const _ of target.layoutElements()) count++;
    return count;
  }

  /** The number of cells in a line. If neither a number nor the room is set, the whole becomes about as high as wide. */
  private lineLength(room: number, cell: Size, elements: number): number {
    const { size } = this.line;
    const [own, other] =
      this.orientation === 'columns'
        ? [this.requestedRowCount, this.requestedColumnCount]
        : [this.requestedColumnCount, this.requestedRowCount];
    if (own > 0) return Math.floor(own);
    if (other > 0) return Math.max(1, Math.ceil(elements / Math.floor(other)));
    if (Number.isNaN(room)) return Math.max(1, Math.ceil(Math.sqrt(elements)));
    const step = cell[size] + this.gaps[size];
    return step > 0 ? Math.max(1, Math.floor((room - this.padding(this.line) + this.gaps[size]) / step)) : 1;
  }

  private setCounts(elements: number, length: number): void {
    const lines = Math.ceil(elements / length);
    const used = Math.min(elements, length);
    [this.columnCount, this.rowCount] = this.orientation === 'columns' ? [lines, used] : [used, lines];
  }

  private extent(axis: Axis, cells: number, cell: Size): number {
    const { size } = axis;
    return Math.ceil(this.padding(axis) + (cells ? cells * (cell[size] + this.gaps[size]) - this.gaps[size] : 0));
  }

  override measure(): void {
    const target = this.target;
    if (!target) return;
    const elements = this.countElements();
    const cell = this.cellSize();
    this.setCounts(elements, this.lineLength(this.givenRoom, cell, elements));
    target.measuredWidth = this.extent(axisX, this.requestedColumnCount || this.columnCount, cell);
    target.measuredHeight = this.extent(axisY, this.requestedRowCount || this.rowCount, cell);
  }

  override updateDisplayList(width: number, height: number): void {
    const target = this.target;
    if (!target) return;
    const room = { width, height };
    const elements = this.countElements();
    const cell = this.cellSize();
    const length = this.lineLength(room[this.line.size], cell, elements);
    // The number of lines, and so the measured size, may depend on the room, which is known only now.
    if (length !== this.lineLength(this.givenRoom, cell, elements)) target.invalidateSize();
    const liked = this.extent(this.line, Math.min(elements, this.lineLength(Number.NaN, cell, elements)), cell);
    this.givenRoom = room[this.line.size] === liked ? Number.NaN : room[this.line.size];
    this.setCounts(elements, length);
    this.addedGap = this.columnAlign === 'justify' && this.orientation === 'rows' ? this.spareAGap(width, length, cell) : 0;
    if (this.useVirtualLayout) this.placeInView(length, cell);
    else {
      let index = 0;
      for (const element of target.layoutElements()) this.place(element, index++, length, cell);
    }
    const added = this.addedGap * Math.max(0, this.columnCount - 1);
    target.setContentSize(this.extent(axisX, this.columnCount, cell) + added, this.extent(axisY, this.rowCount, cell));
  }

  private spareAGap(width: number, columns: number, cell: Size): number {
    return columns > 1 ? Math.max(0, Math.floor((width - this.extent(axisX, columns, cell)) / (columns - 1))) : 0;
  }

  private placeInView(length: number, cell: Size): void {
    const target = this.target;
    if (!target) return;
    this.range = this.findRange(length, cell);
    const [first, last] = this.range;
    target.setIndicesInView(first, last);
    for (let i = Math.max(0, first); i <= last; i++) {
      const element = target.getVirtualElementAt(i);
      if (element) this.place(element, i, length, cell);
    }
    for (const i of [first - 1, last + 1]) {
      const spare = target.getElementAt(i);
      if (spare) this.place(spare, i, length, cell);
    }
  }

  private place(element: UIComponent, index: number, length: number, cell: Size): void {
    const inLine = index % length;
    const line = Math.floor(index / length);
    const [column, row] = this.orientation === 'columns' ? [line, inLine] : [inLine, line];
    const sizeIn = (align: Align, percent: number, room: number) => {
      if (!Number.isNaN(percent)) return Math.round((room * Math.min(percent, 100)) / 100);
      return align === 'justify' || align === 'contentJustify' ? room : Number.NaN;
    };
    element.setLayoutSize(
      sizeIn(this.horizontalAlign, element.percentWidth, cell.width),
      sizeIn(this.verticalAlign, element.percentHeight, cell.height),
    );
    element.layoutBounds(bounds);
    const step = cell.width + this.horizontalGap + this.addedGap;
    element.setLayoutPosition(
      this.paddingLeft + column * step + (cell.width - bounds.width) * spareBefore[this.horizontalAlign],
      this.paddingTop + row * (cell.height + this.verticalGap) + (cell.height - bounds.height) * spareBefore[this.verticalAlign],
    );
  }

  /** The indexes of the first and the last element in the visible lines. */
  private findRange(length: number, cell: Size): [number, number] {
    const target = this.target;
    const count = target?.numElements ?? 0;
    if (!target || !count || !target.width || !target.height) return [-1, -1];
    // The size of the cells is not known yet. A single element is enough to learn it.
    if (!cell.width || !cell.height) return [0, 0];
    const { size, scroll, before } = this.stack;
    const step = cell[size] + this.gaps[size];
    if (step <= 0) return [0, count - 1];
    const from = target[scroll] - this[before];
    const firstLine = Math.max(0, Math.floor((from + this.gaps[size]) / step));
    const lastLine = Math.ceil((from + target[size]) / step) - 1;
    if (lastLine < 0 || firstLine * length >= count) return [-1, -1];
    return [firstLine * length, Math.min(count, (lastLine + 1) * length) - 1];
  }

  override scrollPositionChanged(): void {
    const target = this.target;
    if (!target || !this.useVirtualLayout) return;
    const cell = this.cellSize();
    const [first, last] = this.findRange(this.lineLength(target[this.line.size], cell, target.numElements), cell);
    if (first !== this.range[0] || last !== this.range[1]) target.invalidateDisplayList();
  }
}

defineProperties(TileLayout, (layout) => layout.changed(), {
  horizontalGap: 0,
  verticalGap: 0,
  paddingLeft: 0,
  paddingRight: 0,
  paddingTop: 0,
  paddingBottom: 0,
  columnWidth: Number.NaN,
  rowHeight: Number.NaN,
  requestedColumnCount: 0,
  requestedRowCount: 0,
  orientation: 'rows',
  horizontalAlign: 'left',
  verticalAlign: 'top',
  columnAlign: 'left',
});
registerComponent('TileLayout', TileLayout);
