import { expect, test } from 'vitest';
import { startScene, useTestSkins } from '#core/window/testing/testWindows';
import { UIMgr } from '#core/window/UIMgr';
import { WND_BASEID } from '#core/window/WND_BASEID';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { RegAllBaseWnd } from '../start/RegAllBaseWnd';
import { WndBlack } from './smallWindows';

test('the mask closes a window, but not by the second tap of the double tap that has opened it', () => {
  startScene();
  useTestSkins();
  RegAllBaseWnd();
  UIMgr.Ins.OpenWindow(WND_BASEID.WND_PUB_NOTICE);
  testHost.advance(100);
  const isOpenAfterTap = () => {
    const { curSkin: mask } = WndBlack.Ins;
    if (mask) tapObject(mask);
    testHost.frame();
    return UIMgr.Ins.IsWndVisible(WND_BASEID.WND_PUB_NOTICE);
  };
  expect(isOpenAfterTap()).toBe(true);
  testHost.advance(200);
  expect(isOpenAfterTap()).toBe(false);
});
