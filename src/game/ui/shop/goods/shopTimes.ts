/** When shops get new goods and free refreshes. Times have the form HHMM and are in the server's time zone: 1930 is 19:30. */

import { s_config } from '#game/data/tables/s_config';
import { msOfDay } from '#game/data/timeOfDay';
import type { WallClock } from '#game/model/Calendar';
import { checkTime } from '#game/model/timeTexts';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { DAY_MS, SECOND_MS } from '#platform/time/durations';

const MIDNIGHT = 2400;

const GUILD_REFRESH_SETTINGS = [1, 2, 3, 4, 5, 6].map((n) => `GUILD_SHOP_REFRESH_TIME${n}`);
const RECOVERY_SETTINGS = ['REFRESH_SHOP_RECOVER_TIME1', 'REFRESH_SHOP_RECOVER_TIME2'];

/** The milliseconds until the next of these times. If one of them is just now, it counts as tomorrow's. */
export function msToNextOf(times: readonly number[], { secondOfDay }: WallClock): number {
  const left = times.map((hhmm) => msOfDay(hhmm) - secondOfDay * SECOND_MS);
  return Math.min(...left.map((ms) => (ms > 0 ? ms : ms + DAY_MS)));
}

export function msToGuildRefresh(): number {
  const times = GUILD_REFRESH_SETTINGS.map((name) => s_config.Ins.QueryVal(name) || MIDNIGHT);
  return msToNextOf(times, TimeSeviceGet.Ins.clock);
}

/** The milliseconds until the next free refresh of the general shop. */
export function msToFreeRefresh(): number {
  const times = RECOVERY_SETTINGS.map((name) => s_config.Ins.QueryVal(name));
  return msToNextOf(times, TimeSeviceGet.Ins.clock);
}

/** The time until the end of the week: "167:59:59" on Monday morning, "0:00:00" in the last second of Sunday. */
export function weekLeftText({ weekday, hour, minute, second }: WallClock): string {
  return `${24 * (7 - weekday) + 23 - hour}:${checkTime(59 - minute)}:${checkTime(59 - second)}`;
}
