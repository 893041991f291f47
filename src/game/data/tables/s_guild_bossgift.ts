import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_guild_bossgift_item {
  sk_package = 0;
  /** The reward for an attack. */
  sk_attack_package = 0;
  /** The style in which the boss is shown. */
  sk_frontid = 0;
}

/** The rewards of guild bosses, by map. */
export class s_guild_bossgift extends KeyedTable<s_guild_bossgift_item> {
  declare static readonly Ins: s_guild_bossgift;
  protected override readonly rowCls = s_guild_bossgift_item;
}
TBDataMgr.DclIns(s_guild_bossgift, 's_guild_bossgift');
