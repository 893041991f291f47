/*
 * Checks how the game takes over from the launcher and what its adapters do from then on. Most
 * tests set up a scene, a page or a configuration first, then call `g_OnMainJSLoaded` or an
 * adapter directly, and look at what reached the spies, the link or the window manager.
 * Configuration and page are shared by the whole program, so each test sets the values it depends
 * on before it acts.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { InitGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { usePage } from '#core/host/page';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { startScene } from '#core/window/testing/testWindows';
import { UIMgr } from '#core/window/UIMgr';
import { WND_BASEID } from '#core/window/WND_BASEID';
import { SDK_ACTION } from '#game/net/SDK_ACTION';
import { URLS } from '#game/net/URLS';
import { WndPM } from '#game/ui/hub/console/WndPM';
import { IOSPayCtrMgr } from '#game/ui/shop/pay/IOSPayCtrMgr';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { TouchEvents } from '#platform/input/TouchEvent';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { BattleMgr } from '../battle/flow/BattleMgr';
import { hearing } from '../msg/testing/hearing';
import { TestLink } from '../msg/testing/TestLink';
import { TestPlayer } from '../msg/testing/TestPlayer';
import { UISoundEftMgr } from '../sound/UISoundEftMgr';
import { UISoundNotStopEftMgr } from '../sound/UISoundNotStopEftMgr';
import { WndBattle } from '../ui/hub/tabs/WndBattle';
import { WND } from '../ui/windows';
import { g_OnMainJSLoaded } from './g_OnMainJSLoaded';
import { KeyManage } from './KeyManage';
import { SDKAdpImpl } from './SDKAdpImpl';
import { UIAdpImpl } from './UIAdpImpl';

describe('taking over from the launcher', () => {
  // The dialog is opened under the launcher's id, and its skin is kept for comparison. After the
  // takeover the same skin object must be found under 11, so the open window was moved and not
  // opened a second time.
  it('moves its open windows, and closes all but the main screens from then on', () => {
    startScene();
    UIMgr.Ins.OpenWindow(WND_BASEID.WND_CONFIRM);
    const skin = UIMgr.Ins.QuerySkin(WND_BASEID.WND_CONFIRM);
    g_OnMainJSLoaded();
    expect([WND_BASEID.WND_CONFIRM, UIMgr.Ins.QuerySkin(11)]).toEqual([11, skin]);
    expect([WND.WndBattle, WND.WndWorldMap, WND.WndForm].map((id) => UIMgr.Ins.IsKeepWnd(id))).toEqual([true, true, false]);
  });

  // Three windows are opened but only one tip is expected, so two of them have to stay silent.
  it('tells the player of a window without a class, unless it opens unasked', () => {
    startScene();
    g_OnMainJSLoaded();
    const player = new TestPlayer();
    const unknownWindow = 9999;
    for (const id of [WND.WndBattle, WND.Wnd8, unknownWindow]) UIMgr.Ins.OpenWindow(id);
    expect(player.tips).toEqual(['#510000386']);
  });
});

// The first takeover runs without the setting and must leave the global undefined. The second one,
// with `namesInConsole`, has to provide the very same classes that the imports give.
it('shows its classes to the console where the page asks for it', () => {
  startScene();
  g_OnMainJSLoaded();
  expect(globalThis.zx).toBeUndefined();
  InitGameCfg({ namesInConsole: true });
  g_OnMainJSLoaded();
  expect([globalThis.zx?.game.WndBattle, globalThis.zx?.core.UIMgr]).toEqual([WndBattle, UIMgr]);
  // The names are on `globalThis` and would outlast this test, where others may expect to find
  // nothing.
  Reflect.deleteProperty(globalThis, 'zx');
});

// 13 is Enter, 37, 38 and 40 are the left, up and down arrows, and 65 is the letter A. The same up
// arrow that calls `PreviousCmd` on channel 0 does nothing on channel 479.
it.each([
  [13, 0, { enter: 1 }],
  [37, 0, { TogglePMWnd: 1 }],
  [38, 0, { PreviousCmd: 1 }],
  [40, 0, { NextCmd: 1 }],
  [38, 479, {}],
  [65, 0, {}],
])('key %i on channel %i', (keyCode, sdkType, expected) => {
  InitGameCfg({ sdkType });
  const entered = hearing(Evt.enterKeyReleased);
  const calls = (['TogglePMWnd', 'PreviousCmd', 'NextCmd'] as const).map((name) => [name, vi.spyOn(WndPM.Ins, name)] as const);
  KeyManage.OnKeyUp({ which: keyCode });
  const heard = [['enter', entered.length], ...calls.map(([name, spy]) => [name, spy.mock.calls.length])];
  // Counts of zero are dropped, so `{}` means that the key reached none of the four, and `{ enter:
  // 1 }` that it reached nothing else.
  expect(Object.fromEntries(heard.filter(([, n]) => n))).toEqual(expected);
});

// The expected pair is in the order of the two players: the usual one, then the one whose sound
// goes on. `btnClose2` counts as a closing part and goes to the second. The text around `SE(...)`
// does not matter, but without `SE(...)` the name `a_mp3` is no sound.
it.each([
  ['btnBegin', 'SE(a_mp3)', true, ['a_mp3', undefined]],
  ['btnClose2', 'ios SE(a_mp3) x', true, [undefined, 'a_mp3']],
  ['btnBegin', 'a_mp3', true, [undefined, undefined]],
  ['btnBegin', 'SE(a_mp3)', false, [undefined, undefined]],
])('a touched %s named %j, with sound %s', (part, name, soundOn, played) => {
  InitGameCfg({ soundOn });
  const players = [UISoundEftMgr.Ins, UISoundNotStopEftMgr.Ins].map((player) => vi.spyOn(player, 'PlayEft').mockImplementation(() => {}));
  const adapter = new UIAdpImpl();
  const control = Object.assign(new UIComponent(), { name });
  adapter.UI_partAdded(part, control);
  control.emit(TouchEvents.BEGIN);
  adapter.UI_partRemoved(part, control);
  control.emit(TouchEvents.BEGIN);
  expect(players.map((spy) => spy.mock.calls[0]?.[0])).toEqual(played);
  // The control is touched once before and once after its removal. Two calls would mean that the
  // listener was still there.
  expect(players.flatMap((spy) => spy.mock.calls).length).toBeLessThan(2);
});

describe('the channel', () => {
  let ExtendAPI: ReturnType<typeof vi.fn>;
  let Share: ReturnType<typeof vi.fn>;
  let adapter: SDKAdpImpl;

  // A new adapter for each test keeps callbacks that one test registers out of the next.
  beforeEach(() => {
    ExtendAPI = vi.fn(() => 'answer');
    Share = vi.fn();
    usePage({ zx_allsdk: { ExtendAPI, Share, ShowShareTips: () => {} } as never });
    adapter = new SDKAdpImpl();
  });

  // Each row has the action, its parameter, the one call that the channel must get, and the
  // result. Rank data is unwrapped: `{ data: 5 }` arrives as 5. For `pay` and `PAY_OUT_REPORT` the
  // result is true although the channel returns 'answer'.
  it.each([
    [SDK_ACTION.REPORT_FST_DATA, 'normalmap60', ['FstReport', 'normalmap60'], 'answer'],
    [SDK_ACTION.CAN_I_SHOW, 'share', ['CanIShow', 'share'], 'answer'],
    [SDK_ACTION.CAN_I_SHOW, 'pay', ['OpenPayCb', null, expect.any(Function)], true],
    [SDK_ACTION.PAY_OUT_REPORT, { order: 1 }, ['payOutReport', { order: 1 }], true],
    [SDK_ACTION.REPORT_RANK_DATA, { data: 5 }, ['SaveRankData', 5], 'answer'],
  ])('is asked %s %j', (action, param, call, ret) => {
    expect(adapter.TakeAction(action, param)).toEqual({ bDo: true, ret });
    expect(ExtendAPI.mock.calls).toEqual([call]);
  });

  // `bDo` says that the action was taken on, `ret` how it went. So a missing description and a
  // `Share` that throws both give true and false, and the error does not reach the caller.
  it('shares only with a description, and a failure is nobody else’s business', () => {
    expect(adapter.TakeAction(SDK_ACTION.SHARE)).toEqual({ bDo: true, ret: false });
    expect(Share).not.toHaveBeenCalled();
    Share.mockImplementation(() => {
      throw new Error('no');
    });
    expect(adapter.TakeAction(SDK_ACTION.SHARE, { noShareImg: 1 })).toEqual({ bDo: true, ret: false });
    // The adapter adds `ftype: 1` to the description that it was given.
    expect(Share).toHaveBeenCalledWith({ ftype: 1, noShareImg: 1 });
  });

  // Here `bDo` is false as well. The second case repeats an action that worked above, so only the
  // missing channel object can be the reason.
  it('answers nothing that it does not know, and nothing without an adapter', () => {
    expect(adapter.TakeAction(SDK_ACTION.SHARE2)).toEqual({ bDo: false, ret: false });
    usePage({ zx_allsdk: undefined });
    expect(adapter.TakeAction(SDK_ACTION.CAN_I_SHOW, 'share')).toEqual({ bDo: false, ret: false });
  });

  // Two shares while `IsLoginEnd` is false send nothing at first. Two checks afterwards still send
  // a single message, and the callback has run once in all: neither a repeated share nor a
  // repeated check counts again.
  it('counts what the player shared before he was in the game once he is', () => {
    const link = TestLink.open();
    const entered = vi.spyOn(BattleMgr.Ins, 'IsLoginEnd').mockReturnValue(false);
    const once = vi.fn();
    adapter.AddShareCB(once);
    adapter.onShareCB(1, true);
    adapter.onShareCB(1, true);
    expect(link.taken()).toEqual([]);
    adapter.CheckGetShareGift();
    adapter.CheckGetShareGift();
    expect([link.taken().length, once.mock.calls.length]).toEqual([1, 1]);
    entered.mockReturnValue(true);
    adapter.SetShareNotifySer(false);
    for (let i = 0; i < 2; i++) adapter.onShareCB(1, true);
    expect(link.taken()).toHaveLength(1);
  });

  // The relogin comes between registering the callback and the share. The callback is dropped with
  // the old player, while the share itself still sends its message.
  it('claims nothing for the next player after a share', () => {
    const link = TestLink.open();
    vi.spyOn(BattleMgr.Ins, 'IsLoginEnd').mockReturnValue(true);
    const claim = vi.fn();
    adapter.SetShareNotifySer(false);
    adapter.AddShareCB(claim);
    Observer.dispatchEvent(Evt.relogin);
    adapter.onShareCB(1, true);
    expect([claim.mock.calls.length, link.taken().length]).toEqual([0, 1]);
  });

  // Channel 61201 offers the types 1 and 5 but not 6 or 99, and channel 2 does not offer type 1
  // either.
  it('offers the messages that its list has', () => {
    InitGameCfg({ sdkType: 61201 });
    expect([1, 5, 6, 99].map((type) => adapter.DoSubType(type))).toEqual([true, true, false, false]);
    const answered = vi.fn();
    // The channel answers through its third argument, and that answer has to reach the caller's
    // callback unchanged.
    ExtendAPI.mockImplementation((_name, _data, cb) => cb('yes'));
    adapter.subscribeAppMsg?.({ tmplIds: ['1'] }, answered);
    expect(answered).toHaveBeenCalledWith('yes');
    InitGameCfg({ sdkType: 2 });
    expect(adapter.DoSubType(1)).toBe(false);
  });

  it('can hide sharing', () => {
    startScene();
    InitGameCfg({ sdkType: 157 });
    usePage({ zxAllSDKState: true, zx_allsdk: { ExtendAPI, SDKInit: () => {} } as never });
    SDKProxy.Ins.InitSDK();
    // Set after `InitSDK`, so that the channel says no only during the takeover.
    ExtendAPI.mockReturnValue(false);
    g_OnMainJSLoaded();
    expect(gRemoteGameCfg.share).toBe(0);
  });
});

// The configured address is put directly before the same path, so it must not end with a slash.
it('without an account service the addresses under it are bare paths', () => {
  InitGameCfg({ deploy: {} });
  expect(URLS.INVITE_USER_HOST()).toBe('/lunarok/invite/moss_veil');
  InitGameCfg({ urls: { httpsasUrl: 'https://as.example' } });
  expect(URLS.INVITE_USER_HOST()).toBe('https://as.example/lunarok/invite/moss_veil');
});

it('a control for payment that its window has hidden stays hidden when payment opens', () => {
  const adapter = new UIAdpImpl();
  // Set before the controls are added, because `UI_partAdded` registers them only while payment is
  // controlled.
  gGameAdp.GetData().mAsIosPay = true;
  const controls = ['iosGift', 'iosPack'].map((name) => Object.assign(new UIComponent(), { name }));
  for (const control of controls) adapter.UI_partAdded(control.name, control);
  // The window hides the first control itself and then reports it. When payment opens, only the
  // second one may be seen.
  controls[0].visible = false;
  adapter.UI_ctrlVisible(controls[0], false);
  IOSPayCtrMgr.Ins.SetIosPayVisible(true);
  expect(controls.map(({ visible }) => visible)).toEqual([false, true]);
});
