import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_rune_skillshow_item {
  sk_id = 0;
  /** For whom the skill is recommended: 1 to 4 a profession, 5 the professions 1 and 2, 6 all. */
  sk_Recommend_type = 0;
  sk_type = 0;
  sk_skill = 0;
  /** A text about the heroes for whom the skill is good. */
  sk_recommend = '';
  /** The quality of the frame at the first level. */
  sk_show_quality = 0;
}

/** The rune skills that are recommended to each profession. */
export class s_rune_skillshow extends KeyedTable<s_rune_skillshow_item> {
  declare static readonly Ins: s_rune_skillshow;
  protected override readonly rowCls = s_rune_skillshow_item;
  private readonly byGroup = this.list('sk_Recommend_type', 'sk_type');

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
