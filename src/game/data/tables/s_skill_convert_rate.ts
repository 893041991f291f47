import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_skill_convert_rate_item {
  /** The share of each hero. The leader comes first. */
  sk_comb_skill_rate: number[] = [];
}

/** The shares of damage in skills that heroes cast together. */
export class s_skill_convert_rate extends KeyedTable<s_skill_convert_rate_item> {
  declare static readonly Ins: s_skill_convert_rate;
  protected override readonly rowCls = s_skill_convert_rate_item;
}
TBDataMgr.DclIns(s_skill_convert_rate, 's_skill_convert_rate');
