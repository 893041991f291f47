/*
 * Checks that an open question gives way to the "has changed" text when a day begins or an
 * activity ends, while a one-button message stays. `beforeEach` sets up the scene and the confirm
 * window before `withdrawOldQuestions` adds its listeners. The tests then open dialogs with `say`,
 * move the time of `testHost` and read the text back with `shown`.
 */
import { beforeEach, expect, it } from 'vitest';
import { strGet } from '#core/base/strings';
import { Observer } from '#core/host/Observer';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { startScene, useTestSkins } from '#core/window/testing/testWindows';
import { baseWindows, WND_BASEID } from '#core/window/WND_BASEID';
import { enterWindow } from '#core/window/WND_INFO';
import { WndConfirm2 } from '#core/window/WndConfirm2';
import { receive } from '#game/msg/testing/TestLink';
import { testHost } from '#platform/host/testing/TestHost';
import { MINUTE_MS, SECOND_MS } from '#platform/time/durations';
import { Evt } from '#wire/Evt';
import { parseActInfoCreate } from '#wire/MsgCard2';
import { withdrawOldQuestions } from './oldQuestions';

const HAS_CHANGED = strGet(10100060);

beforeEach(() => {
  startScene();
  useTestSkins();
  enterWindow(WND_BASEID.WND_CONFIRM, 'WndConfirm2', baseWindows.WND_CONFIRM.options);
  tmpConfirmInfo.GSetConfirmWnd(WndConfirm2.Ins);
  withdrawOldQuestions();
});

const say = (text: string, buttons: number) => {
  tmpConfirmInfo.get().SetBtnNum(buttons).SetContent(text).OpenWnd();
  testHost.frame();
};
/** The text of the dialog, after a frame. */
const shown = () => {
  testHost.frame();
  return WndConfirm2.Ins.shownQuestion?.Content;
};

it('a question is withdrawn when a day begins, and once more when the new counts have come, but a message stays', () => {
  // Two buttons make a question, one makes a message. The second dialog opens after the event, so
  // that the withdrawal a second later has something to meet.
  const seen = [2, 1].map((buttons) => {
    say('Pay?', buttons);
    Observer.dispatchEvent(Evt.newDay);
    const atMidnight = shown();
    say('Pay now?', buttons);
    testHost.advance(SECOND_MS);
    return [atMidnight, shown()];
  });
  expect(seen).toEqual([
    [HAS_CHANGED, HAS_CHANGED],
    ['Pay?', 'Pay now?'],
  ]);
});

it('a question is withdrawn when an activity ends, even if the device has slept until then', () => {
  // It is 18:00.
  for (const [ActID, endTime] of [
    [1, 2601051730],
    [2, 2601051801],
    [3, 2601051805],
  ])
    receive(parseActInfoCreate, { ActID, endTime });
  // 59 seconds stop just short of the 18:01 end, two more pass it. The 17:30 end is already over
  // and must not count as the next one, or "Pay?" would be gone in the first round.
  const seen = [59 * SECOND_MS, 2 * SECOND_MS].map((ms, i) => {
    if (!i) say('Pay?', 2);
    testHost.advance(ms, SECOND_MS);
    return shown();
  });
  say('Pay now?', 2);
  // Only the wall clock jumps, past the 18:05 end. The next look, a second later, must notice it
  // by comparing times, not by having waited long enough.
  testHost.wallStart += 10 * MINUTE_MS;
  testHost.advance(SECOND_MS);
  expect([...seen, shown()]).toEqual(['Pay?', HAS_CHANGED, HAS_CHANGED]);
});
