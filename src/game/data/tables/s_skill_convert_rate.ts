import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_skill_convert_rate_item {
  /** For each member, the leader first. */
  declare sk_comb_skill_rate: number[];
}

/** The shares of damage in skills that heroes cast together. */
export class s_skill_convert_rate extends BaseDataJsonReader<s_skill_convert_rate_item> {
  static get Ins(): s_skill_convert_rate {
    return singleton(this);
  }
  protected override readonly rowCls = s_skill_convert_rate_item;

  Query(skillType: number): s_skill_convert_rate_item | undefined {
    return this.getItem(skillType);
  }
}
TBDataMgr.DclIns(s_skill_convert_rate, 's_skill_convert_rate');
