import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_guild_boss_item {
  sk_id = 0;
  // The first and the last day since the server's opening.
  sk_begin_time = 0;
  sk_end_time = 0;
  sk_begin_map = 0;
  sk_end_map = 0;
}

/** The guild bosses, in tiers that follow the age of the server. */
export class s_guild_boss extends KeyedTable<s_guild_boss_item> {
  declare static readonly Ins: s_guild_boss;
  protected override readonly rowCls = s_guild_boss_item;
}
TBDataMgr.DclIns(s_guild_boss, 's_guild_boss');
