import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class FundDataMgr {
  static get Ins(): FundDataMgr {
    return singleton(this);
  }

  SetIsBuy(_bought: number): void {
    later('FundDataMgr.SetIsBuy');
  }

  parseUserInfo(_buf: InBuffer): void {
    later('FundDataMgr.parseUserInfo');
  }
}
