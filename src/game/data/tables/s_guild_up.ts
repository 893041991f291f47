import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_guild_up_item {
  sk_max_member = 0;
  /** The points for reaching the level. */
  sk_up_point = 0;
  // How many members can hold a job.
  sk_leader2_max_member = 0;
  sk_official_max_member = 0;
  sk_elite_max_member = 0;
}

/** The levels of a guild. */
export class s_guild_up extends KeyedTable<s_guild_up_item> {
  declare static readonly Ins: s_guild_up;
  protected override readonly rowCls = s_guild_up_item;

  GetMaxMember(level: number): number {
    return this.getItem(level)?.sk_max_member ?? 0;
  }
}
TBDataMgr.DclIns(s_guild_up, 's_guild_up');
