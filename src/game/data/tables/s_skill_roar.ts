import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_skill_roar_item {
  declare sk_text: string;
}

/** What fighters shout with a skill. */
export class s_skill_roar extends BaseDataJsonReader<s_skill_roar_item> {
  static get Ins(): s_skill_roar {
    return singleton(this);
  }
  protected override readonly rowCls = s_skill_roar_item;

  Query(skillType: number): string | undefined {
    return this.getItem(skillType)?.sk_text || undefined;
  }
}
TBDataMgr.DclIns(s_skill_roar, 's_skill_roar');
