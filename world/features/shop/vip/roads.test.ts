import { expect } from 'vitest';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { RechargeTab } from '#game/ui/shop/recharge/RechargePage';
import { funcOfCard } from '#game/ui/shop/vip/cardTerms';
import { WndTipVipup } from '#game/ui/shop/vip/WndTipVipup';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { opener, road } from '#world/game/testing/road';
import { pay } from '../pay/testing';
import { openRechargeCentre } from '../recharge/testing';

const TREASURE_HERO = 102100;

road('recharges lead to VIP 3, its gifts in order, and its treasure', { level: 20 }, async (player) => {
  await player.tap('WndBattleInfo', 'btn_addEMoney');
  await player.tap('WndAddrmb', 'btnIntro');
  await player.tap('WndAddrmb', 'btnAchiGift');
  expect([player.tips(), player.text('WndAddrmb', 'intro_title')]).toEqual([['This gift needs VIP 1.'], 'VIP 0']);
  await player.tap('WndAddrmb', 'btnAddrmb');
  await player.picture('the packages');
  await player.tap('WndAddrmb', 'list_rmb', 3, 'g_main');
  expect(await player.confirm()).toMatch(/1280 diamonds for 128.*1280 more/);
  await pay(player);
  expect([player.gains(), player.text('WndAddrmb', 'my_vip'), player.text('WndAddrmb', 'vip_num')]).toEqual([
    { [Item.diamonds]: 2560 },
    '3',
    '1280/2000',
  ]);

  await player.tap('WndAddrmb', 'btnIntro');
  await player.picture('the VIP levels');
  await player.tap('WndAddrmb', 'btnIntroNext');
  player.tips();
  await player.tap('WndAddrmb', 'btnAchiGift');
  expect([player.tips(), player.gains()]).toEqual([['Claim the gift of VIP 1 first.'], {}]);
  await player.tap('WndAddrmb', 'btnIntroPre');
  await player.tap('WndAddrmb', 'btnAchiGift');
  expect([player.gains(), player.text('WndAddrmb', 'intro_title')]).toEqual([
    { [Item.recruitmentScroll]: 2, [Item.gold]: 20000, [Item.breakthroughStone]: 30 },
    'VIP 2',
  ]);

  const promisesGoods = () => /VIP shops/.test(player.text('WndAddrmb', 'intro_desc'));
  await player.tap('WndAddrmb', 'btnIntroNext');
  expect([player.text('WndAddrmb', 'intro_title'), promisesGoods()]).toEqual(['VIP 3', true]);
  await player.tap('WndAddrmb', 'btnIntroNext');
  expect([player.text('WndAddrmb', 'intro_title'), promisesGoods()]).toEqual(['VIP 4', false]);

  await player.relogin();
  await player.tap('WndBattleInfo', 'btnVip_order');
  await player.tap('WndAct_VipLevGift', 'btnBuy');
  await pay(player);
  expect(player.gains()).toEqual({ [Item.diamonds]: 300, [TREASURE_HERO]: 1, [Item.recruitmentScroll]: 10, [Item.gold]: 100000 });
  expect(player.text('WndAct_VipLevGift', 'btnBuy')).toBe('Bought');
  await player.closeAll();

  await openRechargeCentre(player, RechargeTab.vip);
  await player.tap('WndRmbSvip', 'btnAchiGift');
  expect(player.gains()).toEqual({ [Item.recruitmentScroll]: 4, [Item.gold]: 40000, [Item.breakthroughStone]: 60 });
  expect(player.shows('WndRmbMain', 'flag_vip_gift')).toBe(true);
  await player.tap('WndRmbSvip', 'btnAchiGift');
  await player.until(() => !player.shows('WndRmbMain', 'flag_vip_gift'));
});

road('the VIP treasure closes when its time is up', { level: 20, commands: ['pay 4'] }, async (player) => {
  await player.tap('WndBattleInfo', 'btnVip_order');
  await player.sees('WndAct_VipLevGift');
  expect(player.text('WndAct_VipLevGift', 'left_time')).toMatch(/^11:59/);
  await player.pass({ hours: 12 });
  await player.until(() => !player.windows.includes('WndAct_VipLevGift'));
});

road('privilege cards are bought for money and for diamonds', { level: 20, items: { [Item.diamonds]: 0 } }, async (player) => {
  const buy = (actID: number) => player.tap('WndRmbPrivilege', 'list', { actID }, 'btnBuy');
  await openRechargeCentre(player, RechargeTab.privileges);
  await buy(LocalAct.quickFightCard1);
  expect(player.tips()).toEqual(['This card needs VIP 1.']);
  await buy(LocalAct.voyageAdvanceCard);
  expect(await player.decline()).toMatch(/needs VIP 1/);

  await buy(LocalAct.quickFightCard2);
  await pay(player);
  expect(player.gains()).toEqual({ [Item.diamonds]: 680, [Item.gold]: 136000, [Item.breakthroughStone]: 136 });
  await buy(LocalAct.voyageAdvanceCard);
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.diamonds]: -280, [Item.gold]: 56000, [Item.heroExperience]: 28000 });

  await player.relogin({ hours: 7 });
  await openRechargeCentre(player, RechargeTab.privileges);
  await player.sees('WndRmbPrivilege', 'list', { actID: LocalAct.quickFightCard2 }, /29 days left/);
});

road('a link to a voyage card leads to the cards, where each one opens the next', { veteran: true }, async (player) => {
  const card = (actID: number) => ['WndRmbPrivilege', 'list', { actID }] as const;
  await player.command(`privilegecard ${LocalAct.voyageAdvanceCard}`);
  ZXGoFuncMgr.Ins.OnGoFunc(funcOfCard(LocalAct.voyageSuperCard));
  await player.sees(...card(LocalAct.voyageEpicCard), /Super Voyage Card/);
  await player.tap(...card(LocalAct.voyageSuperCard), 'btnBuy');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.diamonds]: -680, [Item.gold]: 136000, [Item.heroExperience]: 68000 });
  await player.sees(...card(LocalAct.voyageEpicCard), 'btnBuy');
});

road('who wants what only the highest VIP level has is told so, and offered nothing', {}, async (player) => {
  WndTipVipup.Ins.OpenFor('More envelopes come with VIP 15.', 15);
  await player.wait(500);
  expect([player.tips(), player.popups]).toEqual([['This needs VIP 15.'], []]);
});

opener('WndTipVipup', () => WndTipVipup.Ins.OpenFor('More quick fights come with VIP 6.', 6));
