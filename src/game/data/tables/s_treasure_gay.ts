import { numberedColumns } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_treasure_gay_item {
  sk_item_type_id = 0;
  sk_refine_lev = 0;

  /** The bonds in this row. */
  get sk_data(): number[] {
    return numberedColumns(this, 'sk_gay_id', 3).filter((bond) => bond);
  }
}

/** The bonds of heroes that a treasure unlocks, by refinement level. */
export class s_treasure_gay extends KeyedTable<s_treasure_gay_item> {
  declare static readonly Ins: s_treasure_gay;
  protected override readonly rowCls = s_treasure_gay_item;
  private readonly byItem = this.list('sk_item_type_id');

  /** The bond that each refinement level unlocks. If it unlocks several, the last one counts. */
  QueryGayObj(treasure: number): Record<number, number> | undefined {
    const known = new Set<number>();
    const brought: Record<number, number> = {};
    for (const { sk_data, sk_refine_lev } of this.byItem.get(treasure))
      for (const bond of sk_data) {
        if (!known.has(bond)) brought[sk_refine_lev] = bond;
        known.add(bond);
      }
    return known.size ? brought : undefined;
  }

  QuertGayID(treasure: number, refinement: number): number {
    return this.QueryGayObj(treasure)?.[refinement] ?? 0;
  }
}
TBDataMgr.DclIns(s_treasure_gay, 's_treasure_gay');
