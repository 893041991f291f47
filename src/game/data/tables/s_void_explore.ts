import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_void_explore_item {
  sk_name: string;
  sk_quality: number;
  // The heroes that it takes.
  sk_card_star: number;
  sk_card_camp: number;
  sk_card_num: number;
  /** Seconds. */
  sk_run_time: number;
  /** Points. */
  sk_info_num: number;
  sk_package_id: number;
}

/** The explorations of the void. */
export class s_void_explore extends KeyedTable<s_void_explore_item> {
  declare static readonly Ins: s_void_explore;
}
TBDataMgr.DclIns(s_void_explore, 's_void_explore');
