import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_soul_active_item {
  sk_max_num = 0;
}

/** How many souls can be active, by the number of ancient runes. */
export class s_soul_active extends KeyedTable<s_soul_active_item> {
  declare static readonly Ins: s_soul_active;
  protected override readonly rowCls = s_soul_active_item;
}
TBDataMgr.DclIns(s_soul_active, 's_soul_active');
