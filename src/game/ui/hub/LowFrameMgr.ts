import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class LowFrameMgr {
  static get Ins(): LowFrameMgr {
    return singleton(this);
  }

  /** The mode for slow devices is on. */
  get IsLow(): boolean {
    later('LowFrameMgr.IsLow');
    return false;
  }

  InitPlatformDo(): void {
    later('LowFrameMgr.InitPlatformDo');
  }
}
