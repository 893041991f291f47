import { beforeEach, expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { openTestWindow } from '#core/window/testing/testWindows';
import { UIMgr } from '#core/window/UIMgr';
import { ReportMgr } from '#game/battle/ReportMgr';
import { timeOn } from '#game/model/testing/serverClock';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { hearing } from '#game/msg/testing/hearing';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { WND } from '#game/ui/windows';
import { testHost } from '#platform/host/testing/TestHost';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import * as wire from '#wire/MsgCommon';
import { CupTab } from '../guessing/CupTab';
import { guessRefusal } from './guessRefusal';
import { NO_GUESS_STATE } from './records';
import { Step, stepAt, thisWeeksTable } from './steps';
import { WndServerPKGuessRecord } from './WndServerPKGuessRecord';
import type { WndServerPKGuessRecord_tbl } from './WndServerPKGuessRecord_tbl';
import { WndServerPKMain } from './WndServerPKMain';
import { ZXServerPKMgr } from './ZXServerPKMgr';

const ME = 1_000_001;
const OTHER = 2_000_001;
const model = () => ZXServerPKMgr.Ins;
/** A time in the week that begins on Monday, 4 May 2026. `weekday` is 1 for Monday. */
const time = (weekday: number, hour: number, minute = 0) => timeOn(2026, 5, 3 + weekday, hour, minute);
const setClock = (now: number) => vi.spyOn(TimeSeviceGet.Ins, 'now', 'get').mockReturnValue(now);

function onSaturday(hour: number, minute: number): void {
  setClock(time(6, hour, minute));
  receive(wire.parseServerPkQueryQualificationInfoRet, { qualified: 1 });
}

const match = (nRound: number, more: { nWinUser?: number; idReport?: number } = {}) => ({
  nRound,
  nOrder: 1,
  players: [{ idUser: ME }, { idUser: OTHER }],
  bGuessMatch: 1,
  ...more,
});

beforeEach(() => {
  setClock(time(1, 12));
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.roleId, ME);
});

it.each([
  [time(5, 23, 59), true, Step.beforeMatching, undefined],
  [time(6, 0), false, Step.notQualified, undefined],
  [time(6, 0), true, Step.matched, undefined],
  [time(6, 19), true, Step.preparing, 4],
  [time(6, 19, 10), true, Step.guessing, 4],
  [time(6, 19, 30), true, Step.preparing, 3],
  [time(6, 20, 30), true, Step.preparing, 1],
  [time(6, 20, 59), true, Step.guessing, 1],
  [time(6, 21), true, Step.decided, undefined],
  [time(6, 23), false, Step.closed, undefined],
])('at %i, qualified %s, the step is %i', (now, isQualified, step, round) => {
  expect(stepAt(thisWeeksTable(), now, isQualified)).toEqual({ step, round });
});

it('stays qualified until the week ends, asks nothing once it is closed, and begins anew on Monday', () => {
  const link = TestLink.open();
  model().StartProcess();
  onSaturday(22, 0);
  receive(wire.parseServerPkQueryQualificationInfoRet, { qualified: 0 });
  expect(model().GetStep()).toBe(Step.decided);
  link.taken();
  setClock(time(6, 23));
  testHost.advance(1100);
  expect([model().GetStep(), model().GetQualification(), link.taken()]).toEqual([Step.closed, false, []]);
  setClock(time(8, 0));
  Observer.dispatchEvent(Evt.newWeek);
  expect(model().GetStep()).toBe(Step.beforeMatching);
  expect(link.taken().map(([name]) => name)).toContain('MsgCommon.CreateServerPkQueryMatchInfoReq');
});

it.each([
  [0, 100, 1],
  [50, 50, 0],
  [0, 0, 0],
])('with a stake of %i and %i points the player is invited %i times as the guessing begins', (u32BetsNum, u32PossessNum, times) => {
  const invitations = hearing(Evt.serverPkGuessResult);
  receive(wire.parsePKGuessInfo, { u32BetsNum, u32PossessNum });
  onSaturday(19, 0);
  onSaturday(19, 10);
  expect(invitations).toHaveLength(times);
});

it('replays the watched match once, as soon as its report is known', () => {
  const replay = vi.spyOn(ReportMgr.Ins, 'QueryReport').mockReturnValue(true);
  vi.spyOn(UIMgr.Ins, 'IsWndVisible').mockImplementation((id) => id === WND.WndServerPKBatter);
  vi.spyOn(WndServerPKMain.Ins, 'GetTab').mockReturnValue(CupTab.guess);
  onSaturday(19, 20);
  receive(wire.parsePKGuessInfo, { u32BetsNum: 50 });
  receive(wire.parseServerPkMatchInfoList, [match(4)]);
  onSaturday(19, 30);
  expect(replay).not.toHaveBeenCalled();
  for (const _ of [1, 2]) receive(wire.parseServerPkMatchInfoList, [match(4, { nWinUser: ME, idReport: 77 })]);
  expect(replay.mock.calls).toEqual([[77, 137, 10202]]);
});

it.each([
  [4, OTHER, 16, 440000235],
  [3, OTHER, 8, 440000234],
  [3, ME, 4, 440000233],
  [1, 0, 2, 440000233],
  [1, OTHER, 2, 440000232],
  [1, ME, 1, 440000231],
])('after round %i with the winner %i the placing is %i', (round, nWinUser, place, text) => {
  onSaturday(22, 0);
  receive(wire.parseServerPkMatchInfoList, [match(4, { nWinUser: ME }), match(round, { nWinUser })]);
  expect([model().GetMyPosNum(), model().GetMyPos()]).toEqual([place, expect.stringContaining(String(text))]);
});

it.each([
  [Step.decided, 5, 100, true, 30000000294],
  [Step.preparing, 5, 100, true, 30000000324],
  [Step.decided, 0, 100, true, 0],
  [Step.guessing, 0, 0, true, 320000117],
  [Step.guessing, 0, 100, false, 30000000329],
  [Step.guessing, 0, 100, true, undefined],
])('in step %i, with a stake of %i and %i points', (step, u32BetsNum, u32PossessNum, isManned, refusal) => {
  expect(guessRefusal(step, { ...NO_GUESS_STATE, u32BetsNum, u32PossessNum }, isManned)).toBe(refusal);
});

it('leaves nothing of another guess in the row of one that is neither open nor decided', () => {
  onSaturday(19, 20);
  const log = { nRound: 4, idBetUser: ME, nBetsNum: 150, players: [{ idUser: ME }, { idUser: OTHER }] };
  receive(wire.parseServerPkGuessLogList, [log]);
  const { DataList } = openTestWindow(WndServerPKGuessRecord).ui;
  const words = () => {
    testHost.frame();
    const { ui } = DataList.getVirtualElementAt(0) as WndServerPKGuessRecord_tbl;
    return [ui.guess_result.text, ui.bets_type.text, ui.bets_num.text];
  };
  expect(words()[2]).toBe('150');
  onSaturday(19, 30);
  receive(wire.parseServerPkGuessLogList, [log]);
  expect(words()).toEqual(['', '', '']);
});

it('tells of a guess only once its round has ended and is decided, and of none before it', () => {
  const log = (nRound: number, idWinner: number) => ({ nRound, idBetUser: ME, nBetsNum: 10, idWinner, players: [{}, {}] });
  const toldAt = (hour: number, minute: number, ...logs: ReturnType<typeof log>[]) => {
    onSaturday(hour, minute);
    receive(wire.parseServerPkGuessLogList, logs);
    return model().decidedGuess?.nRound;
  };
  expect([
    toldAt(19, 29, log(4, 0)),
    toldAt(19, 30),
    toldAt(19, 30, log(4, ME)),
    toldAt(20, 0, log(3, 0)),
    toldAt(20, 0, log(3, OTHER)),
  ]).toEqual([undefined, undefined, 4, undefined, 3]);
});
