/*
 * Describes each tier by a name, a picture and the bounds of its score; lookups come from
 * `KeyedTable`, as the class adds none.
 */
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_cs_arena_rank_item {
  sk_rank_name = '';
  sk_rank_png = '';
  sk_score_begin = 0;
  sk_score_end = 0;
}

/** The tiers of the arena between servers. */
export class s_cs_arena_rank extends KeyedTable<s_cs_arena_rank_item> {
  declare static readonly Ins: s_cs_arena_rank;
  protected override readonly rowCls = s_cs_arena_rank_item;
}
TBDataMgr.DclIns(s_cs_arena_rank, 's_cs_arena_rank');
