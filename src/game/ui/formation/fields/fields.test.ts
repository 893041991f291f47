import { beforeEach, expect, it, vi } from 'vitest';
import { startScene, useTestSkins } from '#core/window/testing/testWindows';
import { enterWindow } from '#core/window/WND_INFO';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { WND } from '#game/ui/windows';
import { testHost } from '#platform/host/testing/TestHost';
import { FormType } from '#wire/FormType';
import { MapType } from '#wire/MapType';
import { parseActivityMapInfo } from '#wire/MsgVD';
import { giveTeam, hasSaved, TWIN, taken } from '../testing/team';
import { WndForm5v5 } from './WndForm5v5';

const FLOOR = 13100001;
const { voidTower1, voidTower2 } = FormType;

let link: TestLink;
let player: TestPlayer;
let wnd: WndForm5v5;
let battles: unknown[];

const hasWon = (nMultiFieldFlag: number, nCurMap = 0) =>
  receive(parseActivityMapInfo, [{ AType: MapType.voidTower, nCurMap, nMultiFieldFlag }]);
const requests = () => link.taken().filter(([name]) => name !== 'MsgT7VQ2.CreateUserDetailInfoReq');

function open(field?: number): void {
  wnd.Open(FLOOR, field);
  testHost.frame();
}

beforeEach(() => {
  link = TestLink.open();
  player = new TestPlayer();
  giveTeam();
  fillTable(s_sgmap.Ins, [{ sk_id: FLOOR, sk_activity_type: MapType.voidTower, sk_battle_field_num: 2 }], 'sk_id');
  battles = [];
  vi.spyOn(BtlTypeMgr.Ins, 'ReqBtl').mockImplementation((battle) => void battles.push(battle));
  startScene();
  useTestSkins();
  enterWindow(WND.WndForm5v5, 'WndForm5v5');
  wnd = WndForm5v5.Ins;
  hasSaved(voidTower1, { 2: 1 }, { 1: 21, 2: 22 });
  hasSaved(voidTower2, { 2: 2 }, { 1: 23, 2: 24 });
});

it('fights without saving when nothing has changed, and saves a field whose style alone has', () => {
  open(1);
  wnd.OnBtnFight();
  expect([requests(), battles]).toMatchObject([[], [{ mapId: FLOOR, field: 2 }]]);
  wnd.mFData.style = 1;
  wnd.SendForm();
  expect(requests()).toMatchObject([['Msgh5new.CreateContest3v3FormSet', { forms: [{ eForm: voidTower2, style: 1 }] }]]);
});

it('refuses who stands in another field, saved or not', () => {
  open(0);
  wnd.OnSetCard(3);
  wnd.SwitchForm(0, 1);
  for (const hero of [3, TWIN]) wnd.OnSetCard(hero);
  wnd.OnSetEudemon(21);
  expect([taken(wnd.mFData.posObj), player.tips]).toEqual([{ 2: 2 }, ['#320000240 2', '#320000240 2', '#320000240 2']]);
});

it('wants a hero in the current field and a eudemon in each first slot, closes gaps, and asks about spare eudemons', () => {
  hasSaved(voidTower1, {}, { 1: 21, 3: 22 });
  hasSaved(voidTower2, { 2: 2 }, { 3: 23 });
  open(0);
  wnd.OnBtnFight();
  wnd.GetFData(1)?.posEudemon.fill(0);
  wnd.OnBtnFight();
  wnd.OnSetCard(1);
  wnd.OnBtnFight();
  expect([player.tips, player.asked, requests(), battles]).toEqual([['#410000519 2', '#440000172'], '#440000176', [], []]);
  player.pressYes();
  expect([requests()[0][1], battles]).toMatchObject([
    { forms: [{ posEudemon: [21, 22, 0, 0, 0] }, { eForm: voidTower2 }] },
    [{ field: 1 }],
  ]);
});

it('asks for no eudemons in the empty slots of a field that is won', () => {
  vi.spyOn(ZxEudemonMgr.Ins.GetEudemonObj(), 'size', 'get').mockReturnValue(7);
  hasSaved(voidTower1, { 2: 1 }, { 1: 21 });
  hasSaved(voidTower2, { 2: 2 }, { 1: 22, 2: 23, 3: 24, 4: 25, 5: 26 });
  const fight = () => {
    open(0);
    const hasDot = wnd.ui.flagEudemon.visible;
    open(1);
    wnd.OnBtnFight();
    return [hasDot, battles.length];
  };
  expect([fight(), player.asked]).toEqual([[true, 0], '#440000176']);
  hasWon(0b01);
  expect(fight()).toEqual([false, 1]);
});

it('turns to the next field when one is won, which keeps its line-up, and closes with the last', () => {
  open();
  hasWon(0b01);
  expect(wnd.mForm).toBe(voidTower2);
  open(0);
  wnd.OnSetCard(1);
  wnd.OnSetEudemon(21);
  wnd.OnSetStyle(1, 0);
  wnd.OnBtnFight();
  expect([wnd.mFData.isChanged, new Set(player.tips), battles, wnd.ui.btnFight.enabled]).toEqual([
    false,
    new Set(['#440000171']),
    [],
    false,
  ]);
  hasWon(0, FLOOR);
  expect(wnd.curSkin).toBeUndefined();
});

it('stays at the field that the player lines up while other progress arrives', () => {
  open(1);
  hasWon(0);
  expect(wnd.mForm).toBe(voidTower2);
});

it('asks before a half-won map is left, and again on the next map', () => {
  const leave = vi.fn();
  open();
  expect(wnd.CheckEnd(leave)).toBe(true);
  hasWon(0b01);
  expect([wnd.CheckEnd(leave), player.asked]).toEqual([false, '#440000173']);
  player.pressYes();
  expect([requests(), leave.mock.calls.length, wnd.CheckEnd()]).toEqual([
    [['MsgVD.CreateCancelMultiFieldMapReq', { mapType: 131 }]],
    1,
    true,
  ]);
  open();
  expect(wnd.CheckEnd()).toBe(false);
});
