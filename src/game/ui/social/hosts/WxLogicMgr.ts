import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WxLogicMgr {
  static get Ins(): WxLogicMgr {
    return singleton(this);
  }

  Init(): void {
    later('WxLogicMgr.Init');
  }
}
