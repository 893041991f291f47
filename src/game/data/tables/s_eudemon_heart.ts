import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_eudemon_heart_item {
  sk_eudemon_group: number;
  sk_star: number;
  sk_cost_item: number;
  sk_cost_num: number;
  /** Hundredths of a percent that every attribute gains. */
  sk_attr_quality_up: number;
}

/** The hearts of eudemons, by group and star. */
export class s_eudemon_heart extends KeyedTable<s_eudemon_heart_item> {
  declare static readonly Ins: s_eudemon_heart;
  private readonly stars = this.last('sk_eudemon_group', 'sk_star');

  QueryItem(group: number, star: number): s_eudemon_heart_item | undefined {
    return this.stars.get(group, star);
  }
}
TBDataMgr.DclIns(s_eudemon_heart, 's_eudemon_heart');
