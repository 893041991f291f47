import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_chat_limit_item {
  sk_type = 0;
  /** The team level from which the row holds. */
  sk_lev = 0;
  /** From this VIP level on there is no limit. */
  sk_vip_rank = 0;
  /** How many of the player's messages others see each day. */
  sk_chat_num = 0;
}

/** How much players can say, by channel and team level. */
export class s_chat_limit extends KeyedTable<s_chat_limit_item> {
  declare static readonly Ins: s_chat_limit;
  protected override readonly rowCls = s_chat_limit_item;
  private readonly channels = this.last('sk_type', 'sk_lev');

  QueryItem(channel: number, level: number): s_chat_limit_item | undefined {
    return this.channels.get(channel, level);
  }

  QueryByLev(channel: number, level: number): s_chat_limit_item | undefined {
    return this.channels.values(channel).findLast((row) => row.sk_lev <= level);
  }
}
TBDataMgr.DclIns(s_chat_limit, 's_chat_limit');
