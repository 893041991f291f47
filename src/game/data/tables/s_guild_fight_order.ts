import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_guild_fight_order_item {
  /** The price of the first row of rewards, in diamonds. */
  sk_active_emoney = 0;
  /** The recharge package that opens the second row. */
  sk_activity_goodstype = 0;
}

/** The guild's pass, by stage. */
export class s_guild_fight_order extends KeyedTable<s_guild_fight_order_item> {
  declare static readonly Ins: s_guild_fight_order;
  protected override readonly rowCls = s_guild_fight_order_item;
}
TBDataMgr.DclIns(s_guild_fight_order, 's_guild_fight_order');
