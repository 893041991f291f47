import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { BtlKind } from '#game/battle/flow/BtlKind';
import { Slot } from '#game/battle/flow/BtlTypeData';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { battlefield } from '#game/battle/flow/testing/battlefield';
import { ReportType } from '#game/battle/report/ReportType';
import { addFight, newBattle, read } from '#game/battle/report/testing/reports';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_config } from '#game/data/tables/s_config';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { receive, type TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { WndContest3v3Report } from '#game/ui/pvp/contest/WndContest3v3Report';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import * as Msgh5new from '#wire/Msgh5new';
import { fightBattle } from '#world/battle/battleReport';
import { readAllSkins } from '#world/content/skins/skins';
import { cardTotals } from './fightTotals';
import { WndVideoList } from './WndVideoList';
import { WndVideoList_tbl } from './WndVideoList_tbl';
import { WndVideoRes } from './WndVideoRes';

let link: TestLink;
beforeEach(async () => {
  link = await battlefield();
});
afterEach(() => void vi.restoreAllMocks());

it.each([
  [MapType.contest, ReportType.contest, 0, false],
  [MapType.contest, ReportType.contest, 1, true],
  [MapType.contest3v3, ReportType.contest3v3, 1, false],
  [MapType.contest3v3, ReportType.contest3v3, 2, true],
])('says after the replay of a shared contest (%i, %i) with %i fights won whether that was enough', (mapType, type, winCount, isWon) => {
  receive(Msgh5new.parseBattleReportShareList, [{ idReport: 1, mapType, winCount, atk_szName: 'Rowan', def_szName: 'Isolde' }]);
  const battle = newBattle();
  battle.Data.SetData(Slot.report, 1);
  battle.Data.SetData(Slot.type, type);
  WndVideoRes.Ins.Open(battle, Func.sharedReports);
  const { ui } = openTestWindow(WndVideoRes, readAllSkins());
  expect([ui.g_suc.visible, ui.btnGuild.visible, ...[...ui.contest_name].map(({ text }) => text)]).toEqual([
    isWon,
    false,
    'Rowan',
    'Isolde',
  ]);
});

/** Opens the result of a fight that Rowan has won against Isolde. */
function resultOf(type: number, getway: number, idReport = 0) {
  const hero = { cardType: 101000, lev: 1, star: 1, maxHp: 300, attack: 60, speed: 1, skills: [1001001] };
  const [left, right] = ['Rowan', 'Isolde'].map((name, i) => ({
    name,
    lookFace: 1,
    power: 1,
    fighters: { 1: { ...hero, attack: 60 - 59 * i } },
  }));
  const battle = newBattle(BtlKind.report);
  battle.Data.SetData(Slot.type, type);
  battle.Data.SetData(Slot.report, idReport);
  read(fightBattle({ occasion: { idTarget: 2, topType: type }, seed: 1, idBattle: 1, idAward: 1, fights: [{ left, right }] }), battle);
  WndVideoRes.Ins.Open(battle, getway);
  return openTestWindow(WndVideoRes, readAllSkins()).ui;
}

it.each([
  ['a plunder', ReportType.talentRob],
  ['a revenge', ReportType.talentRevenge],
  ['a mine', ReportType.mine],
  ['a fort', ReportType.guildFort],
])('says after the replay of a fight for %s who has lost', (_, type) => {
  const won = ['Rowan', 'Isolde'].map((me) => {
    ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.roleName, me);
    return resultOf(type, Func.guildBattle).g_suc.visible;
  });
  expect(won).toEqual([true, false]);
});

it('names both sides of a duel that was shared in the chat only', () => {
  const { contest_name: names, contest_head: heads } = resultOf(ReportType.contest, Func.chat);
  expect([...names, ...heads].map((part) => ('text' in part ? part.text : part.visible))).toEqual(['Rowan', 'Isolde', true, true]);
});

it('opens the details of three fights under the number with which they can be replayed', () => {
  const open = vi.spyOn(WndContest3v3Report.Ins, 'Open').mockReturnValue();
  tapObject(resultOf(ReportType.contest3v3, Func.sharedReports, 7).btnReport);
  expect(open.mock.calls.map(([, idReport, tab]) => [idReport, tab])).toEqual([[7, 0]]);
});

it('lets go of a replay when the result of another one takes its place', () => {
  const gone = vi.spyOn(BtlTypeMgr.Ins, 'DelType');
  const [first, second] = [newBattle(), newBattle()];
  for (const battle of [first, second, second]) WndVideoRes.Ins.Open(battle, Func.sharedReports);
  expect(gone.mock.calls).toEqual([[first]]);
});

it('shows the best five of a side, and who has fallen', () => {
  const { Data } = newBattle();
  const hit = (by: number, lost: number, left: number) => [
    { type: 3 as const, mUserPos: by, mSkillID: 1001001, mTargetPos: 51, mSkillRes: 2 },
    { type: 5 as const, mUserPos: 51, mVal: left, mChgVal: -lost, mTriggerId: 1001001 },
  ];
  const events = [...hit(3, 400, 600), ...hit(2, 100, 500), ...hit(6, 500, 0)];
  addFight(Data.Info, events, { 1: 10, 2: 10, 3: 10, 4: 10, 5: 10, 6: 10, 51: 1000 }).OnAllEvtRcv();
  const [unit] = Data.Info.GetAllUnit();
  expect(cardTotals(unit, 1).map(({ card, sum }) => [card.pos, sum])).toEqual([
    [6, 500],
    [3, 400],
    [2, 100],
    [1, 0],
    [4, 0],
  ]);
  expect(cardTotals(unit, 2).map(({ values, hasFallen }) => [...values, hasFallen])).toEqual([[0, 0, 1000, true]]);
});

it('lists the newest reports, and lets one like them until the limit', () => {
  const player = new TestPlayer();
  fillTable(s_config.Ins, [{ sk_key: 'BATTLE_REPORT_LIKE_LIMIT', sk_val: 1 }]);
  const reports = Array.from({ length: 25 }, (_, i) => ({ idReport: i + 1, time: i, mapType: MapType.arenaReports, winCount: 1 }));
  receive(Msgh5new.parseBattleReportShareList, reports);
  const { ui } = openTestWindow(WndVideoList, readAllSkins());
  testHost.frame();
  const rows = ui.DataList.children.filter((row) => row instanceof WndVideoList_tbl);
  expect([ui.DataList.dataProvider?.length, rows[0].data]).toEqual([20, 25]);
  const likes = () => link.taken().filter(([name]) => name === 'Msgh5new.CreateBattleReportLikeReq').length;
  link.taken();
  for (const _ of [1, 2]) tapObject(rows[0].ui.btnLike);
  expect([likes(), ui.img_flag[1].visible]).toEqual([1, true]);
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.battleReportsLiked, 1);
  receive(Msgh5new.parseUserBattleReportLikeList, { idReports: [25] });
  tapObject(rows[1].ui.btnLike);
  expect([likes(), ui.img_flag[1].visible, rows[0].ui.btnLike.enabled, player.tips]).toEqual([0, false, false, ['#30000020']]);
});
