import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_voyage_lev_item {
  /** The best voyages that are offered. */
  sk_limit_quality: number;
  /** The team level that reaches it. */
  sk_team_lev: number;
  sk_desc3: string;
  sk_gift: number;
}

/** The player's levels as a voyager. */
export class s_voyage_lev extends KeyedTable<s_voyage_lev_item> {
  declare static readonly Ins: s_voyage_lev;
}
TBDataMgr.DclIns(s_voyage_lev, 's_voyage_lev');
