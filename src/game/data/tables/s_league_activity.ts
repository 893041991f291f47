import { KeyedTable } from '../reader/KeyedTable';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

/** The grades of tasks, the best first. */
export enum OFFER_REWARD_TYPE {
  S_TYPE = 6,
  A_TYPE = 5,
  B_TYPE = 4,
  C_TYPE = 3,
}

export class s_league_activity_item {
  sk_id = 0;
  /** One of `OFFER_REWARD_TYPE`. */
  sk_quality = 0;
  // Days of the server, both included.
  sk_begin_time = 0;
  sk_end_time = 0;
  sk_recycle = 0;
  /** Days of the pause. */
  sk_recycle_interval = 0;
  /** Runs after the first. */
  sk_recycle_num = 0;
  /** The progress that it takes. */
  sk_param = 0;
  /** How many members may take its reward. */
  sk_limit_num = 0;
  /** One of `E_LEAGUE_ACT_TYPE`. */
  sk_type = 0;
  /** Its place in the list. */
  sk_Index = 0;
  sk_Title = '';
  sk_Text = '';
  sk_pkg = 0;
  /** The function in which it is done. */
  sk_goto = 0;
  /** 1 if the task lists the members who have taken it. */
  sk_is_log = 0;
}

/** The tasks that families offer. Some come again: each run lasts as long as the first, with a pause between them. */
export class s_league_activity extends KeyedTable<s_league_activity_item> {
  declare static readonly Ins: s_league_activity;
  protected override readonly rowCls = s_league_activity_item;
  private readonly qualities = this.list('sk_quality');
  private readonly days = this.list('sk_begin_time');
  private readonly all = this.list();

  QueryByQua(quality: OFFER_REWARD_TYPE): s_league_activity_item[] {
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
