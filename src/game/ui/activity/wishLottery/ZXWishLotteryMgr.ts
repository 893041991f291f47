import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXWishLotteryMgr {
  static get Ins(): ZXWishLotteryMgr {
    return singleton(this);
  }

  ParseUserInfo(_buf: InBuffer): void {
    later('ZXWishLotteryMgr.ParseUserInfo');
  }
}
