import { UserDataMgr } from '#game/model/UserDataMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { IsMe } from '#game/ui/common/main/players';
import type { EventInfo } from '#game/ui/pvp/arena/EventInfo';

/** How many of the newest records are checked. */
const SCANNED = 20;
const MILLION = 1_000_000;
const THOUSAND = 1000;

/** When the player last closed the records of a mode. The server keeps the second in three user data: 1234567890 as 1234, 567 and 890. */
export class LastLook {
  private readonly slots: readonly number[];

  constructor(millions: number, thousands: number, rest: number) {
    this.slots = [millions, thousands, rest];
  }

  /** In seconds, like `NowSec`. */
  get time(): number {
    const [millions, thousands, rest] = this.slots.map((key) => UserDataMgr.Ins.GetData(key));
    return millions * MILLION + thousands * THOUSAND + rest;
  }

  setToNow(): void {
    const now = TimeSeviceGet.Ins.NowSec;
    const digits = [Math.floor(now / MILLION), Math.floor((now % MILLION) / THOUSAND), now % THOUSAND];
    for (const [n, key] of this.slots.entries()) UserDataMgr.Ins.SetData(key, digits[n]);
  }

  /** The attacks on the player since then. `records` has the newest first. */
  defencesSince(records: readonly EventInfo[]): EventInfo[] {
    const since = this.time;
    return records.slice(0, SCANNED).filter(({ time, defender }) => time > since && IsMe(defender));
  }
}
