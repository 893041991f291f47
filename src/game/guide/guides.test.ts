import { beforeEach, expect, it, vi } from 'vitest';
import { gGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { openTestWindow, useTestSkins } from '#core/window/testing/testWindows';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { enterWindow, registerWindow } from '#core/window/WND_INFO';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_guide } from '#game/data/tables/s_guide';
import { GuideTrack, s_guide2, type s_guide2_item } from '#game/data/tables/s_guide2';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TabNo } from '#game/ui/hub/tabs/TabNo';
import { WndBattle } from '#game/ui/hub/tabs/WndBattle';
import { WND } from '#game/ui/windows';
import { Rectangle } from '#platform/display/geometry';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { setLogSink } from '#platform/log';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { TextInput } from '#platform/ui/TextInput';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { UserData } from '#wire/UserData';
import { holeOver } from './darkLayer';
import { Guide2Manager } from './Guide2Manager';
import { GuideStepTaskMgr } from './GuideStepTaskMgr';
import { DoGuideAction } from './guideActions';
import { WndGuide2 } from './WndGuide2';

const parts = { btnGo: Button };

class WndGuided extends UIBase<typeof parts> {
  taps = 0;

  override OnCreateWindow(): void {
    this.tap(this.ui.btnGo, () => this.taps++);
  }

  Add(a: number, b: number): number {
    return a + b + this.taps;
  }
}
registerWindow('WndGuided', WndGuided, parts);

class WndOver extends UIBase<typeof parts> {}
registerWindow('WndOver', WndOver, parts);

const { teamLevel, mainMap } = GuideTrack;
const MAP = 100003;

let progress: Record<number, number>;
let wnd: WndGuided;

beforeEach(() => {
  progress = { [Attr.teamLevel]: 1, [Attr.highestMap]: MAP - 1 };
  vi.spyOn(ZXComAttrMgr.Ins, 'Query').mockImplementation(((id: number) => progress[id] ?? 0) as never);
  vi.spyOn(WndBattle.Ins, 'OnBtnTab').mockImplementation((_tab, then) => then?.());
  wnd = openTestWindow(WndGuided);
  enterWindow(WND.WndGuide2, 'WndGuide2');
});

const run = (ms = 200) => testHost.advance(ms);

const guide = (sk_id: number, sk_trgType: GuideTrack[], sk_trgVal: number[], more: Partial<s_guide2_item> = {}) => ({
  sk_id,
  sk_taskIndex: 0,
  sk_trgType,
  sk_trgVal,
  sk_cls: 'WndGuided',
  sk_ctrl: ['btnGo'],
  ...more,
});

function enter(...rows: Record<string, unknown>[]): void {
  fillTable(s_guide2.Ins, rows, 'sk_id', 'sk_taskIndex');
  Guide2Manager.Ins.Init();
  run();
}

function win(level: number, map: number): void {
  progress = { [Attr.teamLevel]: level, [Attr.highestMap]: map };
  Observer.dispatchEvent(Evt.postBattlePopupsDone);
  run();
}

function follow(): void {
  tapObject(wnd.ui.btnGo);
  run();
}

const begun = () => [UserData.guideLevelTrack, UserData.guideMapTrack].map((key) => UserDataMgr.Ins.GetData(key));

it('passes over the levels that lie behind the player, and lets a victory overshoot a level but not a map', () => {
  progress[Attr.teamLevel] = 5;
  enter(guide(1, [teamLevel], [4]), guide(2, [teamLevel], [6]), guide(1001, [mainMap], [MAP]));
  expect(begun()).toEqual([0, 0]);
  win(8, MAP + 1);
  follow();
  expect([begun(), Guide2Manager.Ins.IsGuide]).toEqual([[2, 0], false]);
});

it('keeps what is heard during a guide for its turn, and serves what waits behind a set that holds only in part', () => {
  const [first, half, last] = [guide(1, [teamLevel], [2]), guide(1001, [mainMap, teamLevel], [MAP, 50]), guide(2, [teamLevel], [3])];
  enter(first, half, last);
  win(2, MAP);
  expect(begun()).toEqual([1, 0]);
  follow();
  expect(Guide2Manager.Ins.IsGuide).toBe(false);
  win(3, MAP + 1);
  expect(begun()).toEqual([2, 0]);
});

it('offers the way out after four seconds when the very first control does not come', () => {
  enter(guide(1, [teamLevel], [1], { sk_ctrl: ['btnNone'] }));
  const { btnSkip, blackR } = WndGuide2.Ins.ui;
  run(3500);
  expect([blackR.visible, btnSkip.visible]).toEqual([true, false]);
  run(600);
  expect(btnSkip.visible).toBe(true);
  tapObject(btnSkip);
  expect([WndGuide2.Ins.IsGuideing(), Guide2Manager.Ins.IsGuide]).toEqual([false, false]);
});

it('takes no tap on the way out in the first moment of each step, but does not begin that anew when the control moves', () => {
  enter(guide(1, [teamLevel], [1]), guide(1, [], [], { sk_taskIndex: 1 }));
  const { btnSkip } = WndGuide2.Ins.ui;
  const isOffered = () => [btnSkip.visible, btnSkip.touchEnabled];
  expect(isOffered()).toEqual([true, false]);
  follow();
  run(150);
  expect(isOffered()).toEqual([true, false]);
  wnd.ui.btnGo.x += 50;
  run(300);
  expect(isOffered()).toEqual([true, true]);
});

it('stands back while another window lies over its control', () => {
  enter(guide(1, [teamLevel], [1]));
  enterWindow(2, 'WndOver', { uiZIndex: 0 });
  const over = openTestWindow(WndOver);
  for (const { ui } of [wnd, over]) Object.assign(ui.btnGo, { width: 100, height: 100 });
  run();
  expect([WndGuide2.Ins.IsGuideing(), Guide2Manager.Ins.IsGuide]).toEqual([false, true]);
  over.SimpleClose();
  run();
  expect(WndGuide2.Ins.IsGuideing()).toBe(true);
  follow();
  expect([wnd.taps, Guide2Manager.Ins.IsGuide]).toEqual([1, false]);
});

it('waits while the player is writing', () => {
  const field = new TextInput();
  wnd.curSkin?.addChild(field);
  field.focus();
  enter(guide(1, [teamLevel], [1]));
  expect([vi.mocked(WndBattle.Ins.OnBtnTab).mock.calls, begun()]).toEqual([[], [0, 0]]);
  field.blur();
  run();
  expect(begun()).toEqual([1, 0]);
});

it('begins when the player comes to the running map, if he has refused to leave what he was doing for it', () => {
  vi.mocked(WndBattle.Ins.OnBtnTab).mockImplementation(() => {});
  enter(guide(1, [teamLevel], [1]));
  expect([begun(), Guide2Manager.Ins.IsGuide]).toEqual([[0, 0], true]);
  WndBattle.Ins.RelOnBtnTab(TabNo.heroes);
  run();
  expect(begun()).toEqual([0, 0]);
  WndBattle.Ins.RelOnBtnTab(TabNo.fight);
  run();
  wnd = openTestWindow(WndGuided);
  run();
  follow();
  expect([begun(), Guide2Manager.Ins.IsGuide]).toEqual([[1, 0], false]);
});

it('passes over a later step whose trigger does not hold', () => {
  enter(guide(1, [teamLevel], [1]), guide(1, [teamLevel], [9], { sk_taskIndex: 1 }));
  follow();
  expect([wnd.taps, WndGuide2.Ins.IsGuideing()]).toEqual([1, false]);
});

it('gives up a step whose window does not exist, with a line in the log', () => {
  const errors: string[] = [];
  setLogSink((level, text) => level === 'error' && errors.push(text));
  enter(guide(1, [teamLevel], [1], { sk_cls: 'WndNobody' }));
  expect([errors, WndGuide2.Ins.IsGuideing()]).toEqual([['guide2 ctrl or cls not exsited!'], false]);
});

it('scrolls to the control and stays there until it is tapped', () => {
  const viewport = new Group();
  viewport.addChild(Object.assign(wnd.ui.btnGo, { x: 900, width: 100, height: 100 }));
  const scroller = Object.assign(new Scroller(), { width: 300, height: 300, viewport });
  wnd.curSkin?.addChild(scroller);
  enter(guide(1, [teamLevel], [2]));
  win(2, MAP);
  expect([viewport.scrollH, scroller.scrollPolicyH]).toEqual([700, 'off']);
  follow();
  expect(scroller.scrollPolicyH).toBe('auto');
});

it('shows no guide in the review mode of platform 9', () => {
  gGameCfg.platform = 9;
  gRemoteGameCfg.quenta_sh = true;
  enter(guide(1, [teamLevel], [1]));
  expect(begun()).toEqual([0, 0]);
});

it.each([
  [100, 100, 0, [0, 0, 100, 100]],
  [200, 100, 0, [100, 0, 200, 100]],
  [200, 100, 100, [0, -25, 200, 100]],
])('cuts the hole of a control of %i by %i with the radius %i', (width, height, radius, box) => {
  const hole = holeOver(new Rectangle(0, 0, width, height), radius).contentBounds();
  expect([hole.x, hole.y, hole.width, hole.height]).toEqual(box);
});

it.each([
  ['WndGuided', 'Add', 5],
  ['WndGuided', 'taps', false],
  ['WndGuided', 'constructor', false],
  ['zx.core.UIMgr', 'CloseAllWindow', false],
])('lets an action call methods of windows only: %s.%s', (cls, func, result) => {
  expect(DoGuideAction({ cls, func, param: [2, 3] })).toBe(result);
});

it("closes a beginner's windows after an end step", () => {
  const step = { sk_id: 1, sk_guide_type: 1, sk_step: 0, cls: 'WndGuided', ctrl: ['btnGo'], params: { is_end_step: true } };
  fillTable(s_guide.Ins, [step], 'sk_id');
  expect([GuideStepTaskMgr.Ins.StartByType(2), GuideStepTaskMgr.Ins.StartByType(1)]).toEqual([false, true]);
  follow();
  expect([GuideStepTaskMgr.Ins.IsDoing(), wnd.curSkin]).toEqual([false, undefined]);
});

it('has the window of the next step come by itself, since the overlay keeps fingers from opening it again', () => {
  enterWindow(121, 'WndOver');
  wnd.tap(wnd.ui.btnGo, () => UIMgr.Ins.OpenWindow(121));
  enter(guide(1, [teamLevel], [1]), guide(1, [], [], { sk_taskIndex: 1, sk_cls: 'WndOver' }));
  useTestSkins({ OverSkin: '' });
  follow();
  run(1000);
  useTestSkins();
  run(4000);
  expect(UIMgr.Ins.IsWndVisible(121)).toBe(true);
});
