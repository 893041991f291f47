/** Activities with a line for each day: which day it is, and in which order the lines are listed. */

import { arrStableSort } from '#core/base/data';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { msUntil } from '#game/model/packedTimes';
import { DAY_MS } from '#platform/time/durations';
import { type ActLine, LineState, linesOf, stateOfLine } from '../frame/page/lines';

/** A line, and whether its day is today, or still to come. */
export interface DayLine extends ActLine {
  readonly isToday: boolean;
  readonly isAhead: boolean;
}

export const isDone = (line: ActLine): boolean => stateOfLine(line) !== LineState.running;

/** The number of today's line, from 1. It is counted from the end, as the last line belongs to the activity's last day. */
export const dayByEnd = ({ ArrActItem, endTime }: ActInfo): number => ArrActItem.length - Math.floor(msUntil(endTime) / DAY_MS);

/** Today's open lines first, claimed ones last. */
export function linesByDay(actId: number): DayLine[] {
  const info = ActInfoMgr.Ins.QueryActInfo(actId);
  if (!info) return [];
  const today = dayByEnd(info);
  const lines = linesOf(actId).map((line) => ({ ...line, isToday: line.AItem.u32Param2 === today, isAhead: line.AItem.u32Param2 > today }));
  const hasGet = ({ AItem }: ActLine) => ActInfoMgr.Ins.QueryActItemPrg(actId, AItem.id)?.hasGet;
  const first = lines.filter((line) => line.isToday && hasGet(line) === false);
  const rest = lines.filter((line) => !first.includes(line));
  arrStableSort(rest, (a, b) => Number(hasGet(a) === true && hasGet(b) === false));
  return [...first, ...rest];
}
