import { s_godking_wish_task, type s_godking_wish_task_item } from '#game/data/tables/s_godking_wish_task';
import { BitTest } from '#game/model/bits';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { UserRecord } from '#wire/UserRecord';
import { ChainSlot } from './ChainSlot';

/** A new player's progress in his chain of daily recharges. */
export class DayChain {
  private readonly record = UserDataMgr.Ins.GetUserDataInfo(UserRecord.creationDayRecharge);

  get days(): s_godking_wish_task_item[] {
    return s_godking_wish_task.Ins.QueryDays(this.record.GetData(ChainSlot.stage));
  }

  get today(): number {
    return this.record.GetData(ChainSlot.day);
  }

  get isTodayDone(): boolean {
    return !!this.record.GetData(ChainSlot.isDone);
  }

  get recharged(): number {
    return this.record.GetData(ChainSlot.rechargedTenths) / 10;
  }

  get secondsLeft(): number {
    return this.record.GetData(ChainSlot.end) - TimeSeviceGet.Ins.NowSec;
  }

  /** The earliest day that is not claimed. If all are, the day after the last. */
  get firstUnclaimed(): number {
    let day = 1;
    while (day <= this.days.length && this.isClaimed(day)) day++;
    return day;
  }

  /** Claimable days first, claimed ones last. */
  get sortedDays(): s_godking_wish_task_item[] {
    const rank = ({ sk_days }: s_godking_wish_task_item) => Number(this.isClaimed(sk_days)) - Number(this.isClaimable(sk_days));
    return [...this.days].sort((a, b) => rank(a) - rank(b) || a.sk_id - b.sk_id);
  }

  isClaimed(day: number): boolean {
    return BitTest(this.record.GetData(ChainSlot.claimedBits), day - 1);
  }

  isClaimable(day: number): boolean {
    return !this.isClaimed(day) && (day < this.today || (day === this.today && this.isTodayDone));
  }
}
