/** What happens when an activity ends while the player is looking at it. */
import { errorTip_strGet } from '#core/base/tips';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { msUntil, timeOfYYMMDDHHMM } from '#game/model/packedTimes';
import { daysSinceStamp } from '#game/model/time';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';

const OVER = 30000073;

export const tellOver = (): void => errorTip_strGet(OVER);

/** Whether an activity still runs. After its end it may be shown for claims. */
export const isStillRunning = (actId: number): boolean => msUntil(ActInfoMgr.Ins.QueryActInfo(actId)?.endTime ?? 0) > 0;

/** Whether an activity still runs. If not, the player is told that it is over. */
export function checkNotOver(actId: number): boolean {
  const isRunning = isStillRunning(actId);
  if (!isRunning) tellOver();
  return isRunning;
}

/**
 * Whether too few days are left for a goal, in an activity whose progress moves on once a day at most. The first extra of such an activity is
 * the time at which it last did so.
 */
export const isTooLateFor = (goal: number, { endTime, curPrg, i64FlagExtra1: lastCounted }: ActInfo): boolean =>
  curPrg + daysLeftToCount(endTime, daysSinceStamp(lastCounted) === 0) < goal;

/** On how many more days a progress can move on that does so once a day at most. The end is a packed time (YYMMDDHHMM). */
export function daysLeftToCount(endTime: number, hasCountedToday: boolean): number {
  const { calendar, now } = TimeSeviceGet.Ins;
  const end = timeOfYYMMDDHHMM(endTime);
  if (end <= now) return 0;
  // The day that begins with an end at midnight is not one of them.
  const daysAfterToday = calendar.daysBetween(now, end - 1);
  return hasCountedToday ? daysAfterToday : daysAfterToday + 1;
}
