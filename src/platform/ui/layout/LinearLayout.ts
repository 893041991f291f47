import { Rectangle } from '../../display/geometry';
import { defineProperties } from '../properties';
import type { UIComponent } from '../UIComponent';
import { type Axis, type HorizontalAlign, spareBefore, type VerticalAlign } from './Axis';
import { LayoutBase } from './LayoutBase';
import { SizeTable } from './SizeTable';
import { shareRoom } from './shareRoom';

const bounds = new Rectangle();

interface Room {
  readonly width: number;
  readonly height: number;
}

/**
 * Places elements one after the other along one axis.
 *
 * A virtual layout only has the visible elements. It remembers the sizes of those that it has seen, and assumes the typical size for all
 * others. A scroll step or a new size takes no longer in a long list than in a short one.
 */
export abstract class LinearLayout extends LayoutBase {
  declare gap: number;
  declare paddingLeft: number;
  declare paddingRight: number;
  declare paddingTop: number;
  declare paddingBottom: number;
  declare horizontalAlign: HorizontalAlign;
  declare verticalAlign: VerticalAlign;

  protected readonly sizes = new SizeTable();
  /** The greatest preferred size across the axis of all elements seen so far. */
  protected maxElementSize = 0;
  /** The indexes of the first and the last visible element; -1 if there is none. */
  protected startIndex = -1;
  protected endIndex = -1;
  /** The first visible element after the last layout, and its position. */
  private anchor?: { element: UIComponent; index: number; start: number };

  constructor(
    protected readonly along: Axis,
    protected readonly across: Axis,
  ) {
    super();
  }

  // ---- where elements stand

  getStartPosition(index: number): number {
    const element = this.useVirtualLayout ? undefined : this.target?.getElementAt(index);
    if (element) return element.layoutBounds(bounds)[this.along.at];
    return this[this.along.before] + this.sizes.sum(index, this[this.along.typical]) + index * this.gap;
  }

  getElementSize(index: number): number {
    if (this.useVirtualLayout) return this.sizes.get(index) ?? this[this.along.typical];
    return this.target?.getElementAt(index)?.layoutBounds(bounds)[this.along.size] ?? 0;
  }

  /** The size of all elements and the gaps between them. */
  getElementTotalSize(): number {
    const count = this.target?.numElements ?? 0;
    return count ? this.sizes.sum(count, this[this.along.typical]) + (count - 1) * this.gap : 0;
  }

  /** Finds the visible elements. Returns whether they have changed. */
  getIndexInView(): boolean {
    const { startIndex, endIndex } = this;
    [this.startIndex, this.endIndex] = this.findRange();
    return this.startIndex !== startIndex || this.endIndex !== endIndex;
  }

  private findRange(): [number, number] {
    const target = this.target;
    const count = target?.numElements ?? 0;
    if (!target || !count || !target.width || !target.height) return [-1, -1];
    // No size is known yet. A single element is enough to learn the typical size.
    if (!this[this.along.typical] && !this.sizes.get(0)) return [0, 0];
    const from = target[this.along.scroll];
    const to = from + target[this.along.size];
    if (to <= 0 || from >= this.getStartPosition(count) - this.gap + this[this.along.after]) return [-1, -1];
    const first = this.lastStartingBefore(from, count);
    // An element that ends at the beginning of the view, or in the gap before it, is not visible.
    const seen = this.getStartPosition(first) + this.getElementSize(first) > from || first === count - 1;
    return [seen ? first : first + 1, Math.max(seen ? first : first + 1, this.lastStartingBefore(to, count))];
  }

  private lastStartingBefore(position: number, count: number): number {
    let low = 0;
    let high = count - 1;
    while (low < high) {
      const middle = (low + high + 1) >> 1;
      if (this.getStartPosition(middle) < position) low = middle;
      else high = middle - 1;
    }
    return low;
  }

  override scrollPositionChanged(): void {
    if (this.useVirtualLayout && this.getIndexInView()) this.target?.invalidateDisplayList();
  }

  override clearVirtualLayoutCache(): void {
    this.sizes.clear();
    this.maxElementSize = 0;
  }

  override elementAdded(index: number): void {
    this.sizes.insert(index);
  }

  override elementRemoved(index: number): void {
    this.sizes.remove(index);
  }

  // ---- measuring

  override measure(): void {
    if (this.useVirtualLayout) this.measureVirtual();
    else this.measureReal();
  }

  protected measureVirtual(): void {
    let size = this.getElementTotalSize();
    let largest = Math.max(this.maxElementSize, this[this.across.typical]);
    for (let i = Math.max(0, this.startIndex); i <= this.endIndex; i++) {
      const element = this.target?.getElementAt(i);
      if (!element?.includeInLayout) continue;
      element.preferredBounds(bounds);
      if (bounds[this.along.size]) size += bounds[this.along.size] - this.getElementSize(i);
      largest = Math.max(largest, bounds[this.across.size]);
    }
    this.setMeasured(size, largest);
  }

  private measureReal(): void {
    let [size, gap] = [0, 0];
    let largest = 0;
    for (const element of this.target?.layoutElements() ?? []) {
      element.preferredBounds(bounds);
      size += gap + bounds[this.along.size];
      gap = this.gap;
      largest = Math.max(largest, bounds[this.across.size]);
    }
    this.setMeasured(Math.max(0, size), largest);
  }

  protected setMeasured(size: number, largest: number): void {
    const target = this.target;
    if (!target) return;
    target[this.along.measured] = Math.ceil(size + this.padding(this.along));
    target[this.across.measured] = Math.ceil(largest + this.padding(this.across));
  }

  protected padding(axis: Axis): number {
    return this[axis.before] + this[axis.after];
  }

  // ---- placing

  override updateDisplayList(width: number, height: number): void {
    if (this.useVirtualLayout) this.updateDisplayListVirtual(width, height);
    else this.updateDisplayListReal({ width, height });
  }

  protected updateDisplayListVirtual(width: number, height: number): void {
    const target = this.target;
    if (!target) return;
    const room = { width, height };
    this.stayInPlace(room);
    this.getIndexInView();
    const first = this.startIndex;
    target.setIndicesInView(first, this.endIndex);
    if (first >= 0) {
      const total = this.getElementTotalSize();
      const spare = this.spareRoom(room, total);
      const stretched = this.stretchedSize(room);
      const edge = target[this.along.scroll] + room[this.along.size];
      // A row that has just left the view may still exist, because it may soon be needed again. It is placed, too.
      let i = target.getElementAt(first - 1) ? first - 1 : first;
      for (; i < target.numElements && (i <= first || this.getStartPosition(i) < edge); i++) {
        this.placeVirtual(target.getVirtualElementAt(i), i, room, stretched, spare);
        this.endIndex = i;
        // A row has no size while its skin is still being loaded. One such row is enough.
        if (i >= first && !this.getElementSize(i)) break;
      }
      const next = target.getElementAt(this.endIndex + 1);
      if (next) this.placeVirtual(next, this.endIndex + 1, room, stretched, spare);
      target.setIndicesInView(first, this.endIndex);
      const nowTotal = this.getElementTotalSize();
      const nowStretched = this.stretchedSize(room);
      if (nowTotal !== total) target.invalidateSize();
      if (this.spareRoom(room, nowTotal) !== spare || !Object.is(nowStretched, stretched)) target.invalidateDisplayList();
    }
    this.reportContent(this.getElementTotalSize(), this.stretchedSize(room) || this.maxElementSize);
    this.stayInPlace(room);
    const element = target.getElementAt(first);
    this.anchor = element && { element, index: first, start: this.getStartPosition(first) };
  }

  private placeVirtual(element: UIComponent | undefined, index: number, room: Room, stretched: number, spare: number): void {
    if (!element?.includeInLayout) return;
    const share = element[this.along.percent];
    const along = (share / 100) * (room[this.along.size] - this.padding(this.along));
    this.resize(element, along, room, stretched);
    // The height of a text is known only after its width is set.
    element.settle();
    element.preferredBounds(bounds);
    this.maxElementSize = Math.max(this.maxElementSize, bounds[this.across.size]);
    this.resize(element, along, room, stretched);
    if (bounds[this.along.size]) this.sizes.set(index, bounds[this.along.size]);
    this.place(element, spare + this.getStartPosition(index), room);
  }

  /**
   * Rows above the view have the typical size until they are seen. If they turn out larger or smaller, the scroll position changes by the
   * difference, so that the visible rows don't move. At the very top the scroll position stays 0.
   */
  private stayInPlace(room: Room): void {
    const { anchor, target } = this;
    if (!anchor || !target || target.getElementAt(anchor.index) !== anchor.element) return;
    const scroll = target[this.along.scroll];
    const stillSeen = anchor.start < scroll + room[this.along.size] && anchor.start + this.getElementSize(anchor.index) > scroll;
    const start = this.getStartPosition(anchor.index);
    const moved = Math.max(start - anchor.start, -scroll);
    anchor.start = start;
    if (!moved || scroll <= 0 || !stillSeen) return;
    if (this.along.at === 'x') target.shiftContent(moved, 0);
    else target.shiftContent(0, moved);
  }

  private updateDisplayListReal(room: Room): void {
    const elements = [...(this.target?.layoutElements() ?? [])];
    const sizes = this.sizesAlong(elements, room);
    const stretched = this.stretchedSize(room, elements);
    let total = 0;
    let largest = 0;
    elements.forEach((element, i) => {
      this.resize(element, sizes[i], room, stretched);
      total += (i ? this.gap : 0) + bounds[this.along.size];
      largest = Math.max(largest, bounds[this.across.size]);
    });
    total = Math.max(0, total);
    let at = this[this.along.before] + this.spareRoom(room, total);
    for (const element of elements) {
      this.place(element, at, room);
      at += bounds[this.along.size] + this.gap;
    }
    this.reportContent(total, largest);
  }

  /** The size of each element along the axis. NaN means its preferred size. */
  private sizesAlong(elements: readonly UIComponent[], room: Room): number[] {
    const { size, percent, min, max, align } = this.along;
    const inner = room[size] - this.padding(this.along) - this.gap * (elements.length - 1);
    const liked = elements.map((e) => e.preferredBounds(bounds)[size]);
    const sharing = elements.filter((e) => !Number.isNaN(e[percent]));
    const left = elements.reduce((sum, e, i) => (Number.isNaN(e[percent]) ? sum - liked[i] : sum), inner);
    if (sharing.length) {
      const claims = sharing.map((e) => ({ percent: e[percent], min: e[min], max: e[max] }));
      const shares = shareRoom(inner, left, claims);
      return elements.map((e) => shares[sharing.indexOf(e)] ?? Number.NaN);
    }
    if (this[align] !== 'justify' || left <= 0) return elements.map(() => Number.NaN);
    return liked.map((own) => own + left / elements.length);
  }

  /** The size across the axis to which elements are stretched; NaN if they keep their own. */
  protected stretchedSize(room: Room, elements: readonly UIComponent[] = []): number {
    const align = this[this.across.align];
    const inner = Math.max(0, room[this.across.size] - this.padding(this.across));
    if (align === 'justify') return inner;
    if (align !== 'contentJustify') return Number.NaN;
    return Math.ceil(
      elements.reduce((most, e) => Math.max(most, e.preferredBounds(bounds)[this.across.size]), Math.max(inner, this.maxElementSize)),
    );
  }

  /** Sets the size of an element, and stores its new area in `bounds`. */
  private resize(element: UIComponent, along: number, room: Room, stretched: number): void {
    const share = element[this.across.percent];
    const inner = room[this.across.size] - this.padding(this.across);
    const across = Number.isNaN(share) ? stretched : Math.round((inner * Math.min(share, 100)) / 100);
    if (this.along.at === 'x') element.setLayoutSize(along, across);
    else element.setLayoutSize(across, along);
    element.layoutBounds(bounds);
  }

  private place(element: UIComponent, at: number, room: Room): void {
    element.layoutBounds(bounds);
    const spare = room[this.across.size] - this.padding(this.across) - bounds[this.across.size];
    const across = this[this.across.before] + spare * spareBefore[this[this.across.align]];
    if (this.along.at === 'x') element.setLayoutPosition(at, across);
    else element.setLayoutPosition(across, at);
  }

  /** The room before the first element if the elements don't fill the whole room. */
  private spareRoom(room: Room, total: number): number {
    const spare = room[this.along.size] - this.padding(this.along) - total;
    return Math.max(0, spare) * spareBefore[this[this.along.align]];
  }

  private reportContent(size: number, largest: number): void {
    const along = Math.ceil(size + this.padding(this.along));
    const across = Math.ceil(largest + this.padding(this.across));
    if (this.along.at === 'x') this.target?.setContentSize(along, across);
    else this.target?.setContentSize(across, along);
  }
}

defineProperties(LinearLayout, (layout) => layout.changed(), {
  gap: 0,
  paddingLeft: 0,
  paddingRight: 0,
  paddingTop: 0,
  paddingBottom: 0,
  horizontalAlign: 'left',
  verticalAlign: 'top',
});
