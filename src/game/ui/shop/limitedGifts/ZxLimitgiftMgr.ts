import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

/** The kinds of offers. */
export enum USER_LIMIT_GIFT_TYPE {
  card_skin = 1,
  tower = 2,
  card_star = 3,
  void_login = 4,
  void_gift = 5,
}

export class ZxLimitgiftMgr {
  static get Ins(): ZxLimitgiftMgr {
    return singleton(this);
  }

  ParseUserLimitgiftInfo(_buf: InBuffer): void {
    later('ZxLimitgiftMgr.ParseUserLimitgiftInfo');
  }

  GetData(_kind: USER_LIMIT_GIFT_TYPE): { readonly ReceiverGift: boolean } | undefined {
    later('ZxLimitgiftMgr.GetData');
    return undefined;
  }

  /** Milliseconds. */
  GetTimeLeft(_kind: USER_LIMIT_GIFT_TYPE): number {
    later('ZxLimitgiftMgr.GetTimeLeft');
    return 0;
  }
}
