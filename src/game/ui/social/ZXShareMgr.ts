import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class ZXShareMgr {
  static get Ins(): ZXShareMgr {
    return singleton(this);
  }

  OnLoginEnd(): void {
    later('ZXShareMgr.OnLoginEnd');
  }
}
