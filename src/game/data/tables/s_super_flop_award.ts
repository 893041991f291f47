/*
 * Gives the rows of the super flop's prizes their item type and number, and registers the table,
 * whose lookups come from KeyedTable.
 */
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_super_flop_award_item {
  sk_id = 0;
  sk_item_type = 0;
  sk_item_num = 0;
}

/** The prizes of the super flop. */
export class s_super_flop_award extends KeyedTable<s_super_flop_award_item> {
  declare static readonly Ins: s_super_flop_award;
  protected override readonly rowCls = s_super_flop_award_item;
}
TBDataMgr.DclIns(s_super_flop_award, 's_super_flop_award');
