import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_guild_fight_order_item {
  /** Diamonds that open its first row of rewards. */
  sk_active_emoney: number;
  /** The recharge package that opens the second. */
  sk_activity_goodstype: number;
}

/** The guild's pass, by stage. */
export class s_guild_fight_order extends KeyedTable<s_guild_fight_order_item> {
  declare static readonly Ins: s_guild_fight_order;
}
TBDataMgr.DclIns(s_guild_fight_order, 's_guild_fight_order');
