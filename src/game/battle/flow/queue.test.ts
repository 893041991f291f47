/*
 * Checks the queue of battles from the request to the start of a fight: which message a request
 * sends, when it is turned down, what the player reads then, and how a battle or report is found
 * again. Tests send requests through ask, read the outgoing messages with asked, and let answer
 * play the server's part. Before each test a new link is opened, a small table of maps is loaded,
 * and error tips are collected in an array instead of being shown.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { gGameCfg } from '#core/host/GameCfg';
import { UIFlyWndMgr } from '#core/tips/UIFlyWndMgr';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { SVR_DATA } from '#game/model/time';
import { TestLink } from '#game/msg/testing/TestLink';
import { KuangBattleMgr } from '#game/ui/pve/mine/KuangBattleMgr';
import { testHost } from '#platform/host/testing/TestHost';
import { setLogSink } from '#platform/log';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/MsgVD';
import { ReportMgr } from '../ReportMgr';
import { BtlKind } from './BtlKind';
import { BtlTypeBase } from './BtlTypeBase';
import { Slot } from './BtlTypeData';
import { BtlTypeMgr } from './BtlTypeMgr';
import * as params from './params';
import { BtlPha, ReqPha } from './phases';

const tips: string[] = [];
const queue = () => BtlTypeMgr.Ins;
let link: TestLink;

beforeEach(() => {
  tips.length = 0;
  // Tips are kept without their prefix, so that tests can compare bare text numbers.
  vi.spyOn(UIFlyWndMgr.Ins, 'openErrorTipWindow').mockImplementation((text) => void tips.push(text.replace('ERROR ', '')));
  gGameCfg.sdkType = 1;
  link = TestLink.open();
  // Two maps share activity type 0, the others have 27 and 135. That is enough to ask for battles
  // on the same and on different types of map.
  s_sgmap.Ins.init('s_sgmap_json', {
    s_sgmap_field: ['sk_id', 'sk_activity_type', 'sk_chapter'],
    s_sgmap: [
      [100001, 0, 1],
      [100002, 0, 1],
      [2700001, 27, 1],
      [13500001, 135, 1],
    ],
  });
});

/**
 * Fields that are not given keep the defaults of the param class. The result is the battle, or
 * undefined when the queue turns the request down.
 */
const ask = <P extends params.BtlTypeReqStartType>(Param: new () => P, given: Partial<P>) =>
  queue().ReqBtl(Object.assign(new Param(), given));
/**
 * Takes what was sent since the last call, so a second call sees only newer messages. Time
 * requests and pings are dropped, as they say nothing about battles.
 */
const asked = () => link.taken().filter(([name]) => name !== 'MsgTimeSyn.CreateGetTime' && !name.includes('Ping'));

/** The server answers without any events, and the fight begins in the background. */
function answer(battle: BtlTypeBase | undefined): void {
  // The slot is set before the message goes out, because the fight begins with the end of the
  // report and needs its start type by then.
  battle?.Data.SetData(Slot.startType, 0);
  link.send(wire.BattleReportEnd, { suc: 1 });
}

describe('a battle is asked for', () => {
  it.each<[string, () => BtlTypeBase | undefined, string, object]>([
    [
      'on a map',
      () => ask(params.BtlNormalReqParam, { mapId: 100001, eventId: 8 }),
      'MsgVD.Create_BattleReq',
      { mapId: 100001, idEvent: 8, field: 1 },
    ],
    [
      'with a player',
      () => ask(params.BtlPKReqParam, { idTarget: 5, pos: 3, type: 30 }),
      'Msgh5new.CreatePKReq',
      { idTarget: 5, pos: 3, type: 30 },
    ],
    [
      'for an empty fort',
      () => ask(params.BtlPKReqParam, { type: 1000003, extData: 1 }),
      'Msgh5new.CreatePKReq',
      { idTarget: 0, type: 1000003, extData: 1 },
    ],
    ['as a replay', () => ask(params.BtlReportReqParam, { idReport: 77 }), 'MsgPWAE.CreateQueryBattleReport', { idReport: 77 }],
    [
      'for talents',
      () => ask(params.BtlTalentRobReqParam, { idRobTarget: 5, type: 12 }),
      'Msgh5new.CreatePKReq',
      { idTarget: 5, type: 12 },
    ],
    ['for revenge', () => ask(params.BtlRobReventReqParam, { idEvent: 4 }), 'Msgh5new.CreateRobReventReq', { idEvent: 4 }],
    ['for a mine', () => ask(params.BtlMineReqParam, { sk_id: 12, opType: 1 }), 'MsgT7VQ2.CreateUserMineOp', { idOreVein: 12, opType: 1 }],
    [
      'on an expedition',
      () => ask(params.BtlMSExpeditionReqParam, { ms_map_id: 2, ms_rank: 1 }),
      'MsgCommon.CreateMSExpeditionBattle',
      { mapId: 2, rank: 1 },
    ],
    ['across servers', () => ask(params.BtlPKCSReqParam, { idTarget: 5 }), 'MsgCommon.CreateCSBattle', { idTarget: 5 }],
    ['in a dungeon', () => ask(params.BtlRoguelikeReqParam, { nGrid: 6 }), 'MsgCommon.CreateUserRoguelikeExploreGridReq', { nGrid: 6 }],
  ])('%s', (_what, request, name, record) => {
    // The rows hold functions, not battles: the table is built before beforeEach has opened a link
    // to ask through.
    const battle = request();
    // The record may hold more fields than the row names, but there must be exactly one message.
    expect(asked()).toEqual([[name, expect.objectContaining(record)]]);
    expect([battle?.GetEPha(), queue().GetReqingBtl()]).toEqual([BtlPha.requesting, battle]);
  });

  it('only when there is something to ask for, and a link', () => {
    // Each of these lacks the number of its opponent or event. Type 30 alone is not enough for a
    // fight with a player, while the empty fort above goes out with target 0.
    const nobody = [
      ask(params.BtlPKReqParam, { type: 30 }),
      ask(params.BtlTalentRobReqParam, {}),
      ask(params.BtlRobReventReqParam, {}),
      ask(params.BtlPKCSReqParam, {}),
    ];
    // 0 is BtlPha.created: the battles come back as objects, but they have sent nothing and do not
    // stay in the queue.
    expect([nobody.map((battle) => battle?.GetEPha()), asked(), queue().HasBtl()]).toEqual([[0, 0, 0, 0], [], false]);
    // A replay without a number waits for what somebody else has asked for.
    expect([ask(params.BtlReportReqParam, {})?.GetEPha(), queue().HasBtl(), asked()]).toEqual([BtlPha.requesting, true, []]);
    // The replay from the step above still waits. Without the clearing, HasBtl would stay true and
    // prove nothing about the closed link.
    link.socket.close();
    queue().ReloginClearData();
    ask(params.BtlNormalReqParam, { mapId: 100001 });
    expect(queue().HasBtl()).toBe(false);
  });

  it('one at a time, and never twice', () => {
    const first = ask(params.BtlNormalReqParam, { mapId: 100001 });
    // While the first request has no answer, a second one is turned down with a tip, even for
    // another kind of battle.
    expect([ask(params.BtlPKCSReqParam, { idTarget: 5 }), tips]).toEqual([undefined, ['550020915']]);
    answer(first);
    expect(first?.GetEPha()).toBe(BtlPha.fighting);
    // With the first battle fighting, one on a map of type 27 may be asked for. That one now waits
    // for its answer, so the dungeon request right after it is turned down and brings the second
    // tip.
    const others = [ask(params.BtlNormalReqParam, { mapId: 2700001 }), ask(params.BtlRoguelikeReqParam, { mapId: 13500001, nGrid: 1 })];
    expect([others.map((battle) => !!battle), tips.length]).toEqual([[true, false], 2]);
    answer(others[0]);
    answer(ask(params.BtlRoguelikeReqParam, { mapId: 13500001, nGrid: 1 }));
    // Another field of the same dungeon is the same battle.
    expect([ask(params.BtlRoguelikeReqParam, { mapId: 13500001, nGrid: 2 }), tips.length]).toEqual([undefined, 3]);
    answer(ask(params.BtlPKCSReqParam, { idTarget: 5 }));
    // A running fight against target 5 does not stand in the way of one against target 6, unlike
    // the two fields of one dungeon above.
    expect(ask(params.BtlPKCSReqParam, { idTarget: 6 })?.GetEPha()).toBe(BtlPha.requesting);
  });

  it('or goes on when it is there', () => {
    const battle = ask(params.BtlNormalReqParam, { mapId: 100001 });
    answer(battle);
    // Decide2Fight is replaced, since the test only needs to know that it was called once.
    const front = vi.spyOn(battle?.GetPhaFight() ?? ({} as never), 'Decide2Fight').mockImplementation(() => {});
    // Map 100002 has activity type 0 like 100001, so the request gives back the running battle
    // instead of a new one.
    expect([ask(params.BtlNormalReqParam, { mapId: 100002 }) === battle, front.mock.calls.length]).toEqual([true, 1]);
    battle?.SetEPha(BtlPha.ended);
    // An ended battle that is still queued cannot be gone on with, so the same request now yields
    // undefined and another tip.
    expect([ask(params.BtlNormalReqParam, { mapId: 100002 }), tips]).toEqual([undefined, ['550020916']]);
  });

  it('and forgotten when it is refused', () => {
    const battle = ask(params.BtlNormalReqParam, { mapId: 100001 });
    // suc 0 is a refusal: the battle leaves the queue, and its request phase keeps the reason why
    // it never began.
    link.send(wire.BattleReportEnd, { suc: 0 });
    expect([battle?.GetPhaReq().GetEPha(), queue().HasBtl(), tips]).toEqual([ReqPha.refused, false, ['310403003']]);
  });

  it.each<[string, () => BtlTypeBase | undefined, number]>([
    ['on a map of a mode that has closed', () => ask(params.BtlNormalReqParam, { mapId: 2700001 }), 310403020],
    ['across servers after hours', () => ask(params.BtlPKCSReqParam, { idTarget: 5 }), 310403020],
    ['for the closed mine', () => ask(params.BtlMineReqParam, { sk_id: 12, opType: 1 }), 20010444],
    ['as a replay that is no longer kept', () => ask(params.BtlReportReqParam, { idReport: 77 }), 310403002],
    ['in a mode without hours', () => ask(params.BtlNormalReqParam, { mapId: 100001 }), 310403003],
  ])('and the player reads why it was refused %s', (_what, request, text) => {
    // The mine is closed in every row. The other rows show that its text is used for the mine
    // alone.
    vi.spyOn(KuangBattleMgr.Ins, 'IsBattleClose', 'get').mockReturnValue(true);
    // Only activity 27 and csArena get a row with hours. Map 100001 has activity 0 and finds none,
    // so its refusal reads 310403003 instead of 310403020.
    fillTable(
      s_activity_map.Ins,
      [27, MapType.csArena].map((sk_id) => ({ sk_id, sk_open_date: 0, sk_end_time: 2400 })),
    );
    request();
    link.send(wire.BattleReportEnd, { suc: 0 });
    expect(tips).toEqual([String(text)]);
  });

  it('by the operator without a request', () => {
    // The class of the param does not decide the kind here: a dungeon param with map 100001 gives
    // a normal battle. It waits as if it had been asked for, but no message goes out.
    queue().ReqBtlPM(Object.assign(new params.BtlRoguelikeReqParam(), { mapId: 100001 }));
    expect([queue().GetReqingBtl()?.Type, asked()]).toEqual([BtlKind.normal, []]);
  });

  it('of no unknown kind', () => {
    const lines: string[] = [];
    setLogSink((_level, line) => lines.push(line));
    expect([BtlTypeBase.GetBtl(10), lines]).toEqual([undefined, ['no btlType']]);
  });
});

describe('a stored report', () => {
  // A stored report is not played within the request but on a later frame, so one frame passes
  // before the phase is read.
  const play = (reportStr: string, idReport = 1) => {
    const battle = ask(params.BtlLocalReportReqParam, { idReport, reportStr, startType: 0 });
    testHost.frame();
    return battle?.GetEPha();
  };

  // Empty text, JSON null, an object in place of an array, broken JSON, and an entry of version 2,
  // where the playable one below has version 1. None of them may throw.
  it.each(['', 'null', '{"a":1}', '[}', '[{"mLocalReportVer":2}]'])('is refused when it cannot be played: %s', (text) => {
    setLogSink(() => {});
    // The phase stays at requesting, but the battle is taken out of the queue, where it would hold
    // up the next request.
    expect([play(text), queue().HasBtl()]).toEqual([BtlPha.requesting, false]);
  });

  it('is played otherwise, and only while somebody waits for it', () => {
    expect(play('[{"mLocalReportVer":1,"mDeqData":[{"mEvtType":2,"mUserPos":1}]}]')).toBe(BtlPha.fighting);
    const late = ask(params.BtlLocalReportReqParam, { idReport: 2, reportStr: '[]' });
    // The queue is emptied between the request and the frame that would play the report. That
    // frame must not start a battle the queue no longer holds.
    queue().ReloginClearData();
    testHost.frame();
    expect(late?.GetEPha()).toBe(BtlPha.requesting);
  });
});

describe('the queue', () => {
  it('finds battles by what their kind goes by', () => {
    const kinds: [BtlTypeBase | undefined, number][] = [];
    const add = (battle: BtlTypeBase | undefined, key: number) => {
      // Each battle is answered at once, because the queue takes no second request while one is
      // open.
      answer(battle);
      kinds.push([battle, key]);
    };
    // The key differs by kind: the activity type of the map, the type of the request, or act_type.
    // The battle across servers is found under 999, though its request holds no such number.
    add(ask(params.BtlNormalReqParam, { mapId: 100001 }), 0);
    add(ask(params.BtlPKReqParam, { idTarget: 5, type: 30 }), 30);
    add(ask(params.BtlMSExpeditionReqParam, { ms_map_id: 1, act_type: 106 }), 106);
    add(ask(params.BtlPKCSReqParam, { idTarget: 5 }), 999);
    for (const [battle, key] of kinds) expect(queue().GetBtlByType(key, battle?.Type ?? 0)).toBe(battle);
    answer(ask(params.BtlRoguelikeReqParam, { nGrid: 1 }));
    // IsBattling wants the key to fit as well: the queue holds a fight with a player under 30, so
    // 13 finds nothing. HasType goes by the kind alone.
    expect([queue().IsBattling(1, BtlKind.roguelike), queue().IsBattling(13, BtlKind.pk), queue().HasType(BtlKind.roguelike)]).toEqual([
      false,
      false,
      true,
    ]);
  });

  it('gives a report to who waits for it', () => {
    for (const report of [76, 77]) ReportMgr.Ins.QueryWarInfo(report);
    const looked = ReportMgr.Ins.GetBtl(77);
    // Without a number the report asked for last is served, 77 before 76. Number 0 finds nobody as
    // long as only numbered reports are waited for.
    expect([queue().GetParseBtl(0), queue().GetParseBtl()]).toEqual([undefined, looked]);
    const fought = ask(params.BtlNormalReqParam, { mapId: 100001 });
    // Once a fight is asked for, it gets number 0 and the call without a number. A report with
    // number 77 still goes to the one who asked for it.
    expect([queue().GetParseBtl(77), queue().GetParseBtl(0), queue().GetParseBtl()]).toEqual([looked, fought, fought]);
    expect(queue().GetParseBtl(76)).toBe(ReportMgr.Ins.GetBtl(76));
  });

  it.each([
    [1, 1],
    [7, 1],
    [8, 2],
  ])('counts seasons from the opening of the server (day %i)', (day, season) => {
    SVR_DATA.OPEN_DAY = day;
    // Days 1 to 7 fall into season 1 and day 8 into season 2. On day 8, season 1 is skipped and
    // season 2 is not.
    expect([queue().IsSkipForSeason(season - 1), queue().IsSkipForSeason(season)]).toEqual([true, false]);
  });
});
