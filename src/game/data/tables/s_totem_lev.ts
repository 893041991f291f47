import { numberedColumns } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_totem_lev_item {
  declare sk_id: number;
  declare sk_need_rank: number;
  declare sk_cost_item: number;
  declare sk_cost_num: number;

  get arrAttr(): number[] {
    return numberedColumns(this, 'sk_attr_val', 3);
  }
}

/** The levels of totems. */
export class s_totem_lev extends KeyedTable<s_totem_lev_item> {
  declare static readonly Ins: s_totem_lev;
  protected override readonly rowCls = s_totem_lev_item;
}
TBDataMgr.DclIns(s_totem_lev, 's_totem_lev');
