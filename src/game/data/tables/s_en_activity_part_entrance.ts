import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_en_activity_part_entrance_item {
  /** The group's number plus 1; 0 for none. */
  sk_act_wnd = 0;
  sk_act_id = 0;
  sk_get_way = 0;
  sk_entrance_icon = '';
}

/** The entrances to activities that come in groups. */
export class s_en_activity_part_entrance extends BaseDataJsonReader<s_en_activity_part_entrance_item> {
  declare static readonly Ins: s_en_activity_part_entrance;
  protected override readonly rowCls = s_en_activity_part_entrance_item;
  private readonly all = this.list();
  private readonly byActivity = this.last('sk_act_id');

  /** In the order of the table. */
  QueryAll(): s_en_activity_part_entrance_item[] {
    return this.all.get();
  }

  QueryByActId(activity: number): s_en_activity_part_entrance_item | undefined {
    return activity ? this.byActivity.get(activity) : undefined;
  }

  // Both methods take a value of the column `sk_act_wnd`.

  /** Whether an entrance belongs to the list of combined activities. */
  IsActs1(wnd: number): boolean {
    return wnd > 100 && wnd <= 200;
  }

  /** Whether an entrance belongs to the list of recurring activities. */
  IsActs2(wnd: number): boolean {
    return wnd > 200 && wnd <= 300;
  }
}
TBDataMgr.DclIns(s_en_activity_part_entrance, 's_en_activity_part_entrance');
