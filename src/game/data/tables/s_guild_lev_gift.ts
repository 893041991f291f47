import { JobGifts } from '../bases/JobGifts';
import { covers } from '../bases/rankRange';
import { KeyedTable } from '../reader/KeyedTable';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_guild_lev_gift_item extends JobGifts {
  sk_boss_lev = 0;

  /** The gift for a job. Unknown jobs get the ordinary members' gift. */
  GetGiftByPos(job: number): number {
    return this.giftOf(job) ?? this.sk_gift;
  }
}

/** The rewards for a guild's place in the guild boss ranking. */
export class s_guild_lev_gift extends KeyedTable<s_guild_lev_gift_item> {
  declare static readonly Ins: s_guild_lev_gift;
  protected override readonly rowCls = s_guild_lev_gift_item;
  private readonly bosses = this.list('sk_boss_lev');

  QueryObj(): KeyMap<s_guild_lev_gift_item> {
    return this.map();
  }

  QueryByLev(bossLevel: number): s_guild_lev_gift_item[] {
    return this.bosses.get(bossLevel);
  }

  QueryByPos(place: number): s_guild_lev_gift_item | undefined {
    return this.rows().find(covers(place));
  }
}
TBDataMgr.DclIns(s_guild_lev_gift, 's_guild_lev_gift');
