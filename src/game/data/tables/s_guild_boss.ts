import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_guild_boss_item {
  sk_id: number;
  // Days of the server, both included.
  sk_begin_time: number;
  sk_end_time: number;
  sk_begin_map: number;
  sk_end_map: number;
}

/** The guild bosses, in tiers that follow the age of the server. */
export class s_guild_boss extends KeyedTable<s_guild_boss_item> {
  declare static readonly Ins: s_guild_boss;
}
TBDataMgr.DclIns(s_guild_boss, 's_guild_boss');
