/** The opening carnival: 28 days in four weeks, each with activities and a shop of its own. A week's number is its "op type". */
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { timeOfYYMMDDHHMM } from '#game/model/packedTimes';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { DAY_MS } from '#platform/time/durations';

export const CARNIVAL_WEEKS = [
  { openAct: 4200, boxAct: 4226, shopType: 200 },
  { openAct: 4000, boxAct: 4026, shopType: 201 },
  { openAct: 4100, boxAct: 4126, shopType: 202 },
  { openAct: 4300, boxAct: 4326, shopType: 204 },
] as const;

/** The tag of a day's goods. Tags 1 to 3 are its tasks. */
export const SHOP_TAG = 4;
const DAYS_A_WEEK = 7;

/** An unknown week is the first. */
export const carnivalWeek = (opType: number) => CARNIVAL_WEEKS[opType] ?? CARNIVAL_WEEKS[0];

/** The day before the week's first. */
export const GetStartDay2 = (opType: number): number => (opType in CARNIVAL_WEEKS ? opType : 0) * DAYS_A_WEEK;
export const GetEndDay2 = (opType: number): number => GetStartDay2(opType) + DAYS_A_WEEK;

export const daysOfWeek = (opType: number): number[] => Array.from({ length: DAYS_A_WEEK }, (_, i) => GetStartDay2(opType) + i + 1);

/** The week to which a day belongs; -1 after the last one. */
export const GetTypeByDay = (day: number): number => CARNIVAL_WEEKS.findIndex((_, opType) => GetEndDay2(opType) >= day);

/** Which day of the carnival it is by the week's own activity; 0 while that is unknown. */
export function GetNowDay(opType: number): number {
  const info = ActInfoMgr.Ins.QueryActInfo(carnivalWeek(opType).openAct);
  if (!info) return 0;
  const midnight = TimeSeviceGet.Ins.calendar.midnight(TimeSeviceGet.Ins.now);
  return GetStartDay2(opType) + Math.max(0, Math.trunc((midnight - timeOfYYMMDDHHMM(info.startTime)) / DAY_MS)) + 1;
}
