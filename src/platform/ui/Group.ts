import type { DisplayObject } from '../display/DisplayObject';
import { Rectangle } from '../display/geometry';
import { Events } from '../events/GameEvent';
import { BasicLayout } from './layout/BasicLayout';
import type { LayoutBase } from './layout/LayoutBase';
import { defineProperties, describeProperties, registerComponent } from './properties';
import { UIComponent } from './UIComponent';
import { validator } from './Validator';

/** Content that a scroller can move, and of which it shows a part. */
export interface Viewport extends UIComponent {
  scrollH: number;
  scrollV: number;
  readonly contentWidth: number;
  readonly contentHeight: number;
  /** Whether content outside the component's own size is cut off. */
  scrollEnabled: boolean;
}

/**
 * Contains elements, which a layout places. The content can be scrolled.
 *
 * Most of what a window contains is hidden when it opens, and much of it is never shown. So contents can be put off with `makeLater`.
 */
export class Group extends UIComponent implements Viewport {
  declare scrollEnabled: boolean;
  /** Whether touches on its empty areas pass on to what lies below, even if it takes touches. */
  declare touchThrough: boolean;

  contentWidth = 0;
  contentHeight = 0;

  private h = 0;
  private v = 0;
  private arrangement?: LayoutBase;
  private make?: () => void;

  constructor() {
    super();
    this.layout = new BasicLayout();
  }

  /** The layout that places the elements. Without one they stay where they are, or subclasses place them. */
  get layout(): LayoutBase | undefined {
    return this.arrangement;
  }
  set layout(value: LayoutBase | undefined) {
    if (this.arrangement === value) return;
    if (this.arrangement) this.arrangement.target = undefined;
    this.arrangement = value;
    if (value) value.target = this;
    this.invalidateSize();
    this.invalidateDisplayList();
  }

  // ---- contents that are put off

  /** Has the contents made when they are needed: for the next layout if the group can be seen, or when somebody asks for them. */
  makeLater(make: (() => void) | undefined): void {
    this.make = make;
    if (make) this.invalidateProperties();
  }

  get isPutOff(): boolean {
    return !!this.make;
  }

  /** Makes the contents now, if they have been put off. */
  makeNow(): void {
    const { make } = this;
    this.make = undefined;
    make?.();
  }

  /** Whether nobody can see the group, and its size changes nothing that can be seen. */
  get isConcealed(): boolean {
    let hasFixedSize = false;
    for (let o: DisplayObject | undefined = this; o instanceof UIComponent; o = o.parent) {
      hasFixedSize ||= !Number.isNaN(o.explicitSize('width')) && !Number.isNaN(o.explicitSize('height'));
      if (!o.visible && (hasFixedSize || !o.includeInLayout)) return true;
    }
    return false;
  }

  protected override commitProperties(): void {
    super.commitProperties();
    if (!this.make) return;
    if (this.isConcealed) validator.concealed.add(this);
    else this.makeNow();
  }

  protected override addedToStage(): void {
    if (this.make) this.invalidateProperties();
    super.addedToStage();
  }

  protected override removedFromStage(): void {
    super.removedFromStage();
    validator.concealed.delete(this);
  }

  override getChildAt(index: number): DisplayObject | undefined {
    this.makeNow();
    return super.getChildAt(index);
  }

  override addChild<T extends DisplayObject>(child: T): T {
    this.makeNow();
    return super.addChild(child);
  }

  override addChildAt<T extends DisplayObject>(child: T, index: number): T {
    this.makeNow();
    return super.addChildAt(child, index);
  }

  override removeChildren(): void {
    this.makeNow();
    super.removeChildren();
  }

  // ---- elements

  /** The elements that a skin writes between the group's tags. Setting them replaces all children. */
  get elementsContent(): UIComponent[] {
    this.makeNow();
    return this.children.filter((c): c is UIComponent => c instanceof UIComponent);
  }
  set elementsContent(elements: UIComponent[]) {
    this.removeChildren();
    for (const element of elements) this.addChild(element);
  }

  get numElements(): number {
    return this.numChildren;
  }

  /** The child with this index. Undefined also for one that no layout can place, such as a plain shape. */
  getElementAt(index: number): UIComponent | undefined {
    const child = this.getChildAt(index);
    return child instanceof UIComponent ? child : undefined;
  }

  /** Returns the element with this index for a layout, and creates it if necessary. */
  getVirtualElementAt(index: number): UIComponent | undefined {
    return this.getElementAt(index);
  }

  /** Virtual layouts call this with the first and the last visible index. Other elements need not exist. */
  setIndicesInView(_first: number, _last: number): void {}

  /** Whether the group can do without the elements that are out of view. */
  get useVirtualLayout(): boolean {
    return false;
  }

  /** The elements that the layout takes into account. */
  *layoutElements(): Iterable<UIComponent> {
    for (const child of this.children) if (child instanceof UIComponent && child.includeInLayout) yield child;
  }

  get scrollH(): number {
    return this.h;
  }
  set scrollH(value: number) {
    if (this.h === value) return;
    this.h = value;
    this.scrollMoved('scrollH');
  }

  get scrollV(): number {
    return this.v;
  }
  set scrollV(value: number) {
    if (this.v === value) return;
    this.v = value;
    this.scrollMoved('scrollV');
  }

  private scrollMoved(property: 'scrollH' | 'scrollV'): void {
    this.updateClip();
    this.layout?.scrollPositionChanged();
    this.emit(Events.PROPERTY_CHANGE, property);
  }

  private updateClip(): void {
    this.scrollRect = this.scrollEnabled ? clip.setTo(this.h, this.v, this.width, this.height) : undefined;
  }

  /**
   * Layouts call this when the visible content has moved by this distance. The scroll position changes with it, so that the player sees no
   * jump. A scroller that is moving the content is told first, and continues from the new position.
   */
  shiftContent(h: number, v: number): void {
    this.emit(Events.CONTENT_SHIFT, { h, v });
    this.scrollH += h;
    this.scrollV += v;
  }

  /** Layouts call this with the size of the content. */
  setContentSize(width: number, height: number): void {
    const widthChanged = this.contentWidth !== width;
    const heightChanged = this.contentHeight !== height;
    this.contentWidth = width;
    this.contentHeight = height;
    if (widthChanged) this.emit(Events.PROPERTY_CHANGE, 'contentWidth');
    if (heightChanged) this.emit(Events.PROPERTY_CHANGE, 'contentHeight');
  }

  protected override leavesAlone(element: UIComponent): boolean {
    return !!this.layout?.leavesAlone(element);
  }

  protected override measure(): void {
    if (this.layout) this.layout.measure();
    else super.measure();
  }

  protected override updateDisplayList(width: number, height: number): void {
    this.layout?.updateDisplayList(width, height);
    this.updateClip();
  }

  override covers(x: number, y: number): boolean {
    if (this.touchThrough) return false;
    // The point is in the coordinates of the scrolled content.
    return super.covers(x - (this.scrollRect?.x ?? 0), y - (this.scrollRect?.y ?? 0));
  }
}

const clip = new Rectangle();

defineProperties(Group, (g) => g.invalidateDisplayList(), { scrollEnabled: false });
defineProperties(Group, () => {}, { touchThrough: false });
describeProperties(Group, { layout: 'any', elementsContent: 'Array', scrollH: 'number', scrollV: 'number' }, 'elementsContent');
registerComponent('Group', Group);
