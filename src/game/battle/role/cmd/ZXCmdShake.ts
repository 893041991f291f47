/*
 * Swings the role's action layer around 0, 0 along a sine wave until the duration has passed. The
 * clock starts at 0 in `Beg` and advances only in `OnUpdate`; `OnRelease` puts the layer back
 * before it calls the callback.
 */
import { ROLE_LAYERS } from '../roleConst';
import { type IShakeCB, ZXCmdBase } from './ZXCmdBase';

/** Shakes the role's body. */
export class ZXCmdShake extends ZXCmdBase {
  private reachX = 0;
  private reachY = 0;
  private period = 1;
  private duration = 0;
  private callback?: IShakeCB;
  private passed = 0;

  InitParam(reachX: number, reachY: number, period: number, duration: number, callback?: IShakeCB): boolean {
    this.reachX = reachX;
    this.reachY = reachY;
    // A missing or zero period becomes 1, because `OnUpdate` divides by it.
    this.period = Math.max(period || 0, 1);
    this.duration = duration;
    this.callback = callback;
    return true;
  }

  override Beg(): boolean {
    this.passed = 0;
    return super.Beg() && !!this.roleOwner;
  }

  override OnUpdate(ms: number): void {
    this.passed = Math.min(this.passed + ms, this.duration);
    this.isEnd = this.passed >= this.duration;
    // With a `reachX` of 10 and a period of 100, 25 ms give sin(π/2) = 1 and x = 10, and 75 ms
    // give -10.
    const share = Math.sin((2 * Math.PI * (this.passed % this.period)) / this.period);
    this.place(this.reachX * share, this.reachY * share);
  }

  private place(x: number, y: number): void {
    const body = this.roleOwner?.GetLayer(ROLE_LAYERS.action);
    if (body) Object.assign(body, { x, y });
  }

  override OnRelease(): void {
    this.place(0, 0);
    this.isEnd = true;
    super.OnRelease();
    const { callback } = this;
    this.callback = undefined;
    callback?.onShakeEnd();
  }
}
