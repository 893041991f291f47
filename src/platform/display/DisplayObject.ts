import { EventDispatcher } from '../events/EventDispatcher';
import { Events, GameEvent } from '../events/GameEvent';
import { onReset } from '../reset';
import { frameLoop } from '../time/FrameLoop';
import { guarded } from '../time/Ticker';
import type { Drawing } from './Drawing';
import { Matrix, type MatrixLike, Point, Rectangle } from './geometry';
import type { Stage } from './Stage';

/** Bits that tell what has changed since the renderer last copied the object. */
export const Dirty = {
  PLACE: 1,
  LOOK: 2,
  DRAWING: 4,
  CHILDREN: 8,
  CLIP: 16,
  /** Pictures of a figure have moved or have another opacity. */
  PARTS: 32,
  ALL: 63,
} as const;

export type BlendMode = 'normal' | 'add' | 'erase';

/**
 * Twenty numbers in four rows of five. The rows give the new red, green, blue and alpha. Each has the factors for the old red, green, blue
 * and alpha, and an amount to add, where 255 is the full colour.
 */
export type ColorMatrix = readonly number[];

const RADIANS = Math.PI / 180;
let nextHashCode = 1;
/** Rises whenever any object moves. World matrices that were computed before that are out of date. */
let placeVersion = 0;
const enterFrameTargets = new Set<DisplayObject>();

frameLoop.on('enterFrame', () => {
  for (const target of [...enterFrameTargets]) if (target.stage) guarded('enter frame', () => target.emit(Events.ENTER_FRAME));
});
onReset(() => enterFrameTargets.clear());

/**
 * An object of the display list. It has a position, a look, children and perhaps a drawing of its own. Later children are drawn above
 * earlier ones. Setters only mark what changed; the renderer copies it once a frame.
 */
export class DisplayObject extends EventDispatcher {
  /** Unique among all objects of the run. */
  readonly hashCode = nextHashCode++;
  name = '';
  parent?: DisplayObject;
  /** The stage while the object is on it. */
  stage?: Stage;
  /** Whether the children can be touched. They can be even if the object itself cannot. */
  touchChildren = true;
  /** Bits of `Dirty`; written here, cleared by the renderer. */
  dirty: number = Dirty.ALL;
  /** The renderer's own counterpart of this object, while it is on the stage. */
  rendered?: unknown;

  private kids: DisplayObject[] = [];
  private px = 0;
  private py = 0;
  private sx = 1;
  private sy = 1;
  private kx = 0;
  private ky = 0;
  private ax = 0;
  private ay = 0;
  private transparency = 1;
  private shown = true;
  private blending: BlendMode = 'normal';
  private colours?: ColorMatrix;
  private scrolled?: Rectangle;
  private clip?: DisplayObject | Rectangle;
  private own?: Drawing;
  private takesTouches?: boolean;
  /** Whether the object has been told that it is on the stage, and not yet that it has left. */
  private greeted = false;
  /** Whether the object is just leaving. `stage` stays set until all objects that leave together have been told. */
  private leaving = false;
  private readonly world = new Matrix();
  private worldVersion = -1;
  protected explicitWidth = Number.NaN;
  protected explicitHeight = Number.NaN;

  // ---- place

  get x(): number {
    return this.px;
  }
  set x(value: number) {
    if (this.px === value) return;
    this.px = value;
    this.placeChanged(false);
  }

  get y(): number {
    return this.py;
  }
  set y(value: number) {
    if (this.py === value) return;
    this.py = value;
    this.placeChanged(false);
  }

  /** A negative scale mirrors the object. */
  get scaleX(): number {
    return this.sx;
  }
  set scaleX(value: number) {
    if (this.sx === value) return;
    this.sx = value;
    this.placeChanged(true);
  }

  get scaleY(): number {
    return this.sy;
  }
  set scaleY(value: number) {
    if (this.sy === value) return;
    this.sy = value;
    this.placeChanged(true);
  }

  /** Clockwise, in degrees. The value stays as it was set: 720 does not become 0. */
  get rotation(): number {
    return this.ky;
  }
  set rotation(value: number) {
    if (this.ky === value && this.kx === value) return;
    this.kx = this.ky = value;
    this.placeChanged(true);
  }

  /** The point in the object's own coordinates that lies at `x`, `y`. The object turns and scales about it. */
  get anchorOffsetX(): number {
    return this.ax;
  }
  set anchorOffsetX(value: number) {
    if (this.ax === value) return;
    this.ax = value;
    this.placeChanged(true);
  }

  get anchorOffsetY(): number {
    return this.ay;
  }
  set anchorOffsetY(value: number) {
    if (this.ay === value) return;
    this.ay = value;
    this.placeChanged(true);
  }

  /** Converts own coordinates to those of the parent. Setting it can also skew the object. */
  get matrix(): Matrix {
    return this.localMatrix(new Matrix());
  }
  set matrix(m: Matrix) {
    this.sx = Math.hypot(m.a, m.b);
    this.sy = Math.hypot(m.c, m.d);
    this.ky = Math.atan2(m.b, m.a) / RADIANS;
    this.kx = Math.atan2(-m.c, m.d) / RADIANS;
    this.px = m.tx + m.a * this.ax + m.c * this.ay;
    this.py = m.ty + m.b * this.ax + m.d * this.ay;
    this.placeChanged(true);
  }

  localMatrix<M extends MatrixLike>(out: M): M {
    out.a = this.sx;
    out.b = out.c = 0;
    out.d = this.sy;
    if (this.kx !== 0 || this.ky !== 0) {
      out.a *= Math.cos(this.ky * RADIANS);
      out.b = Math.sin(this.ky * RADIANS) * this.sx;
      out.c = -Math.sin(this.kx * RADIANS) * this.sy;
      out.d *= Math.cos(this.kx * RADIANS);
    }
    out.tx = this.px - this.ax * out.a - this.ay * out.c;
    out.ty = this.py - this.ax * out.b - this.ay * out.d;
    return out;
  }

  /** Converts own coordinates to those of the stage, without the object's own scrolling. Callers must not change the matrix. */
  get worldMatrix(): Matrix {
    if (this.worldVersion === placeVersion) return this.world;
    this.localMatrix(this.world);
    const parent = this.parent;
    if (parent) {
      const scroll = parent.scrolled;
      if (scroll) {
        this.world.tx -= scroll.x;
        this.world.ty -= scroll.y;
      }
      this.world.multiply(parent.worldMatrix, this.world);
    }
    this.worldVersion = placeVersion;
    return this.world;
  }

  localToGlobal(x = 0, y = 0, out?: Point): Point {
    const scroll = this.scrolled;
    return this.worldMatrix.apply(x - (scroll?.x ?? 0), y - (scroll?.y ?? 0), out);
  }

  globalToLocal(x = 0, y = 0, out?: Point): Point {
    const p = this.worldMatrix.applyInverse(x, y, out);
    if (this.scrolled) p.setTo(p.x + this.scrolled.x, p.y + this.scrolled.y);
    return p;
  }

  // ---- size

  /** The width in own coordinates: the one that was set, or else that of the content. */
  get width(): number {
    return Number.isNaN(this.explicitWidth) ? this.contentBounds().width : this.explicitWidth;
  }
  /** NaN restores the width of the content. */
  set width(value: number) {
    if (Object.is(this.explicitWidth, value)) return;
    this.explicitWidth = value;
    this.invalidate(Dirty.DRAWING);
  }

  get height(): number {
    return Number.isNaN(this.explicitHeight) ? this.contentBounds().height : this.explicitHeight;
  }
  set height(value: number) {
    if (Object.is(this.explicitHeight, value)) return;
    this.explicitHeight = value;
    this.invalidate(Dirty.DRAWING);
  }

  /** The area of the own drawing and of all visible children, in own coordinates. */
  contentBounds(out: Rectangle = new Rectangle()): Rectangle {
    out.setTo(0, 0, 0, 0);
    this.own?.bounds(out);
    const matrix = new Matrix();
    for (const child of this.kids)
      if (child.shown)
        out.unite(child.localMatrix(matrix).applyToRect(child.scrolled ? visiblePart(child.scrolled) : child.contentBounds()));
    return out;
  }

  // ---- look

  get alpha(): number {
    return this.transparency;
  }
  set alpha(value: number) {
    if (this.transparency === value) return;
    this.transparency = value;
    this.invalidate(Dirty.LOOK);
  }

  get visible(): boolean {
    return this.shown;
  }
  set visible(value: boolean) {
    if (this.shown === value) return;
    this.shown = value;
    if (value) this.shownAgain();
    this.invalidate(Dirty.LOOK);
  }

  get blendMode(): BlendMode {
    return this.blending;
  }
  set blendMode(value: BlendMode) {
    if (this.blending === value) return;
    this.blending = value;
    this.invalidate(Dirty.LOOK);
  }

  /** Changes the colours of the object and its children. */
  get colorMatrix(): ColorMatrix | undefined {
    return this.colours;
  }
  set colorMatrix(value: ColorMatrix | undefined) {
    if (this.colours === value) return;
    this.colours = value;
    this.invalidate(Dirty.LOOK);
  }

  /** Shows only this region of the object, and moves it to the object's origin. The rectangle is copied. */
  get scrollRect(): Rectangle | undefined {
    return this.scrolled;
  }
  set scrollRect(value: Rectangle | undefined) {
    if (!value && !this.scrolled) return;
    this.scrolled = value && (this.scrolled ?? new Rectangle()).copyFrom(value);
    placeVersion++;
    this.invalidate(Dirty.CLIP);
  }

  /** Limits what is visible: to the shape of another object, or to a rectangle in own coordinates. */
  get mask(): DisplayObject | Rectangle | undefined {
    return this.clip;
  }
  set mask(value: DisplayObject | Rectangle | undefined) {
    if (this.clip === value) return;
    this.clip = value;
    this.invalidate(Dirty.CLIP);
  }

  /** What the object shows beneath its children. */
  get drawing(): Drawing | undefined {
    return this.own;
  }
  protected set drawing(value: Drawing | undefined) {
    this.own = value;
    this.invalidate(Dirty.DRAWING);
  }

  /** Tells the renderer what to copy at the next frame. */
  invalidate(bits: number): void {
    if (this.dirty === 0) this.stage?.changed.push(this);
    this.dirty |= bits;
  }

  /** Called when the position, scale, rotation or anchor has changed. `reshaped` is false if it was only the position. */
  protected placeChanged(_reshaped: boolean): void {
    placeVersion++;
    this.invalidate(Dirty.PLACE);
  }

  // ---- children

  get numChildren(): number {
    return this.kids.length;
  }

  /** The children, the lowest first. Callers must not change the list. */
  get children(): readonly DisplayObject[] {
    return this.kids;
  }

  /** An object that is a child already moves to the top. */
  addChild<T extends DisplayObject>(child: T): T {
    return this.addChildAt(child, this.kids.length);
  }

  addChildAt<T extends DisplayObject>(child: T, index: number): T {
    if (child.parent === this) {
      this.setChildIndex(child, index);
      return child;
    }
    if (child === (this as DisplayObject) || child.contains(this)) throw new Error('an object cannot be its own descendant');
    child.parent?.removeChild(child);
    const at = Math.max(0, Math.min(index, this.kids.length));
    this.kids.splice(at, 0, child);
    child.parent = this;
    placeVersion++;
    this.invalidate(Dirty.CHILDREN);
    this.childAdded(child, at);
    child.emit(Events.ADDED);
    if (this.stage && !this.leaving && child.parent === this) child.enterStage(this.stage);
    return child;
  }

  removeChild<T extends DisplayObject>(child: T): T | undefined {
    const at = this.kids.indexOf(child);
    if (at < 0) return undefined;
    this.childRemoved(child, at);
    child.emit(Events.REMOVED);
    if (child.stage) child.leaveStage();
    // A handler of these events may already have moved or removed the child.
    const now = this.kids.indexOf(child);
    if (now < 0) return child;
    this.kids.splice(now, 1);
    child.parent = undefined;
    placeVersion++;
    this.invalidate(Dirty.CHILDREN);
    return child;
  }

  removeChildAt(index: number): DisplayObject | undefined {
    const child = this.kids[index];
    return child && this.removeChild(child);
  }

  removeChildren(): void {
    while (this.kids.length) this.removeChild(this.kids[this.kids.length - 1]);
  }

  getChildAt(index: number): DisplayObject | undefined {
    return this.kids[index];
  }

  getChildByName(name: string): DisplayObject | undefined {
    return this.kids.find((child) => child.name === name);
  }

  getChildIndex(child: DisplayObject): number {
    return this.kids.indexOf(child);
  }

  setChildIndex(child: DisplayObject, index: number): void {
    const from = this.kids.indexOf(child);
    const to = Math.max(0, Math.min(index, this.kids.length - 1));
    if (from < 0 || from === to) return;
    this.kids.splice(from, 1);
    this.kids.splice(to, 0, child);
    this.invalidate(Dirty.CHILDREN);
  }

  swapChildren(a: DisplayObject, b: DisplayObject): void {
    const i = this.kids.indexOf(a);
    const j = this.kids.indexOf(b);
    if (i < 0 || j < 0 || i === j) return;
    this.kids[i] = b;
    this.kids[j] = a;
    this.invalidate(Dirty.CHILDREN);
  }

  /** True for the object itself and everything in it. */
  contains(object: DisplayObject | undefined): boolean {
    for (let o = object; o; o = o.parent) if (o === this) return true;
    return false;
  }

  /** Hooks for subclasses. Every way of adding or removing a child calls them, before any event. */
  protected childAdded(_child: DisplayObject, _index: number): void {}
  protected childRemoved(_child: DisplayObject, _index: number): void {}

  /** Hook for subclasses: a hidden object is visible again. */
  protected shownAgain(): void {}

  /** Hooks for subclasses, called before the events of the same name. */
  protected addedToStage(): void {}
  protected removedFromStage(): void {}

  /**
   * Tells the object and its descendants that they are on the stage. Handlers may meanwhile add, move and remove objects, or throw. Each
   * object is still told exactly once that it has come, and once that it has left.
   */
  private enterStage(stage: Stage): void {
    const entering = this.subtree();
    for (const o of entering) {
      o.stage = stage;
      o.dirty = 0;
      o.invalidate(Dirty.ALL);
      o.trackEnterFrame();
    }
    for (const o of entering) {
      if (!o.stage || o.leaving || o.greeted) continue;
      o.greeted = true;
      guarded('added to the stage', () => {
        o.addedToStage();
        o.emit(Events.ADDED_TO_STAGE);
      });
    }
  }

  private leaveStage(): void {
    const all = this.subtree().filter((o) => o.stage);
    for (const o of all) o.leaving = true;
    for (const o of all) {
      if (!o.leaving || !o.greeted) continue;
      o.greeted = false;
      guarded('removed from the stage', () => {
        o.removedFromStage();
        o.emit(Events.REMOVED_FROM_STAGE);
      });
    }
    for (const o of all) {
      if (!o.leaving) continue;
      o.leaving = false;
      o.stage?.left.push(o);
      o.stage = undefined;
      enterFrameTargets.delete(o);
    }
  }

  /** The object and all its descendants, parents first. */
  private subtree(out: DisplayObject[] = []): DisplayObject[] {
    out.push(this);
    for (const kid of this.kids) kid.subtree(out);
    return out;
  }

  // ---- touch

  /** Whether the object itself can be touched. */
  get touchEnabled(): boolean {
    return this.takesTouches ?? this.touchDefault;
  }
  set touchEnabled(value: boolean) {
    this.takesTouches = value;
  }

  /** The value of `touchEnabled` until it is set. */
  protected get touchDefault(): boolean {
    return false;
  }

  /**
   * Returns the object that receives a touch at this point of the stage: the topmost one that can be touched. A subclass may return any
   * other object, even one that it does not contain, or undefined to let the touch through.
   */
  hitTest(stageX: number, stageY: number): DisplayObject | undefined {
    if (!this.shown || this.worldMatrix.determinant === 0) return undefined;
    const p = this.globalToLocal(stageX, stageY);
    if (this.isClippedAt(p.x, p.y, stageX, stageY)) return undefined;
    if (this.touchChildren)
      for (let i = this.kids.length - 1; i >= 0; i--) {
        const hit = this.kids[i]?.hitTest(stageX, stageY);
        if (hit) return hit;
      }
    return this.touchEnabled && this.covers(p.x, p.y) ? this : undefined;
  }

  /** Whether a point in own coordinates is in the touchable area: the width and height if both were set, or else all that is drawn. */
  covers(x: number, y: number): boolean {
    if (!Number.isNaN(this.explicitWidth) && !Number.isNaN(this.explicitHeight))
      return x >= 0 && y >= 0 && x < this.explicitWidth && y < this.explicitHeight;
    const drawing = this.own;
    if (drawing?.covers ? drawing.covers(x, y) : drawing?.bounds(new Rectangle()).contains(x, y)) return true;
    const p = new Point();
    return this.kids.some((kid) => {
      if (!kid.shown) return false;
      kid.localMatrix(scratch).applyInverse(x, y, p);
      return kid.covers(p.x + (kid.scrolled?.x ?? 0), p.y + (kid.scrolled?.y ?? 0));
    });
  }

  private isClippedAt(x: number, y: number, stageX: number, stageY: number): boolean {
    if (this.scrolled && !this.scrolled.contains(x, y)) return true;
    if (!this.clip) return false;
    if (this.clip instanceof Rectangle) return !this.clip.contains(x, y);
    const p = this.clip.globalToLocal(stageX, stageY);
    return !this.clip.contentBounds().contains(p.x, p.y);
  }

  // ---- events

  /** Sends an event from the stage down to this object, for listeners that capture. If the event bubbles, it then goes up again. */
  override dispatchEvent(event: GameEvent): boolean {
    const path: DisplayObject[] = [];
    for (let o = this.parent; o; o = o.parent) path.push(o);
    event.target ??= this;
    for (let i = path.length - 1; i >= 0; i--) path[i].hear(event, true);
    super.dispatchEvent(event);
    if (event.bubbles) for (const parent of path) parent.hear(event, false);
    return !event.defaultPrevented;
  }

  private hear(event: GameEvent, capture: boolean): void {
    event.currentTarget = this;
    this.notify(event, capture);
  }

  /** Sends an event to the object's own listeners only. It neither bubbles nor can be captured, which saves the way through the tree. */
  override emit(type: string | number, data?: unknown): void {
    const key = String(type);
    if (this.hasEventListener(key)) super.dispatchEvent(new GameEvent(key, false, data));
  }

  protected override listenersChanged(type: string): void {
    if (type === Events.ENTER_FRAME) this.trackEnterFrame();
  }

  private trackEnterFrame(): void {
    if (this.stage && this.hasEventListener(Events.ENTER_FRAME)) enterFrameTargets.add(this);
    else enterFrameTargets.delete(this);
  }
}

const scratch = new Matrix();

/** The area that an object with a `scrollRect` covers: it has the size of the region, and starts at the object's origin. */
function visiblePart(scroll: Rectangle): Rectangle {
  return new Rectangle(0, 0, scroll.width, scroll.height);
}
