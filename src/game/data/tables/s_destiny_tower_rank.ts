/*
 * Gives out the rows of one table either singly by key, where an unknown division yields
 * undefined, or together as one list.
 */
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_destiny_tower_rank_item {
  sk_rank = 0;
  sk_begin_map = 0;
  sk_rank_name = '';
  sk_rank_png = '';
}

/** The divisions of the destiny tower. */
export class s_destiny_tower_rank extends BaseDataJsonReader<s_destiny_tower_rank_item> {
  declare static readonly Ins: s_destiny_tower_rank;
  protected override readonly rowCls = s_destiny_tower_rank_item;
  /**
   * No column is named here, so the list is not split into groups and `get` takes no key.
   */
  private readonly all = this.list();

  QueryRank(division: number): s_destiny_tower_rank_item | undefined {
    return this.getItem(division);
  }

  /** In the order of the table. */
  GetArr(): s_destiny_tower_rank_item[] {
    return this.all.get();
  }
}
TBDataMgr.DclIns(s_destiny_tower_rank, 's_destiny_tower_rank');
