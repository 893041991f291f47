import { UserDataMgr } from '#game/model/UserDataMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { IsMe } from '#game/ui/common/main/players';
import { ZXFlagBase } from '../ZXFlagBase';

/** Only the newest records are looked at. */
const SCANNED = 20;
const MILLION = 1_000_000;
const THOUSAND = 1000;

interface Fight {
  readonly time: number;
  readonly defender: number;
  readonly atkwin: boolean;
}

/** The base of the dots of a mode with records: the player has been attacked since he last closed its record window. */
export abstract class RecordFlag extends ZXFlagBase {
  flagNew = false;
  FlagDefFail = false;
  /** The record window is open. */
  FlagRecordCache = false;

  /** The user data that hold the second of the last look: 1234567890 as 1234, 567 and 890. */
  protected abstract readonly slots: readonly [millions: number, thousands: number, rest: number];

  get FlagNew(): boolean {
    return this.flagNew;
  }

  /** When the record window was last closed, as `NowRelSec`. */
  get lastLook(): number {
    const [millions, thousands, rest] = this.slots.map((key) => UserDataMgr.Ins.GetData(key));
    return millions * MILLION + thousands * THOUSAND + rest;
  }

  Notify(): void {
    this.OnNotifyToUpdate();
  }

  /** The record window says when it opens and closes. */
  SetRecordCache(isOpen: boolean): void {
    this.FlagRecordCache = isOpen;
    if (!isOpen) {
      const now = TimeSeviceGet.Ins.NowRelSec;
      const digits = [Math.floor(now / MILLION), Math.floor((now % MILLION) / THOUSAND), now % THOUSAND];
      for (const [n, key] of this.slots.entries()) UserDataMgr.Ins.SetData(key, digits[n]);
    }
    this.Notify();
  }

  /** Whether the records, the newest first, hold a defence that the player has not seen, and whether he has lost one of those. */
  protected unseenDefences(records: readonly Fight[]): [any: boolean, lost: boolean] {
    if (this.FlagRecordCache) return [false, false];
    const { lastLook } = this;
    const unseen = records.slice(0, SCANNED).filter(({ time, defender }) => time > lastLook && IsMe(defender));
    return [unseen.length > 0, unseen.some(({ atkwin }) => atkwin)];
  }
}
