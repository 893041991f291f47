import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_puzzle_gift_item {
  sk_id = 0;
  sk_cost_item = 0;
  sk_cost_num = 0;
  sk_gift = 0;
}

/** The pieces of the holiday puzzle. The first row also stands for the whole. */
export class s_puzzle_gift extends KeyedTable<s_puzzle_gift_item> {
  declare static readonly Ins: s_puzzle_gift;
  protected override readonly rowCls = s_puzzle_gift_item;
}
TBDataMgr.DclIns(s_puzzle_gift, 's_puzzle_gift');
