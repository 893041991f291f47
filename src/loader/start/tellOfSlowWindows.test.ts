import { expect, it, vi } from 'vitest';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { useThemeAdapter } from '#core/skin/skinFiles';
import { UIFlyWndMgr } from '#core/tips/UIFlyWndMgr';
import { g_flyLayer } from '#core/tips/UIFlyWndMgrBase';
import { skinText, startScene, useTestSkins } from '#core/window/testing/testWindows';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { enterWindow, registerWindow } from '#core/window/WND_INFO';
import { testHost } from '#platform/host/testing/TestHost';
import { tellOfSlowWindows } from './tellOfSlowWindows';

it('a window that keeps the player waiting is announced until it is there, however slow the device is', () => {
  startScene();
  registerWindow('WndTestSlow', class extends UIBase {}, {});
  enterWindow(120, 'WndTestSlow');
  let arrive = () => {};
  useThemeAdapter({ getTheme: (_, onLoaded) => void (arrive = () => onLoaded(skinText(''))) });
  tellOfSlowWindows();
  UIMgr.Ins.OpenWindow(120);
  testHost.advance(1100);
  expect(g_flyLayer.numChildren).toBe(1);
  arrive();
  testHost.advance(1600, 800);
  expect([UIMgr.Ins.IsWndVisible(120), g_flyLayer.numChildren]).toEqual([true, 0]);
});

it('tells the player to try again only if another tap would bring the window', () => {
  startScene();
  vi.spyOn(gGameAdp.GetLogicAdp(), 'strGet').mockImplementation(String);
  const tips: string[] = [];
  vi.spyOn(UIFlyWndMgr.Ins, 'openErrorTipWindow').mockImplementation((text) => void tips.push(text));
  tellOfSlowWindows();
  const skins: Record<string, string> = {};
  for (const [i, options] of [{}, { tellsResult: true }, {}].entries()) {
    skins[`Lost${i}Skin`] = '';
    registerWindow(`WndLost${i}`, class extends UIBase {}, {}, options);
    enterWindow(120 + i, `WndLost${i}`);
  }
  useTestSkins(skins);
  for (const id of [120, 121]) UIMgr.Ins.OpenWindow(id);
  UIMgr.Ins.OpenPage(() => UIMgr.Ins.OpenWindow(122));
  testHost.frame();
  expect(tips).toEqual(['10100001', '42', '42']);
});
