import type { ICacheAble } from '#core/base/CacheMgr';
import type { IUpdate } from '#core/base/RhythmMgr';
import { ComponentEx } from '#core/ui/ComponentEx';
import type { NoParts, Parts } from '#core/ui/parts';
import { CYPADD, type UIFlyWndMgrBase } from './UIFlyWndMgrBase';

const RISE_MS = 200;
const STAY_MS = 1000;
const FADE_MS = 200;
/** A long frame moves a window on by no more than this. */
export const MAX_STEP_MS = 100;
/** Tips that would rise above this end instead. */
const HIGHEST_Y = -50;

/** A floating window: it rises, stays for a second and fades. `x` and `y` name its centre. */
export abstract class FlyWnd<P extends Parts = NoParts> extends ComponentEx<P> implements IUpdate, ICacheAble {
  /** The layer takes it away at its next step. */
  isEnd = false;
  /** Milliseconds spent in the current rise. */
  toUpTime = 0;
  /** Pixels of the current rise, upwards. */
  upY = 0;
  /** Milliseconds of staying and fading. */
  escapeTime = 0;
  mgr?: UIFlyWndMgrBase;

  /** Tells the kinds of floating windows apart; 0 is the text tip. */
  abstract GetFlyType(): number;

  Reset(): void {
    this.isEnd = false;
    this.toUpTime = this.upY = this.escapeTime = 0;
    this.mgr = undefined;
    this.alpha = 1;
  }

  CAOnNew(): void {
    this.Reset();
  }

  CAOnRelease(): void {
    this.mgr = undefined;
  }

  SetMgr(mgr: UIFlyWndMgrBase): void {
    this.mgr = mgr;
  }

  /** Whether another window says the same. */
  IsEqual(_other: FlyWnd): boolean {
    return false;
  }

  /** Shows it at the centre of the screen. */
  AddToFly(): void {
    const { mgr } = this;
    if (!mgr) return;
    this.x = Math.trunc((mgr.stage?.stageWidth ?? 0) / 2);
    this.y = this.GetOffToY(0);
    mgr.AddFly(this as FlyWnd);
    // The others are pushed up by its height, which must be known by then.
    this.validateNow();
  }

  GetOffToY(offset: number): number {
    return (this.mgr?.stage?.stageHeight ?? 0) / 2 - CYPADD + offset;
  }

  SetToY(y: number): void {
    this.upY = this.y - y;
    this.toUpTime = 0;
    if (y < HIGHEST_Y) this.isEnd = true;
  }

  /** Hears its place in the layer, counted from the oldest. */
  SetWaitTime(_index: number): void {}

  OnUpdate(elapsed: number): void {
    if (this.isEnd) return;
    const step = Math.min(elapsed, MAX_STEP_MS);
    if (this.toUpTime < RISE_MS) {
      // A rise ends at its slot: beyond it the window would lose its room in the stack.
      const rising = Math.min(step, RISE_MS - this.toUpTime);
      this.toUpTime += rising;
      this.y -= (this.upY * rising) / RISE_MS;
      return;
    }
    this.stayAndFade(step);
  }

  /** A step of its time on the screen, once it has risen. */
  protected stayAndFade(step: number, stayMs = STAY_MS, fadeMs = FADE_MS): void {
    const before = this.escapeTime;
    this.escapeTime += step;
    // The step that ends the stay still shows the window as it was.
    if (before < stayMs && this.escapeTime >= stayMs) this.escapeTime = stayMs;
    if (this.escapeTime <= stayMs) return;
    this.escapeTime = Math.min(this.escapeTime, stayMs + fadeMs + 1);
    this.isEnd = this.escapeTime > stayMs + fadeMs;
    this.alpha = this.isEnd ? 0 : 1 - (this.escapeTime - stayMs) / fadeMs;
  }

  protected override updateDisplayList(width: number, height: number): void {
    super.updateDisplayList(width, height);
    this.anchorOffsetX = width / 2;
    this.anchorOffsetY = height / 2;
  }
}
