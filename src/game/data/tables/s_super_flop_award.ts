import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_super_flop_award_item {
  sk_item_type: number;
  sk_item_num: number;
}

/** What the great flop can bring. */
export class s_super_flop_award extends KeyedTable<s_super_flop_award_item> {
  declare static readonly Ins: s_super_flop_award;
}
TBDataMgr.DclIns(s_super_flop_award, 's_super_flop_award');
