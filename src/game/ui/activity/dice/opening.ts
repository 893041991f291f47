import { errorTip_strGet } from '#core/base/tips';
import type { ActInfo } from '#game/model/ActInfo';
import { msUntil } from '#game/model/packedTimes';
import { HOUR_MS } from '#platform/time/durations';

const CLOSED = 320000610;

/** The game closes an hour before its activity ends. */
export const msToClose = (info: ActInfo): number => msUntil(info.endTime) - HOUR_MS;

/** Whether dice can still be thrown. If not, the player is told. */
export function checkOpen(info: ActInfo): boolean {
  const isOpen = msToClose(info) > 0;
  if (!isOpen) errorTip_strGet(CLOSED);
  return isOpen;
}
