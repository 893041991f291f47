import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_ms_expedition_robot_item {
  sk_name = '';
  /** The hero on the opponent's portrait. */
  sk_facade_card = 0;
  sk_team_lev = 0;
}

/** Opponents in the expedition that are not real players. */
export class s_ms_expedition_robot extends KeyedTable<s_ms_expedition_robot_item> {
  declare static readonly Ins: s_ms_expedition_robot;
  protected override readonly rowCls = s_ms_expedition_robot_item;
}
TBDataMgr.DclIns(s_ms_expedition_robot, 's_ms_expedition_robot');
