import { isInReview } from '#core/host/isInReview';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_activity_part_entrance_item {
  /** A bit for each list that shows the button: 0 above a battle, 1 on the map. */
  sk_entrance_type = 0;
  // What the button opens: an activity, a group of the hub (its number plus 1), or a function. 0 for none.
  sk_act_id = 0;
  sk_act_wnd = 0;
  sk_get_way = 0;
  sk_entrance_icon = '';
  sk_need_show_time = 0;
  sk_need_show_tip = 0;
}

/** The buttons that lead to activities. */
export class s_activity_part_entrance extends BaseDataJsonReader<s_activity_part_entrance_item> {
  declare static readonly Ins: s_activity_part_entrance;
  protected override readonly rowCls = s_activity_part_entrance_item;
  private readonly all = this.list();
  private readonly byActivity = this.last('sk_act_id');

  /** In the order of the table. */
  QueryAll(): s_activity_part_entrance_item[] {
    return this.all.get();
  }

  QueryByActId(activity: number): s_activity_part_entrance_item | undefined {
    return activity ? this.byActivity.get(activity) : undefined;
  }

  /** Whether a list shows the button. */
  TestActEntranceType(row: s_activity_part_entrance_item | undefined, list: number): boolean {
    if (isInReview()) return false;
    return !!row && ((row.sk_entrance_type >> list) & 1) === 1;
  }
}
TBDataMgr.DclIns(s_activity_part_entrance, 's_activity_part_entrance');
