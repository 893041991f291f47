import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_guild_battle_gift_item {
  sk_per_win_gift = 0;
  sk_per_lose_gift = 0;
  // Goods for the guild's auction.
  sk_auction_win_gift = 0;
  sk_auction_lose_gift = 0;
}

/** The rewards for the fights of a guild battle, for each of two alternating weeks. */
export class s_guild_battle_gift extends KeyedTable<s_guild_battle_gift_item> {
  declare static readonly Ins: s_guild_battle_gift;
  protected override readonly rowCls = s_guild_battle_gift_item;
}
TBDataMgr.DclIns(s_guild_battle_gift, 's_guild_battle_gift');
