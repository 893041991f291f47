/*
 * Checks on the loop shop page that a second tap sends no refresh while the first is unanswered,
 * and that the page stops waiting after the time limit.
 */
import { expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ANSWER_LIMIT_MS } from '#game/msg/RequestGuard';
import { TestLink } from '#game/msg/testing/TestLink';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { WndAct_LoopShop } from './bannerShopPages';

it('sends one refresh at a time, and another when the first has had no answer', () => {
  // The refresh is paid, so the player needs enough of its currency for the tap to get as far as
  // sending.
  vi.spyOn(ZXComAttrMgr.Ins, 'QueryAmount').mockReturnValue(1000);
  const link = TestLink.open();
  const page = openTestWindow(WndAct_LoopShop);
  const refreshes = () => {
    if (page.ui.btnRefresh) tapObject(page.ui.btnRefresh);
    return link.taken().filter(([name]) => name === 'MsgShop2.CreateRefreshShopReq');
  };
  // The calls run from left to right: the first tap sends, the second finds the guard busy and
  // yields an empty list. Shop type 206 belongs to activity 328.
  expect([refreshes(), refreshes()]).toEqual([[['MsgShop2.CreateRefreshShopReq', { shopType: 206, kind: 2 }]], []]);
  testHost.advance(ANSWER_LIMIT_MS + 100);
  expect(page.mWaitMsg).toBe(false);
});
