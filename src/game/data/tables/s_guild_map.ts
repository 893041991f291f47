import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_guild_map_item {
  sk_id: number;
  /** The first of its four maps. */
  sk_map_id: number;
}

/** The chapters of a guild's maps. */
export class s_guild_map extends KeyedTable<s_guild_map_item> {
  declare static readonly Ins: s_guild_map;
  private readonly byMap = this.last('sk_map_id');

  QueryByIdMap(firstMap: number): s_guild_map_item | undefined {
    return this.byMap.get(firstMap);
  }
}
TBDataMgr.DclIns(s_guild_map, 's_guild_map');
