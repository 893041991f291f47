import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { msToHHMM, type WallClock } from '#game/model/Calendar';
import { DAY_MS, HOUR_S, MINUTE_S, SECOND_MS } from '#platform/time/durations';
import type { LeagueBossInfo } from '../league/leagueRecords';

const SUNDAY = 7;
const MIDNIGHT = 2400;

type Reached = Pick<LeagueBossInfo, 'mapId' | 'IsDeath'>;

/** The rank type of the rewards for a boss's ranking. */
export const bossRewardType = (grade: number, topType: number): number => 300_000 + 1000 * grade + topType;

export const isSlain = ({ mapId, IsDeath }: Reached, idBoss: number): boolean => mapId > idBoss || (mapId === idBoss && !!IsDeath);

/** Whether the boss before him still lives. */
export const isBarred = (reached: Reached, { sk_need_pass_map }: s_sgmap_item): boolean =>
  !!sk_need_pass_map && !isSlain(reached, sk_need_pass_map);

/** The fights end on Sunday at `endTime` (HHMM). The clock counts down to that, and after it to the new week. */
export function weekClock(endTime: number, now: WallClock): { isEnd: boolean; left: [hours: number, minutes: number, seconds: number] } {
  const toEnd = msToHHMM(endTime, now) + (SUNDAY - now.weekday) * DAY_MS;
  const seconds = (toEnd > 0 ? toEnd : msToHHMM(MIDNIGHT, now)) / SECOND_MS - 1;
  return { isEnd: toEnd <= 0, left: [Math.floor(seconds / HOUR_S), Math.floor((seconds % HOUR_S) / MINUTE_S), seconds % MINUTE_S] };
}
