import '#game/ui/allWindows';
import { beforeEach, expect, it, vi } from 'vitest';
import { gGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { openTestWindow } from '#core/window/testing/testWindows';
import { UIEvent } from '#core/window/UIEvent';
import { UIMgr } from '#core/window/UIMgr';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_fight_order_task } from '#game/data/tables/s_fight_order_task';
import { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import type { ActItem } from '#game/model/ActItem';
import { timeOfYYMMDDHHMM } from '#game/model/packedTimes';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { HBdropMgr } from '#game/ui/social/envelopes/HBdropMgr';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { HOUR_MS } from '#platform/time/durations';
import { Label } from '#platform/ui/Label';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import * as wire from '#wire/MsgT7VQ2';
import { readControlSkins, readSkins } from '#world/content/skins/skins';
import { hudIcons, type IconName } from './hudIcons';
import type { Icon } from './icons';
import { WndBattleInfo } from './WndBattleInfo';

/** Activities end at noon, and it is an hour earlier. */
const NOON = 3001011200;
const ONE_O_CLOCK = 3001011300;
const oneLine = [{ id: 1, maxPrg: 1 } as ActItem];

/** The open activities by id. Undefined means that no data of the activity has arrived. */
type Script = Record<number, (Partial<ActInfo> & { canGet?: boolean }) | undefined>;

let hud: WndBattleInfo;
let script: Script;
let left: number;

function play(activities: Script): void {
  script = activities;
  Observer.dispatchEvent(Evt.activityChanged);
  testHost.frame();
}

/** False for a hidden icon, else what its label says. */
function seen(name: IconName): string | boolean {
  const { group, label }: Icon = hudIcons[name];
  return !!hud.ctr(group)?.visible && ((label && hud.ctr(label, Label)?.text) || true);
}

beforeEach(() => {
  new TestPlayer();
  TestLink.open();
  [script, left] = [{}, HOUR_MS];
  const acts = ActInfoMgr.Ins;
  vi.spyOn(TimeSeviceGet.Ins, 'now', 'get').mockImplementation(() => timeOfYYMMDDHHMM(NOON) - left);
  vi.spyOn(acts, 'IsOpen').mockImplementation((id) => id in script);
  vi.spyOn(acts, 'QueryIsCanGet').mockImplementation((id) => !!script[id]?.canGet);
  vi.spyOn(acts, 'QueryActInfo').mockImplementation((id) => script[id] && Object.assign(new ActInfo(id), { endTime: NOON }, script[id]));
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.rechargeTotal, 6);
  hud = openTestWindow(WndBattleInfo, { ...readControlSkins(), ...readSkins('hub') });
});

it.each<[IconName, string, Script, string | boolean]>([
  ['firstPay', 'before the purchase', { 272: {}, 2827: {} }, true],
  ['firstPay', 'after it', { 272: {}, 2827: { i64FlagExtra1: 1 } }, false],
  ['firstPay', 'while a later gift waits', { 272: {}, 273: { canGet: true }, 2827: { i64FlagExtra1: 1 } }, true],
  ['four', 'not bought', { 2556: {} }, '01:00:00'],
  ['four', 'bought', { 2556: { i64FlagExtra1: 1 } }, false],
  ['welcome', 'without lines', { 2550: {} }, '01:00:00'],
  ['welcome', 'at its goal', { 2550: { curPrg: 1, ArrActItem: oneLine } }, false],
  ['surpriseOrder', 'the first of two', { 2503: { endTime: ONE_O_CLOCK, ArrActItem: oneLine }, 2512: { ArrActItem: oneLine } }, '02:00:00'],
  ['surpriseOrder', 'the one not sold out', { 2503: { endTime: ONE_O_CLOCK }, 2512: { ArrActItem: oneLine } }, '01:00:00'],
  ['openingRecharge', 'the first that is open, known or not', { 165: undefined, 168: {} }, true],
  ['backGift', 'with something left', { 2668: { u32Param5: 2, curPrg: 1 } }, '01:00:00'],
  ['backGift', 'with nothing left', { 2668: { u32Param5: 2, curPrg: 2 } }, false],
])('shows %s: %s', (name, _when, activities, expected) => {
  play(activities);
  expect(seen(name)).toBe(expected);
});

it('counts down by itself; some offers last through their last second', () => {
  play({ 2556: {}, 2554: { ArrActItem: oneLine }, 164: {}, 2668: { u32Param5: 1 }, 2829: { endShowTime: ONE_O_CLOCK } });
  const at = (ms: number) => {
    left = ms;
    testHost.advance(1100);
    return [...(['four', 'artifactOrder', 'openingRecharge', 'backGift'] as const).map(seen), seen('cyclicTime')];
  };
  expect(at(5000)).toEqual(Array(5).fill('00:00:05'));
  expect(at(0)).toEqual(['00:00:00', '00:00:00', false, false, '01:00:00']);
  expect(at(-HOUR_MS)).toEqual([false, false, false, false, '#30000073']);
});

it('shows the groups of a platform unless they are forbidden', () => {
  gGameCfg.platform = 20;
  testHost.advance(1100);
  expect([seen('partnerGroup'), seen('wxGroup')]).toEqual([true, false]);
  gRemoteGameCfg.noShowQQGroup = true;
  testHost.advance(1100);
  expect([seen('partnerGroup'), hud.ui.gPemriltaSvip?.visible]).toEqual([false, false]);
});

it('knows of paid rewards of an order only once it was bought', () => {
  fillTable(s_fight_order_task.Ins, [{ sk_id: 1, sk_order_type: 2, sk_stage: 1, sk_task_type: 7, sk_task_val: 3 }]);
  receive(wire.parseUserFightOrderTaskInfo, { nOrderType: 2, nTaskType: 7, getVal1: 3, getVal2: 0, nTaskTotalVal: 3 });
  expect(hud.CanGetReward()).toBe(false);
  receive(wire.parseUserFightOrderInfo, { nOrderType: 2, nStage: 1, nIsBuy: 1, nFreeEndTime: 0, nNextOpenTime: 0 });
  expect(hud.CanGetReward()).toBe(true);
});

it('has every icon in its skin, and each leads to a window', () => {
  // The list of red envelopes opens only once the server has sent it.
  vi.spyOn(HBdropMgr.Ins, 'GetRedPackageList').mockReturnValue(new Map());
  const asked = vi.fn();
  UIMgr.Ins.AddListener(UIEvent.ON_MISSING_WINDOW, asked);
  const silent = Object.entries<Icon>(hudIcons).filter(([, { group, button = group, open }]) => {
    if (!open) return false;
    asked.mockClear();
    const control = hud.GetTouchCtrl(button);
    if (control) tapObject(control);
    return !asked.mock.calls.length;
  });
  // Offers open only while they stand, and the channel has its own window for its service.
  expect(silent.map(([name]) => name)).toEqual([
    'dailyCash',
    'surprisedGift',
    'four',
    'welcome',
    'returnGift',
    'surpriseOrder',
    'openingRecharge',
    'fightOrder',
    'customerService',
  ]);
});
