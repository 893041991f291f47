import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_eudemon_awake_item {
  sk_cost_item = 0;
  sk_cost_num = 0;
  /** The increase of every attribute, in hundredths of a percent. */
  sk_attr_quality_up = 0;
}

/** The awakening of eudemons, by their group. */
export class s_eudemon_awake extends KeyedTable<s_eudemon_awake_item> {
  declare static readonly Ins: s_eudemon_awake;
  protected override readonly rowCls = s_eudemon_awake_item;
}
TBDataMgr.DclIns(s_eudemon_awake, 's_eudemon_awake');
