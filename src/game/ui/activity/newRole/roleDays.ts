/** The days of a new role's recharge event. Each is an activity, and one more spans them all. */

import { s_createrole_pay } from '#game/data/tables/s_createrole_pay';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { GetLongFlag } from '#game/model/bits';
import { msUntil } from '#game/model/packedTimes';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { DAY_MS } from '#platform/time/durations';
import { actRange } from '../frame/registry';

export const WHOLE_EVENT = 2744;
export const DAY_ACTS: readonly number[] = actRange(2733, 2743);
/** The event begins on the role's second day. */
const FIRST_DAY = 2;

export interface DataTbl {
  readonly ActID: number;
  readonly isOpen: boolean;
}

const isOpen = (actId: number): boolean => ActInfoMgr.Ins.IsOpen(actId);

export const dayNumberOf = (actId: number): number => actId - DAY_ACTS[0] + FIRST_DAY;

/** The open days first. */
export const listedDays = (): DataTbl[] =>
  DAY_ACTS.map((ActID) => ({ ActID, isOpen: isOpen(ActID) }))
    .filter((day) => day.isOpen || s_createrole_pay.Ins.Query(day.ActID))
    .sort((a, b) => Number(b.isOpen) - Number(a.isOpen));

/** Undefined while the event is not known. */
export function msLeftOfEvent(): number | undefined {
  const event = ActInfoMgr.Ins.QueryActInfo(WHOLE_EVENT);
  return event && msUntil(event.endTime);
}

/** The activity of today; 0 for none. On the event's last day, which is only for claims, it is the event's own. */
export const currentDay = (): number => ((msLeftOfEvent() ?? DAY_MS) < DAY_MS ? WHOLE_EVENT : (DAY_ACTS.findLast(isOpen) ?? 0));

export const storedProgress = (actId: number): number => UserDataMgr.Ins.GetData(actId);

/** The state of an open day; undefined until its data has arrived. */
export function goalOfDay(actId: number) {
  const info = ActInfoMgr.Ins.QueryActInfo(actId);
  const line = info?.ArrActItem.at(0);
  if (!info || !line) return undefined;
  const progress = info.curPrg || storedProgress(actId);
  const isClaimed = GetLongFlag(info.i64Flag, 0);
  return { line, progress, isClaimed, isClaimable: !isClaimed && progress >= line.maxPrg };
}
