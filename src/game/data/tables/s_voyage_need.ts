import { numberedColumns } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_voyage_need_item {
  sk_voyage_eventid = 0;
  sk_name = '';
  sk_quality = 0;
  /** Seconds. */
  sk_run_time = 0;
  /** So many of the heroes need this star. */
  sk_star = 0;
  sk_num = 0;
  /** Points. */
  sk_info_value = 0;
  sk_package_id = 0;
  sk_sort = 0;

  /** The camp that each of the three places asks for; 0 for a place that is not used. */
  get arrCamp(): number[] {
    return numberedColumns(this, 'sk_camp', 3);
  }
}

/** What voyages take and bring. */
export class s_voyage_need extends KeyedTable<s_voyage_need_item> {
  declare static readonly Ins: s_voyage_need;
  protected override readonly rowCls = s_voyage_need_item;
}
TBDataMgr.DclIns(s_voyage_need, 's_voyage_need');
