import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_league_job_item {
  sk_id = 0;
  sk_name = '';
  /** The number in the names of the rung's pictures. */
  sk_pos = 0;
  sk_medal_lev = 0;
}

/** The rungs of the family kings' ladder, by position. */
export class s_league_job extends KeyedTable<s_league_job_item> {
  declare static readonly Ins: s_league_job;
  protected override readonly rowCls = s_league_job_item;

  QueryName(rung: number): string {
    return this.getItem(rung)?.sk_name ?? '';
  }
}
TBDataMgr.DclIns(s_league_job, 's_league_job');
