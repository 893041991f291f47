/*
 * Serves the attribute rows of runes through two indexes over the same table: one finds a group's
 * row for an exact star, the other lists the whole group.
 */
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_rune_attr_item {
  sk_group = 0;
  sk_lev = 0;
  sk_attr_type = 0;
  sk_attr_val = 0;
}

/** The attributes that runes can have, for each of their stars. */
export class s_rune_attr extends KeyedTable<s_rune_attr_item> {
  declare static readonly Ins: s_rune_attr;
  protected override readonly rowCls = s_rune_attr_item;
  /**
   * `sk_lev` is the star here: `QueryLev(7, 3)` looks for the row with `sk_group` 7 and `sk_lev`
   * 3.
   */
  private readonly byStar = this.last('sk_group', 'sk_lev');
  private readonly byGroup = this.list('sk_group');

  QueryLev(group: number, star: number): s_rune_attr_item | undefined {
    return this.byStar.get(group, star);
  }

  QueryGroup(group: number): s_rune_attr_item[] {
    return this.byGroup.get(group);
  }
}
TBDataMgr.DclIns(s_rune_attr, 's_rune_attr');
