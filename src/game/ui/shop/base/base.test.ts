import { beforeEach, expect, it } from 'vitest';
import { Observer } from '#core/host/Observer';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_item_type } from '#game/data/tables/s_item_type';
import { TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { testHost } from '#platform/host/testing/TestHost';
import { Evt } from '#wire/Evt';
import { redrawAfterLostLink } from '../../redraws';
import { WndShopNew } from '../general/WndShopNew';
import { S_SHOP_ITEM } from '../goods/S_SHOP_ITEM';
import { endGoods, setBought, stockShop } from '../goods/testing/stock';
import { WndShopCamp } from '../modes/WndShopCamp';
import { WndShopContract } from '../modes/WndShopContract';
import { shelvesOf } from './shelves';

let link: TestLink;
let player: TestPlayer;

beforeEach(() => {
  link = TestLink.open();
  player = new TestPlayer();
  fillTable(s_item_type.Ins, [{ sk_id: 104 }]);
});

it('asks only for the tabs that it lacks, and draws when the last of them has come', () => {
  for (const shopType of [68, 3]) {
    stockShop(shopType, {}, {});
    endGoods();
  }
  link.taken();
  const { ui } = openTestWindow(WndShopNew);
  expect([link.taken().filter(([name]) => name.startsWith('MsgShop2')), ui.list_goods.numElements]).toEqual([
    [['MsgShop2.CreateShopReq', { shopType: 161 }]],
    0,
  ]);
  stockShop(161, {});
  endGoods();
  expect(ui.list_goods.numElements).toBe(2);
});

it('asks again for goods when the request was lost with the link', () => {
  redrawAfterLostLink();
  const { ui } = openTestWindow(WndShopContract);
  link.taken();
  stockShop(70, { maxBuyNum: 1 });
  Observer.dispatchEvent(Evt.missedMessagesArrived);
  testHost.frame();
  expect(link.taken()).toMatchObject([['MsgShop2.CreateShopReq', { shopType: 70 }]]);
  endGoods();
  expect(ui.DataList.numElements).toBe(1);
});

it('does not sell a goods whose count has passed its limit', () => {
  const wnd = openTestWindow(WndShopCamp);
  stockShop(152, { maxBuyNum: 2 });
  endGoods();
  setBought(1520001, 3);
  testHost.frame();
  wnd.TouchCtrl('list_goods', 0, 'g_shop');
  expect(player.tips).toEqual(['#10100062']);
});

it('fills the shelves with locked places up to the last step, and takes a goods without a limit as sold out', () => {
  const goods = [1, 1, 1, 1, 1, 0].map((maxBuyNum) => Object.assign(new S_SHOP_ITEM(), { maxBuyNum }));
  const shelves = shelvesOf(goods, [
    { total: 8, bOpen: true, desc: 'early' },
    { total: 11, bOpen: false, desc: 'late' },
  ]);
  expect(shelves.slice(1).map((shelf) => shelf.map((place) => (place.goods ? place.bSellOut : place.strLock)))).toEqual([
    [false, true, '#20010058', '#20010058'],
    ['late', 'late', 'late'],
  ]);
});
