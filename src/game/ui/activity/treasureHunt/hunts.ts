/** The activities that can carry a treasure hunt, and which of them counts. */
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import type { ActItem } from '#game/model/ActItem';
import { daysSinceStamp } from '#game/model/time';

const HUNTS = [645, 646, 647, 648];
export const LAST_STEP = 7;

export const openHunts = (): number[] => HUNTS.filter((actId) => ActInfoMgr.Ins.IsOpen(actId));

/** The hunt to show: the first open one that is not done or that `stillCounts`, or else the last open one. */
export function currentHunt(stillCounts = (_actId: number) => false): number {
  const open = openHunts();
  return open.find((actId) => !ActInfoMgr.Ins.QueryIsDone(actId) || stillCounts(actId)) ?? open.at(-1) ?? HUNTS[0];
}

/** Whether it was bought today by the server's calendar. */
export const isBoughtToday = (info: ActInfo | undefined): boolean => !!info && daysSinceStamp(info.i64FlagExtra1) === 0;

/** The line that describes the next purchase. */
export const nextLineOf = (info: ActInfo): ActItem | undefined => info.ArrActItem[info.curPrg || 1];
