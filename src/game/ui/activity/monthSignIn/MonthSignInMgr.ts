import { singleton } from '#core/host/singleton';
import { MonthSignFlag } from '#game/flag/activity/MonthSignFlag';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { takeAnswer } from '#game/msg/refusals';
import { Attr } from '#wire/Attr';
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
  /** The record and the player's flags at the last answer. A request that has changed neither was refused. */
  private lastAnswer = '';

  /** Both sign-ins live in the same record. */
  GetSignInfo(_kind: SignKind): MonthSignGiftInfo {
    return this.record;
  }

  parseSignInfo(buf: InBuffer): void {
    const before = this.lastAnswer;
    Object.assign(this.record, readRecord(buf, wire.parseSignInfo));
    this.lastAnswer = JSON.stringify([this.record, ZXComAttrMgr.Ins.Query(Attr.flags, 0)]);
    takeAnswer(this.record, () => MonthSignFlag.Ins.Notify(), this.lastAnswer === before);
  }

  ReloginClearData(): void {
    this.record = new MonthSignGiftInfo();
    this.lastAnswer = '';
  }
}
