import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_league_job_item {
  sk_id: number;
  sk_name: string;
  /** The number in the names of its pictures. */
  sk_pos: number;
  sk_medal_lev: number;
}

/** The rungs of the family kings' ladder, by position. */
export class s_league_job extends KeyedTable<s_league_job_item> {
  declare static readonly Ins: s_league_job;

  QueryName(rung: number): string {
    return this.getItem(rung)?.sk_name ?? '';
  }
}
TBDataMgr.DclIns(s_league_job, 's_league_job');
