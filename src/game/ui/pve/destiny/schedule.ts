/** Works out the rounds of the destiny tower's ranking from the clock. The local server uses the same rules. */
import { msOfDay } from '#game/data/timeOfDay';
import { DAY_MS } from '#platform/time/durations';

export enum Step {
  none = 0,
  signUp = 1,
  running = 2,
  /** The ranking no longer changes, and the rewards have not been given yet. */
  locked = 3,
  awarded = 4,
}

export const DestinyRanking = { running: 85, locked: 8, multiServer: 9 } as const;
/** The types in `s_pk_daypos_award` for the rewards of the first three single-server rounds, and of all multi-server rounds. */
export const ROUND_REWARDS: readonly number[] = [5, 6, 7];
export const MULTI_SERVER_REWARDS = 9;
/** The highest standing. Standings are in hundredths of a percent. */
export const FIRST_PLACE = 10_000;

const SIGN_UP_ENDS_IN = 320000166;
const ROUND_BEGINS_IN = 30000000287;
const LOCKS_IN = 320000167;
const REWARDS_IN = 320000168;
const NEXT_ROUND_IN = 320000169;
const MOST_ROUNDS = 998;

export interface DestinyTowerSchedule {
  /** Milliseconds until the end of the step, and the id of the text that shows them. */
  readonly left_time: number;
  readonly time_strid: number;
  readonly step: Step;
  readonly mult_server: boolean;
  /** The ranking to request from the server, and the type of its rewards in `s_pk_daypos_award`. */
  readonly msg_toptype: number;
  readonly show_toptype: number;
  readonly show: boolean;
  /** The number of the round, from 1. The one that does not belong to the current period is 0. */
  readonly single_round: number;
  readonly mult_round: number;
}

/** All times are in milliseconds, and counted from the same moment. */
export interface ScheduleFacts {
  readonly now: number;
  /** The midnight at which the server's first day began, and the one at which the first multi-server round begins. */
  readonly serverOpened: number;
  readonly multiServerBegins: number | undefined;
  readonly passedFloor: number;
  setting(name: string): number;
}

const NO_ROUND: DestinyTowerSchedule = {
  left_time: 0,
  time_strid: 0,
  step: Step.none,
  mult_server: false,
  msg_toptype: 0,
  show_toptype: 0,
  show: false,
  single_round: 0,
  mult_round: 0,
};

export const isDestinyRanking = (topType: number): boolean => Object.values<number>(DestinyRanking).includes(topType);

export function scheduleAt(facts: ScheduleFacts): DestinyTowerSchedule {
  const { now, serverOpened, multiServerBegins, setting } = facts;
  const length = setting('DESTINY_TOWER_CYCLE_DAY') * DAY_MS;
  if (length && now < serverOpened + setting('DESTINY_TOWER_CYCLE_NUM') * length) {
    const before = Math.max(0, Math.floor((now - serverOpened) / length));
    const step = rankingStep(now - serverOpened - before * length, length, facts);
    const msg_toptype = step.step === Step.running ? DestinyRanking.running : DestinyRanking.locked;
    return { ...NO_ROUND, ...step, msg_toptype, show_toptype: ROUND_REWARDS[before] ?? 0, single_round: before + 1, show: true };
  }
  return multiServerBegins === undefined || now < multiServerBegins ? NO_ROUND : multiServerRound(now - multiServerBegins, facts);
}

function multiServerRound(sinceFirst: number, facts: ScheduleFacts): DestinyTowerSchedule {
  const length = facts.setting('DESTINY_TOWER_MS_CYCLE_DAY') * DAY_MS;
  if (!length || sinceFirst >= MOST_ROUNDS * length) return NO_ROUND;
  const elapsed = sinceFirst % length;
  return {
    ...NO_ROUND,
    ...(elapsed < DAY_MS ? signUpStep(elapsed, facts) : rankingStep(elapsed, length, facts)),
    mult_server: true,
    msg_toptype: DestinyRanking.multiServer,
    show_toptype: MULTI_SERVER_REWARDS,
    mult_round: Math.floor(sinceFirst / length) + 1,
    show: facts.passedFloor >= facts.setting('DESTINY_TOWER_AUTO_SIGNIN_MAP'),
  };
}

function signUpStep(elapsed: number, { setting }: ScheduleFacts) {
  const end = (setting('DESTINY_TOWER_MS_SIGNUP_DAY') - 1) * DAY_MS + msOfDay(setting('DESTINY_TOWER_MS_SIGNUP_END_HHMM'));
  const [until, time_strid] = elapsed > end ? [DAY_MS, ROUND_BEGINS_IN] : [end, SIGN_UP_ENDS_IN];
  return { step: Step.signUp, left_time: until - elapsed, time_strid };
}

function rankingStep(elapsed: number, length: number, { setting }: ScheduleFacts) {
  const onLastDay = (name: string) => length - DAY_MS + msOfDay(setting(name));
  const [lock, award] = [onLastDay('DESTINY_TOWER_LOCK_TOPTEN_TIME'), onLastDay('DESTINY_TOWER_AWARD_TOPTEN_TIME')];
  if (elapsed < lock) return { step: Step.running, left_time: lock - elapsed, time_strid: LOCKS_IN };
  if (elapsed < award) return { step: Step.locked, left_time: award - elapsed, time_strid: REWARDS_IN };
  return { step: Step.awarded, left_time: length - elapsed, time_strid: NEXT_ROUND_IN };
}

export const isSignUpOpen = ({ time_strid }: DestinyTowerSchedule): boolean => time_strid === SIGN_UP_ENDS_IN;
