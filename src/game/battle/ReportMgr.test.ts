/*
 * Drives report details, replays, shared lists and locally saved battles through the real
 * managers, with a simulated link in place of a server. A test calls a query on `ReportMgr`,
 * counts the requests that reached the link, feeds back the frames of a freshly computed fight and
 * then looks at windows, tips and held battles. The link and the player are module variables that
 * are renewed before each test. Order matters within a test, because counting the requests also
 * empties the link's list.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { hearing } from '#game/msg/testing/hearing';
import { receive, type TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { NetMgr } from '#game/net/NetMgr';
import { WndVideoRes } from '#game/ui/reports/WndVideoRes';
import { WndWarReportInfo } from '#game/ui/reports/WndWarReportInfo';
import { host } from '#platform/host/Host';
import { testHost } from '#platform/host/testing/TestHost';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import * as Msgh5new from '#wire/Msgh5new';
import { parseMapRecordInfo } from '#wire/MsgT7VQ2';
import { fightBattle } from '#world/battle/battleReport';
import { BattleMgr } from './flow/BattleMgr';
import { BtlKind } from './flow/BtlKind';
import { Slot } from './flow/BtlTypeData';
import { BtlTypeMgr } from './flow/BtlTypeMgr';
import { BtlNormalReqParam } from './flow/params';
import { battlefield, until } from './flow/testing/battlefield';
import { LocalReportMgr } from './LocalReportMgr';
import { ReportMgr } from './ReportMgr';
import { ReportType } from './report/ReportType';

const reports = () => ReportMgr.Ins;
let link: TestLink;
let player: TestPlayer;

beforeEach(async () => {
  link = await battlefield();
  player = new TestPlayer();
});
// Some tests replace methods such as `OnGoFunc` or `saveFile` altogether; without this, the
// replacements could leak into the next test.
afterEach(() => void vi.restoreAllMocks());

/** The server sends a report. */
function answer(idReport: number): void {
  // The fight is computed from this order with the same fighter on both sides. One entry in
  // `fights` gives a report with one unit, which is the 1 that tests expect from `GetTotalUnit`.
  // The frames go in through the socket, so they take the same way as an answer from the network.
  const hero = { cardType: 101000, lev: 1, star: 1, maxHp: 300, attack: 60, speed: 1, skills: [1001001] };
  const side = { name: 'Ada', lookFace: 1, power: 1, fighters: { 1: hero } };
  const order = { occasion: { mapId: 100001 }, seed: 1, idBattle: 1, idAward: 1, idReport };
  for (const frame of fightBattle({ ...order, fights: [{ left: side, right: side }] }).frames) link.socket.receive(frame);
}

/**
 * Takes the messages out of the link, so each call counts what was sent since the previous one. A
 * second call straight after the first gives 0.
 */
const asked = (name: string) => link.taken().filter(([sent]) => sent === name).length;

describe('a report', () => {
  it('is fetched once, and looked at as often as one likes', () => {
    const open = vi.spyOn(WndWarReportInfo.Ins, 'Open');
    reports().QueryWarInfo(7, ReportType.arena);
    expect([asked('MsgPWAE.CreateQueryBattleReport'), open.mock.calls.length]).toEqual([1, 0]);
    // The answer opens the window by itself, and the second query opens it again from the held
    // battle, hence two openings and no new request.
    answer(7);
    reports().QueryWarInfo(7, ReportType.arena);
    expect([asked('MsgPWAE.CreateQueryBattleReport'), open.mock.calls.length]).toEqual([0, 2]);
    expect(open.mock.calls[0][0]?.Data.Info.GetTotalUnit()).toBe(1);
    // Battles for details are held by `ReportMgr` alone; they must not count as battles in the
    // flow.
    expect(BtlTypeMgr.Ins.HasBtl()).toBe(false);
  });

  it('can be asked for again when its answer was lost with the link', () => {
    reports().QueryWarInfo(7);
    BtlTypeMgr.Ins.OnConnectClose();
    reports().QueryWarInfo(7);
    // Nothing has drained the link in between, so both requests are counted together.
    expect(asked('MsgPWAE.CreateQueryBattleReport')).toBe(2);
  });

  it('is not that of the next account, whose server may have another one with this number', () => {
    reports().QueryWarInfo(7);
    answer(7);
    // The report has already arrived and is no longer awaited, so forgetting the awaited ones
    // would not be enough: the held battle must go as well, or the next query would open it
    // without asking.
    Observer.dispatchEvent(Evt.relogin);
    link.taken();
    reports().QueryWarInfo(7);
    expect(asked('MsgPWAE.CreateQueryBattleReport')).toBe(1);
  });

  it('can be asked for again when the link was down, or when its window has dropped it', () => {
    // The first send fails, so the query must leave neither a battle nor an awaited number behind.
    // The call count below starts with the second query, as the failed one did not reach the link.
    vi.spyOn(NetMgr, 'SendMsgToServer').mockReturnValueOnce(false);
    reports().QueryWarInfo(7);
    expect([reports().IsAwaited(7), reports().GetBtl(7)]).toEqual([false, undefined]);
    const open = vi.spyOn(WndWarReportInfo.Ins, 'Open');
    reports().QueryWarInfo(7);
    // Drops the battle but keeps the number awaited, as a closing window does. The next query then
    // puts a new battle in place without sending again, and the single answer opens it once.
    reports().DltBtl(7, false);
    reports().QueryWarInfo(7);
    answer(7);
    expect([asked('MsgPWAE.CreateQueryBattleReport'), open.mock.calls.length]).toEqual([1, 1]);
  });

  it('that nobody has is forgotten, and can be asked for again', () => {
    reports().QueryWarInfo(7);
    reports().parseBattleReportRet(7, 0);
    expect([player.tips, reports().GetBtl(7)]).toEqual([['#310403002'], undefined]);
    link.taken();
    reports().QueryWarInfo(7);
    expect(asked('MsgPWAE.CreateQueryBattleReport')).toBe(1);
  });

  it('cannot be replayed without its number', () => {
    reports().QueryReport(0, ReportType.arena, Func.arena);
    // An undefined event has no report number either, so both calls end in the same tip before
    // anything is sent.
    reports().QueryPKReport(undefined);
    expect([player.tips, asked('MsgPWAE.CreateQueryBattleReport')]).toEqual([['#310403002', '#310403002'], 0]);
  });
});

describe('a replay', () => {
  it.each([
    ['with the result, to where it was started', Func.sharedReports, 1, [Func.sharedReports]],
    ['to where one was', 0, 0, []],
  ])('takes the player back %s', (_, getway, results, ways) => {
    const result = vi.spyOn(WndVideoRes.Ins, 'Open');
    // Replaced rather than just watched, so that the test sees the destination without going
    // there. With a `getway` of 0 it must not be called at all.
    const go = vi.spyOn(ZXGoFuncMgr.Ins, 'OnGoFunc').mockReturnValue();
    reports().QueryReport(9, ReportType.arena, getway);
    answer(9);
    until(() => !BattleMgr.Ins.IsInBattle());
    expect([result.mock.calls.length, go.mock.calls.map(([func]) => func)]).toEqual([results, ways]);
    // The result window removes the battle when it closes.
    expect(BtlTypeMgr.Ins.HasType(BtlKind.report)).toBe(results > 0);
  });

  it.each([
    ['a temple', Func.ancientTemple],
    ['the void tower', Func.voidTower],
    ['a contest of three fights', Func.contestLineUps],
  ])('of %s can be watched again', (_, getway) => {
    for (const _time of [1, 2]) {
      reports().QueryReport(9, ReportType.contest3v3, getway);
      // The battle has to be gone when the first round ends, since one that stayed would block the
      // second request for the same report 9. The total of 2 shows that both rounds were sent.
      answer(9);
      until(() => !BattleMgr.Ins.IsInBattle());
    }
    expect(asked('MsgPWAE.CreateQueryBattleReport')).toBe(2);
  });

  it('takes the player back after the last one, if he has started another one in between', () => {
    const go = vi.spyOn(ZXGoFuncMgr.Ins, 'OnGoFunc').mockReturnValue();
    const result = vi.spyOn(WndVideoRes.Ins, 'Open');
    for (const idReport of [8, 9]) {
      reports().QueryReport(idReport, ReportType.arena, Func.sharedReports);
      answer(idReport);
    }
    // Starting 9 has replaced 8 as the remembered replay, so the end of 8 neither shows a result
    // nor leads the player away.
    expect([go.mock.calls.length, BtlTypeMgr.Ins.GetBtlingBtl()?.Data.GetData(Slot.report)]).toEqual([0, 9]);
    until(() => !BattleMgr.Ins.IsInBattle());
    expect(result.mock.calls.map(([battle]) => battle.Data.GetData(Slot.report))).toEqual([9]);
    expect(go.mock.calls.map(([func]) => func)).toEqual([Func.sharedReports]);
  });

  it('does not begin with the report of another fight, which was asked for before the link was lost', () => {
    reports().QueryReport(8, ReportType.arena, Func.sharedReports);
    BtlTypeMgr.Ins.OnConnectClose();
    reports().QueryReport(9, ReportType.arena, Func.sharedReports);
    answer(8);
    // A refusal for 8 must be ignored just like its frames: no tip appears, and the request for 9
    // goes on waiting.
    reports().parseBattleReportRet(8, 0);
    expect([BattleMgr.Ins.IsInBattle(), player.tips]).toEqual([false, []]);
    answer(9);
    expect(BattleMgr.Ins.GetBtlType()?.Data.Info.GetTotalUnit()).toBe(1);
  });

  it('is shown from the side of the other player', () => {
    // The player is role 1 and so the attacker of the event, which makes the defender, 2, the
    // target. The event carries just the three fields that the replay reads.
    ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.roleId, 1);
    const event = { atker: 1, defender: 2, reportId: 9 } as never;
    reports().QueryPKReport(event);
    const data = BtlTypeMgr.Ins.GetReqingBtl()?.Data;
    expect([Slot.type, Slot.target, Slot.report].map((slot) => data?.GetData(slot))).toEqual([ReportType.arena, 2, 9]);
  });

  it('that the player has left drops the details of all fields of its map', () => {
    const [map, fields] = [14600001, [1, 5]];
    // Reports 1 and 5 belong to fields 1 and 5 of the same map. Just report 5 is replayed below,
    // yet leaving it must drop the details of both.
    receive(parseMapRecordInfo, [{ mapId: map, battleReport: 1, battleReport5: 5 }]);
    for (const idReport of fields) {
      reports().QueryWarInfo(idReport, ReportType.voidTower, map);
      answer(idReport);
    }
    reports().QueryMapReport(5, map, Func.voidTower);
    const held = () => fields.map((idReport) => !!reports().GetBtl(idReport));
    // Taken after the replay was requested, to show that the request itself drops nothing.
    const before = held();
    Observer.dispatchEvent(Evt.replaySkipped, BtlTypeMgr.Ins.GetReqingBtl() as BtlTypeBase);
    expect([before, held()]).toEqual([
      [true, true],
      [false, false],
    ]);
  });
});

describe('shared reports', () => {
  it('are asked for at most every five seconds, each list by itself', () => {
    const ask = (mapType: number) => {
      reports().QueryBattleShareList(mapType);
      return asked('Msgh5new.CreateQueryBattleReportShareReq');
    };
    expect([ask(35), ask(35), ask(5)]).toEqual([1, 0, 1]);
    // 4000 ms are within the limit of 5000, so nothing is sent. A suppressed query does not
    // restart the wait: 1100 ms later it is 5100 ms since the request that was sent, and the list
    // is asked for again.
    testHost.advance(4000);
    expect(ask(35)).toBe(0);
    testHost.advance(1100);
    expect(ask(35)).toBe(1);
  });

  it('know both sides, and who likes them', () => {
    const told = [hearing(Evt.sharedReportChanged), hearing(Evt.likedReportsArrived)];
    receive(Msgh5new.parseBattleReportShareInfo, {
      idReport: 3,
      likeNum: 4,
      atk_szName: 'Ada',
      atk_pkPos: 4,
      atk_pkAddPoint: 7,
      def_pkAddPoint: 5,
      def_pkPos: -1,
    });
    receive(Msgh5new.parseUserBattleReportLikeList, { idReports: [3] });
    const { atkInfo, defInfo, likeNum } = reports().GetBtlShareInfo(3) ?? {};
    // Positions come out one higher than they were sent, 4 as 5 and -1 as 0, and the points of the
    // defender are negated, 5 to -5.
    expect([atkInfo?.szName, atkInfo?.pkPos, atkInfo?.pkAddPoint, defInfo?.pkAddPoint, defInfo?.pkPos, likeNum]).toEqual([
      'Ada',
      5,
      7,
      -5,
      0,
      4,
    ]);
    expect([reports().CheckInList(3), reports().CheckInList(4), ...told.map(({ length }) => length)]).toEqual([true, false, 1, 1]);
  });
});

it('records the battle on screen, and plays the file without a server', async () => {
  const files: [string, string][] = [];
  vi.spyOn(host.system, 'saveFile').mockImplementation((name, bytes) => void files.push([name, new TextDecoder().decode(bytes)]));
  // No battle is on screen yet, so this saves nothing and uses up no number: the first file is
  // still 1000000.
  LocalReportMgr.Ins.Record();
  BtlTypeMgr.Ins.ReqBtl(Object.assign(new BtlNormalReqParam(), { mapId: 100001 }));
  answer(0);
  LocalReportMgr.Ins.Record();
  LocalReportMgr.Ins.Record();
  expect(files.map(([name]) => name)).toEqual(['1000000.json', '1000001.json']);
  const records = BattleMgr.Ins.GetBtlType()?.Data.Info.GetAllUnit()[0].mDeqData.length;

  LocalReportMgr.Ins.ReadReprot(files[0][1], 1);
  testHost.frame();
  const replay = BtlTypeMgr.Ins.GetBtlByType(0, BtlKind.localReport);
  expect([BattleMgr.Ins.GetBtlType() === replay, replay?.Data.Info.GetAllUnit()[0].mDeqData.length]).toEqual([true, records]);
  // Leaving marks the battle with the reason 4 at once but removes it later, so it is still found
  // here and gone after the clock has advanced.
  LocalReportMgr.Ins.ReportEnd();
  expect([replay?.Data.GetData(Slot.quit), BtlTypeMgr.Ins.HasType(BtlKind.localReport)]).toEqual([4, true]);
  testHost.advance(1000);
  expect(BtlTypeMgr.Ins.HasType(BtlKind.localReport)).toBe(false);
});
