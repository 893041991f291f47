import { BitTest } from '#game/model/bits';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { UserRecord } from '#wire/UserRecord';

/** On how many days the player has recharged, and which rewards he has claimed. */
export interface RechargeDays {
  readonly stage: number;
  readonly days: number;
  readonly paidToday: boolean;
  /** One bit for each day. Bit 0 is the first day. */
  readonly claimed: number;
}

/** `due`: the day that would be completed by a recharge today. */
export type DayState = 'later' | 'due' | 'claimable' | 'claimed';

export function rechargeDays(): RechargeDays {
  const record = UserDataMgr.Ins.GetUserDataInfo(UserRecord.rechargeDays);
  return { stage: record.GetData(0), days: record.GetData(1), paidToday: !!record.GetData(2), claimed: record.GetData(3) };
}

export function stateOfDay(day: number, { days, paidToday, claimed }: RechargeDays): DayState {
  if (day <= days) return BitTest(claimed, day - 1) ? 'claimed' : 'claimable';
  return day === days + 1 && !paidToday ? 'due' : 'later';
}
