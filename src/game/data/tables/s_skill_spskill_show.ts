import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_skill_spskill_show_item {
  sk_card_type = 0;
  /** The skill's type, which is its id without the level. */
  sk_skill_id = 0;
  /** The number of the mark. */
  sk_type = 0;
}

/** Skills with a special mark. */
export class s_skill_spskill_show extends BaseDataJsonReader<s_skill_spskill_show_item> {
  declare static readonly Ins: s_skill_spskill_show;
  protected override readonly rowCls = s_skill_spskill_show_item;
  private readonly byCard = this.last('sk_card_type');
  private readonly bySkill = this.last('sk_skill_id');

  QueryCard(cardType: number): s_skill_spskill_show_item | undefined {
    return this.byCard.get(cardType);
  }

  /** The number of the skill's mark; 0 for none. */
  CheckSkill(skillType: number): number {
    return this.bySkill.get(skillType)?.sk_type ?? 0;
  }
}
TBDataMgr.DclIns(s_skill_spskill_show, 's_skill_spskill_show');
