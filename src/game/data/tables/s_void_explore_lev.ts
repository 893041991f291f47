import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_void_explore_lev_item {
  sk_id: number;
  /** Floors of the void tower that reach it. */
  sk_pass: number;
  /** The best exploration to wait for. */
  sk_quality: number;
  sk_gift: number;
}

/** The levels of the player in the void. */
export class s_void_explore_lev extends BaseDataJsonReader<s_void_explore_lev_item> {
  declare static readonly Ins: s_void_explore_lev;

  Query(level: number): s_void_explore_lev_item | undefined {
    return this.getItem(level);
  }

  QueryAll(): s_void_explore_lev_item[] {
    return this.rows();
  }
}
TBDataMgr.DclIns(s_void_explore_lev, 's_void_explore_lev');
