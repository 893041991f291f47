import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_destiny_tower_rank_item {
  sk_rank: number;
  sk_begin_map: number;
  sk_rank_name: string;
  sk_rank_png: string;
}

/** The divisions of the destiny tower. */
export class s_destiny_tower_rank extends BaseDataJsonReader<s_destiny_tower_rank_item> {
  declare static readonly Ins: s_destiny_tower_rank;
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
