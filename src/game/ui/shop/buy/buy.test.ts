import { beforeEach, expect, it } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_item_type } from '#game/data/tables/s_item_type';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { SetAttrPlain } from '#wire/Msgh5new';
import { OnBuyItemRet as OnItemBought } from '#wire/MsgKVRE';
import { OnBuyItemRet } from '#wire/MsgShop2';
import { discountText } from '../goods/prices';
import { S_SHOP_ITEM } from '../goods/S_SHOP_ITEM';
import { ShopTill } from '../goods/ShopTill';
import { WndBuyItem } from './WndBuyItem';
import { WndBuyLotteryCost } from './WndBuyLotteryCost';
import { WndBuyPackage } from './WndBuyPackage';
import { WndBuyTempItems } from './WndBuyTempItems';

let link: TestLink;
let player: TestPlayer;

const hold = (attributeId: number, value: number) => receive(SetAttrPlain, { attributeId, value });
const goodsFor100Gold = (more: Partial<S_SHOP_ITEM> = {}) =>
  Object.assign(new S_SHOP_ITEM(), { goodsID: 30001, SN: 5, PriceType1: Item.gold, PriceNum1: 100 }, more);

beforeEach(() => {
  link = TestLink.open();
  player = new TestPlayer();
  fillTable(s_item_type.Ins, [
    { sk_id: Item.wheelToken, sk_cost_item_type: Item.diamonds, sk_cost_item_num: 30 },
    { sk_id: Item.gold, sk_name: 'Gold' },
  ]);
});

it.each([
  ['stops at the limit', { maxBuyNum: 8, hasBuyNum: 1 }, 9999, ['btnAdd10', 'btnAdd1'], '7', ['#320000399']],
  ['stops at what can be paid', {}, 250, ['btnAdd10', 'btnAdd1'], '2', ['#600000164 Gold']],
  ['ignores a step below one', {}, 9999, ['btnAdd1', 'btnAdd1', 'btnDec10'], '3', []],
])('the count of a goods %s', (_name, goods, gold, taps, count, tips) => {
  hold(Attr.gold, gold);
  WndBuyPackage.Ins.Open(3, goodsFor100Gold(goods));
  const wnd = openTestWindow(WndBuyPackage);
  for (const button of taps) wnd.TouchCtrl(button);
  expect([wnd.ui.count.text, player.tips]).toEqual([count, tips]);
});

it('more can be bought at once after the player has got more to pay with', () => {
  hold(Attr.gold, 100);
  WndBuyPackage.Ins.Open(3, goodsFor100Gold());
  const wnd = openTestWindow(WndBuyPackage);
  hold(Attr.gold, 300);
  wnd.TouchCtrl('btnAdd10');
  expect(wnd.ui.count.text).toBe('3');
});

it.each([
  [80, 100, '#30000175 8 20'],
  [5, 6, '#30000175 8.3 16'],
])('a price of %d in place of %d promises no more discount than is given', (PriceNum1, oldPrice, text) => {
  const { discount, percent } = goodsFor100Gold({ PriceNum1, oldPrice });
  expect(discountText(discount, percent)).toBe(text);
});

it('sends one purchase at a time, and the next after a refusal', () => {
  const buy = () => ShopTill.Ins.buy(3, goodsFor100Gold());
  expect([buy(), buy()]).toEqual([true, false]);
  receive(OnBuyItemRet, { suc: 0, shopType: 3 });
  expect(buy()).toBe(true);
});

it('keeps the dialog of an item open until it is bought', () => {
  hold(Attr.diamonds, 60);
  WndBuyItem.Ins.Open(Item.wheelToken, 2);
  const wnd = openTestWindow(WndBuyItem);
  wnd.TouchCtrl('btnBuy');
  receive(OnItemBought, { ok: 0 });
  expect([link.taken(), player.tips, !!wnd.curSkin]).toEqual([
    [['MsgKVRE.BuyItemReq', { itemType: Item.wheelToken, num: 2 }]],
    ['#440000524'],
    true,
  ]);
  receive(OnItemBought, { ok: 1 });
  expect(wnd.curSkin).toBeUndefined();
});

it('moves lottery tickets by the draw, and asks for whole draws', () => {
  WndBuyLotteryCost.Ins.Open(Item.wheelToken, 6, 7, 2);
  const wnd = openTestWindow(WndBuyLotteryCost);
  for (const button of ['btnAdd1', 'btnAdd1', 'OpenOkBt']) wnd.TouchCtrl(button);
  expect([player.tips, link.taken()]).toEqual([['#440000664'], [['MsgCommon.UserSkinLotteryReq', { num: 3 }]]]);
});

it.each([
  [63, 63001, 23, 2100],
  [64, 63002, 2, 1800],
])('checks the diamonds for temporary items of shop %i against the cost that is shown', (shopType, goodsId, count, cost) => {
  hold(Attr.diamonds, cost - 1);
  WndBuyTempItems.Ins.OpenFor(Item.wheelToken, shopType, goodsId, count);
  const wnd = openTestWindow(WndBuyTempItems);
  wnd.TouchCtrl('btnBuy');
  expect([wnd.ui.CostNum.text, link.taken()]).toEqual([String(cost), []]);
  hold(Attr.diamonds, cost);
  wnd.TouchCtrl('btnBuy');
  expect(link.taken()).toMatchObject([['MsgShop2.CreateBuyItemReq', { shopType, goodsId, count, sn: 0 }]]);
});

it('closes neither a dialog nor its callback for the answer about another item', () => {
  hold(Attr.diamonds, 9999);
  const gone: string[] = [];
  const openFor = (itemType: number) =>
    WndBuyTempItems.Ins.OpenFor(itemType, 63, 63001, 1, (name) => gone.push(String(name)), `${itemType}`);
  openFor(Item.wheelToken);
  const temp = openTestWindow(WndBuyTempItems);
  temp.TouchCtrl('btnBuy');
  temp.SimpleClose();
  openFor(Item.gold);
  openTestWindow(WndBuyTempItems);
  receive(OnBuyItemRet, { suc: 1, shopType: 63 });
  expect([gone, !!temp.curSkin]).toEqual([[`${Item.wheelToken}`], true]);
  temp.TouchCtrl('btnBuy');
  receive(OnBuyItemRet, { suc: 1, shopType: 63 });
  expect([gone, !!temp.curSkin]).toEqual([[`${Item.wheelToken}`, `${Item.gold}`], false]);

  WndBuyItem.Ins.Open(Item.wheelToken);
  const wnd = openTestWindow(WndBuyItem);
  wnd.TouchCtrl('btnBuy');
  wnd.SimpleClose();
  WndBuyItem.Ins.Open(Item.wheelToken);
  openTestWindow(WndBuyItem);
  receive(OnItemBought, { ok: 1 });
  expect(!!wnd.curSkin).toBe(true);
});
