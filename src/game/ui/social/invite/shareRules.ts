/** The player is rewarded for sharing in two activities, two lists of share tasks, and achievements. */
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { AchieveType } from '#wire/AchieveType';
import type { ShareUserInfo } from './service/ShareUserInfo';

/** This activity counts the daily shares. `u32Param2`: how many it counts at most. `i64FlagExtra1`: when the player has last shared. */
export const DAILY_SHARES = 10455;
/** The lines of this activity are rewards for sharing. */
export const SHARE_REWARDS = 41;

/** A share task has an entry for each invited player. Its reward can be claimed when he has reached the goal. */
export enum ShareTask {
  power = 1,
  level = 70,
}

export const hasReached = (task: number, { level, power }: ShareUserInfo): boolean =>
  task === ShareTask.power ? power >= ZX_GLOBAL.INVITE_FIREND_POWERTASK_POWER : level >= ZX_GLOBAL.INVITE_FIREND_LEVTASK_LEV;

const typesFrom = (first: number, count: number) => Array.from({ length: count }, (_, i) => first + i);

export const SHARE_ACHIEVE_TYPES: readonly number[] = [...typesFrom(AchieveType.shareFirst, 9), ...typesFrom(AchieveType.shareSecond, 19)];

/** The parts of the red dot `ShareFlag`. */
export enum ShareDot {
  activities = 1,
  tasks = 2,
  recharge = 3,
  achievements = 4,
}
