import { singleton } from '#core/host/singleton';
import { TimeSeviceGet } from '../../net/TimeSeviceGet';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_activity_map_item {
  declare sk_name: string;
  /** A digit for each weekday: Monday is the last one. */
  declare sk_open_date: number;
  /** From when to when it is open, as HHMM on the server's clock. */
  declare sk_begin_time: number;
  declare sk_end_time: number;
  /** Free fights a day. */
  declare sk_amount: number;
  declare sk_allow_eudemon: number;
}

/** What the maps of a type have in common. */
export class s_activity_map extends BaseDataJsonReader<s_activity_map_item> {
  static get Ins(): s_activity_map {
    return singleton(this);
  }
  protected override readonly rowCls = s_activity_map_item;

  Query(type: number): s_activity_map_item | undefined {
    return this.getItem(type);
  }

  QueryName(type: number): string {
    return this.getItem(type)?.sk_name ?? '';
  }

  CheckOpen(type: number): boolean {
    const row = this.getItem(type);
    if (!row) return false;
    const now = TimeSeviceGet.Ins.ServerDate;
    const time = now.getHours() * 100 + now.getMinutes();
    return GetNumberFlagOpenDate(row.sk_open_date, now.getDay() || 7) && row.sk_begin_time <= time && time < row.sk_end_time;
  }

  /** Until it closes today; 0 while it is closed. */
  GetNextEndMillisSeconds(type: number): number {
    const row = this.getItem(type);
    if (!row || !this.CheckOpen(type)) return 0;
    const now = TimeSeviceGet.Ins.ServerDate.getTime();
    return new Date(now).setHours(Math.floor(row.sk_end_time / 100) % 100, row.sk_end_time % 100, 0, 0) - now;
  }
}
TBDataMgr.DclIns(s_activity_map, 's_activity_map');

/** Whether the weekday's digit is set, Monday 1 being the last digit. */
export function GetNumberFlagOpenDate(flags: number, weekday: number): boolean {
  return Math.floor(flags / 10 ** (weekday - 1)) % 10 === 1;
}
