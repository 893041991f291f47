import { CacheMgr } from '#core/base/CacheMgr';
import { bezierat2, bezierat3, type Point } from '#core/base/geometry';
import { type IUpdate, RhythmMgr } from '#core/base/RhythmMgr';
import { RandRange } from '#core/base/random';
import { Observer } from '#core/host/Observer';
import { SceneLayerName, SceneMgr } from '#core/scene/SceneMgr';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { random } from '#platform/random';
import { setTimeOut } from '#platform/time/Ticker';
import { Group } from '#platform/ui/Group';
import type { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';

/** Where a flight begins, on the stage. */
export interface FlightPars {
  readonly bornX: number;
  readonly bornY: number;
}

const DEGREE = Math.PI / 180;
/** The pause between the last landing and `onAllLanded`, in which the reward can still be seen. */
const SETTLE_MS = 500;

/** One reward on its way from where it was won to where it goes. */
export abstract class Flight<P extends FlightPars = FlightPars> implements IUpdate {
  /** The id of the flight; 0 while nothing flies. */
  ID = 0;
  protected mPars?: P;
  protected holder?: UIComponent;
  private mDst: Point = { x: 0, y: 0 };
  /** The control point of the curve that it flies along. */
  private mCtrPoint: Point = { x: 0, y: 0 };
  private mTimeTotal = 0;
  private mTimePass = 0;

  protected abstract readonly mgr: FlightMgr<P>;

  /** What flies over the screen. Undefined if nothing is to fly. */
  protected abstract makeHolder(pars: P): UIComponent | undefined;
  protected abstract findTarget(pars: P): Point;
  protected abstract get lastingMs(): number;
  protected onStart(_holder: UIComponent): void {}
  /** Runs while the flight is still in the manager's list. */
  onLanded(): void {}

  Create(pars: P | undefined): this | undefined {
    if (!pars) return undefined;
    this.mPars = pars;
    this.holder = this.makeHolder(pars);
    this.ID = this.holder?.hashCode ?? 0;
    if (!this.ID) return this;
    this.mDst = this.findTarget(pars);
    this.mTimeTotal = this.lastingMs;
    this.mCtrPoint = bend({ x: pars.bornX, y: pars.bornY }, this.mDst);
    return this;
  }

  /** Begins the flight. Returns whether it is on the screen. */
  Load(): boolean {
    const layer = SceneMgr.Ins.GetLayer(SceneLayerName.UILayer);
    if (!this.holder || !(layer instanceof Group)) return false;
    layer.addChild(this.holder);
    this.mTimePass = 0;
    this.place(0);
    this.onStart(this.holder);
    return true;
  }

  OnUpdate(elapsed: number): void {
    this.mTimePass += elapsed;
    const { mTimeTotal: total } = this;
    const t = total > 0 ? this.mTimePass / total : 1;
    const [early = 0, late = 0] = ZX_GLOBAL.FLY_OFFLINE_EASE_PARAS;
    // The easing curve may fall again after its end, and one long frame can carry a short flight past it.
    if (t >= 1 || bezierat3(0, early * total, late * total, total, t) >= total) this.Release();
    else this.place(t);
  }

  private place(t: number): void {
    const { mPars: pars, mCtrPoint: control, mDst: target, holder } = this;
    if (!pars || !holder?.parent) return;
    const [x, y] = [bezierat2(pars.bornX, control.x, target.x, t), bezierat2(pars.bornY, control.y, target.y, t)];
    // The layer does not begin at the stage's corner on every screen.
    Object.assign(holder, holder.parent.globalToLocal(x, y));
  }

  /** Ends the flight, whether it has landed or not. */
  Release(): void {
    this.ID = 0;
    this.holder?.parent?.removeChild(this.holder);
    this.mgr.RemoveItem(this);
  }
}

/**
 * The control point of a flight's curve: a random point to one side of the straight line. Without a distance, or without settings, the
 * flight is straight.
 */
function bend(start: Point, end: Point): Point {
  const { FLY_OFFLINE_CPOINT_PARS: bends } = ZX_GLOBAL;
  const [dx, dy] = [end.x - start.x, end.y - start.y];
  if (bends.length < 4 || (!dx && !dy)) return { x: start.x + dx / 2, y: start.y + dy / 2 };
  const [nearest, farthest, least, most] = bends;
  const distance = RandRange(nearest, farthest);
  const deflection = RandRange(least, most) * (random() > 0.5 ? 1 : -1);
  const angle = Math.atan(dy / dx) + deflection * DEGREE;
  return { x: start.x + distance * Math.cos(angle), y: start.y + distance * Math.sin(angle) };
}

/** All rewards of a kind that are on their way. */
export abstract class FlightMgr<P extends FlightPars = FlightPars> implements IUpdate {
  /** The running flights, in the order in which they have started. */
  private mItems: Flight<P>[] = [];

  constructor() {
    Observer.addEventListener(Evt.relogin, this.Release, this);
  }

  protected abstract get flightClass(): new () => Flight<P>;
  /** Called a moment after the last one has landed. */
  protected abstract onAllLanded(): void;

  AddItem(pars: P | undefined): void {
    const item = CacheMgr.Ins.New(this.flightClass);
    if (!item.Create(pars)?.Load()) return;
    this.mItems.push(item);
    RhythmMgr.Ins.Register(this);
  }

  RemoveItem(item: Flight<P>): void {
    if (!this.mItems.includes(item)) return;
    item.onLanded();
    this.mItems = this.mItems.filter((other) => other !== item);
    if (this.mItems.length) return;
    RhythmMgr.Ins.UnRegister(this);
    setTimeOut(this.onAllLanded, this, SETTLE_MS);
  }

  /** Ends all flights at once. */
  Release(): void {
    for (const item of [...this.mItems]) {
      item.Release();
      CacheMgr.Ins.Delete(item);
    }
  }

  IsFree(): boolean {
    return !this.mItems.length;
  }

  OnUpdate(elapsed: number): void {
    for (const item of [...this.mItems].reverse()) item.OnUpdate(elapsed);
  }
}
