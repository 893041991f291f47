import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_eudemon_skill_up_item {
  sk_skill = 0;
  sk_lev = 0;
  /** Eudemons to give away: 1 with the same skill, 2 also of the same group. */
  sk_eudemon_type = 0;
  sk_eudemon_num = 0;
  sk_item_type = 0;
  sk_item_num = 0;
  // Both rates are hundredths of a percent.
  sk_suc_rate = 0;
  sk_failback_rate = 0;
}

/** The cost of the next level of a eudemon's skill. */
export class s_eudemon_skill_up extends BaseDataJsonReader<s_eudemon_skill_up_item> {
  declare static readonly Ins: s_eudemon_skill_up;
  protected override readonly rowCls = s_eudemon_skill_up_item;
  private readonly levels = this.last('sk_skill', 'sk_lev');
  private readonly top = this.highest('sk_lev', 'sk_skill');

  QueryItem(skillType: number, level: number): s_eudemon_skill_up_item | undefined {
    return this.levels.get(skillType, level);
  }

  QueryMaxSkillItem(skillType: number): s_eudemon_skill_up_item | undefined {
    return this.top.row(skillType);
  }
}
TBDataMgr.DclIns(s_eudemon_skill_up, 's_eudemon_skill_up');
