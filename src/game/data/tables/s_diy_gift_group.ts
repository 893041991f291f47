import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_diy_gift_group_item {
  sk_group = 0;
  /** The number of the choice within the group. */
  sk_item_group = 0;
  sk_item_type = 0;
  sk_item_num = 0;
  // The conditions of the choice: 1 a growth VIP level, 2 a floor of the trial tower.
  sk_cond_type = 0;
  sk_cond_val = 0;
  sk_cond_type2 = 0;
  sk_cond_val2 = 0;
}

/** The choices in the gifts of activities. */
export class s_diy_gift_group extends BaseDataJsonReader<s_diy_gift_group_item> {
  declare static readonly Ins: s_diy_gift_group;
  protected override readonly rowCls = s_diy_gift_group_item;
  private readonly byGroup = this.list('sk_group');
  private readonly choices = this.last('sk_group', 'sk_item_group');

  Query(group: number): s_diy_gift_group_item[] {
    return this.byGroup.get(group);
  }

  QueryByGroup(group: number, choice: number): s_diy_gift_group_item | undefined {
    return this.choices.get(group, choice);
  }
}
TBDataMgr.DclIns(s_diy_gift_group, 's_diy_gift_group');
