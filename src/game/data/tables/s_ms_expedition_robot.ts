import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_ms_expedition_robot_item {
  sk_name: string;
  /** The hero that it shows. */
  sk_facade_card: number;
  sk_team_lev: number;
}

/** Opponents in the expedition that are no players. */
export class s_ms_expedition_robot extends KeyedTable<s_ms_expedition_robot_item> {
  declare static readonly Ins: s_ms_expedition_robot;
}
TBDataMgr.DclIns(s_ms_expedition_robot, 's_ms_expedition_robot');
