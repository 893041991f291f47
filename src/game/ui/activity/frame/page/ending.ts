/** What happens when an activity ends while the player is looking at it. */
import { errorTip_strGet } from '#core/base/tips';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { msUntil } from '#game/model/packedTimes';

const OVER = 30000073;

const endOf = (actId: number): number => ActInfoMgr.Ins.QueryActInfo(actId)?.endTime ?? 0;

export const tellOver = (): void => errorTip_strGet(OVER);

function checkTime(endTime: number): boolean {
  const isRunning = msUntil(endTime) > 0;
  if (!isRunning) tellOver();
  return isRunning;
}

/** Whether an activity still runs. After its end it may be shown for claims. */
export const isStillRunning = (actId: number): boolean => msUntil(endOf(actId)) > 0;

/** Whether an activity still runs. If not, the player is told that it is over. */
export const checkNotOver = (actId: number): boolean => checkTime(endOf(actId));

/**
 * For a question about an activity: what the player agrees to is done only if the edition that he was asked about still runs. If not, he is
 * told that it is over.
 *
 * ```ts
 * askThen(strGet(REALLY_THESE), unlessOver(this.mActID, choose));
 * ```
 */
export function unlessOver(actId: number, act: () => void): () => void {
  const endTime = endOf(actId);
  return () => {
    if (checkTime(endTime)) act();
  };
}
