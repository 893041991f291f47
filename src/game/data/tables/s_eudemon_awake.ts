import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_eudemon_awake_item {
  sk_cost_item: number;
  sk_cost_num: number;
  /** Hundredths of a percent that every attribute gains. */
  sk_attr_quality_up: number;
}

/** The awakening of eudemons, by their group. */
export class s_eudemon_awake extends KeyedTable<s_eudemon_awake_item> {
  declare static readonly Ins: s_eudemon_awake;
}
TBDataMgr.DclIns(s_eudemon_awake, 's_eudemon_awake');
