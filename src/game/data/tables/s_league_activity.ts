import { KeyedTable } from '../reader/KeyedTable';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_league_activity_item {
  sk_id: number;
  /** 6 S, 5 A, 4 B, 3 C. */
  sk_quality: number;
  // Days of the server, both included.
  sk_begin_time: number;
  sk_end_time: number;
  sk_recycle: number;
  /** Days of the pause. */
  sk_recycle_interval: number;
  /** Runs after the first. */
  sk_recycle_num: number;
  /** The progress that it takes. */
  sk_param: number;
  sk_limit_num: number;
}

/** The tasks that families offer. Some come again: each run lasts as long as the first, with a pause between them. */
export class s_league_activity extends KeyedTable<s_league_activity_item> {
  declare static readonly Ins: s_league_activity;
  private readonly qualities = this.list('sk_quality');
  private readonly days = this.list('sk_begin_time');
  private readonly all = this.list();

  QueryByQua(quality: number): s_league_activity_item[] {
    return this.qualities.get(quality);
  }

  /** By the day on which they begin. */
  QueryDayGroup(): KeyMap<s_league_activity_item[]> {
    return this.days.map();
  }

  QueryRecycleGroup(): s_league_activity_item[] {
    return this.all.get().filter((row) => row.sk_recycle);
  }
}
TBDataMgr.DclIns(s_league_activity, 's_league_activity');
