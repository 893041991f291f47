import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { SpareAct } from '#wire/SpareAct';
import { road } from '#world/game/testing/road';
import { grantPackage } from '../../shop/pay/orders';
import { pay } from '../../shop/pay/testing';
import { takeMail } from '../../social/mail/testing';
import { leaveOnly, openActivity } from '../frame/testing';
import { comeBackAfter } from '../loginDays/testing';
import { payForGoods } from '../packs/testing';
import { OPENING_PACK, WEEKEND_PACKAGE } from './activities';

const [DIRECT, OPENING, WEEKEND] = ['WndAct_DirectPurchase', 'WndAct_OpenServiceRecharge', 'WndAct_Weekend'];

road('a direct purchase is bought, claimed, and followed by the next', { level: 10 }, async (player) => {
  await openActivity(player, 2562);
  await player.tap(DIRECT, 'btnGet');
  await pay(player);
  expect([player.gains()[Item.diamonds], player.text(DIRECT, 'btnGet')]).toEqual([60, 'Claim']);
  await player.tap(DIRECT, 'btnGet');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.gold]: 30_000, [Item.breakthroughStone]: 60, [Item.recruitmentScroll]: 2 });
  await player.relogin();
  await openActivity(player, 2562);
  expect(player.text(DIRECT, 'btnGet')).toBe('18.000 CNY');
});

road(
  "the founder's pack is claimed in the show phase, and then its window goes",
  { level: 10, time: 'Fri 23:50', serverAge: 74 },
  async (player) => {
    await player.tap('WndBattleInfo', 'g_OpenServiceRecharge');
    await player.tap(OPENING, 'btnFunc');
    await pay(player);
    await player.close(OPENING);
    await player.pass({ hours: 1 });
    await player.tap('WndBattleInfo', 'g_OpenServiceRecharge');
    player.gains();
    await player.tap(OPENING, 'btnFunc');
    await player.closeRewards();
    expect(player.gains()).toEqual({
      [Item.gold]: 100_000,
      [Item.breakthroughStone]: 200,
      [Item.recruitmentScroll]: 10,
      [Item.chestOfChoice]: 1,
    });
    expect([player.text(OPENING, 'left_desc'), player.control(OPENING, 'btnFunc').enabled]).toEqual(['Claims end in', false]);
    await player.pass({ days: 2 });
    await player.until(() => !player.windows.includes(OPENING) && !player.shows('WndBattleInfo', 'g_OpenServiceRecharge'));
  },
);

road("the founder's pack that is not claimed in its show phase comes by mail", { level: 10 }, async (player) => {
  await player.tap('WndBattleInfo', 'g_OpenServiceRecharge');
  await player.tap(OPENING, 'btnFunc');
  await pay(player);
  leaveOnly(player, OPENING_PACK);
  await comeBackAfter(player, 7);
  player.gains();
  await takeMail(player, /Founder's Pack/);
  expect(player.gains()).toEqual({
    [Item.gold]: 100_000,
    [Item.breakthroughStone]: 200,
    [Item.recruitmentScroll]: 10,
    [Item.chestOfChoice]: 1,
  });
});

road("the founder's pack is not sold after its end", { level: 10, time: 'Fri 23:50', serverAge: 74 }, async (player) => {
  await player.tap('WndBattleInfo', 'g_OpenServiceRecharge');
  await player.pass({ hours: 1 });
  await player.tap(OPENING, 'btnFunc');
  expect(player.tips()).toEqual(['Over']);
});

for (const [actId, window, goods] of [
  [2552, 'WndAct_Reopen_Thing', { [Item.diamonds]: 300, [Item.recruitmentScroll]: 10, [Item.emberEgg]: 2 }],
  [2553, 'WndAct_Reopen_Merge', { [Item.diamonds]: 680, [Item.breakthroughStone]: 500, [Item.heroChest]: 2 }],
] as const)
  road(`the weekly package ${actId} closes when it is bought, and its entrance goes`, { level: 20 }, async (player) => {
    await openActivity(player, actId);
    await player.tap(window, 'btnGet');
    await payForGoods(player);
    expect([player.gains(), player.windows.includes(window)]).toMatchObject([goods, false]);
    await player.relogin();
    await player.tap('WndBattle', 'btnMap');
    expect(player.items('WndMapEntrance', 'act_btn_list')).not.toContainEqual(expect.objectContaining({ id: actId }));
  });

road("the weekend's package is bought in the recharge window, twice with its bonus", { level: 10, time: 'Sat 12:00' }, async (player) => {
  await openActivity(player, SpareAct.weekendPackage);
  expect(player.text(WEEKEND, 'buy_num')).toMatch(/ 2$/);
  await player.tap(WEEKEND, 'btnBuy');
  await player.sees('WndAddrmb');
  for (let bought = 0; bought < 3; bought++) grantPackage(player.session, WEEKEND_PACKAGE);
  expect(player.gains()[Item.breakthroughStone]).toBe(2 * 150);
  await player.relogin();
  await openActivity(player, SpareAct.weekendPackage);
  expect([player.shows(WEEKEND, 'btnBuy'), player.shows(WEEKEND, 'img_done')]).toEqual([false, true]);
});
