import { EventDispatcher } from '../events/EventDispatcher';
import { Events, GameEvent } from '../events/GameEvent';
import { onReset } from '../reset';
import { frameLoop } from '../time/FrameLoop';
import { guarded } from '../time/Ticker';
import type { Drawing } from './Drawing';
import { Matrix, Point, Rectangle } from './geometry';
import type { Stage } from './Stage';

/** What has changed since the renderer last looked, as bits. */
export const Dirty = {
  PLACE: 1,
  LOOK: 2,
  DRAWING: 4,
  CHILDREN: 8,
  CLIP: 16,
  /** Pictures of a figure lie elsewhere, or let more or less through. */
  PARTS: 32,
  ALL: 63,
} as const;

export type BlendMode = 'normal' | 'add' | 'erase';

/** Twenty numbers, four rows of five: red, green, blue and alpha from red, green, blue, alpha and a constant (0 to 255). */
export type ColorMatrix = readonly number[];

const RADIANS = Math.PI / 180;
let nextHashCode = 1;
/** Rises with every change of place anywhere; world matrices of an older number are out of date. */
let placeVersion = 0;
const enterFrameTargets = new Set<DisplayObject>();

frameLoop.on('enterFrame', () => {
  for (const target of [...enterFrameTargets]) if (target.stage) guarded('enter frame', () => target.emit(Events.ENTER_FRAME));
});
onReset(() => enterFrameTargets.clear());

/**
 * A node of the display list: a place, a look, children and perhaps a drawing of its own.
 * Later children are drawn above earlier ones. Setters only mark what changed; the renderer copies it once a frame.
 */
export class DisplayObject extends EventDispatcher {
  /** Unique among all objects of the run. */
  readonly hashCode = nextHashCode++;
  name = '';
  parent?: DisplayObject;
  /** The stage while the object is on it. */
  stage?: Stage;
  /** Whether touches reach the children; an object that takes none itself still lets its children have them. */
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
  /** It has heard that it is on the stage, and not yet that it has left. */
  private greeted = false;
  /** Still on the stage, while it and those around it hear that they leave. */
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

  /** Negative scales mirror. */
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

  /** Clockwise, in degrees, exactly as written: 720 stays 720. */
  get rotation(): number {
    return this.ky;
  }
  set rotation(value: number) {
    if (this.ky === value && this.kx === value) return;
    this.kx = this.ky = value;
    this.placeChanged(true);
  }

  /** The point of the object, in its own coordinates, that stands at `x`, `y` and about which it turns and scales. */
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

  /** From own to parent coordinates. Written as a whole, it may also be slanted. */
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

  localMatrix(out: Matrix): Matrix {
    if (this.kx === 0 && this.ky === 0) {
      out.setTo(this.sx, 0, 0, this.sy, this.px - this.ax * this.sx, this.py - this.ay * this.sy);
    } else {
      const a = Math.cos(this.ky * RADIANS) * this.sx;
      const b = Math.sin(this.ky * RADIANS) * this.sx;
      const c = -Math.sin(this.kx * RADIANS) * this.sy;
      const d = Math.cos(this.kx * RADIANS) * this.sy;
      out.setTo(a, b, c, d, this.px - this.ax * a - this.ay * c, this.py - this.ax * b - this.ay * d);
    }
    return out;
  }

  /** From own to stage coordinates. Not to be changed by the caller. */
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

  /** In own coordinates: the size that was set, else that of what is drawn. */
  get width(): number {
    return Number.isNaN(this.explicitWidth) ? this.contentBounds().width : this.explicitWidth;
  }
  /** NaN goes back to the size of what is drawn. */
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

  /** Recolours the object and all that is in it. */
  get colorMatrix(): ColorMatrix | undefined {
    return this.colours;
  }
  set colorMatrix(value: ColorMatrix | undefined) {
    if (this.colours === value) return;
    this.colours = value;
    this.invalidate(Dirty.LOOK);
  }

  /** Shows only this region of the object's coordinates, moved to its origin. The numbers are copied. */
  get scrollRect(): Rectangle | undefined {
    return this.scrolled;
  }
  set scrollRect(value: Rectangle | undefined) {
    if (!value && !this.scrolled) return;
    this.scrolled = value && (this.scrolled ?? new Rectangle()).copyFrom(value);
    placeVersion++;
    this.invalidate(Dirty.CLIP);
  }

  /** Another object, whose picture shapes this one, or a rectangle in own coordinates. */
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

  /** `reshaped` tells a new scale, rotation or anchor from a mere move. */
  protected placeChanged(_reshaped: boolean): void {
    placeVersion++;
    this.invalidate(Dirty.PLACE);
    this.emit(Events.MOVE);
  }

  // ---- children

  get numChildren(): number {
    return this.kids.length;
  }

  /** The children from the bottom up; not to be changed by the caller. */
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
    child.emitUp(Events.ADDED);
    if (this.stage && !this.leaving && child.parent === this) child.enterStage(this.stage);
    return child;
  }

  removeChild<T extends DisplayObject>(child: T): T | undefined {
    const at = this.kids.indexOf(child);
    if (at < 0) return undefined;
    this.childRemoved(child, at);
    child.emitUp(Events.REMOVED);
    if (child.stage) child.leaveStage();
    // A handler may have moved the child on already.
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

  /** Hooks: every way of adding and removing passes here, before any event. */
  protected childAdded(_child: DisplayObject, _index: number): void {}
  protected childRemoved(_child: DisplayObject, _index: number): void {}

  /** Hooks for subclasses, called before the events of the same name. */
  protected addedToStage(): void {}
  protected removedFromStage(): void {}

  /** Handlers may add, move and remove objects meanwhile, or fail: each object still hears once of its coming and once of its going. */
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

  /** The object and all that is in it, parents first. */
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

  /** What `touchEnabled` answers until somebody sets it. */
  protected get touchDefault(): boolean {
    return false;
  }

  /**
   * The object that a touch at this point of the stage belongs to: the topmost one that takes touches.
   * A subclass may answer with any object, also one outside its own subtree, or with none to let the touch through.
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

  /** Whether the object's touchable area holds a point of its own coordinates: the size that was set, else all that is drawn. */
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

  /** Events travel down from the stage and, when they bubble, up again. */
  override dispatchEvent(event: GameEvent): boolean {
    const path: DisplayObject[] = [];
    for (let o = this.parent; o; o = o.parent) path.push(o);
    event.target ??= this;
    for (let i = path.length - 1; i >= 0 && !event.stopped; i--) path[i].hear(event, true);
    if (!event.stopped) super.dispatchEvent(event);
    if (event.bubbles) for (let i = 0; i < path.length && !event.stopped; i++) path[i].hear(event, false);
    return !event.defaultPrevented;
  }

  private hear(event: GameEvent, capture: boolean): void {
    event.currentTarget = this;
    this.notify(event, capture);
  }

  /** The events of an object's own life: heard by itself alone. */
  private emitUp(type: string): void {
    if (this.hasEventListener(type)) super.dispatchEvent(new GameEvent(type));
  }

  /** Own listeners only: no way through the tree for events that do not bubble and that nobody captures. */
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

/** A scrolled object shows its region at its origin. */
function visiblePart(scroll: Rectangle): Rectangle {
  return new Rectangle(0, 0, scroll.width, scroll.height);
}
