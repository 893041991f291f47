import { expect } from 'vitest';
import { WndButtonShop } from '#game/ui/shop/general/WndButtonShop';
import { GOODS_A_SHOP, ShopType } from '#game/ui/shop/goods/ShopType';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgShop2';
import { pieceOf } from '#world/content/ids';
import { amountOf } from '#world/game/goods';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { findShop, stockOf } from '../goods/stock';

const [STONES, PACK, CHOICE, LOCKED] = [0, 1, 2, 3];
const goods = (row: number) => ['WndShopNew', 'list_goods', row] as const;

async function openMarket(player: Gamer): Promise<void> {
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnShop');
  await player.sees(...goods(STONES));
}

road(
  'the general shop sells by the piece, by the package and by choice',
  { level: 20, items: { [Item.heroSoul]: 1500, [Item.gold]: 5000 } },
  async (player) => {
    await openMarket(player);
    await player.tap(...goods(STONES));
    await player.tap('WndBuyCheck', 'btnAdd10');
    await player.tap('WndBuyCheck', 'btnAdd1');
    expect([player.text('WndBuyCheck', 'cost_num0'), player.tips()]).toEqual(['240', ['You cannot buy more of this.']]);
    await player.tap('WndBuyCheck', 'btnYes');
    expect(player.gains()).toEqual({ [Item.heroSoul]: -240, [Item.breakthroughStone]: 30 });

    await player.tap(...goods(PACK));
    await player.tap('WndBuyPackage', 'btnYes');
    expect(player.gains()).toEqual({
      [Item.heroSoul]: -300,
      [Item.gold]: -2000,
      [Item.heroExperience]: 5000,
      [Item.breakthroughStone]: 20,
      [Item.recruitmentScroll]: 1,
    });

    await player.tap(...goods(CHOICE));
    await player.tap('WndOpenBox4in1', 'list', 1, 'cbSel');
    await player.tap('WndOpenBox4in1', 'btn_yes');
    expect(player.gains()).toEqual({ [Item.heroSoul]: -500, [pieceOf(102100)]: 5 });
    expect(player.text('WndShopNew', 'price_num0')).toBe('460');

    await player.relogin();
    await openMarket(player);
    player.tips();
    await player.tap(...goods(STONES));
    await player.tap(...goods(LOCKED));
    expect([player.tips(), player.gains()]).toEqual([['This is sold out.', 'Opens at level 70'], {}]);
    await player.picture('with one goods sold out');

    await player.pass({ days: 1 });
    await player.until(() => player.text(...goods(STONES), 'desc_num') === 'Bought 0/6');
  },
);

road(
  'free refreshes come before paid ones, and come back at noon',
  { level: 20, items: { [Item.diamonds]: 100, [Item.heroSoul]: 80 } },
  async (player) => {
    await openMarket(player);
    await player.tap(...goods(STONES));
    await player.tap('WndBuyCheck', 'btnYes');
    player.gains();
    expect(player.hasDot('WndShopNew', 'img_flag0')).toBe(true);
    await player.tap('WndShopNew', 'btnRefresh');
    expect(player.text(...goods(STONES), 'desc_num')).toBe('Bought 0/6');
    await player.tap('WndShopNew', 'btnRefresh');
    await player.until(() => !player.hasDot('WndShopNew', 'img_flag0'));
    expect([player.gains(), player.text('WndShopNew', 'freshTime')]).toEqual([{}, expect.stringMatching(/^17:59:/)]);

    await player.tap('WndShopNew', 'btnRefresh');
    await player.tap('WndConfirm2', 'check');
    expect(await player.confirm()).toMatch(/30 × Diamonds/);
    expect(player.gains()).toEqual({ [Item.diamonds]: -30 });

    await player.tap('WndShopNew', 'btnTab1');
    expect(player.shows('WndShopNew', 'btnRefresh')).toBe(true);
    await player.tap('WndShopNew', 'btnTab2');
    await player.picture('supplies');
    await player.tap('WndShopNew', 'btnTab0');
    // One comes back while he is asked for the price of another.
    await player.pass('Tue 11:59');
    await player.tap('WndShopNew', 'btnRefresh');
    await player.pass('Tue 12:01');
    await player.until(() => player.text('WndShopNew', 'btnRefresh') === 'Free refresh');
    player.gains();
    expect([await player.confirm(), player.gains()]).toEqual([expect.stringMatching(/30 × Diamonds/), {}]);
    await player.sees('WndShopNew', 'btnRefresh', /30/);
  },
);

road(
  'what was bought before an update still counts after it',
  {
    level: 20,
    prepare(actor) {
      const shop = findShop(actor, ShopType.talents);
      // Saved worlds know goods by their shop and their place in it. The Green Rune has the eighth, and the Violet one the ninth.
      const savedId = (place: number) => ShopType.talents * GOODS_A_SHOP + place;
      if (shop) Object.assign(stockOf(actor, shop).bought, { [savedId(8)]: 10, [savedId(9)]: 3 });
    },
  },
  async (player) => {
    await openMarket(player);
    await player.tap('WndShopNew', 'btnTab2');
    const boughtOf = (name: RegExp) => player.text('WndShopNew', 'list_goods', name, 'desc_num');
    expect([/Green Rune/, /Violet Rune/].map(boughtOf)).toEqual(['Bought 10/10', 'Bought 3/3']);
  },
);

road('the treasure shop sells each find once and limits paid refreshes', { level: 20, items: { [Item.diamonds]: 500 } }, async (player) => {
  const openTreasures = async () => {
    await player.tap('WndBattle', 'btnMap');
    await player.tap('WndMapEntrance', 'btnShop2');
  };
  await openTreasures();
  await player.tap('WndShop', 'goods0', 'btn');
  expect(await player.confirm()).toMatch('Buy Breakthrough Stone?');
  expect(player.gains()).toEqual({ [Item.diamonds]: -30, [Item.breakthroughStone]: 20 });

  await player.relogin();
  await openTreasures();
  player.tips();
  await player.tap('WndShop', 'goods0', 'btn');
  expect(player.tips()).toEqual(['This is sold out.']);
  await player.picture('one sold');

  for (let i = 0; i < 3; i++) await player.tap('WndShop', 'btnRefresh');
  expect([player.gains(), player.shows('WndShop', 'goods0', 'g_sellout')]).toEqual([{}, false]);
  for (let i = 0; i < 6; i++) await player.tap('WndShop', 'btnRefresh');
  expect([player.gains(), player.tips()]).toEqual([{ [Item.diamonds]: -100 }, ['You have no refresh left today.']]);

  await player.pass({ days: 1 });
  await player.until(() => player.text('WndShop', 'btnRefresh') === 'Free 3/3');
  await player.sees('WndShop', 'goods5');
});

road('the chooser leads to the diamond stall, whose goods have come unasked', { veteran: true }, async (player) => {
  WndButtonShop.Ins.Open();
  await player.tap('WndButtonShop', 'btnIngot');
  await player.tap(...goods(1));
  for (let i = 0; i < 8; i++) await player.tap('WndBuyCheck', 'btnAdd1');
  expect(player.text('WndBuyCheck', 'cost_num0')).toBe('1080');
  await player.tap('WndBuyCheck', 'btnYes');
  expect(player.gains()).toEqual({ [Item.diamonds]: -1080, [Item.breakthroughStone]: 450 });
});

road('the server refuses what no window would send', { level: 20 }, async (player) => {
  const bob = player.meet('bob', { level: 20, items: { [Item.heroSoul]: 5000 } });
  const shopType = ShopType.heroes;
  const [{ SN: sn }] = bob.say(wire.CreateShopReq, { shopType }).heard(wire.parseGoodsListItem);
  const sound = { shopType, goodsId: 680001, count: 1, choice: 0, sn };
  const faults = [{ count: 7 }, { count: 0 }, { sn: sn + 1 }, { goodsId: 680003 }, { goodsId: 680004 }, { goodsId: 680099 }, {}];
  for (const fault of faults) bob.say(wire.CreateBuyItemReq, { ...sound, ...fault });
  expect(amountOf(player.recordOf('bob'), Item.heroSoul)).toBe(5000 - 40);
});
