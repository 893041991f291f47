/** The days of a fund that pays once a day. Times are milliseconds, to be compared with `now`. */
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import type { ActItem } from '#game/model/ActItem';
import { BitTest } from '#game/model/bits';
import { msUntil, timeOfYYMMDDHHMM } from '#game/model/packedTimes';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { DAY_MS } from '#platform/time/durations';

export type FundDayState = 'claimed' | 'missed' | 'reached' | 'ahead';

/** The day of the fund, from 1. Its days are periods of 24 hours since its start, and not those of the calendar. */
export const currentFundDay = ({ startTime }: ActInfo): number => Math.ceil(-msUntil(startTime) / DAY_MS);

/** The midnight that ends the last calendar day on which it is sold. */
export const endOfSale = ({ startTime, u32Param4: days }: ActInfo): number =>
  TimeSeviceGet.Ins.calendar.midnight(timeOfYYMMDDHHMM(startTime), days);

export const dayOfLine = ({ id }: ActItem): number => id % 1000;

/** Whether the day has passed without the player. */
export const needsMakeUp = (info: ActInfo, day: number): boolean => currentFundDay(info) > day && !BitTest(info.i64FlagExtra1, day - 1);

/** A missed day that costs nothing to make up counts as reached. */
export function stateOfFundDay(info: ActInfo, line: ActItem): FundDayState {
  const day = dayOfLine(line);
  if (ActInfoMgr.Ins.QueryActItemPrg(info.ActID, line.id)?.hasGet) return 'claimed';
  if (line.u32Param3 && needsMakeUp(info, day)) return 'missed';
  return currentFundDay(info) >= day ? 'reached' : 'ahead';
}

/** Whether some day can be claimed without paying for it. */
export const hasFreeFundDay = (info: ActInfo): boolean =>
  info.ArrActItem.some(
    ({ id, u32Param3: cost }, i) =>
      ActInfoMgr.Ins.QueryActItemPrg(info.ActID, id)?.hasGet === false &&
      (BitTest(info.i64FlagExtra1, i) || (currentFundDay(info) > i && !cost)),
  );
