import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_soul_active_item {
  sk_max_num: number;
}

/** How many souls can be active, by the number of ancient runes. */
export class s_soul_active extends KeyedTable<s_soul_active_item> {
  declare static readonly Ins: s_soul_active;
}
TBDataMgr.DclIns(s_soul_active, 's_soul_active');
