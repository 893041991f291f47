import { expect } from 'vitest';
import { WndBuyItem } from '#game/ui/shop/buy/WndBuyItem';
import { WndBuyLotteryCost } from '#game/ui/shop/buy/WndBuyLotteryCost';
import { WndBuyTempItems } from '#game/ui/shop/buy/WndBuyTempItems';
import { ShopType } from '#game/ui/shop/goods/ShopType';
import { Item } from '#wire/Item';
import { opener, road } from '#world/game/testing/road';

road(
  'temporary items are cheaper by the ten, and the caller goes on once',
  { items: { [Item.diamonds]: 2000, [Item.boundDiamonds]: 0, [Item.recruitmentScroll]: 1 } },
  async (player) => {
    const heard: unknown[] = [];
    WndBuyTempItems.Ins.OpenFor(Item.recruitmentScroll, ShopType.tempItems, 63001, 13, (params) => heard.push(params), 'draw');
    await player.tap('WndBuyTempItems', 'btnAdd');
    expect([player.text('WndBuyTempItems', 'count'), player.text('WndBuyTempItems', 'CostNum')]).toEqual(['13', '1200']);
    await player.tap('WndBuyTempItems', 'btnBuy');
    expect([player.gains(), heard]).toEqual([{ [Item.diamonds]: -1200, [Item.recruitmentScroll]: 13 }, ['draw']]);
  },
);

road('an item is bought at the price of its own row', { items: { [Item.diamonds]: 300 } }, async (player) => {
  WndBuyItem.Ins.Open(Item.wheelToken);
  await player.tap('WndBuyItem', 'btnAdd10');
  await player.tap('WndBuyItem', 'btnBuy');
  expect([player.gains(), player.tips()]).toEqual([{ [Item.diamonds]: -220, [Item.wheelToken]: 11 }, ['Wheel Token x11']]);
});

opener('WndBuyLotteryCost', () => WndBuyLotteryCost.Ins.Open(Item.recruitmentScroll, 2, 7, 2));
