/*
 * Checks the day arithmetic of the task periods and the progress numbers. The period cases share
 * one task, once without and once with repeats, while the progress case fills the map table and
 * the player's attributes itself.
 */
import { expect, it } from 'vitest';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Attr } from '#wire/Attr';
import { E_LEAGUE_ACT_TYPE } from './E_LEAGUE_ACT_TYPE';
import { shownProgress } from './offerProgress';
import { dayAfterPeriod, lastDayOfRun } from './offerRules';

/**
 * A run lasts 3 days and the gap 4, so a cycle takes 7. With repeats on, two more runs begin on
 * days 8 and 15.
 */
const once = { sk_begin_time: 1, sk_end_time: 3, sk_recycle: 0, sk_recycle_interval: 4, sk_recycle_num: 2 };
const repeated = { ...once, sk_recycle: 1 };
const DAYS = Array.from({ length: 25 }, (_, day) => day);

it('opens a task for its runs only', () => {
  expect(DAYS.filter((day) => lastDayOfRun(once, day))).toEqual([1, 2, 3]);
  expect(DAYS.filter((day) => lastDayOfRun(repeated, day))).toEqual([1, 2, 3, 8, 9, 10, 15, 16, 17]);
});

it('ends a period on the day after its run, and knows none between runs', () => {
  // Day 0 is before any task and day 5 in a gap. Day 3 ends the first run, which gives 4. Day 9
  // lies in the run that ends on 10, which gives 11. Day 18 follows the last run.
  expect([0, 3, 5, 9, 18].map((day) => dayAfterPeriod([once, repeated], day))).toEqual([0, 4, 0, 11, 0]);
});

it('counts the maps passed while the server has told no value, and shows a finished count in full', () => {
  const maps = [100001, 100002, 100003, 100004].map((sk_id) => ({ sk_id, sk_activity_type: 0, sk_chapter: 1 }));
  fillTable(s_sgmap.Ins, maps, 'sk_id');
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.highestMap, 100002);
  expect(shownProgress(E_LEAGUE_ACT_TYPE.eLA_MAIN_MAP, 0, 100004, false)).toEqual([2, 4]);
  // No heroes are set up here, so the 5 comes from isDone and not from a count.
  expect(shownProgress(E_LEAGUE_ACT_TYPE.eLA_5_CARD_UPSTAR, 6, 6, true)).toEqual([5, 5]);
});
