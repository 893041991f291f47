import { msToHHMM } from '../../model/Calendar';
import { TimeSeviceGet } from '../../net/TimeSeviceGet';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_activity_map_item {
  sk_name = '';
  sk_img = '';
  /** A digit for each weekday: Monday is the last one. */
  sk_open_date = 0;
  /** The opening hours, as HHMM on the server's clock. */
  sk_begin_time = 0;
  sk_end_time = 0;
  /** Free fights each day. */
  sk_amount = 0;
  sk_allow_eudemon = 0;
}

/** Settings for all maps of a type. */
export class s_activity_map extends KeyedTable<s_activity_map_item> {
  declare static readonly Ins: s_activity_map;
  protected override readonly rowCls = s_activity_map_item;

  QueryName(type: number): string {
    return this.getItem(type)?.sk_name ?? '';
  }

  CheckOpen(type: number): boolean {
    const row = this.getItem(type);
    if (!row) return false;
    const { weekday, hour, minute } = TimeSeviceGet.Ins.clock;
    const time = 100 * hour + minute;
    return GetNumberFlagOpenDate(row.sk_open_date, weekday) && row.sk_begin_time <= time && time < row.sk_end_time;
  }

  /** Milliseconds until the maps close today; 0 while they are closed. */
  GetNextEndMillisSeconds(type: number): number {
    const row = this.getItem(type);
    if (!row || !this.CheckOpen(type)) return 0;
    return msToHHMM(row.sk_end_time, TimeSeviceGet.Ins.clock);
  }
}
TBDataMgr.DclIns(s_activity_map, 's_activity_map');

/** Whether the digit of a weekday is 1. Monday is 1 and has the last digit. */
export function GetNumberFlagOpenDate(flags: number, weekday: number): boolean {
  return Math.floor(flags / 10 ** (weekday - 1)) % 10 === 1;
}
