import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_talent_rob_item {
  sk_gain_package: number;
}

/** What can be taken from others besides a talent. */
export class s_talent_rob extends KeyedTable<s_talent_rob_item> {
  declare static readonly Ins: s_talent_rob;
}
TBDataMgr.DclIns(s_talent_rob, 's_talent_rob');
