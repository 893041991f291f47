import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class ZXFlagMgr {
  static get Ins(): ZXFlagMgr {
    return singleton(this);
  }

  FirstLogin(): void {
    later('ZXFlagMgr.FirstLogin');
  }

  Init(): void {
    later('ZXFlagMgr.Init');
  }
}
