import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_puzzle_gift_item {
  sk_id: number;
  sk_cost_item: number;
  sk_cost_num: number;
  sk_gift: number;
}

/** The pieces of the holiday puzzle. The first row also stands for the whole. */
export class s_puzzle_gift extends KeyedTable<s_puzzle_gift_item> {
  declare static readonly Ins: s_puzzle_gift;
}
TBDataMgr.DclIns(s_puzzle_gift, 's_puzzle_gift');
