/*
 * Checks how the battle-begin and rage banners open, end and change state, with time moved by hand
 * through the test host. The setup before each test starts a scene, loads the hub skins, registers
 * the windows and then begins listening for the event that ends a banner. The length of that list
 * is therefore the number of ends heard in the current test, which is how the tests detect a
 * missing or repeated one.
 */
import { beforeEach, expect, it } from 'vitest';
import { useThemeAdapter } from '#core/skin/skinFiles';
import { openTestWindow, startScene, useTestSkins } from '#core/window/testing/testWindows';
import { UIMgr } from '#core/window/UIMgr';
import { hearing } from '#game/msg/testing/hearing';
import { testHost } from '#platform/host/testing/TestHost';
import { Evt } from '#wire/Evt';
import { readSkins } from '#world/content/skins/skins';
import { RegAllWnd } from '../../RegAllWnd';
import { WND } from '../../windows';
import { WndBattleBegin } from './WndBattleBegin';
import { WndBattleRage } from './WndBattleRage';

let over: unknown[];
beforeEach(() => {
  startScene();
  useTestSkins(readSkins('hub'));
  RegAllWnd();
  over = hearing(Evt.battleBannerOver);
});

it('opens a battle once, however the banner ends', () => {
  const open = () => {
    WndBattleBegin.Ins.Open();
    return openTestWindow(WndBattleBegin, readSkins('hub'));
  };
  open();
  testHost.advance(500);
  // The second opening comes 500 into the first banner, and the two together must still give a
  // single end event.
  open();
  testHost.advance(5000);
  expect([over.length, UIMgr.Ins.IsWndVisible(WND.WndBattleBegin)]).toEqual([1, false]);
  // Closing early must count as an end too. The further 5000 gives a leftover timer the chance to
  // fire, which would make the total 3 instead of 2.
  open().SimpleClose();
  testHost.advance(5000);
  expect(over.length).toBe(2);
});

it('does not keep a battle waiting for a banner without a skin', () => {
  useTestSkins({ BattleBeginSkin: '' });
  WndBattleBegin.Ins.Open();
  testHost.advance(3000);
  expect(over.length).toBe(1);
});

it('gives up a banner whose skin comes when the battle has begun', () => {
  let arrive = () => {};
  // The adapter keeps the callback instead of calling it, so the test decides when the skin
  // arrives.
  useThemeAdapter({ getTheme: (_path, onLoaded) => void (arrive = () => onLoaded(readSkins('hub').BattleBeginSkin)) });
  WndBattleBegin.Ins.Open();
  testHost.advance(3000);
  // The skin arrives only after 3000 has passed. It must neither open the window nor add a second
  // event to the one already counted.
  arrive();
  testHost.advance(500);
  expect([over.length, UIMgr.Ins.IsOpen(WND.WndBattleBegin)]).toEqual([1, false]);
});

it('announces the rage, and plays it once', () => {
  const wnd = WndBattleRage.Ins;
  // `ResetState` changes an open window, but does not open one.
  wnd.ResetState();
  expect(UIMgr.Ins.IsWndVisible(WND.WndBattleRage)).toBe(false);
  wnd.Open(true);
  const { ui } = openTestWindow(WndBattleRage, readSkins('hub'));
  const seen = () => [ui.round5, ui.round6, ui.kuangbao].map(({ visible }) => visible);
  // Opening shows round5 alone; the ResetState that follows swaps it for round6 and kuangbao and
  // starts the rage.
  expect([seen(), wnd.IsPlayingRage]).toEqual([[true, false, false], false]);
  wnd.ResetState();
  expect([seen(), wnd.IsPlayingRage]).toEqual([[false, true, true], true]);
  testHost.advance(4000);
  wnd.ResetState();
  expect(wnd.IsPlayingRage).toBe(false);
});
