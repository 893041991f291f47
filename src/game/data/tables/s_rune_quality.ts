import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_rune_quality_item {
  sk_skill_max = 0;
  sk_wash_open_lev = 0;
  sk_wash_suc_rate = 0;
  sk_wash_cost_type = 0;
  sk_wash_cost_num = 0;
  sk_inherit_cost_type = 0;
  sk_inherit_cost_num = 0;
  sk_reset_cost_type = 0;
  sk_reset_cost_num = 0;
  /** The cost of changing the rune's camp. */
  sk_refresh_camp_cost_type = 0;
  sk_refresh_camp_cost_num = 0;
  // The costs of the two ways to change the camp attributes.
  sk_refresh_camp_attr_cost_type = 0;
  sk_refresh_camp_attr_cost_num = 0;
  sk_refresh_camp_attr_cost_type2 = 0;
  sk_refresh_camp_attr_cost_num2 = 0;

  /** The cost of changing the camp attributes. `way` is 0 or 1. */
  GetRefreshObj(way: number): [itemType: number, itemNum: number] {
    return [this.GetRefreshItems()[way] ?? 0, this.GetRefreshNums()[way] ?? 0];
  }

  GetRefreshItems(): number[] {
    return [this.sk_refresh_camp_attr_cost_type, this.sk_refresh_camp_attr_cost_type2];
  }

  GetRefreshNums(): number[] {
    return [this.sk_refresh_camp_attr_cost_num, this.sk_refresh_camp_attr_cost_num2];
  }
}

/** The operations on runes of each quality, and their costs. */
export class s_rune_quality extends KeyedTable<s_rune_quality_item> {
  declare static readonly Ins: s_rune_quality;
  protected override readonly rowCls = s_rune_quality_item;

  CheckInherit(quality: number): boolean {
    const row = this.getItem(quality);
    return !!row?.sk_inherit_cost_num && !!row.sk_inherit_cost_type;
  }
}
TBDataMgr.DclIns(s_rune_quality, 's_rune_quality');
