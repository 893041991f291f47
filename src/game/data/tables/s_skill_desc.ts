import { column } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { GetFullSkillLevDesc } from './s_skill';

export class s_skill_desc_item {
  sk_id = 0;
  sk_desc = '';
  sk_common_desc = '';
  private fullDesc?: string;

  /** The unchanged value of a column. */
  GetDesc(name: string): unknown {
    return column(this, name);
  }

  get sk_real_desc(): string {
    return (this.fullDesc ||= GetFullSkillLevDesc(this.sk_id));
  }
}

/** Texts of the skills that have one description for all their levels. */
export class s_skill_desc extends KeyedTable<s_skill_desc_item> {
  declare static readonly Ins: s_skill_desc;
  protected override readonly rowCls = s_skill_desc_item;

  QueryDesc(skillId: number, name: string): string {
    return String(this.getItem(skillId)?.GetDesc(name) || '');
  }
}
TBDataMgr.DclIns(s_skill_desc, 's_skill_desc');
