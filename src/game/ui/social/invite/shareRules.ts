/** What sharing is rewarded with: two activities, two lists of share tasks, and achievements. */
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { AchieveType } from '#wire/AchieveType';
import type { ShareUserInfo } from './service/ShareUserInfo';

/** The activity that counts the day's shares; `u32Param2` is the most that it counts, `i64FlagExtra1` the time of the last one. */
export const DAILY_SHARES = 10455;
/** The activity whose lines reward shares. */
export const SHARE_REWARDS = 41;

/** A share task has an entry for each invited player, which pays once he has got so far. */
export enum ShareTask {
  power = 1,
  level = 70,
}

export const hasReached = (task: number, { level, power }: ShareUserInfo): boolean =>
  task === ShareTask.power ? power >= ZX_GLOBAL.INVITE_FIREND_POWERTASK_POWER : level >= ZX_GLOBAL.INVITE_FIREND_LEVTASK_LEV;

const typesFrom = (first: number, count: number) => Array.from({ length: count }, (_, i) => first + i);

export const SHARE_ACHIEVE_TYPES: readonly number[] = [...typesFrom(AchieveType.shareFirst, 9), ...typesFrom(AchieveType.shareSecond, 19)];

/** The parts of `ShareFlag`. */
export enum ShareDot {
  activities = 1,
  tasks = 2,
  recharge = 3,
  achievements = 4,
}
