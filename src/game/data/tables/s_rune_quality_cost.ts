import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_rune_quality_cost_item {
  /** Runes to give away. */
  sk_rune_type: number;
  sk_rune_num: number;
  sk_item_type: number;
  sk_item_num: number;
  sk_item_type2: number;
  sk_item_num2: number;
}

/** What lifts a rune to a quality. */
export class s_rune_quality_cost extends KeyedTable<s_rune_quality_cost_item> {
  declare static readonly Ins: s_rune_quality_cost;
}
TBDataMgr.DclIns(s_rune_quality_cost, 's_rune_quality_cost');
