import { strGet } from '#core/base/strings';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { ZXPKCSMgr } from './ZXPKCSMgr';

export const NO_SEASON = 320000433;

/** What stands before the countdown to each time of a season. */
const LABELS = { closeDate: 320000428, rewardDate: 320000429, endDate: 320000434 };

/** The countdown to the first of these times that is still to come; empty when there is none, and out of season. */
export function seasonCountdown(...times: (keyof typeof LABELS)[]): string {
  const season = ZXPKCSMgr.Ins.GetSeasonInfo();
  const now = TimeSeviceGet.Ins.NowRel;
  const next = times.find((time) => season[time] > now);
  return next && ZXPKCSMgr.Ins.InSeason() ? strGet(LABELS[next]) + getTimeLeft2Str(season[next] - now) : '';
}
