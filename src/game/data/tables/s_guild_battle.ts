import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_guild_battle_item {
  sk_id = 0;
  sk_name = '';
  /** The map that a player must have passed to attack the fort. */
  sk_need_map = 0;
  /** The ranking of the fort's holders. */
  sk_dytoptenz = 0;
}

/** The four forts of the guild battle. */
export class s_guild_battle extends KeyedTable<s_guild_battle_item> {
  declare static readonly Ins: s_guild_battle;
  protected override readonly rowCls = s_guild_battle_item;
}
TBDataMgr.DclIns(s_guild_battle, 's_guild_battle');
