/*
 * Turns guild schedules into the countdown texts of the home. Both functions take the current time
 * as an argument and keep no state, so a caller has to call them again to move the countdown on.
 */
import { strFormat, strGet } from '#core/base/strings';
import { GetNumberFlagOpenDate, type s_activity_map_item } from '#game/data/tables/s_activity_map';
import { msToHHMM, type WallClock } from '#game/model/Calendar';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { DAY_MS } from '#platform/time/durations';
import { fortHoursAt, GuildBattlePhase } from '../battle/phases';

const BATTLE_BEGINS_IN = 410000372;
const MAP_PHASE_ENDS_IN = 410000370;
const FORT_PHASE_ENDS_IN = 410000371;
const REWARD_IN = 10000386;
const REWARD_PAID = 320000316;

type BattleHours = Pick<s_activity_map_item, 'sk_open_date' | 'sk_begin_time' | 'sk_end_time'>;

export function bossRewardText(rewardTime: number, now: WallClock): string {
  const left = msToHHMM(rewardTime, now);
  return left > 0 ? strFormat(REWARD_IN, getTimeLeft2Str(left)) : strGet(REWARD_PAID);
}

/** Tells what comes next in the guild battle, and when. `phase` comes from `GetTimeState(true)`. */
export function battleText(phase: GuildBattlePhase, hours: BattleHours, now: WallClock): string {
  const countdown = (text: number, hhmm: number, days = 0) => strFormat(text, getTimeLeft2Str(msToHHMM(hhmm, now) + days * DAY_MS));
  if (phase === GuildBattlePhase.none) return countdown(BATTLE_BEGINS_IN, hours.sk_begin_time);
  if (phase === GuildBattlePhase.map) return countdown(MAP_PHASE_ENDS_IN, hours.sk_end_time);
  if (phase === GuildBattlePhase.forts) {
    // Puts the time into HHMM form, so 20:05 becomes 2005. Between two fort rounds nothing is
    // running and the text is empty.
    const running = fortHoursAt(100 * now.hour + now.minute);
    return running ? countdown(FORT_PHASE_ENDS_IN, running.end) : '';
  }
  // Looks from tomorrow up to the same weekday next week. The sum wraps within 1 to 7: on weekday
  // 7, one day ahead gives (7 % 7) + 1 = 1.
  const days = [1, 2, 3, 4, 5, 6, 7].find((ahead) => GetNumberFlagOpenDate(hours.sk_open_date, ((now.weekday + ahead - 1) % 7) + 1));
  return days ? countdown(BATTLE_BEGINS_IN, hours.sk_begin_time, days) : '';
}
