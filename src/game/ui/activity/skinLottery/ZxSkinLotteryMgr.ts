import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZxSkinLotteryMgr {
  static get Ins(): ZxSkinLotteryMgr {
    return singleton(this);
  }

  SkinLotteryResultList(_buf: InBuffer): void {
    later('ZxSkinLotteryMgr.SkinLotteryResultList');
  }

  UserSkinLotteryInfo(_buf: InBuffer): void {
    later('ZxSkinLotteryMgr.UserSkinLotteryInfo');
  }
}
