import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_guild_build_item {
  /** 0: it is free. */
  sk_cost_type: number;
  sk_cost_num: number;
  sk_package_id: number;
}

/** The ways to build a guild. */
export class s_guild_build extends KeyedTable<s_guild_build_item> {
  declare static readonly Ins: s_guild_build;
}
TBDataMgr.DclIns(s_guild_build, 's_guild_build');
