import type { ICacheAble } from '#core/base/CacheMgr';
import type { IUpdate } from '#core/base/RhythmMgr';
import { ComponentEx } from '#core/ui/ComponentEx';
import type { NoParts, Parts } from '#core/ui/parts';
import { CYPADD, type UIFlyWndMgrBase } from './UIFlyWndMgrBase';

const RISE_MS = 200;
const STAY_MS = 1000;
const FADE_MS = 200;
/** The longest step of an animation, even if a frame takes longer. */
export const MAX_STEP_MS = 100;
/** Tips that would rise above this position are removed. */
const HIGHEST_Y = -50;

/** A floating window: it rises, stays for a second and fades. `x` and `y` name its centre. */
export abstract class FlyWnd<P extends Parts = NoParts> extends ComponentEx<P> implements IUpdate, ICacheAble {
  /** Whether the layer removes the window at its next step. */
  isEnd = false;
  /** How many milliseconds the current rise has taken. */
  toUpTime = 0;
  /** How many pixels the current rise moves the window up. */
  upY = 0;
  /** How many milliseconds the window has stayed and faded. */
  escapeTime = 0;
  mgr?: UIFlyWndMgrBase;

  /** The kind of the floating window; 0 is the text tip. */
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

  /** Whether another window has the same content. */
  IsEqual(_other: FlyWnd): boolean {
    return false;
  }

  /** Shows the window in the centre of the screen. */
  AddToFly(): void {
    const { mgr } = this;
    if (!mgr) return;
    this.x = Math.trunc((mgr.stage?.stageWidth ?? 0) / 2);
    this.y = this.GetOffToY(0);
    mgr.AddFly(this as FlyWnd);
    // The height must be known, because it pushes the other windows up.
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

  /** Gets the window's position in the layer. The oldest window is 0. */
  SetWaitTime(_index: number): void {}

  OnUpdate(elapsed: number): void {
    if (this.isEnd) return;
    const step = Math.min(elapsed, MAX_STEP_MS);
    if (this.toUpTime < RISE_MS) {
      // The rise ends exactly at the window's slot. Beyond it, the window would lose its place in the stack.
      const rising = Math.min(step, RISE_MS - this.toUpTime);
      this.toUpTime += rising;
      this.y -= (this.upY * rising) / RISE_MS;
      return;
    }
    this.stayAndFade(step);
  }

  /** A step of staying and fading, after the rise. */
  protected stayAndFade(step: number, stayMs = STAY_MS, fadeMs = FADE_MS): void {
    const before = this.escapeTime;
    this.escapeTime += step;
    // The last step of the stay does not fade the window yet.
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
