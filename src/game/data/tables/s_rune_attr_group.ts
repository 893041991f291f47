import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_rune_attr_group_item {
  /** The group in `s_rune_attr`. */
  sk_id = 0;
  sk_group = 0;
}

/** The groups from which the attributes of a new rune are drawn. */
export class s_rune_attr_group extends KeyedTable<s_rune_attr_group_item> {
  declare static readonly Ins: s_rune_attr_group;
  protected override readonly rowCls = s_rune_attr_group_item;
  private readonly byGroup = this.list('sk_group');

  QueryGroup(group: number): s_rune_attr_group_item[] {
    return this.byGroup.get(group);
  }
}
TBDataMgr.DclIns(s_rune_attr_group, 's_rune_attr_group');
