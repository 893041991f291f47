import { expect } from 'vitest';
import { RechargeTab } from '#game/ui/shop/recharge/RechargePage';
import { Item } from '#wire/Item';
import { UserRecord } from '#wire/UserRecord';
import { setUserRecord } from '#world/features/activity/frame/server';
import { takeMail } from '#world/features/social/mail/testing';
import type { Actor } from '#world/game/Actor';
import { road } from '#world/game/testing/road';
import { pay } from '../pay/testing';
import { openRechargeCentre } from './testing';

const PACKS = 'WndRmbGiftPackage';

road('a free pack is taken and a daily pack bought, once a day', { level: 26 }, async (player) => {
  await openRechargeCentre(player, RechargeTab.gifts);
  expect(player.shows(PACKS, 'flag_free0')).toBe(true);
  await player.tap(PACKS, 'list', /Daily Gift/, 'btn_do');
  await player.closeRewards();
  expect(player.shows(PACKS, 'flag_free0')).toBe(false);
  expect(player.gains()).toEqual({ [Item.diamonds]: 10, [Item.gold]: 5000 });
  await player.picture('daily packs');

  await player.tap(PACKS, 'list', /Recruiting/, 'btn_do');
  await pay(player);
  await player.closeRewards();
  expect([player.gains(), player.text(PACKS, 'save_num')]).toEqual([
    { [Item.diamonds]: 60, [Item.recruitmentScroll]: 3, [Item.gold]: 50000 },
    'Save 6 CNY',
  ]);
  player.tips();
  await player.tap(PACKS, 'list', /Recruiting/, 'btn_do');
  await player.tap(PACKS, 'list', /Lord/, 'btn_do');
  expect(player.tips()).toEqual(['There is none left.', 'Your VIP level is too low.']);

  await player.tap(PACKS, 'btn3');
  await player.sees(PACKS, 'list', /Hall of Heroes/);
  await player.picture('special packs');
  await player.relogin({ hours: 7 });
  await openRechargeCentre(player, RechargeTab.gifts);
  await player.sees(PACKS, 'list', /Recruiting/, /Left: 1/);
  expect(player.shows('WndRmbMain', 'newBagNew')).toBe(false);
});

road('the daily bundle brings all daily packs, and is not sold again', { level: 20 }, async (player) => {
  await openRechargeCentre(player, RechargeTab.gifts);
  await player.sees(PACKS, 'list', /Recruiting/);
  await player.tap(PACKS, 'btnBuy');
  await pay(player);
  expect([player.gains(), player.control(PACKS, 'btnBuy').enabled]).toEqual([
    {
      [Item.diamonds]: 300,
      [Item.gold]: 70000,
      [Item.breakthroughStone]: 100,
      [Item.heroExperience]: 40000,
      [Item.recruitmentScroll]: 6,
      [Item.twoHoursOfGold]: 3,
      [Item.heroChest]: 1,
    },
    false,
  ]);
  expect(await player.closeRewards()).toMatch(/300.*70K/);
});

road('one essence pack ends the offer of all three, until the next day', { level: 20, commands: ['pay 1'] }, async (player) => {
  const ESSENCE = 'WndAct_EssenseDay';
  await openRechargeCentre(player);
  await player.sees('WndAct_AddRmb', 'list_rmb');
  await player.picture('the packages');
  await player.tap('WndAct_AddRmb', 'btn_yes');
  await player.tap(ESSENCE, 'DataList', /Might/, 'btn_do');
  await pay(player);
  await player.closeRewards();
  expect([player.gains(), player.control(ESSENCE, 'btn_buy').enabled]).toEqual([
    { [Item.diamonds]: 30, [Item.breakthroughStone]: 40, [Item.heroExperience]: 20000 },
    false,
  ]);
  expect(player.text(ESSENCE, 'left_time0')).toMatch(/^05h 59m/); // The time until midnight on the server, not on the device.

  await player.relogin({ hours: 7 });
  await openRechargeCentre(player);
  await player.tap('WndAct_AddRmb', 'btn_yes');
  await player.tap(ESSENCE, 'btn_buy');
  await pay(player);
  expect(player.gains()).toEqual({
    [Item.diamonds]: 100,
    [Item.gold]: 50000,
    [Item.twoHoursOfGold]: 1,
    [Item.breakthroughStone]: 70,
    [Item.heroExperience]: 20000,
    [Item.recruitmentScroll]: 4,
  });
});

road('each day with a recharge has its reward', { level: 20, commands: ['pay 1'] }, async (player) => {
  const DAYS = 'WndAct_Accumulate';
  const tapDay = (sk_days: number) => player.tap(DAYS, 'DataList', { sk_days }, 'btn_do');
  await openRechargeCentre(player, RechargeTab.days);
  await tapDay(1);
  await player.closeRewards();
  expect(player.shows('WndRmbMain', 'flag_vip_shop0')).toBe(true);
  await player.tap(DAYS, 'btnLogin');
  await player.until(() => !player.shows('WndRmbMain', 'flag_vip_shop0'));
  expect([player.gains(), player.text(DAYS, 'DataList', 0, 'btn_do')]).toEqual([{ [Item.diamonds]: 60, [Item.gold]: 23000 }, 'Later']);

  await player.relogin({ hours: 7 });
  await openRechargeCentre(player, RechargeTab.days);
  await tapDay(2);
  await player.tap('WndAct_AddRmb', 'list_rmb', 0, 'g_main');
  await player.confirm();
  await pay(player);
  await player.tap('WndRmbMain', 'btn5');
  await tapDay(2);
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.diamonds]: 60, [Item.recruitmentScroll]: 2, [Item.gold]: 30000 });
  await player.tap('WndRmbMain', 'btnback');
  await player.until(() => !player.windows.includes(DAYS));
});

/** He has recharged on seven days, and has not claimed the reward of the second one. */
const sevenDays = (actor: Actor) => void setUserRecord(actor, UserRecord.rechargeDays, { 1: 7, 2: 0, 3: 0b1111101 });

road(
  'a recharge after the seventh day is the first of a new round, and what was left of the old one is mailed',
  { level: 20, prepare: sevenDays },
  async (player) => {
    await player.command('pay 1');
    await takeMail(player, /Recharge Days/);
    expect(player.gains()).toEqual({ [Item.recruitmentScroll]: 2, [Item.gold]: 30000 });
    await openRechargeCentre(player, RechargeTab.days);
    await player.tap('WndAct_Accumulate', 'DataList', { sk_days: 1 }, 'btn_do');
    await player.closeRewards();
    expect(player.gains()).toEqual({ [Item.diamonds]: 60, [Item.gold]: 20000 });
  },
);
