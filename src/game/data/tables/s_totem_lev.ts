/*
 * Types the rows of the totem levels with the required rank and the cost, and registers the table.
 */
import { numberedColumns } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_totem_lev_item {
  sk_id = 0;
  sk_need_rank = 0;
  sk_cost_item = 0;
  sk_cost_num = 0;

  get arrAttr(): number[] {
    // The columns are read again on each access, as the result isn't kept.
    return numberedColumns(this, 'sk_attr_val', 3);
  }
}

/** The levels of totems. */
export class s_totem_lev extends KeyedTable<s_totem_lev_item> {
  declare static readonly Ins: s_totem_lev;
  protected override readonly rowCls = s_totem_lev_item;
}
TBDataMgr.DclIns(s_totem_lev, 's_totem_lev');
