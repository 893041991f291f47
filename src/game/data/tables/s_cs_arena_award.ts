import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_cs_arena_award_item {
  sk_rank: number;
  sk_normal_gift: number;
  sk_privilege_gift: number;
}

/** The rewards of the arena between servers, by season and tier. */
export class s_cs_arena_award extends BaseDataJsonReader<s_cs_arena_award_item> {
  declare static readonly Ins: s_cs_arena_award;

  Query(season: number, tier: number): s_cs_arena_award_item | undefined {
    return this.row(season, tier);
  }

  QuerySeason(season: number): s_cs_arena_award_item[] {
    return this.rows(season);
  }
}
TBDataMgr.DclIns(s_cs_arena_award, 's_cs_arena_award');
