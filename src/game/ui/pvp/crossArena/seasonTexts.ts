import { strGet } from '#core/base/strings';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { ZXPKCSMgr } from './ZXPKCSMgr';

export const NO_SEASON = 320000433;

/** Text ids: what is written before the countdown to each time. */
const LABELS = { closeDate: 320000428, rewardDate: 320000429, endDate: 320000434 };

/** The countdown to the first of these times that has not passed yet. Empty if all have passed, or if there is no season. */
export function seasonCountdown(...times: (keyof typeof LABELS)[]): string {
  const season = ZXPKCSMgr.Ins.GetSeasonInfo();
  const { now } = TimeSeviceGet.Ins;
  const next = times.find((time) => season[time] > now);
  return next && ZXPKCSMgr.Ins.InSeason() ? strGet(LABELS[next]) + getTimeLeft2Str(season[next] - now) : '';
}
