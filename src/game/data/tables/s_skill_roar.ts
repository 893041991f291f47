/*
 * Finds the text for a skill type in the table, which the last statement registers with TBDataMgr.
 */
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_skill_roar_item {
  sk_text = '';
}

/** The texts that fighters shout with their skills. */
export class s_skill_roar extends BaseDataJsonReader<s_skill_roar_item> {
  declare static readonly Ins: s_skill_roar;
  protected override readonly rowCls = s_skill_roar_item;

  Query(skillType: number): string | undefined {
    // An empty text becomes undefined too, so callers test one case.
    return this.getItem(skillType)?.sk_text || undefined;
  }
}
TBDataMgr.DclIns(s_skill_roar, 's_skill_roar');
