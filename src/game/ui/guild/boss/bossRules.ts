import { errorTip_strGet } from '#core/base/tips';
import { FuncOpen } from '#game/flag/check';
import { msToHHMM, type WallClock } from '#game/model/Calendar';
import { ZXGuildMgr } from '../home/ZXGuildMgr';

const NOT_OPEN = 10000382;
const NO_GUILD = 10000383;
const REWARD_IN = 320000319;
const TIER_ENDS_IN = 320000320;
const DAY_ENDS_IN = 320000321;

const MIDNIGHT = 2400;

/** How many places the rankings of guilds ask for. */
export const GUILD_BOSS_RANK_MAX_SHOW_NUM = 20;

/** Whether the function is open and the player has a guild. If not, he is told. */
export function mayVisitBoss(func: number): boolean {
  const refusal = !FuncOpen(func) ? NOT_OPEN : !ZXGuildMgr.Ins.GetMyGuildInfo()?.idGuild && NO_GUILD;
  if (refusal) errorTip_strGet(refusal);
  return !refusal;
}

/** What the boss's clock counts down to: the day's reward, and after it the end of the day or, on its last day, of the tier. */
export function bossCountdown(rewardTime: number, now: WallClock, isLastDayOfTier: boolean): { caption: number; ms: number } {
  const ms = msToHHMM(rewardTime, now);
  if (ms > 0) return { caption: REWARD_IN, ms };
  return { caption: isLastDayOfTier ? TIER_ENDS_IN : DAY_ENDS_IN, ms: msToHHMM(MIDNIGHT, now) };
}
