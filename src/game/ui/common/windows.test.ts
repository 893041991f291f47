import '#core/controls/elements';
import { beforeEach, expect, it } from 'vitest';
import { openTestWindow, startScene } from '#core/window/testing/testWindows';
import { UIMgr } from '#core/window/UIMgr';
import { enterWindow } from '#core/window/WND_INFO';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { WND } from '#game/ui/windows';
import { testHost } from '#platform/host/testing/TestHost';
import { Label } from '#platform/ui/Label';
import { WndDebug } from './WndDebug';
import { WndSellChoose, type WndSellChoose_tbl } from './WndSellChoose';

beforeEach(() => {
  startScene();
  new TestPlayer();
  enterWindow(WND.WndDebug, 'WndDebug');
  enterWindow(WND.WndSellChoose, 'WndSellChoose');
});

it('qualities to be sold are ticked one by one, and forgotten when the window closes', () => {
  const wnd = openTestWindow(WndSellChoose);
  const rows = () => [0, 1].map((i) => wnd.ui.list.getVirtualElementAt(i) as WndSellChoose_tbl);
  expect(rows().map(({ ui }) => ui.qua.text)).toEqual(['#21001511', '#21001512']);
  wnd.TouchCtrl('list', 1, 'selFlag');
  wnd.TouchCtrl('list', 0, 'selFlag');
  expect([wnd.QueryPos(4), wnd.QueryPos(3), rows().map(({ ui }) => ui.selFlag.selected)]).toEqual([0, 1, [true, true]]);
  wnd.TouchCtrl('list', 1, 'selFlag');
  expect([wnd.QueryPos(4), wnd.QueryPos(3)]).toEqual([-1, 0]);
  wnd.TouchCtrl('btnClose2');
  wnd.Open();
  testHost.frame();
  expect([wnd.QueryPos(3), rows().map(({ ui }) => ui.selFlag.selected)]).toEqual([-1, [false, false]]);
});

it('the list of open windows follows them', () => {
  const wnd = openTestWindow(WndDebug);
  const lines = () => wnd.curSkin?.children.map((line) => line instanceof Label && [line.y, line.text]);
  expect(lines()).toEqual([]);
  openTestWindow(WndSellChoose);
  expect(lines()).toEqual([[100, expect.stringContaining('WndSellChoose-Sell_ChooseSkin')]]);
  UIMgr.Ins.CloseWindow(WND.WndSellChoose);
  testHost.frame();
  expect(lines()).toEqual([]);
});
