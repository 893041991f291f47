import { beforeEach, expect, test, vi } from 'vitest';
import { PAY_STATE_CHANGED } from '#core/host/AdpData';
import type { AllSdk } from '#core/host/AllSdk';
import { SDKAdp } from '#core/host/adapters';
import { InitGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { usePage } from '#core/host/page';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { startScene, useTestSkins } from '#core/window/testing/testWindows';
import { UIMgr } from '#core/window/UIMgr';
import { WND_BASEID } from '#core/window/WND_BASEID';
import { testHost } from '#platform/host/testing/TestHost';
import { setLogSink } from '#platform/log';
import { ZXAccMgr } from '../account/ZXAccMgr';
import { SDK_ACTION, SDK_PARAM } from './SDKBase';
import { SDK_DATA, SDKDataReporter } from './SDKDataReporter';
import { SDKProxy } from './SDKProxy';
import { ZXDCMgr } from './ZXDCMgr';

type Callbacks = Parameters<AllSdk['SDKInit']>;

let lines: string[];
let callbacks: Callbacks;
const adapter = {
  SDKInit: (...given: Callbacks) => {
    callbacks = given;
  },
  Login: vi.fn(),
  Focus: (_data: unknown, cb: () => void) => cb(),
  EventLog: vi.fn(),
  CollectRoleData: vi.fn(),
  SetGameScreenSize: () => {},
  GetSeverListSuf: () => {},
  Pay: () => {
    throw new Error('no <money>');
  },
  ExtendAPI: vi.fn((name: string, _data?: unknown, cb?: (answer: never) => void) => {
    if (name === 'OpenPayCb') cb?.(1 as never);
    return name === 'GetChannelID' ? '12' : null;
  }),
};

/** Starts a channel whose adapter is not loaded yet. */
function channel(): void {
  InitGameCfg({ sdkType: 10000, pubVer: 7 });
  usePage({ zxAllSDKState: false });
  SDKProxy.Ins.InitSDK();
}

function adapterArrives(): void {
  usePage({ zxAllSDKState: true, zx_allsdk: adapter as unknown as AllSdk });
  testHost.advance(3100);
}

beforeEach(() => {
  vi.clearAllMocks();
  lines = [];
  setLogSink((_level, text) => lines.push(text));
});

test('a login asked for before the adapter is ready opens once it is, and no player is told later that it was missing', () => {
  startScene();
  useTestSkins();
  channel();
  SDKProxy.Ins.OpenLoginWnd();
  adapterArrives();
  expect([adapter.Login.mock.calls.length, SDKProxy.Ins.GetData(SDK_PARAM.ZX_INITED).ret]).toEqual([0, false]);
  callbacks[4]({});
  SDKProxy.Ins.ReOpenLoginWnd();
  expect([adapter.Login.mock.calls.length, adapter.EventLog.mock.calls.length]).toEqual([2, 1]);
  testHost.advance(30_000);
  expect(UIMgr.Ins.IsWndVisible(WND_BASEID.WND_CONFIRM)).toBe(false);
});

test('a player who waits for an adapter in vain is told', () => {
  startScene();
  useTestSkins();
  channel();
  for (let i = 0; i < 2; i++) SDKProxy.Ins.OpenLoginWnd();
  testHost.advance(29_000);
  expect(UIMgr.Ins.IsWndVisible(WND_BASEID.WND_CONFIRM)).toBe(false);
  testHost.advance(2000);
  expect(UIMgr.Ins.IsWndVisible(WND_BASEID.WND_CONFIRM)).toBe(true);
});

test("the adapter's login is the account's, and its reports name it", () => {
  ZXDCMgr.Ins.LevelUp();
  channel();
  adapterArrives();
  callbacks[4]({});
  callbacks[0]({ uid: 5, token: 't', sdkuid: 'u5', focus: 1 });
  expect([ZXAccMgr.Ins.UID, ZXAccMgr.Ins.SDKUID, ZXAccMgr.Ins.LASTSVR]).toEqual(['5', 'u5', 0]);
  expect([SDKProxy.Ins.GetData(SDK_PARAM.IS_ATTENTIONED).ret, SDKProxy.Ins.QuerySubChannelID()]).toEqual([true, 12]);
  SDKDataReporter.Ins.setData(SDK_DATA.roleLevel, 9);
  ZXDCMgr.Ins.LevelUp();
  expect(adapter.CollectRoleData.mock.calls).toMatchObject([['LevelUp', { uid: '5', sdkuid: 'u5', roleLevel: '9', fuid: null }]]);
});

test('the game answers first; what neither knows is not done', () => {
  channel();
  adapterArrives();
  const focused = vi.fn();
  class Game extends SDKAdp {
    override onFocusCB = focused;
    override TakeAction = (action: string) => ({ bDo: action === 'share', ret: 'mine' });
  }
  gGameAdp.SetSDKAdp(new Game());
  expect(['share', SDK_ACTION.ATTENTION, 'dance'].map((action) => SDKProxy.Ins.TakeAction(action))).toEqual([
    { bDo: true, ret: 'mine' },
    { bDo: true, ret: null },
    { bDo: false, ret: null },
  ]);
  expect(focused).toHaveBeenCalledTimes(1);
});

test('channel code that fails is reported and stops nothing', () => {
  channel();
  adapterArrives();
  SDKProxy.Ins.Pay('order', 1, 1, 6, 'gems');
  expect(lines.at(-1)).toBe('10000 7 sdkproxy pay crash Error: no <money>');
  adapter.ExtendAPI.mockImplementationOnce(() => {
    throw new Error('broken');
  });
  expect(SDKProxy.Ins.QuerySubChannelID()).toBe(0);
});

test('a page without adapters cannot serve a channel that needs one', () => {
  InitGameCfg({ sdkType: 10000 });
  expect(() => SDKProxy.Ins.InitSDK()).toThrow('zxAllSDKState');
});

test('without a channel the player counts as following, and actions are left to others', () => {
  expect([SDKProxy.Ins.InitSDK(), SDKProxy.Ins.InitSDK(), SDKProxy.Ins.IsNoneSDK]).toEqual([true, true, true]);
  expect(SDKProxy.Ins.GetData(SDK_PARAM.IS_ATTENTIONED)).toEqual({ bDo: true, ret: true });
  expect(SDKProxy.Ins.TakeAction(SDK_ACTION.ATTENTION).bDo).toBe(false);
});

test('the pay switches: asked of the channel as soon as it can answer, and kept', () => {
  const changed = vi.fn();
  Observer.addEventListener(PAY_STATE_CHANGED, changed);
  const pay = gGameAdp.GetData();
  channel();
  pay.InitClosePay();
  expect([pay.IsPFClosePay(), changed.mock.calls.length]).toEqual([false, 0]);
  adapterArrives();
  callbacks[4]({});
  usePage({ $_GET: { asIOS: '1' } });
  expect([pay.IsPFClosePay(), pay.CFG_ASIosPay(), changed.mock.calls.length]).toEqual([true, true, 1]);
  usePage({ $_GET: {} });
  expect(pay.CFG_ASIosPay()).toBe(true);
});
