import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_guild_bossgift_item {
  sk_package: number;
  /** For an attack. */
  sk_attack_package: number;
  /** How it stands. */
  sk_frontid: number;
}

/** What a guild boss brings, by map. */
export class s_guild_bossgift extends KeyedTable<s_guild_bossgift_item> {
  declare static readonly Ins: s_guild_bossgift;
}
TBDataMgr.DclIns(s_guild_bossgift, 's_guild_bossgift');
