import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_eudemon_heart_item {
  sk_eudemon_group = 0;
  sk_star = 0;
  sk_cost_item = 0;
  sk_cost_num = 0;
  /** The increase of every attribute, in hundredths of a percent. */
  sk_attr_quality_up = 0;
}

/** The hearts of eudemons, by group and star. */
export class s_eudemon_heart extends KeyedTable<s_eudemon_heart_item> {
  declare static readonly Ins: s_eudemon_heart;
  protected override readonly rowCls = s_eudemon_heart_item;
  private readonly stars = this.last('sk_eudemon_group', 'sk_star');

  QueryItem(group: number, star: number): s_eudemon_heart_item | undefined {
    return this.stars.get(group, star);
  }
}
TBDataMgr.DclIns(s_eudemon_heart, 's_eudemon_heart');
