import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_rune_skillshow_item {
  sk_id: number;
  /** 1 to 4: a profession; 5: professions 1 and 2; 6: all. */
  sk_Recommend_type: number;
  sk_type: number;
  sk_skill: number;
  /** Whom it suits. */
  sk_recommend: string;
  /** The frame of its first level. */
  sk_show_quality: number;
}

/** The rune skills that are recommended to each profession. */
export class s_rune_skillshow extends KeyedTable<s_rune_skillshow_item> {
  declare static readonly Ins: s_rune_skillshow;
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
