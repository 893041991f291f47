import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class KFBattleMgr {
  static get Ins(): KFBattleMgr {
    return singleton(this);
  }

  /** The group of servers that fight each other. */
  pkgroup2 = 0;

  setIpurl(_address: string): void {
    later('KFBattleMgr.setIpurl');
  }
}
