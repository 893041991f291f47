import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class ZxVoidMgr {
  static get Ins(): ZxVoidMgr {
    return singleton(this);
  }

  isInVoid(): boolean {
    later('ZxVoidMgr.isInVoid');
    return false;
  }

  GetCurZxNum(): number {
    later('ZxVoidMgr.GetCurZxNum');
    return 0;
  }

  GetCurMaxHpNum(): number {
    later('ZxVoidMgr.GetCurMaxHpNum');
    return 0;
  }
}
