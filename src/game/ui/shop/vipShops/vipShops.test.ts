/*
 * Checks that the pop-up requests a shop without goods once and stays open, then closes when the
 * goods end with nothing to offer.
 */
import { expect, it } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { TestLink } from '#game/msg/testing/TestLink';
import { endGoods, stockShop } from '../goods/testing/stock';
import { WndVipGiftPagoda } from './WndVipGiftPagoda';

it('asks once for an empty shop, and closes', () => {
  const link = TestLink.open();
  stockShop(23);
  const wnd = openTestWindow(WndVipGiftPagoda);
  // Counts only what was sent since the previous call.
  const asked = () => link.taken().filter(([name]) => name === 'MsgShop2.CreateShopReq').length;
  expect([asked(), !!wnd.curSkin]).toEqual([1, true]);
  endGoods();
  expect([asked(), !!wnd.curSkin]).toEqual([0, false]);
});
