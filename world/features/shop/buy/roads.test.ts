import { expect } from 'vitest';
import { WndBuyItem } from '#game/ui/shop/buy/WndBuyItem';
import { WndBuyLotteryCost } from '#game/ui/shop/buy/WndBuyLotteryCost';
import { WndBuyTempItems } from '#game/ui/shop/buy/WndBuyTempItems';
import { ShopType } from '#game/ui/shop/goods/ShopType';
import { opener, road } from '#world/game/testing/road';
import { Coin, Thing } from '../goods/things';
import { WHEEL_TOKEN } from './content';

const { diamonds, boundDiamonds } = Coin;

road(
  'temporary items are cheaper by the ten, and the caller goes on once',
  { items: { [diamonds]: 2000, [boundDiamonds]: 0, [Thing.scroll]: 1 } },
  async (player) => {
    const heard: unknown[] = [];
    WndBuyTempItems.Ins.OpenFor(Thing.scroll, ShopType.tempItems, 63001, 13, (params) => heard.push(params), 'draw');
    await player.tap('WndBuyTempItems', 'btnAdd');
    expect([player.text('WndBuyTempItems', 'count'), player.text('WndBuyTempItems', 'CostNum')]).toEqual(['13', '1200']);
    await player.tap('WndBuyTempItems', 'btnBuy');
    expect([player.gains(), heard]).toEqual([{ [diamonds]: -1200, [Thing.scroll]: 13 }, ['draw']]);
  },
);

road('an item is bought at the price of its own row', { items: { [diamonds]: 300 } }, async (player) => {
  WndBuyItem.Ins.Open(WHEEL_TOKEN);
  await player.tap('WndBuyItem', 'btnAdd10');
  await player.tap('WndBuyItem', 'btnBuy');
  expect([player.gains(), player.tips()]).toEqual([{ [diamonds]: -220, [WHEEL_TOKEN]: 11 }, ['Wheel Token x11']]);
});

opener('WndBuyLotteryCost', () => WndBuyLotteryCost.Ins.Open(Thing.scroll, 2, 7, 2));
