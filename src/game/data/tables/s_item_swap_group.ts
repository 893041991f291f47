import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_item_swap_group_item {
  /** The item that represents the group. */
  sk_item_type = 0;
}

/** Groups of heroes or talents that can be swapped for each other. */
export class s_item_swap_group extends BaseDataJsonReader<s_item_swap_group_item> {
  declare static readonly Ins: s_item_swap_group;
  protected override readonly rowCls = s_item_swap_group_item;

  QueryItemType(group: number): number {
    return this.getItem(group)?.sk_item_type ?? 0;
  }
}
TBDataMgr.DclIns(s_item_swap_group, 's_item_swap_group');
