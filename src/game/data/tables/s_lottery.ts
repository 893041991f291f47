import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_lottery_item {
  sk_id: number;
  sk_cost_itemtype: number;
  sk_cost_itemnum: number;
  /** How many heroes a multi draw brings. */
  sk_multi_num: number;
  sk_multi_cost_itemnum: number;
  /** An item that can be given instead; a single draw takes one. */
  sk_replace_cost_itemtype: number;
  sk_multi_replace_cost_num: number;
  /** Free draws a day. */
  sk_free_num: number;
}

/** The kinds of hero draws and what they cost. */
export class s_lottery extends KeyedTable<s_lottery_item> {
  declare static readonly Ins: s_lottery;
}
TBDataMgr.DclIns(s_lottery, 's_lottery');
