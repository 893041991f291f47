import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_lottery_item {
  sk_id = 0;
  sk_cost_itemtype = 0;
  sk_cost_itemnum = 0;
  /** How many heroes a multi draw brings. */
  sk_multi_num = 0;
  sk_multi_cost_itemnum = 0;
  /** An item that can pay for draws instead. A single draw costs one. */
  sk_replace_cost_itemtype = 0;
  sk_multi_replace_cost_num = 0;
  /** Free draws each day. */
  sk_free_num = 0;
}

/** The kinds of hero draws and what they cost. */
export class s_lottery extends KeyedTable<s_lottery_item> {
  declare static readonly Ins: s_lottery;
  protected override readonly rowCls = s_lottery_item;
}
TBDataMgr.DclIns(s_lottery, 's_lottery');
