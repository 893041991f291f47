import { type IUpdate, RhythmMgr } from '#core/base/RhythmMgr';
import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { GetTime } from '#platform/time/clock';
import { SECOND_MS } from '#platform/time/durations';

const JUST_ORDERED = 560015573;
const LOCK_MS = 10_000;

/** Keeps a package from being ordered twice within ten seconds. It receives updates only while a package is locked. */
export class PayLockMgr implements IUpdate {
  static get Ins(): PayLockMgr {
    return singleton(this);
  }

  /** The locked packages, and when each was locked. */
  private mLocks: number[] = [];
  private mLockTime: number[] = [];

  /** Locks a package. If it is still locked, returns false and tells the player how long he must wait. */
  AddLock(packageId: number): boolean {
    const leftMs = this.leftMs(packageId);
    if (leftMs > 0) {
      const text = strFormat(JUST_ORDERED, Math.round(leftMs / SECOND_MS));
      tmpConfirmInfo.get().SetBtnNum(1).SetContent(text).OpenWnd();
      return false;
    }
    this.UnLock(packageId);
    this.mLocks.push(packageId);
    this.mLockTime.push(GetTime());
    if (this.mLocks.length === 1) RhythmMgr.Ins.Register(this);
    return true;
  }

  /** Returns false if the package was not locked. */
  UnLock(packageId: number): boolean {
    const at = this.mLocks.indexOf(packageId);
    if (at < 0) return false;
    this.mLocks.splice(at, 1);
    this.mLockTime.splice(at, 1);
    if (!this.mLocks.length) RhythmMgr.Ins.UnRegister(this);
    return true;
  }

  OnUpdate(): void {
    for (const packageId of [...this.mLocks]) if (this.leftMs(packageId) <= 0) this.UnLock(packageId);
  }

  ReloginClearData(): void {
    for (const packageId of [...this.mLocks]) this.UnLock(packageId);
  }

  private leftMs(packageId: number): number {
    const at = this.mLocks.indexOf(packageId);
    return at < 0 ? 0 : this.mLockTime[at] + LOCK_MS - GetTime();
  }
}
