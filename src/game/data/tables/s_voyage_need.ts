import { numberedColumns } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_voyage_need_item {
  declare sk_voyage_eventid: number;
  declare sk_name: string;
  declare sk_quality: number;
  /** Seconds. */
  declare sk_run_time: number;
  /** So many of the heroes need this star. */
  declare sk_star: number;
  declare sk_num: number;
  /** Points. */
  declare sk_info_value: number;
  declare sk_package_id: number;
  declare sk_sort: number;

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
