import { beforeEach, describe, expect, it, vi } from 'vitest';
import type { AllSdk } from '#core/host/AllSdk';
import { usePage } from '#core/host/page';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { SceneLayerName, SceneMgr } from '#core/scene/SceneMgr';
import { ConfirmInfo } from '#core/window/ConfirmInfo';
import { openTestWindow, startScene, useTestSkins } from '#core/window/testing/testWindows';
import { enterWindow } from '#core/window/WND_INFO';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { ItemBase } from '#game/data/ItemBase';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { WndTipPower } from '#game/ui/hero/tips/WndTipPower';
import { NativeNotifyMgr } from '#game/ui/social/hosts/NativeNotifyMgr';
import { testHost } from '#platform/host/testing/TestHost';
import { TouchEvents, TouchPoint } from '#platform/input/TouchEvent';
import { tapObject } from '#platform/input/TouchInput';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { UserData } from '#wire/UserData';
import { readSkins } from '#world/content/skins/skins';
import { WND } from '../windows';
import { TipsReward } from './gains/TipsReward';
import { LowFrameMgr } from './LowFrameMgr';
import { WndReconnectConfirm } from './link/WndReconnectConfirm';
import { SettingPage } from './SettingPage';
import { WndTipItemInfo } from './tips/WndTipItemInfo';
import { WndSetting } from './WndSetting';
import { WndTop2 } from './WndTop2';

beforeEach(() => {
  new TestPlayer();
  TestLink.open();
  startScene();
});

const own = (attribute: number, value: number) => ZXComAttrMgr.Ins.QueryDataSet(1).set(attribute, value);

describe('the reward bubble', () => {
  const items = [new ItemBase(101, 5)];
  const button = (x: number) => Object.assign(new Group(), { x, y: 600, width: 80, height: 80 });
  const layer = () => SceneMgr.Ins.GetLayer(SceneLayerName.UILayer) ?? expect.fail();
  const touch = (x: number, y: number) => void layer().dispatchEvent(new TouchPoint(TouchEvents.END, x, y));
  let parent: Component;

  beforeEach(() => {
    useTestSkins({ ...readSkins('hub'), ...readSkins('items') });
    parent = new Component();
    parent.parts.btnLeft = button(0);
    parent.parts.btnMiddle = button(320);
    for (const part of [parent.parts.btnLeft, parent.parts.btnMiddle]) parent.addChild(part as Group);
    layer().addChild(parent);
    testHost.frame();
  });

  it('stands over its button, and moves half the way back that it lies outside the screen', () => {
    const bubble = TipsReward.Ins;
    bubble.Create(items, 'btnMiddle', parent);
    testHost.frame();
    expect([bubble.x, bubble.y, bubble.anchorOffsetY]).toEqual([360, 640, bubble.height]);
    bubble.Close();
    bubble.Create(items, 'btnLeft', parent);
    testHost.frame();
    expect(bubble.x).toBeCloseTo(40 + (bubble.width / 2 - 40) / 2);
  });

  it('goes with the next touch elsewhere, and with the next tap on its button', () => {
    const bubble = TipsReward.Ins;
    const isThere = () => bubble.parent === parent;
    bubble.Create(items, 'btnMiddle', parent);
    testHost.frame();
    touch(360, 630);
    const after = [isThere()];
    const tip = vi.spyOn(WndTipItemInfo.Ins, 'IsOpen', 'get').mockReturnValue(true);
    touch(10, 10);
    after.push(isThere());
    tip.mockReturnValue(false);
    touch(10, 10);
    after.push(isThere());
    expect(after).toEqual([true, true, false]);
    for (const there of [true, false]) {
      bubble.Create(items, 'btnMiddle', parent);
      expect(isThere()).toBe(there);
    }
  });
});

it('gains of battle power are added up while they are shown, and losses replace them', () => {
  vi.spyOn(BattleMgr.Ins, 'IsEnteredGame').mockReturnValue(true);
  enterWindow(WND.WndTipPower, 'WndTipPower');
  useTestSkins(readSkins('hub'));
  const popup = WndTipPower.Ins;
  const change = (from: number, to: number) => {
    popup.SetOrgPower(from);
    popup.SetNewPower(to);
    popup.TryOpen();
    testHost.frame();
  };
  const text = () => popup.ui.PowerUpVal.text;
  change(500, 500);
  expect(popup.curSkin).toBeUndefined();
  change(500, 600);
  testHost.advance(1100);
  const first = text();
  change(600, 650);
  testHost.advance(1100);
  const second = text();
  change(650, 630);
  expect([first, second, text()]).toEqual(['+100', '+150', '-20']);
  testHost.advance(4000);
  popup.SetHandleOpen(true);
  change(1, 2);
  expect(popup.curSkin).toBeUndefined();
});

it('the bar on top shows what the window in front wants, and then again what the one behind wants', () => {
  enterWindow(WND.WndTop2, 'WndTop2');
  enterWindow(WND.WndSetting, 'WndSetting');
  own(Attr.diamonds, 1500);
  own(Attr.battlePower, 321);
  const bar = openTestWindow(WndTop2, readSkins('hub'));
  const { ui } = bar;
  const seen = () => [[...ui.g_item].map(({ visible }) => visible), ui.numItem[0].text, ui.img_battle.visible];
  expect(seen()).toEqual([[true, true, false, false], '1.5#35000000002', true]);
  const [front, behind] = [openTestWindow(WndSetting, readSkins('hub')), bar];
  bar.SetShowItem(behind, [7]);
  bar.SetShowItem(front, [7, Item.diamonds, Item.gold]);
  bar.SetShowItem(behind, [7, Item.diamonds]);
  expect(seen()).toEqual([[true, true, true, false], '0', false]);
  bar.RecoverShow(front);
  expect(seen()).toEqual([[true, true, false, false], '0', true]);
  bar.RecoverShow(behind);
  own(Attr.diamonds, 20);
  testHost.advance(600);
  expect([seen(), ui.Player_Battle.text]).toEqual([[[true, true, false, false], '20', true], '321']);
  gRemoteGameCfg.hideMoney = true;
  bar.OnUpdateUI();
  expect(seen()[0]).toEqual([true, false, false, false]);
});

describe('the settings', () => {
  const open = (page = SettingPage.system) => {
    enterWindow(WND.WndSetting, 'WndSetting');
    useTestSkins(readSkins('hub'));
    WndSetting.Ins.Open(page);
    return openTestWindow(WndSetting, readSkins('hub')).ui;
  };

  it('remind the player unless he has said no, and store that first', () => {
    const { checkOffline, gnotice, gsystem } = open(SettingPage.notices);
    expect([checkOffline.selected, gnotice.visible, gsystem.visible]).toEqual([true, true, false]);
    const stored: number[] = [];
    const note = () => void stored.push(UserDataMgr.Ins.GetData(UserData.noticeOfflineFull, 1));
    vi.spyOn(NativeNotifyMgr.Ins, 'UnReg_OffLineIncome').mockImplementation(note);
    vi.spyOn(NativeNotifyMgr.Ins, 'Reg_OffLineIncome').mockImplementation(note);
    tapObject(checkOffline);
    tapObject(checkOffline);
    expect(stored).toEqual([0, 1]);
  });

  it('lead to the pages of the channel, and say what there is to know where there is no channel', () => {
    const player = new TestPlayer();
    const { btnAiHelp, btnDelAccount } = open();
    tapObject(btnAiHelp);
    expect(player.asked).toBe('#99000005');
    const ExtendAPI = vi.fn();
    usePage({ zx_allsdk: { ExtendAPI } as unknown as AllSdk });
    tapObject(btnDelAccount);
    expect([ExtendAPI.mock.calls, player.asked]).toEqual([[['DeleteAccount']], '#99000005']);
  });

  it('turn the mode for slow devices to the other side, whatever the box shows', () => {
    const { checkLowFrame } = open();
    checkLowFrame.selected = true;
    tapObject(checkLowFrame);
    const once = LowFrameMgr.Ins.IsLow;
    tapObject(checkLowFrame);
    expect([once, LowFrameMgr.Ins.IsLow]).toEqual([true, false]);
  });
});

it('the prompt for a lost link hands its parameters over as one, and ends for good when the player wants it', () => {
  enterWindow(WND.WndReconnectConfirm, 'WndReconnectConfirm');
  useTestSkins(readSkins('launcher'));
  const answered = vi.fn();
  const info = new ConfirmInfo().SetBtnNum(3).SetContent('gone').SetCheckType(7).SetCbFunc(answered, undefined, [1, 2]);
  WndReconnectConfirm.Ins.Open(info);
  const wnd = openTestWindow(WndReconnectConfirm, readSkins('launcher'));
  const { ui } = wnd;
  expect([ui.Btn_Yes.visible, ui.Btn_Yes2.visible, ui.Btn_No.visible]).toEqual([false, false, false]);
  wnd.Open(info.SetBtnNum(1));
  tapObject(ui.Btn_Yes2);
  wnd.Open(info);
  expect([answered.mock.calls, wnd.curSkin]).toEqual([[[[1, 2]], [[1, 2]]], undefined]);
});
