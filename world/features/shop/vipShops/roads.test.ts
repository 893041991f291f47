import { expect } from 'vitest';
import { RechargeTab } from '#game/ui/shop/recharge/RechargePage';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { openActivity, tapEntrance } from '#world/features/activity/frame/testing';
import { pay } from '#world/features/shop/pay/testing';
import { road } from '#world/game/testing/road';
import { openRechargeCentre } from '../recharge/testing';

const VIP_3 = { level: 20, attributes: { [Attr.vipLevel]: 3 }, items: { [Item.diamonds]: 1000 } };

road('a VIP gift is bought once, and a higher one opens the VIP tip', VIP_3, async (player) => {
  await openActivity(player, LocalAct.vipGiftShop);
  await player.tap('WndAct_VipGift', 'list', /VIP 2 Gift/, 'btn');
  expect(player.gains()).toEqual({
    [Item.diamonds]: -160,
    [Item.recruitmentScroll]: 4,
    [Item.breakthroughStone]: 100,
    [Item.sixHoursOfGold]: 2,
  });

  await player.relogin();
  await openActivity(player, LocalAct.vipGiftShop);
  await player.tap('WndAct_VipGift', 'list', /VIP 5 Gift/, 'btn');
  await player.sees('WndTipVipup', /needs VIP 5/);
  expect([player.gains(), player.rows('WndAct_VipGift', 'list').length]).toEqual([{}, 6]);
});

road('the VIP gifts keep their place in the hub when midnight empties the shops', VIP_3, async (player) => {
  await player.pass('Mon 23:59');
  await openActivity(player, LocalAct.vipGiftShop);
  await player.pass('Tue 00:01');
  await player.sees('WndAct_VipGift', 'list', /VIP 2 Gift/);
});

road('the growth gift leads to the growth VIP, in front of the activities', VIP_3, async (player) => {
  await openActivity(player, LocalAct.vipGiftShop);
  await player.tap('WndAct_VipGift', 'list', /Growth Gift/, 'btn');
  await player.confirm();
  expect(player.popups).toEqual(['WndVipPrivilege']);
});

road('the gift for holders of the Moon Card leads to the card, and is sold with it', VIP_3, async (player) => {
  const buy = async () => {
    await openActivity(player, LocalAct.vipGiftShop);
    await player.tap('WndAct_VipGift', 'list', /Moon Card Gift/, 'btn');
  };
  await buy();
  expect(await player.confirm()).toMatch(/holders of the Moon Card/);
  await player.sees('WndAct_MonthCard');

  await player.command('pay 4');
  await player.relogin();
  player.gains();
  await buy();
  expect(player.gains()).toEqual({
    [Item.diamonds]: -120,
    [Item.recruitmentScroll]: 4,
    [Item.breakthroughStone]: 100,
    [Item.sixHoursOfGold]: 2,
  });
});

road(
  'the pop-up offers one VIP gift after the other, and closes after the last',
  { ...VIP_3, attributes: { [Attr.vipLevel]: 2 } },
  async (player) => {
    await tapEntrance(player, 'sk_get_way', Func.vipGiftOffer);
    await player.tap('WndVipGiftPagoda', 'btn');
    expect(player.text('WndVipGiftPagoda', 'giftName')).toBe('VIP 2 Gift');
    await player.tap('WndVipGiftPagoda', 'btn');
    await player.until(() => !player.windows.includes('WndVipGiftPagoda'));
    expect(player.gains()).toEqual({
      [Item.diamonds]: -240,
      [Item.recruitmentScroll]: 6,
      [Item.breakthroughStone]: 150,
      [Item.sixHoursOfGold]: 3,
    });
  },
);

road('the VIP shop sells goods for diamonds and packs for money', VIP_3, async (player) => {
  await openRechargeCentre(player, RechargeTab.shop);
  await player.sees('WndRmbShop', 'list', 0);
  await player.until(() => player.hasDot('WndRmbShop', 'flag_shop'));
  await player.tap('WndRmbShop', 'list', 0, 'btnBuy');
  await player.tap('WndBuyCheck', 'btnYes');
  expect(player.gains()).toEqual({ [Item.diamonds]: -1, [Item.gold]: 10000 });
  expect(player.rows('WndRmbShop', 'list').slice(-2)).toEqual([
    expect.stringMatching(/VIP 5/),
    expect.stringMatching(/Daily Purse.*Left: 0/),
  ]);
  await player.until(() => !player.hasDot('WndRmbShop', 'flag_shop'));
  await player.pass('Tue 00:01');
  await player.sees('WndRmbShop', 'list', 0, /Daily Purse/);

  await player.tap('WndRmbShop', 'btnTab1');
  await player.sees('WndRmbShop', 'list', 1);
  await player.picture('packs');
  await player.tap('WndRmbShop', 'list', 0, 'btnAddrmb');
  await pay(player);
  expect(player.gains()).toEqual({ [Item.diamonds]: 120, [Item.recruitmentScroll]: 5, [Item.breakthroughStone]: 100 });

  await player.relogin();
  await openRechargeCentre(player, RechargeTab.shop);
  await player.tap('WndRmbShop', 'btnTab1');
  await player.sees('WndRmbShop', 'list', 0, /Left: 1/);
  expect(player.text('WndRmbShop', 'list', 1, 'desc')).toBe('From VIP 5');
  await player.pass('Mon 00:01');
  await player.until(() => /^6d 23h/.test(player.text('WndRmbShop', 'left_time')));
});
