import { EffectBase } from '../EffectBase';
import { numberedColumns } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_rune_attr } from './s_rune_attr';
import { s_rune_attr_group } from './s_rune_attr_group';

export interface AttrInfo {
  /** Whether the rune gets only some of the attributes, by chance. */
  bRan: boolean;
  arrAttr: EffectBase[];
  total: number;
}

export class s_rune_rand_item {
  sk_item_type = 0;

  get attrAll(): number[] {
    return numberedColumns(this, 'sk_attr_group', 3);
  }

  /** The groups from which the rune's skills are drawn. */
  get arrSkillGroup(): number[] {
    return numberedColumns(this, 'sk_skill_group', 3).filter((group) => group);
  }

  get attrInfo(): AttrInfo {
    const groups = this.attrAll.map((group) => s_rune_attr_group.Ins.QueryGroup(group));
    const arrAttr = groups
      .flat()
      .flatMap(({ sk_id }) => s_rune_attr.Ins.QueryGroup(sk_id).slice(0, 1))
      .map(({ sk_attr_type, sk_attr_val }) => new EffectBase(sk_attr_type, sk_attr_val));
    return { bRan: groups.some((entries) => entries.length > 1), arrAttr, total: arrAttr.length };
  }
}

/** The possible attributes and skills of new runes. */
export class s_rune_rand extends KeyedTable<s_rune_rand_item> {
  declare static readonly Ins: s_rune_rand;
  protected override readonly rowCls = s_rune_rand_item;
  private readonly dicData = this.last('sk_item_type');

  QueryByType(itemType: number): s_rune_rand_item | undefined {
    return this.dicData.get(itemType);
  }
}
TBDataMgr.DclIns(s_rune_rand, 's_rune_rand');
