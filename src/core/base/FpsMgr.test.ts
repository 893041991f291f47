/*
 * Drives the frame-rate watch by moving the clock by hand and checks when the player is asked
 * about the low-frame mode. Before each test the manager gets a game that is past its guide, and a
 * confirm window in which the question can be answered.
 */
import { beforeEach, expect, test } from 'vitest';
import { startScene, useTestSkins } from '#core/window/testing/testWindows';
import { UIMgr } from '#core/window/UIMgr';
import { WND_BASEID } from '#core/window/WND_BASEID';
import { enterWindow } from '#core/window/WND_INFO';
import { WndConfirm2 } from '#core/window/WndConfirm2';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { FpsMgr } from './FpsMgr';

let isLow: boolean;

/** Runs frames at intervals of `ms` for this number of seconds. */
function frames(ms: number, seconds: number): void {
  for (let passed = 0; passed < seconds * 1000; passed += ms) {
    testHost.time += ms;
    FpsMgr.Ins.Update();
  }
}

const isAsked = () => UIMgr.Ins.IsWndVisible(WND_BASEID.WND_CONFIRM);

beforeEach(() => {
  startScene();
  useTestSkins();
  enterWindow(WND_BASEID.WND_CONFIRM, 'WndConfirm2', { skin: 'InformationSkin' });
  FpsMgr.Ins.question.GSetConfirmWnd(WndConfirm2.Ins);
  isLow = false;
  // Backed by `isLow`, so a test can preset the mode and also see what the answer wrote.
  const lowFrame = {
    get IsLow() {
      return isLow;
    },
    SetLow: (on: boolean) => {
      isLow = on;
    },
  };
  FpsMgr.Ins.game = { isPastGuide: () => true, lowFrame };
});

test('ten low seconds in a row bring the question; a new run of the map counts anew', () => {
  // Frames of 100 ms give samples of 10, below the default limit of 15. The first frame after
  // `Start` only notes the time, so 9.5 seconds yield 9 samples and 11 seconds yield 10. `End`
  // clears the count, so the short runs do not add up.
  for (const seconds of [9.5, 9.5, 11]) {
    expect(isAsked()).toBe(false);
    FpsMgr.Ins.End();
    FpsMgr.Ins.Start();
    frames(100, seconds);
    testHost.frame();
  }
  expect(isAsked()).toBe(true);
  tapObject(WndConfirm2.Ins.ui.Btn_Yes);
  expect(isLow).toBe(true);
});

test('nothing is watched before the start, in the low-frame mode, or without a game', () => {
  FpsMgr.Ins.DelayStart();
  frames(100, 11);
  isLow = true;
  FpsMgr.Ins.Start();
  frames(100, 11);
  FpsMgr.Ins.game = undefined;
  FpsMgr.Ins.Start();
  frames(100, 11);
  testHost.frame();
  expect(isAsked()).toBe(false);
});
