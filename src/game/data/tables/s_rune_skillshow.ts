import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_rune_skillshow_item {
  declare sk_id: number;
  /** 1 to 4: a profession; 5: professions 1 and 2; 6: all. */
  declare sk_Recommend_type: number;
  declare sk_type: number;
  declare sk_skill_id: number;
}

/** The rune skills that are recommended to each profession. */
export class s_rune_skillshow extends BaseDataJsonReader<s_rune_skillshow_item> {
  static get Ins(): s_rune_skillshow {
    return singleton(this);
  }
  protected override readonly rowCls = s_rune_skillshow_item;
  private readonly byGroup = this.list('sk_Recommend_type', 'sk_type');

  Query(id: number): s_rune_skillshow_item | undefined {
    return this.getItem(id);
  }

  QueryAll(): KeyMap<s_rune_skillshow_item> {
    return this.mapItems as KeyMap<s_rune_skillshow_item>;
  }

  QueryType(group: number, kind: number): s_rune_skillshow_item[] {
    if (!this.byGroup.below(group)) return [];
    const groups = group === 1 || group === 2 ? [group, 5, 6] : [group, 6];
    return groups.flatMap((each) => this.byGroup.get(each, kind));
  }

  QueryInfo(both: boolean, group: number): s_rune_skillshow_item[] {
    return both ? [...this.QueryType(group, 2), ...this.QueryType(group, 1)] : this.QueryType(group, 0);
  }
}
TBDataMgr.DclIns(s_rune_skillshow, 's_rune_skillshow');
