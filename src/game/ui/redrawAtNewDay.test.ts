/*
 * Checks with a simulated clock that the new day redraws an open window once, after a delay.
 */
import { expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { openTestWindow } from '#core/window/testing/testWindows';
import { testHost } from '#platform/host/testing/TestHost';
import { Evt } from '#wire/Evt';
import { redrawAtNewDay } from './redrawAtNewDay';
import { WndMail } from './social/mail/WndMail';

// The spy is set after the opening, so the first draw is not counted. No redraw has come 500 ms
// after the event, and exactly one by 1500 ms.
it('a window that is open at midnight is drawn again when the new counts have arrived', () => {
  redrawAtNewDay();
  const redraw = vi.spyOn(openTestWindow(WndMail), 'OnUpdateUI');
  Observer.dispatchEvent(Evt.newDay);
  testHost.advance(500);
  const early = redraw.mock.calls.length;
  testHost.advance(1000);
  expect([early, redraw.mock.calls.length]).toEqual([0, 1]);
});
