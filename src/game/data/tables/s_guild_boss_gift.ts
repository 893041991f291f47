/*
 * Finds the reward for a place in a boss's damage ranking in steps: `QueryByLev` narrows the table
 * to one boss level, `QueryByPos` picks the row whose range covers the place, and that row gives
 * the gift for a job.
 */
import { JobGifts } from '../bases/JobGifts';
import { covers } from '../bases/rankRange';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_guild_boss_gift_item extends JobGifts {
  sk_boss_lev = 0;
  /** The package for the guild's auction. */
  sk_auction_gift = 0;

  /**
   * A job without a gift gives 0.
   */
  GetGiftByJob(job: number): number {
    return this.giftOf(job) ?? 0;
  }
}

/** The rewards for damage to a guild boss, by the boss's level. */
export class s_guild_boss_gift extends KeyedTable<s_guild_boss_gift_item> {
  declare static readonly Ins: s_guild_boss_gift;
  protected override readonly rowCls = s_guild_boss_gift_item;
  private readonly bosses = this.list('sk_boss_lev');

  QueryByLev(bossLevel: number): s_guild_boss_gift_item[] {
    return this.bosses.get(bossLevel);
  }

  /**
   * Searches only the rows passed in, and the first match wins; without rows the result is
   * undefined.
   */
  QueryByPos(rows: readonly s_guild_boss_gift_item[] | undefined, place: number): s_guild_boss_gift_item | undefined {
    return rows?.find(covers(place));
  }
}
TBDataMgr.DclIns(s_guild_boss_gift, 's_guild_boss_gift');
