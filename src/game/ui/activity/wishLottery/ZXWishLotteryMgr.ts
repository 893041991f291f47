/*
 * Decodes the server's lottery record into one shared UserInfo object and then announces the
 * change. The object is filled in place and never replaced, so code that holds it sees the new
 * values.
 */
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import { ParseWishLotteryInfo } from '#wire/MsgCommon';
import { UserWishLotteryInfo } from './UserWishLotteryInfo';

/** The wish lottery as the server last sent it. */
export class ZXWishLotteryMgr {
  static get Ins(): ZXWishLotteryMgr {
    return singleton(this);
  }

  readonly UserInfo = new UserWishLotteryInfo();

  ParseUserInfo(buf: InBuffer): void {
    const record = readRecord(buf, ParseWishLotteryInfo);
    // Falsy ids are dropped, so [5, 0, 7] is kept as [5, 7]. The fields are set before the event
    // because listeners read them.
    Object.assign(this.UserInfo, record, { mIdRandAward: record.mIdRandAward.filter(Boolean) });
    Observer.dispatchEvent(Evt.wishLotteryChanged);
  }

  OnClear(): void {
    this.UserInfo.Clear();
  }

  ReloginClearData(): void {
    this.OnClear();
  }
}
