import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_league_boss_item {
  /** The weekly points with which the family opens the boss. */
  sk_week_point = 0;
  sk_boss_lve = 0;
}

/** The bosses of families, by map. */
export class s_league_boss extends KeyedTable<s_league_boss_item> {
  declare static readonly Ins: s_league_boss;
  protected override readonly rowCls = s_league_boss_item;
}
TBDataMgr.DclIns(s_league_boss, 's_league_boss');
