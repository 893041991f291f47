/*
 * `UnLock` passes its name to `later` and does not read its argument.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class PayLockMgr {
  static get Ins(): PayLockMgr {
    return singleton(this);
  }

  UnLock(_packageLevelId: number): void {
    later('PayLockMgr.UnLock');
  }
}
