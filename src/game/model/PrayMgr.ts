/*
 * Holds the latest schedule and reward list decoded from message buffers, and derives from the
 * schedule whether prayers are open. The two parse methods each replace one value independently,
 * so either may run first.
 */
import { singleton } from '#core/host/singleton';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { readRecord } from '#wire/codec';
import type { InBuffer } from '#wire/InBuffer';
import type { ValueOf } from '#wire/layout';
import * as wire from '#wire/MsgLottery';
import { timeOfYYMMDDHHMM } from './packedTimes';

/** The start and the end of the prayers (YYMMDDHHMM), and how many are free. */
export type PrayTimeInfo = ValueOf<typeof wire.parsePrayTime.body>;
export type PrayAwardInfo = ValueOf<typeof wire.parsePrayAwardList.body>[number];

/** The prayer activity: its time and its rewards. */
export class PrayMgr {
  static get Ins(): PrayMgr {
    return singleton(this);
  }

  private prayAwardListInfo: readonly PrayAwardInfo[] = [];
  private prayTimeInfo?: PrayTimeInfo;

  /** Positions count from 0. */
  getPrayAwardListInfo(): readonly PrayAwardInfo[] {
    return this.prayAwardListInfo;
  }

  getPrayTimeInfo(): PrayTimeInfo | undefined {
    return this.prayTimeInfo;
  }

  isOpen(): boolean {
    // Until a schedule has been parsed, and again after a relogin clears it, the activity counts
    // as closed.
    if (!this.prayTimeInfo) return false;
    const { now } = TimeSeviceGet.Ins;
    // Both ends are inclusive.
    return timeOfYYMMDDHHMM(this.prayTimeInfo.startTime) <= now && now <= timeOfYYMMDDHHMM(this.prayTimeInfo.endTime);
  }

  parsePrayAwardList(buf: InBuffer): void {
    // The list is replaced, not merged, so an array obtained earlier from the getter doesn't show
    // the new rewards.
    this.prayAwardListInfo = readRecord(buf, wire.parsePrayAwardList);
  }

  parsePrayTime(buf: InBuffer): void {
    this.prayTimeInfo = readRecord(buf, wire.parsePrayTime);
  }

  ReloginClearData(): void {
    this.prayAwardListInfo = [];
    this.prayTimeInfo = undefined;
  }
}
