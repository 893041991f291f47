import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_guild_map_item {
  sk_id = 0;
  /** The first of the chapter's four maps. */
  sk_map_id = 0;
}

/** The chapters of a guild's maps. */
export class s_guild_map extends KeyedTable<s_guild_map_item> {
  declare static readonly Ins: s_guild_map;
  protected override readonly rowCls = s_guild_map_item;
  private readonly byMap = this.last('sk_map_id');

  QueryByIdMap(firstMap: number): s_guild_map_item | undefined {
    return this.byMap.get(firstMap);
  }
}
TBDataMgr.DclIns(s_guild_map, 's_guild_map');
