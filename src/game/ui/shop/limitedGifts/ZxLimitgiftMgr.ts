import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { SECOND_MS } from '#platform/time/durations';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgCommon';

/** The kinds of offers. */
export enum USER_LIMIT_GIFT_TYPE {
  card_skin = 1,
  tower = 2,
  card_star = 3,
  void_login = 4,
  void_gift = 5,
  end = 6,
}

export interface UserLimitgiftInfo {
  readonly stype: USER_LIMIT_GIFT_TYPE;
  /** The gift's id in `s_limit_gift`. */
  readonly id: number;
  /** Whether the player has bought it. */
  readonly ReceiverGift: boolean;
  /** When the offer ends, in milliseconds of server time; 0 if there is none. */
  readonly EndTime: number;
}

/** The paid gifts that the server offers for a limited time, one of each kind at most. */
export class ZxLimitgiftMgr {
  static get Ins(): ZxLimitgiftMgr {
    return singleton(this);
  }

  private readonly mAllData = new Map<USER_LIMIT_GIFT_TYPE, UserLimitgiftInfo>();

  GetData(kind: USER_LIMIT_GIFT_TYPE): UserLimitgiftInfo | undefined {
    return this.mAllData.get(kind);
  }

  /** The milliseconds until the offer ends. If it has already ended, this deletes it. */
  GetTimeLeft(kind: USER_LIMIT_GIFT_TYPE): number {
    const end = this.GetData(kind)?.EndTime ?? 0;
    if (end <= 0) return 0;
    const left = end - TimeSeviceGet.Ins.now;
    if (left > 0) return left;
    this.mAllData.delete(kind);
    Observer.dispatchEvent(Evt.limitedGiftChanged);
    return 0;
  }

  ParseUserLimitgiftInfo(buf: InBuffer): void {
    const { kind, id, ReceiverGift, EndTime } = readRecord(buf, wire.ParseUserLimitgiftInfo);
    const isNew = this.GetData(kind)?.id !== id;
    this.mAllData.set(kind, { stype: kind, id, ReceiverGift: !!ReceiverGift, EndTime: EndTime * SECOND_MS });
    if (isNew) Observer.dispatchEvent(Evt.limitedGiftNewOffer, kind);
    Observer.dispatchEvent(Evt.limitedGiftChanged, kind);
  }

  ReloginClearData(): void {
    this.mAllData.clear();
  }
}
