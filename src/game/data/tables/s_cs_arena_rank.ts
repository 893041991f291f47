import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_cs_arena_rank_item {
  sk_rank_name: string;
  sk_rank_png: string;
  sk_score_begin: number;
  sk_score_end: number;
}

/** The tiers of the arena between servers. */
export class s_cs_arena_rank extends KeyedTable<s_cs_arena_rank_item> {
  declare static readonly Ins: s_cs_arena_rank;
}
TBDataMgr.DclIns(s_cs_arena_rank, 's_cs_arena_rank');
