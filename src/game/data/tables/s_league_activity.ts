import { KeyedTable } from '../reader/KeyedTable';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

/** The grades of tasks, with the best first. */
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
  // The first and the last day since the server's opening.
  sk_begin_time = 0;
  sk_end_time = 0;
  sk_recycle = 0;
  /** How many days the pause between two runs lasts. */
  sk_recycle_interval = 0;
  /** How many runs follow the first one. */
  sk_recycle_num = 0;
  /** The progress that the task needs. */
  sk_param = 0;
  /** How many members may take the reward. */
  sk_limit_num = 0;
  /** One of `E_LEAGUE_ACT_TYPE`. */
  sk_type = 0;
  /** The position in the list. */
  sk_Index = 0;
  sk_Title = '';
  sk_Text = '';
  sk_pkg = 0;
  /** The function in which players do the task. */
  sk_goto = 0;
  /** 1 if the window lists the members who have taken the reward. */
  sk_is_log = 0;
}

/** The tasks that families offer. Some are repeated: each run lasts as long as the first one, with a pause between them. */
export class s_league_activity extends KeyedTable<s_league_activity_item> {
  declare static readonly Ins: s_league_activity;
  protected override readonly rowCls = s_league_activity_item;
  private readonly qualities = this.list('sk_quality');
  private readonly days = this.list('sk_begin_time');
  private readonly all = this.list();

  QueryByQua(quality: OFFER_REWARD_TYPE): s_league_activity_item[] {
    return this.qualities.get(quality);
  }

  /** The tasks by the day on which they begin. */
  QueryDayGroup(): KeyMap<s_league_activity_item[]> {
    return this.days.map();
  }

  QueryRecycleGroup(): s_league_activity_item[] {
    return this.all.get().filter((row) => row.sk_recycle);
  }
}
TBDataMgr.DclIns(s_league_activity, 's_league_activity');
