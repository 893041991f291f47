import { numberedColumns } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_voyage_need_item {
  sk_voyage_eventid = 0;
  sk_name = '';
  sk_quality = 0;
  /** How many seconds the voyage takes. */
  sk_run_time = 0;
  /** The least star, and how many of the heroes need it. */
  sk_star = 0;
  sk_num = 0;
  /** The cost in voyage points. */
  sk_info_value = 0;
  sk_package_id = 0;
  sk_sort = 0;

  /** The camp that each of the three places needs; 0 for an unused place. */
  get arrCamp(): number[] {
    return numberedColumns(this, 'sk_camp', 3);
  }
}

/** The conditions and rewards of voyages. */
export class s_voyage_need extends KeyedTable<s_voyage_need_item> {
  declare static readonly Ins: s_voyage_need;
  protected override readonly rowCls = s_voyage_need_item;
}
TBDataMgr.DclIns(s_voyage_need, 's_voyage_need');
