import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_eudemon_skillshow_item {
  sk_id = 0;
  /** The eudemon's kind; 0 for skills that every eudemon can have. */
  sk_eudemon_id = 0;
  /** The skill's type, which is its id without the level. */
  sk_skill_id = 0;
  sk_skill_lev = 0;
  sk_quality = 0;

  get SkillID(): number {
    return this.sk_skill_id * 1000 + this.sk_skill_lev;
  }
}

type BySkill = KeyMap<s_eudemon_skillshow_item>;

/** The skills that lists of eudemon skills show. */
export class s_eudemon_skillshow extends BaseDataJsonReader<s_eudemon_skillshow_item> {
  declare static readonly Ins: s_eudemon_skillshow;
  protected override readonly rowCls = s_eudemon_skillshow_item;
  private readonly bySkill = this.last('sk_eudemon_id', 'sk_skill_id');

  Query(id: number): s_eudemon_skillshow_item | undefined {
    return this.getItem(id);
  }

  /** Undefined for a eudemon without skills of its own. */
  QueryType(eudemon: number): BySkill | undefined {
    return this.bySkill.below(eudemon);
  }

  QueryID(eudemon: number, skillType: number): s_eudemon_skillshow_item | undefined {
    return this.bySkill.get(eudemon, skillType);
  }

  QueryQua(eudemon: number, skillType: number): number {
    return this.QueryID(eudemon, skillType)?.sk_quality ?? 0;
  }

  QueryAll(): KeyMap<BySkill> {
    return this.bySkill.map();
  }
}
TBDataMgr.DclIns(s_eudemon_skillshow, 's_eudemon_skillshow');
