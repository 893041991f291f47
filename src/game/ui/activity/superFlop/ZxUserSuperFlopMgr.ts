import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgCommon';
import { shownRound } from './flopRounds';

export type UserSuperFlopAwardInfo = RecordOf<typeof wire.parseUserSuperFlopAwardInfo.body>;

/** The player's cards of the super flop, and how often he has won each group this week. */
export class ZxUserSuperFlopMgr {
  static get Ins(): ZxUserSuperFlopMgr {
    return singleton(this);
  }

  private mInfo?: UserSuperFlopAwardInfo;
  private readonly mGroups = new Map<number, number>();
  /** The position of the flip that is under way, plus one. */
  private mMsgSend = 0;
  private readonly flipping = new RequestGuard(wire.parseUserSuperFlopAwardInfo);

  constructor() {
    this.flipping.onFree = () => {
      this.mMsgSend = 0;
    };
    Observer.addEventListener(Evt.newWeek, this.ReloginClearData, this);
  }

  UserSuperFlopReq(pos: number): void {
    if (this.flipping.send(MsgCommon.CreateUserSuperFlopReq(pos))) this.mMsgSend = pos + 1;
  }

  /** The award under each card; 0 while it lies face down. */
  GetAwards(): readonly number[] {
    return this.mInfo?.u32Awards ?? [];
  }

  GetPos(pos: number): number {
    return this.GetAwards()[pos] ?? 0;
  }

  GetGroup(): number {
    return this.mInfo?.u32Group ?? 0;
  }

  /** The flips of this round. */
  GetNum(): number {
    return this.mInfo?.u32Num ?? 0;
  }

  GetGroupNum(group: number): number {
    return this.mGroups.get(group) ?? 0;
  }

  /** The round that is shown, from 1 to 10. */
  GetRound(): number {
    return shownRound((this.mInfo?.round ?? 0) + 1);
  }

  /** If the card still lies face down, the flip was refused. */
  parseUserSuperFlopAwardInfo(buf: InBuffer): void {
    this.mInfo = readRecord(buf, wire.parseUserSuperFlopAwardInfo);
    if (this.mMsgSend && this.GetPos(this.mMsgSend - 1))
      Observer.dispatchEvent(Evt.superFlopFlipped, { pos: this.mMsgSend, group: this.mInfo.u32Group });
    Observer.dispatchEvent(Evt.superFlopRecordArrived);
  }

  parseUserSuperFlopGroupInfo(buf: InBuffer): void {
    const { group, count } = readRecord(buf, wire.parseUserSuperFlopGroupInfo);
    this.mGroups.set(group, count);
  }

  parseUserSuperFlopGroupList(buf: InBuffer): void {
    for (const { group, count } of readRecord(buf, wire.parseUserSuperFlopGroupList)) this.mGroups.set(group, count);
  }

  ReloginClearData(): void {
    this.mInfo = undefined;
    this.mGroups.clear();
    this.flipping.free();
  }
}
