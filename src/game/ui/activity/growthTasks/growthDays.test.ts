import { expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_growth_task_gift } from '#game/data/tables/s_growth_task_gift';
import { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { WndRmbMain } from '#game/ui/shop/recharge/WndRmbMain';
import { actionOfDay, currentDay, growthDay, hasDayDot, lookOfDay } from './growthDays';
import { WndFifDayBattle } from './WndFifDayBattle';

/** The letters stand for the slots: reached, free taken, achieved, task taken, appended one achieved and taken. */
const dayWith = (marks: string, ahead: number) => growthDay((slot) => Number(marks.includes(' RFATxy'[slot])), 1, 1 - ahead);

it.each([
  ['RFA', -1, true, 'claim', 'claim', true],
  ['RFA', -1, false, 'recharge', 'recharge', false],
  ['RF', -1, false, 'missed', 'none', false],
  ['RA', 0, false, 'claim', 'claim', true],
  ['RFATx', -1, true, 'claim', 'claimAppend', true],
  ['RFAT', -1, true, 'missed', 'none', false],
  ['RFx', -1, true, 'missed', 'none', false],
  ['', -1, true, 'missed', 'none', false],
  ['R', 0, false, 'claim', 'claim', true],
  ['RF', 0, true, 'go', 'goTask', false],
  ['RFAT', 0, true, 'go', 'goAppend', false],
  ['RFATxy', 0, true, 'claimed', 'none', false],
  ['', 1, true, 'ahead', 'none', false],
])('a day with %s, %i ahead, recharged %s, looks like "%s" and does "%s"', (marks, ahead, hasRecharged, look, action, hasDot) => {
  const day = dayWith(marks, ahead);
  expect([lookOfDay(day, hasRecharged).look, actionOfDay(day, hasRecharged), hasDayDot(day, hasRecharged)]).toEqual([look, action, hasDot]);
});

it('takes the highest day that was reached for the current one', () => {
  expect([0, 0b1, 0b10101].map((bits) => currentDay(() => bits, 15))).toEqual([0, 1, 5]);
});

it.each([
  ['leads to a recharge', 9912312359, 1, []],
  ['after the end does not lead to a recharge', 2001010000, 0, ['#30000073']],
])('a day whose task is open %s', (_, endTime, visits, tips) => {
  fillTable(s_growth_task_gift.Ins, [{ sk_id: 1 }], 'sk_id');
  vi.spyOn(ActInfoMgr.Ins, 'QueryActInfo').mockReturnValue(Object.assign(new ActInfo(0), { endTime }));
  vi.spyOn(WndFifDayBattle.Ins, 'dayOf').mockReturnValue(dayWith('RF', 0));
  const recharge = vi.spyOn(WndRmbMain.Ins, 'Open').mockImplementation(() => {});
  const player = new TestPlayer();
  openTestWindow(WndFifDayBattle).TouchCtrl('list', 0, 'btnGet');
  expect([recharge.mock.calls.length, player.tips]).toEqual([visits, tips]);
});
