import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_guild_battle_gift_item {
  sk_per_win_gift: number;
  sk_per_lose_gift: number;
  // Goods for the guild's auction.
  sk_auction_win_gift: number;
  sk_auction_lose_gift: number;
}

/** What the fights of a guild battle bring, in each of two alternating weeks. */
export class s_guild_battle_gift extends KeyedTable<s_guild_battle_gift_item> {
  declare static readonly Ins: s_guild_battle_gift;
}
TBDataMgr.DclIns(s_guild_battle_gift, 's_guild_battle_gift');
