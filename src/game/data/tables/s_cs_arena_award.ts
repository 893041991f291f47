/*
 * Reads reward rows by two nested keys: season and tier together give one row, the season alone
 * gives its whole list.
 */
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_cs_arena_award_item {
  sk_rank = 0;
  sk_normal_gift = 0;
  sk_privilege_gift = 0;
}

/** The rewards of the arena between servers, by season and tier. */
export class s_cs_arena_award extends BaseDataJsonReader<s_cs_arena_award_item> {
  declare static readonly Ins: s_cs_arena_award;
  protected override readonly rowCls = s_cs_arena_award_item;

  /**
   * The order of the keys matters: season first, then tier. The row itself declares no season.
   */
  Query(season: number, tier: number): s_cs_arena_award_item | undefined {
    return this.row(season, tier);
  }

  QuerySeason(season: number): s_cs_arena_award_item[] {
    return this.rows(season);
  }
}
TBDataMgr.DclIns(s_cs_arena_award, 's_cs_arena_award');
