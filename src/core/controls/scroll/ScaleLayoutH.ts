import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Tween } from '#platform/tween/Tween';
import { HorizontalLayout } from '#platform/ui/layout/HorizontalLayout';
import { DataGroup } from '#platform/ui/list/DataGroup';
import { defineProperties, registerComponent } from '#platform/ui/properties';
import type { UIComponent } from '#platform/ui/UIComponent';
import { WidthSums } from './WidthSums';

/**
 * Lays out a list as a strip with the current item in the middle. Items farther from the middle are smaller and lie below the nearer ones.
 * Items are placed by their centre.
 *
 * ```ts
 * layout.Move2Idx(3, 100, undefined, undefined, true); // when the list has been built
 * layout.OnTouchEnd(this.OnCentred, this);             // when the finger has left its MoveScroller
 * ```
 */
export class ScaleLayoutH extends HorizontalLayout {
  declare minScale: number;
  /** By how much the scale decreases with each pixel of distance from the middle. */
  declare scaleP: number;
  /** The vertical position of the strip and its beginning, as shares of the list's height and width. */
  declare height2y: number;
  declare width2x: number;

  private nearest = 0;
  /** Whether the program moves the strip. Items that pass the middle are not selected then. */
  private moving = false;
  private placed = false;
  /** The time-out that ends a placement without animation; 0 for none. */
  private placing = 0;
  private callback?: () => void;
  private owner?: unknown;
  private readonly widths = new WidthSums();

  get targetX(): number {
    return (this.target?.width ?? 0) * this.width2x;
  }

  get targetY(): number {
    return (this.target?.height ?? 0) * this.height2y;
  }

  /** The item that is in the middle, or will be. */
  GetNearIdx(): number {
    return this.nearest;
  }

  /** Moves an item to the middle. The first time, there is never an animation. */
  Move2Idx(index: number, duration?: number, callback?: () => void, owner?: unknown, immediate = false): void {
    this.nearest = index;
    this.callback = callback;
    this.owner = owner;
    this.Move2Center(duration, immediate);
  }

  /** Called when the finger was lifted. The nearest item moves to the middle. */
  OnTouchEnd(callback?: () => void, owner?: unknown): void {
    this.Move2Idx(this.nearest, undefined, callback, owner);
  }

  /** Moves the nearest item to the middle. Without an animation, the callback is not called. */
  Move2Center(duration = 100, immediate = false): void {
    const list = this.target;
    if (!list) return;
    clearTimeOut(this.placing);
    this.placing = 0;
    Tween.removeTweens(list);
    this.moving = true;
    if (immediate || !this.placed) {
      this.placing = setTimeOut(this.onPlaced, this, duration);
      this.placeNearest();
    } else
      Tween.get(list)
        .to({ scrollH: this.positionOf(this.nearest) }, duration)
        .call(this.onCentred, this);
  }

  private onPlaced(): void {
    this.placing = 0;
    this.moving = false;
    this.placed = true;
  }

  private onCentred(): void {
    if (this.target) Tween.removeTweens(this.target);
    this.moving = false;
    const { callback, owner } = this;
    this.callback = this.owner = undefined;
    callback?.call(owner);
  }

  private placeNearest(): void {
    const position = this.positionOf(this.nearest);
    if (this.target instanceof DataGroup) this.target.scrollH2 = position;
    else if (this.target) this.target.scrollH = position;
  }

  /** The scroll position with this item in the middle. */
  private positionOf(index: number): number {
    return this.widths.sum(index, this.typicalWidth) + index * this.gap;
  }

  // ---- where items stand

  /** The position of the item's centre. */
  override getStartPosition(index: number): number {
    const element = this.useVirtualLayout ? undefined : this.target?.getElementAt(index);
    return element ? element.x : this.paddingLeft + this.positionOf(index) + this.targetX;
  }

  /** Includes the next item to the right, because an item is visible before its centre is. */
  override getIndexInView(): boolean {
    const { startIndex, endIndex } = this;
    super.getIndexInView();
    if (this.endIndex >= 0 && this.endIndex < (this.target?.numElements ?? 0) - 1) this.endIndex++;
    return this.startIndex !== startIndex || this.endIndex !== endIndex;
  }

  override changed(): void {
    this.widths.forgetSums();
    super.changed();
  }

  protected override measureVirtual(): void {
    let width = this.getElementTotalSize();
    let height = Math.max(this.maxElementSize, this.typicalHeight);
    for (const [index, element] of this.shown()) {
      width += element.preferredWidth - this.getElementSize(index);
      height = Math.max(height, element.preferredHeight);
    }
    this.setMeasured(width, height);
  }

  protected override updateDisplayListVirtual(width: number, height: number): void {
    const list = this.target;
    if (!list) return;
    this.getIndexInView();
    list.setIndicesInView(this.startIndex, this.endIndex);
    for (let i = this.startIndex; i >= 0 && i <= this.endIndex; i++) list.getVirtualElementAt(i);

    const total = this.getElementTotalSize();
    const largest = this.maxElementSize;
    const stretched = this.stretchedSize(
      { width, height },
      [...this.shown()].map(([, element]) => element),
    );
    let tallest = 0;
    for (const [index, element] of this.shown()) {
      element.setLayoutSize(Number.NaN, stretched * Math.abs(element.scaleY));
      element.anchorOffsetX = element.width / 2;
      element.anchorOffsetY = element.height / 2;
      this.sizes.set(index, element.width);
      this.widths.set(index, element.width);
      tallest = Math.max(tallest, element.height);
      this.maxElementSize = Math.max(this.maxElementSize, element.preferredHeight);
    }
    for (const [index, element] of this.shown()) element.setLayoutTransform(this.getStartPosition(index), this.targetY, element.scaleX);
    const end = this.getStartPosition(list.numElements) - this.gap + this.paddingRight;
    list.setContentSize(end, tallest ? tallest + this.padding(this.across) : list.contentHeight);
    if (total !== this.getElementTotalSize() || largest !== this.maxElementSize) list.invalidateSize();

    // The position of the item may only be known now.
    if (this.placing) this.placeNearest();
    this.SortItemRenderer(this.scaleItems());
  }

  /** The visible items and their neighbours. */
  private *shown(): Iterable<[number, UIComponent]> {
    const [first, last] = this.useVirtualLayout ? [this.startIndex - 1, this.endIndex + 1] : [0, (this.target?.numElements ?? 0) - 1];
    for (let i = Math.max(0, first); i <= last; i++) {
      const element = this.target?.getElementAt(i);
      if (element?.includeInLayout) yield [i, element];
    }
  }

  // ---- size and order by distance

  override scrollPositionChanged(): void {
    super.scrollPositionChanged();
    this.SortItemRenderer(this.scaleItems());
  }

  /** Scales the items and finds the nearest one; returns how far each is from the middle. */
  private scaleItems(): Map<number, number> {
    const distances = new Map<number, number>();
    const middle = (this.target?.scrollH ?? 0) + (this.target?.width ?? 0) / 2;
    let nearest = -1;
    for (const [index, element] of this.shown()) {
      const distance = Math.abs(element.x - middle);
      distances.set(index, distance);
      element.setLayoutTransform(element.x, element.y, Math.max(this.minScale, 1 - this.scaleP * distance));
      if (nearest < 0 || distance < (distances.get(nearest) ?? 0)) nearest = index;
    }
    if (nearest >= 0 && !this.moving) this.nearest = nearest;
    return distances;
  }

  /** Puts the nearest item on top. If two are equally near, the one with the lower index is above. */
  SortItemRenderer(distances: ReadonlyMap<number, number>): void {
    const farthestFirst = [...distances].sort(([i, a], [j, b]) => b - a || j - i);
    farthestFirst.forEach(([index], position) => {
      const element = this.target?.getElementAt(index);
      if (element) this.target?.setChildIndex(element, position);
    });
  }
}

defineProperties(ScaleLayoutH, (layout) => layout.changed(), { minScale: 0.6, scaleP: 0.0015, height2y: 0.5, width2x: 0.5 });
registerComponent('ScaleLayoutH', ScaleLayoutH);
