import { expect, it } from 'vitest';
import { useThemeAdapter } from '#core/skin/skinFiles';
import { g_flyLayer } from '#core/tips/UIFlyWndMgrBase';
import { skinText, startScene } from '#core/window/testing/testWindows';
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
