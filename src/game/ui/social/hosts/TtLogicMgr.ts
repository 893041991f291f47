import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class TtLogicMgr {
  static get Ins(): TtLogicMgr {
    return singleton(this);
  }

  Init(): void {
    later('TtLogicMgr.Init');
  }
}
