import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { numberedColumns } from '../reader/columns';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_rune_gay_attr_item {
  sk_group = 0;
  sk_lev = 0;
  sk_masterlev = 0;

  get allType(): number[] {
    return numberedColumns(this, 'sk_attr_type', 3);
  }

  get allVal(): number[] {
    return numberedColumns(this, 'sk_attr_val', 3);
  }
}

/** The attributes of the bond between a hero's two runes, by the bond's group and the level of both runes. */
export class s_rune_gay_attr extends BaseDataJsonReader<s_rune_gay_attr_item> {
  declare static readonly Ins: s_rune_gay_attr;
  protected override readonly rowCls = s_rune_gay_attr_item;
  private readonly mCache = this.last('sk_group', 'sk_lev');
  private readonly mCacheLev = this.listOf((row) => row.sk_lev, 'sk_group');
  private mLowLev = -1;

  protected override onRow({ sk_lev }: s_rune_gay_attr_item): void {
    if (this.mLowLev < 0) this.mLowLev = sk_lev;
  }

  QueryItem(group: number, level: number): s_rune_gay_attr_item | undefined {
    return this.mCache.get(group, level);
  }

  /** The row that holds at a level. */
  QueryItemFloor(level: number, group: number): s_rune_gay_attr_item | undefined {
    return this.mCache.values(group).findLast((row) => row.sk_lev <= level);
  }

  /** The row after the one that holds at a level. Below the group's lowest level it is the first row. */
  QueryNextItem(level: number, group: number): s_rune_gay_attr_item | undefined {
    const levels = this.mCacheLev.get(group);
    const floor = this.QueryItemFloor(level, group);
    const next = levels.at(floor ? levels.indexOf(floor.sk_lev) + 1 : 0);
    return next === undefined ? undefined : this.QueryItem(group, next);
  }

  /** The sums of all attributes up to a level, in the order in which they first appear. */
  QueryAddAttr(level: number, group: number): { types: number[]; vals: number[] } {
    const sums = new Map<number, number>();
    for (const { sk_lev, allType, allVal } of this.mCache.values(group))
      allType.forEach((type, i) => {
        if (sk_lev <= level && type > 0) sums.set(type, (sums.get(type) ?? 0) + allVal[i]);
      });
    return { types: [...sums.keys()], vals: [...sums.values()] };
  }

  /** The first level of the table; -1 while it is empty. */
  GetLowLev(): number {
    return this.mLowLev;
  }
}
TBDataMgr.DclIns(s_rune_gay_attr, 's_rune_gay_attr');
