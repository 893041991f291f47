import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_rune_quality_cost_item {
  /** The runes to give away. */
  sk_rune_type = 0;
  sk_rune_num = 0;
  sk_item_type = 0;
  sk_item_num = 0;
  sk_item_type2 = 0;
  sk_item_num2 = 0;
}

/** The cost of raising a rune to a quality. */
export class s_rune_quality_cost extends KeyedTable<s_rune_quality_cost_item> {
  declare static readonly Ins: s_rune_quality_cost;
  protected override readonly rowCls = s_rune_quality_cost_item;
}
TBDataMgr.DclIns(s_rune_quality_cost, 's_rune_quality_cost');
