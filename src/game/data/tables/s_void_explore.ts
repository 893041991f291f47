import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_void_explore_item {
  sk_name = '';
  sk_quality = 0;
  // The star, the camp and the number of the heroes that the exploration needs.
  sk_card_star = 0;
  sk_card_camp = 0;
  sk_card_num = 0;
  /** How many seconds the exploration takes. */
  sk_run_time = 0;
  /** The cost in void points. */
  sk_info_num = 0;
  sk_package_id = 0;
}

/** The explorations of the void. */
export class s_void_explore extends KeyedTable<s_void_explore_item> {
  declare static readonly Ins: s_void_explore;
  protected override readonly rowCls = s_void_explore_item;
}
TBDataMgr.DclIns(s_void_explore, 's_void_explore');
