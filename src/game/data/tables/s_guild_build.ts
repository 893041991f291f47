import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_guild_build_item {
  /** The type of the cost; 0 if building is free. */
  sk_cost_type = 0;
  sk_cost_num = 0;
  sk_package_id = 0;
}

/** The ways in which members contribute to the building of their guild. */
export class s_guild_build extends KeyedTable<s_guild_build_item> {
  declare static readonly Ins: s_guild_build;
  protected override readonly rowCls = s_guild_build_item;
}
TBDataMgr.DclIns(s_guild_build, 's_guild_build');
