import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_void_explore_lev_item {
  sk_id = 0;
  /** How many floors of the void tower the level needs. */
  sk_pass = 0;
  /** The highest quality of the explorations that are offered. */
  sk_quality = 0;
  sk_gift = 0;
}

/** The player's exploration levels in the void. */
export class s_void_explore_lev extends BaseDataJsonReader<s_void_explore_lev_item> {
  declare static readonly Ins: s_void_explore_lev;
  protected override readonly rowCls = s_void_explore_lev_item;

  Query(level: number): s_void_explore_lev_item | undefined {
    return this.getItem(level);
  }

  QueryAll(): s_void_explore_lev_item[] {
    return this.rows();
  }
}
TBDataMgr.DclIns(s_void_explore_lev, 's_void_explore_lev');
