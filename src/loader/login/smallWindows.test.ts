/*
 * Checks which taps on the dark mask close a window, with two windows open one above the other and
 * the time advanced by hand.
 */
import { expect, test } from 'vitest';
import { startScene, useTestSkins } from '#core/window/testing/testWindows';
import { UIMgr } from '#core/window/UIMgr';
import { WND_BASEID } from '#core/window/WND_BASEID';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { RegAllBaseWnd } from '../start/RegAllBaseWnd';
import { WndBlack } from './smallWindows';

test('the mask closes the window above it, but not by the second tap of the double tap that has opened it', () => {
  startScene();
  useTestSkins();
  RegAllBaseWnd();
  const { WND_SEL_SVR: below, WND_PUB_NOTICE: above } = WND_BASEID;
  // Taps the mask once and returns the windows that are still open.
  const openAfterTap = () => {
    const { curSkin: mask } = WndBlack.Ins;
    if (mask) tapObject(mask);
    testHost.frame();
    return [below, above].filter((id) => UIMgr.Ins.IsWndVisible(id));
  };
  UIMgr.Ins.OpenWindow(below);
  testHost.advance(1000);
  UIMgr.Ins.OpenWindow(above);
  testHost.advance(100);
  // Only 100 ms have passed since the window opened, less than the 250 ms of a double tap.
  expect(openAfterTap()).toEqual([below, above]);
  testHost.advance(200);
  // After 300 ms the first tap closes the upper window. The second follows at once, and the lower
  // window stays.
  expect([openAfterTap(), openAfterTap()]).toEqual([[below], [below]]);
  testHost.advance(300);
  // Another 300 ms later the mask accepts a tap again and closes the last window.
  expect(openAfterTap()).toEqual([]);
});
