/*
 * Answers 0 for the current number, and holds no state of its own.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class ZxVoidMgr {
  static get Ins(): ZxVoidMgr {
    return singleton(this);
  }

  GetCurZxNum(): number {
    later('ZxVoidMgr.GetCurZxNum');
    return 0;
  }
}
