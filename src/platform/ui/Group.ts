import { Rectangle } from '../display/geometry';
import { Events } from '../events/GameEvent';
import { BasicLayout } from './layout/BasicLayout';
import type { LayoutBase } from './layout/LayoutBase';
import { defineProperties, describeProperties, registerComponent } from './properties';
import { UIComponent } from './UIComponent';

/** What a scroller moves: something larger than the window it is seen through. */
export interface Viewport extends UIComponent {
  scrollH: number;
  scrollV: number;
  readonly contentWidth: number;
  readonly contentHeight: number;
  /** Whether what reaches beyond its own size is cut off. */
  scrollEnabled: boolean;
}

/** Holds elements and has a layout place them. Its content can be scrolled. */
export class Group extends UIComponent implements Viewport {
  declare scrollEnabled: boolean;
  /** Whether touches on its empty areas pass on to what lies below, even if it takes touches. */
  declare touchThrough: boolean;

  contentWidth = 0;
  contentHeight = 0;

  private h = 0;
  private v = 0;
  private arrangement?: LayoutBase;

  constructor() {
    super();
    this.layout = new BasicLayout();
  }

  /** None: the group leaves its elements where they are, and subclasses place them. */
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

  /** The elements, replaced as a whole: what a skin writes between the group's tags. */
  get elementsContent(): UIComponent[] {
    return this.children.filter((c): c is UIComponent => c instanceof UIComponent);
  }
  set elementsContent(elements: UIComponent[]) {
    this.removeChildren();
    for (const element of elements) this.addChild(element);
  }

  get numElements(): number {
    return this.numChildren;
  }

  getElementAt(index: number): UIComponent | undefined {
    return this.getChildAt(index) as UIComponent | undefined;
  }

  /** For layouts: the element at this place, made now if it does not exist yet. */
  getVirtualElementAt(index: number): UIComponent | undefined {
    return this.getElementAt(index);
  }

  /** For virtual layouts: elements outside these places, both included, need not exist. */
  setIndicesInView(_first: number, _last: number): void {}

  /** Whether the group can do without the elements that are out of view. */
  get useVirtualLayout(): boolean {
    return false;
  }

  /** What the layout counts in. */
  *layoutElements(): Iterable<UIComponent> {
    for (const child of this.children) if (child instanceof UIComponent && child.includeInLayout) yield child;
  }

  get scrollH(): number {
    return this.h;
  }
  set scrollH(value: number) {
    if (this.h === value) return;
    this.h = value;
    this.scrolledTo(value, this.v, 'scrollH');
  }

  get scrollV(): number {
    return this.v;
  }
  set scrollV(value: number) {
    if (this.v === value) return;
    this.v = value;
    this.scrolledTo(this.h, value, 'scrollV');
  }

  private scrolledTo(_h: number, _v: number, property: string): void {
    this.updateClip();
    this.layout?.scrollPositionChanged();
    this.emit(Events.PROPERTY_CHANGE, property);
  }

  private updateClip(): void {
    this.scrollRect = this.scrollEnabled ? clip.setTo(this.h, this.v, this.width, this.height) : undefined;
  }

  /**
   * For layouts: what is in view now lies this much further on. The scroll position goes with it, so that the player sees
   * nothing jump; who is just scrolling hears of it first and goes on from there.
   */
  shiftContent(h: number, v: number): void {
    this.emit(Events.CONTENT_SHIFT, { h, v });
    this.scrollH += h;
    this.scrollV += v;
  }

  /** For layouts: how far the content reaches. */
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
    // What is scrolled is touched in the coordinates of its content.
    return super.covers(x - (this.scrollRect?.x ?? 0), y - (this.scrollRect?.y ?? 0));
  }
}

const clip = new Rectangle();

defineProperties(Group, (g) => g.invalidateDisplayList(), { scrollEnabled: false });
defineProperties(Group, () => {}, { touchThrough: false });
describeProperties(Group, { layout: 'any', elementsContent: 'Array', scrollH: 'number', scrollV: 'number' }, 'elementsContent');
registerComponent('Group', Group);
