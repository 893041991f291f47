import { expect, it } from 'vitest';
import { DAY_MS, HOUR_MS } from '#platform/time/durations';
import { isSignUpOpen, Step, scheduleAt } from './schedule';

const settings: Record<string, number> = {
  DESTINY_TOWER_CYCLE_NUM: 4,
  DESTINY_TOWER_CYCLE_DAY: 5,
  DESTINY_TOWER_MS_CYCLE_DAY: 7,
  DESTINY_TOWER_MS_SIGNUP_DAY: 1,
  DESTINY_TOWER_MS_SIGNUP_END_HHMM: 2000,
  DESTINY_TOWER_LOCK_TOPTEN_TIME: 2130,
  DESTINY_TOWER_AWARD_TOPTEN_TIME: 2200,
  DESTINY_TOWER_AUTO_SIGNIN_MAP: 5,
};

const at = (day: number, hour: number, passedFloor = 5) =>
  scheduleAt({
    now: day * DAY_MS + hour * HOUR_MS,
    serverOpened: 0,
    multiServerBegins: 30 * DAY_MS,
    passedFloor,
    setting: (name) => settings[name],
  });

it.each([
  [0, 0, { step: Step.running, msg_toptype: 85, show_toptype: 5, single_round: 1, left_time: 4 * DAY_MS + 21.5 * HOUR_MS }],
  [4, 21.5, { step: Step.locked, msg_toptype: 8, left_time: HOUR_MS / 2 }],
  [9, 22, { step: Step.awarded, show_toptype: 6, left_time: 2 * HOUR_MS }],
  [15, 0, { step: Step.running, show_toptype: 0, single_round: 4 }],
  [20, 0, { step: Step.none, show: false }],
  [30, 19, { step: Step.signUp, time_strid: 320000166, left_time: HOUR_MS, mult_round: 1, msg_toptype: 9, show: true }],
  [37, 21, { step: Step.signUp, time_strid: 30000000287, left_time: 3 * HOUR_MS, mult_round: 2 }],
  [38, 0, { step: Step.running, single_round: 0 }],
  [30 + 998 * 7, 0, { step: Step.none }],
])('knows day %i, hour %d', (day, hour, schedule) => {
  expect(at(day, hour)).toMatchObject(schedule);
});

it('keeps the sign-up open to its last minute, and multi-server rounds from those who are too low', () => {
  expect([at(30, 19.9), at(30, 20.1)].map(isSignUpOpen)).toEqual([true, false]);
  expect(at(31, 0, 4)).toMatchObject({ show: false, step: Step.running });
});
