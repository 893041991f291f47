import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_voyage_lev_item {
  /** The highest quality of the voyages that are offered. */
  sk_limit_quality = 0;
  /** The team level for which the player gets this level. */
  sk_team_lev = 0;
  sk_desc3 = '';
  sk_gift = 0;
}

/** The player's levels as a voyager. */
export class s_voyage_lev extends KeyedTable<s_voyage_lev_item> {
  declare static readonly Ins: s_voyage_lev;
  protected override readonly rowCls = s_voyage_lev_item;
}
TBDataMgr.DclIns(s_voyage_lev, 's_voyage_lev');
