import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_guild_battle_item {
  sk_id: number;
  sk_name: string;
  /** The map that one must have passed to attack it. */
  sk_need_map: number;
  /** The ranking of who has held it. */
  sk_dytoptenz: number;
}

/** The four forts of the guild battle. */
export class s_guild_battle extends KeyedTable<s_guild_battle_item> {
  declare static readonly Ins: s_guild_battle;
}
TBDataMgr.DclIns(s_guild_battle, 's_guild_battle');
