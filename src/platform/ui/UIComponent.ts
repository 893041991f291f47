import { DisplayObject } from '../display/DisplayObject';
import { Matrix, Rectangle } from '../display/geometry';
import { Events } from '../events/GameEvent';
import { touchEventTypes } from '../input/TouchEvent';
import { guarded } from '../time/Ticker';
import { defineProperties, describeProperties } from './properties';
import { validator } from './Validator';

/** The default greatest size, which in practice is no limit. */
const NO_LIMIT = 100_000;

/**
 * The base of all components that a layout can place. Setters only mark the component as changed. The `Validator` updates sizes and
 * positions once in each frame, and only for components on the stage.
 *
 * A subclass overrides `commitProperties` (update its parts to the properties), `measure` (set `measuredWidth` and `measuredHeight`) and
 * `updateDisplayList` (set the positions and sizes of its contents).
 */
export class UIComponent extends DisplayObject {
  /** The distances from the edges or the centre of the parent. NaN if they are not set. */
  declare left: number;
  declare right: number;
  declare top: number;
  declare bottom: number;
  declare horizontalCenter: number;
  declare verticalCenter: number;
  /** The size in percent of the parent's, from 0 to 100. NaN if it is not set. */
  declare percentWidth: number;
  declare percentHeight: number;
  declare minWidth: number;
  declare maxWidth: number;
  declare minHeight: number;
  declare maxHeight: number;
  /** Whether the parent's layout takes this component into account. This does not depend on whether it is visible. */
  declare includeInLayout: boolean;

  /**
   * Whether any of the distances or percentages has ever been set. Most components never set one, and layouts need not read all eight
   * properties then.
   */
  hasTies = false;
  measuredWidth = 0;
  measuredHeight = 0;
  /** The number of parents above this component in the display list. */
  depth = 0;

  private actualWidth = 0;
  private actualHeight = 0;
  private propertiesMarked = true;
  private sizeMarked = true;
  private layoutMarked = true;
  private placedByLayout = false;
  private sizedByLayout = false;
  private created = false;

  // ---- size

  override get width(): number {
    return this.layoutMarked && !Number.isNaN(this.explicitWidth) ? this.explicitWidth : this.actualWidth;
  }
  /** Sets the width. NaN restores the measured one. */
  override set width(value: number) {
    if (Object.is(this.explicitWidth, value)) return;
    this.explicitWidth = value;
    this.sizeRequestChanged();
  }

  override get height(): number {
    return this.layoutMarked && !Number.isNaN(this.explicitHeight) ? this.explicitHeight : this.actualHeight;
  }
  override set height(value: number) {
    if (Object.is(this.explicitHeight, value)) return;
    this.explicitHeight = value;
    this.sizeRequestChanged();
  }

  /** The size that was set on this axis. NaN if the content and the layout decide it. */
  explicitSize(axis: 'width' | 'height'): number {
    return axis === 'width' ? this.explicitWidth : this.explicitHeight;
  }

  private sizeRequestChanged(): void {
    this.invalidateSize();
    this.invalidateDisplayList();
    this.invalidateParentLayout();
  }

  /** The size that the component needs, in its own coordinates: the one that was set, or the measured one within its limits. */
  get preferredWidth(): number {
    return Number.isNaN(this.explicitWidth) ? Math.min(Math.max(this.measuredWidth, this.minWidth), this.maxWidth) : this.explicitWidth;
  }

  get preferredHeight(): number {
    return Number.isNaN(this.explicitHeight)
      ? Math.min(Math.max(this.measuredHeight, this.minHeight), this.maxHeight)
      : this.explicitHeight;
  }

  /** The area that the component needs in its parent, with its scale and rotation. */
  preferredBounds(out: Rectangle = new Rectangle()): Rectangle {
    return this.localMatrix(scratchMatrix).applyToRect(out.setTo(0, 0, this.preferredWidth, this.preferredHeight), out);
  }

  /** The area that the component has in its parent now. */
  layoutBounds(out: Rectangle = new Rectangle()): Rectangle {
    return this.localMatrix(scratchMatrix).applyToRect(out.setTo(0, 0, this.actualWidth, this.actualHeight), out);
  }

  /** Layouts call this to set the size in the parent. NaN leaves an axis at the preferred size. */
  setLayoutSize(width: number, height: number): void {
    this.sizedByLayout = true;
    const turned = this.rotation % 180 !== 0;
    const fitted = (room: number, scale: number, preferred: number, min: number, max: number) =>
      Number.isNaN(room) || turned || scale === 0 ? preferred : Math.min(Math.max(room / Math.abs(scale), min), max);
    this.setActualSize(
      fitted(width, this.scaleX, this.preferredWidth, this.minWidth, this.maxWidth),
      fitted(height, this.scaleY, this.preferredHeight, this.minHeight, this.maxHeight),
    );
  }

  /** Layouts call this to move the top left corner of the component's area to this point of the parent. */
  setLayoutPosition(x: number, y: number): void {
    const bounds = this.layoutBounds(scratchRect);
    this.placedByLayout = true;
    this.x += x - bounds.x;
    this.y += y - bounds.y;
    this.placedByLayout = false;
  }

  /** Layouts that place elements by their anchor point call this to move and scale the component. */
  setLayoutTransform(x: number, y: number, scale: number): void {
    this.placedByLayout = true;
    this.x = x;
    this.y = y;
    this.scaleX = this.scaleY = scale;
    this.placedByLayout = false;
  }

  /** Whether the component decides its own size. This is so if the parent has no layout, or leaves the component out of it. */
  private get isOnItsOwn(): boolean {
    return !(this.parent instanceof UIComponent) || !this.includeInLayout || !this.sizedByLayout;
  }

  private takeOwnSize(): void {
    const { sizedByLayout } = this;
    this.setLayoutSize(Number.NaN, Number.NaN);
    this.sizedByLayout = sizedByLayout;
  }

  private setActualSize(width: number, height: number): void {
    if (this.actualWidth === width && this.actualHeight === height) return;
    this.actualWidth = width;
    this.actualHeight = height;
    this.invalidateDisplayList();
    this.emit(Events.RESIZE);
  }

  // ---- marks

  invalidateProperties(): void {
    this.propertiesMarked = true;
    if (this.stage) validator.markProperties(this);
  }

  invalidateSize(): void {
    this.sizeMarked = true;
    if (this.stage) validator.markSize(this);
  }

  invalidateDisplayList(): void {
    this.layoutMarked = true;
    if (this.stage) validator.markLayout(this);
  }

  tiesChanged(): void {
    this.hasTies = true;
    this.invalidateParentLayout();
  }

  /** Updates the parent's layout after this component's needed size has changed. */
  invalidateParentLayout(): void {
    if (!this.includeInLayout) return;
    if (this.parent instanceof UIComponent) {
      this.parent.invalidateSize();
      this.parent.invalidateDisplayList();
    } else if (this.stage) this.invalidateSize();
  }

  /** Updates sizes, positions and list contents at once, for code that must read them immediately. */
  validateNow(): void {
    if (!this.stage) return;
    if (validator.isRunning) this.settle();
    else validator.validateAll();
  }

  /** Updates only this component and its contents. A list needs the size of a new row before it can place the next one. */
  settle(): void {
    let going = true;
    validator.atOnce(() => {
      for (let round = 0; round < MAX_ROUNDS && going && this.stage; round++)
        guarded('layout', () => {
          going = this.settleOn();
        });
    });
  }

  /** Returns whether there was anything left to do. */
  private settleOn(): boolean {
    validator.revealShown();
    const all = componentsIn(this);
    if (all.some((c) => c.propertiesMarked)) {
      // This may make further contents, which the sizes depend on.
      for (const c of all) c.validateProperties();
      return true;
    }
    if (all.some((c) => c.isMarked)) {
      for (let i = all.length - 1; i >= 0; i--) all[i].validateSize();
      if (!this.created) this.setLayoutSize(Number.NaN, Number.NaN);
      for (const c of all) c.validateDisplayList();
      return true;
    }
    if (all.every((c) => c.created)) return false;
    for (const c of all) c.complete();
    return true;
  }

  private get isMarked(): boolean {
    return this.propertiesMarked || this.sizeMarked || this.layoutMarked;
  }

  // ---- the three steps

  validateProperties(): void {
    if (!this.propertiesMarked || !this.stage) return;
    this.propertiesMarked = false;
    this.commitProperties();
  }

  validateSize(): void {
    if (!this.stage) return;
    const { preferredWidth, preferredHeight } = this;
    if (this.sizeMarked) {
      this.sizeMarked = false;
      this.measure();
    }
    if (!(this.parent instanceof UIComponent)) this.takeOwnSize();
    else if (this.preferredWidth !== preferredWidth || this.preferredHeight !== preferredHeight) {
      this.invalidateParentLayout();
      if (this.isOnItsOwn) this.invalidateDisplayList();
    }
  }

  validateDisplayList(): void {
    if (!this.layoutMarked || !this.stage) return;
    if (this.isOnItsOwn) this.takeOwnSize();
    this.layoutMarked = false;
    this.updateDisplayList(this.actualWidth, this.actualHeight);
  }

  protected commitProperties(): void {}

  protected measure(): void {
    this.measuredWidth = this.measuredHeight = 0;
  }

  protected updateDisplayList(_width: number, _height: number): void {}

  /** Called by the validator after the first full pass on the stage. */
  complete(): void {
    if (this.created || !this.stage) return;
    this.created = true;
    this.emit(Events.CREATION_COMPLETE);
  }

  // ---- life

  protected override addedToStage(): void {
    this.depth = this.parent instanceof UIComponent ? this.parent.depth + 1 : depthOf(this);
    // Changes that were made off the stage still have to be processed.
    if (this.propertiesMarked) validator.markProperties(this);
    if (this.sizeMarked) validator.markSize(this);
    if (this.layoutMarked) validator.markLayout(this);
    if (!this.created) validator.markCreated(this);
  }

  protected override childAdded(child: DisplayObject): void {
    if (child instanceof UIComponent && child.includeInLayout) this.contentChanged();
  }

  protected override childRemoved(child: DisplayObject): void {
    if (child instanceof UIComponent && child.includeInLayout) this.contentChanged();
  }

  private contentChanged(): void {
    this.invalidateSize();
    this.invalidateDisplayList();
  }

  protected override shownAgain(): void {
    validator.markShown();
  }

  protected override placeChanged(reshaped: boolean): void {
    super.placeChanged(reshaped);
    if (this.placedByLayout) return;
    // Moving a component changes the size of the parent's content, but the parent's layout must not undo the move: tweens may move
    // components that a layout has placed. The same is true for another scale or rotation if the parent's layout leaves the component
    // alone.
    if (reshaped && !(this.parent instanceof UIComponent && this.parent.leavesAlone(this))) this.invalidateParentLayout();
    else if (this.includeInLayout && this.parent instanceof UIComponent) this.parent.invalidateSize();
  }

  /** Whether the layout ignores this element: it neither places nor sizes it, nor any other element because of it. */
  protected leavesAlone(_element: UIComponent): boolean {
    return false;
  }

  /** A component that listens for touches takes them. */
  protected override get touchDefault(): boolean {
    for (const type of touchEventTypes) if (this.hasEventListener(type)) return true;
    return false;
  }

  /** The whole rectangle takes touches, not only what is drawn in it. */
  override covers(x: number, y: number): boolean {
    return x >= 0 && y >= 0 && x < this.width && y < this.height;
  }

  override contentBounds(out: Rectangle = new Rectangle()): Rectangle {
    return out.setTo(0, 0, this.width, this.height);
  }
}

const scratchMatrix = new Matrix();
const scratchRect = new Rectangle();

/** The limit for updates of a component in `settle`. Any layout that ever comes to rest needs fewer. */
const MAX_ROUNDS = 50;

/** The components in `root` and itself, the outermost first. */
function componentsIn(root: DisplayObject, out: UIComponent[] = []): UIComponent[] {
  if (root instanceof UIComponent) out.push(root);
  for (const child of root.children) componentsIn(child, out);
  return out;
}

function depthOf(object: DisplayObject): number {
  let depth = 0;
  for (let o = object.parent; o; o = o.parent) depth++;
  return depth;
}

defineProperties(UIComponent, (c) => c.tiesChanged(), {
  left: Number.NaN,
  right: Number.NaN,
  top: Number.NaN,
  bottom: Number.NaN,
  horizontalCenter: Number.NaN,
  verticalCenter: Number.NaN,
  percentWidth: Number.NaN,
  percentHeight: Number.NaN,
});
defineProperties(UIComponent, (c) => c.invalidateParentLayout(), {
  minWidth: 0,
  maxWidth: NO_LIMIT,
  minHeight: 0,
  maxHeight: NO_LIMIT,
});

defineProperties(
  UIComponent,
  (c) => {
    validator.markShown();
    if (c.parent instanceof UIComponent) {
      c.parent.invalidateSize();
      c.parent.invalidateDisplayList();
    }
  },
  { includeInLayout: true },
);

describeProperties(UIComponent, {
  x: 'number',
  y: 'number',
  width: 'Percentage',
  height: 'Percentage',
  scaleX: 'number',
  scaleY: 'number',
  rotation: 'number',
  alpha: 'number',
  visible: 'boolean',
  name: 'string',
  anchorOffsetX: 'number',
  anchorOffsetY: 'number',
  touchEnabled: 'boolean',
  touchChildren: 'boolean',
  blendMode: 'string',
  scrollRect: 'Rectangle',
  mask: 'any',
});
