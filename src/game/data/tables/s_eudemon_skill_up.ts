import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_eudemon_skill_up_item {
  sk_skill: number;
  sk_lev: number;
  /** Eudemons to give away: 1 with the same skill, 2 also of the same group. */
  sk_eudemon_type: number;
  sk_eudemon_num: number;
  sk_item_type: number;
  sk_item_num: number;
  // Hundredths of a percent.
  sk_suc_rate: number;
  sk_failback_rate: number;
}

/** What the next level of a eudemon's skill takes. */
export class s_eudemon_skill_up extends BaseDataJsonReader<s_eudemon_skill_up_item> {
  declare static readonly Ins: s_eudemon_skill_up;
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
