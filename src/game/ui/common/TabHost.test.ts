/*
 * Drives a tabbed window with real taps and checks which of its two pages are open after each
 * step.
 */
import { expect, it } from 'vitest';
import { openTestWindow, startScene } from '#core/window/testing/testWindows';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '#game/ui/windows';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import '../rune/inscriptions/WndInscriptionCompose';
import { RegAllWnd } from '../RegAllWnd';
import { WndWickedEquipMake } from '../rune/wickedMaking/WndWickedEquipMake';
import { WndWickedEquipMakeTab } from '../rune/wickedMaking/WndWickedEquipMakeTab';

it('leaves its page as it is when it redraws, and closes one that the player leaves while it loads', () => {
  startScene();
  RegAllWnd();
  const host = openTestWindow(WndWickedEquipMakeTab);
  testHost.frame();
  WndWickedEquipMake.Ins.SetMakePos(2);
  // Position 2 survives because an open page is kept; opening it anew would lose the choice.
  host.OnUpdateUI();
  expect(WndWickedEquipMake.Ins.GetMakePos()).toBe(2);
  tapObject(host.ui.btnTab[1]);
  // No frame passes between the two taps, so the second page is left before it can finish loading.
  tapObject(host.ui.btnTab[0]);
  testHost.frame();
  const pages = [WND.WndWickedEquipMake, WND.WndInscriptionCompose];
  expect(pages.map((page) => UIMgr.Ins.IsOpen(page))).toEqual([true, false]);
  // Closing the host must take its open page along.
  host.SimpleClose();
  expect(pages.map((page) => UIMgr.Ins.IsOpen(page))).toEqual([false, false]);
});
