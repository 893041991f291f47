import { singleton } from '#core/host/singleton';
import { MonthSignFlag } from '#game/flag/activity/MonthSignFlag';
import { readRecord } from '#wire/codec';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgVD';

export enum SignKind {
  month = 0,
  search = 1,
}

export class MonthSignGiftInfo {
  /** The signs of this month. */
  monthSignDay = 0;
  /** The awards for up to this many signs are claimed. */
  receiveIdx = 0;
  /** YYMMDD */
  searchSignBeginDate = 0;
  searchSignDays = 0;
  searchSignRecvDays = 0;
  searchSignPhaseAward = 0;
}

/** The month sign-in: one reward a day, a second for a missed day. The server decides; this keeps its last word. */
export class MonthSignInMgr {
  static get Ins(): MonthSignInMgr {
    return singleton(this);
  }

  private record = new MonthSignGiftInfo();

  /** Both sign-ins live in the same record. */
  GetSignInfo(_kind: SignKind): MonthSignGiftInfo {
    return this.record;
  }

  parseSignInfo(buf: InBuffer): void {
    Object.assign(this.record, readRecord(buf, wire.parseSignInfo));
    MonthSignFlag.Ins.Notify();
  }

  ReloginClearData(): void {
    this.record = new MonthSignGiftInfo();
  }
}
