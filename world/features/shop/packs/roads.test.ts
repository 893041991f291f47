import { expect } from 'vitest';
import { ZxUserReuseMgr } from '#game/model/ZxUserReuseMgr';
import { WndDiyGift } from '#game/ui/shop/packs/WndDiyGift';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { tapEntrance } from '#world/features/activity/frame/testing';
import { pay } from '#world/features/shop/pay/testing';
import { give, packageOf } from '#world/game/goods';
import { road } from '#world/game/testing/road';
import { DIY_GIFT } from './content';
import { addGiftBag } from './giftBags';

road('level packages are taken in order, until their dot goes out', { level: 22, items: { [Item.diamonds]: 50 } }, async (player) => {
  const entrance = ['WndMapEntrance', 'act_btn_list', { id: Func.levelPackages }] as const;
  await player.tap('WndBattle', 'btnMap');
  expect(player.hasDot(...entrance)).toBe(true);
  await tapEntrance(player, 'sk_get_way', Func.levelPackages);
  await player.tap('WndLevPackage', 'tabs', 1, 'btnTab');
  await player.tap('WndLevPackage', 'btnGet');
  expect([player.tips(), player.gains()]).toEqual([['Claim the pack before it first.'], {}]);

  await player.tap('WndLevPackage', 'tabs', 0, 'btnTab');
  await player.tap('WndLevPackage', 'btnGet');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.recruitmentScroll]: 3, [Item.gold]: 20000 });
  await player.tap('WndLevPackage', 'btnGet');
  expect(await player.confirm()).toContain('more diamonds');
  await player.close('WndAddrmb');
  await player.command(`additem ${Item.diamonds} 100`);
  await tapEntrance(player, 'sk_get_way', Func.levelPackages);
  await player.tap('WndLevPackage', 'btnGet');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.diamonds]: -100, [Item.recruitmentScroll]: 5, [Item.breakthroughStone]: 100 });
  await player.close('WndLevPackage');
  await player.until(() => !player.hasDot(...entrance));

  await player.relogin();
  await tapEntrance(player, 'sk_get_way', Func.levelPackages);
  await player.sees('WndLevPackage', /Reach level 30/);
  expect([player.rows('WndLevPackage', 'tabs'), !!ZxUserReuseMgr.Ins.QueryType(Item.travellersBag)]).toEqual([['Level 30'], true]);
});

road('a DIY item becomes what was chosen', { level: 20 }, async (player) => {
  expect(WndDiyGift.Ins.CheckOpen(DIY_GIFT, true)).toBe(false);
  await player.tap('WndDiyGift', 'list', 1);
  await player.settle('WndDiyGift');
  await player.tap('WndDiyGift', 'list', 4);
  expect(player.tips()).toEqual(['Needs VIP 6']);
  await player.close('WndTipVipup');
  await player.tap('WndDiyGift', 'btnYes');

  await player.relogin();
  expect(WndDiyGift.Ins.CheckOpen(DIY_GIFT, true)).toBe(true);
  give(player.session, packageOf(player.server, DIY_GIFT));
  expect(player.gains()).toEqual({ [Item.breakthroughStone]: 200, [Item.gold]: 10000 });
});

road(
  'a gift bag opens its free half, then the paid one, each day for a week',
  { level: 20, attributes: { [Attr.rechargedEMoney]: 10 }, prepare: (actor) => addGiftBag(actor, Item.travellersBag) },
  async (player) => {
    const BAG = 'Wnd_Optimize_GiftBags';
    const openBag = async () => {
      await player.tap('WndBattle', 'btnBagNew');
      await player.tap('WndBagNew', 'list', { TypeID: Item.travellersBag });
      await player.sees(BAG, /Until 2026\/1\/11/);
    };
    await openBag();
    expect(player.control(BAG, 'btnPaid').enabled).toBe(false);
    await player.tap(BAG, 'btnFree');
    await player.closeRewards();
    expect(player.gains()).toEqual({ [Item.gold]: 5000, [Item.breakthroughStone]: 10 });
    await player.tap(BAG, 'btnPaid');
    await pay(player);

    await player.relogin();
    await openBag();
    await player.tap(BAG, 'btnPaid');
    await player.closeRewards();
    expect(player.gains()).toEqual({ [Item.diamonds]: 180, [Item.recruitmentScroll]: 2, [Item.twoHoursOfGold]: 1 });
    // Nothing is left to open today.
    expect(player.shows('WndBagNew', 'list', { TypeID: Item.travellersBag }, 'UseFlag1')).toBe(false);

    await player.pass({ days: 6 });
    await player.until(() => player.control(BAG, 'btnFree').enabled);
    await player.pass({ days: 1 });
    await player.until(() => !player.windows.includes(BAG));
  },
);

road('the quick-fight card cannot be bought while it runs', { level: 30 }, async (player) => {
  await player.tap('WndBattleInfo', 'btnActivityQuickFight');
  await player.tap('WndActivityQuickFight', 'btnBuy');
  await pay(player);
  await player.until(() => player.text('WndActivityQuickFight', 'btnBuy') === 'Active');
  expect(player.control('WndActivityQuickFight', 'btnBuy').enabled).toBe(false);

  // The icon now stands for the other card.
  await player.close('WndActivityQuickFight');
  await player.tap('WndBattleInfo', 'btnActivityQuickFight');
  await player.sees('WndRmbPrivilege', /Quick Fight Card/);
});
