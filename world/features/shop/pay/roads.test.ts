import { expect } from 'vitest';
import { openArena } from '#world/features/pvp/arena/testing';
import { road } from '#world/game/testing/road';

const ON_IOS = { level: 30, map: 100010, query: 'asIOS', commands: ['limitedgift 2'] };

road('on iOS nothing leads to payment until the opening map is passed', ON_IOS, async (player) => {
  const payControls = () =>
    ['btn_addEMoney', 'btnFirstPay', 'btnLimit_order2', 'btnActivityQuickFight'].map((part) => player.shows('WndBattleInfo', part));
  await player.wait(2000);
  expect(payControls()).toEqual([false, false, false, false]);

  await openArena(player);
  await player.tap('WndPKMain2', 'btnShop');
  await player.sees('WndShopPK');
  expect(['btnItem0', 'btnItem1'].map((plus) => player.shows('WndTop2', plus))).toEqual([false, true]);
  await player.close('WndShopPK');
  await player.close('WndPKMain2');
  await player.tap('WndBattle', 'btnFight');

  await player.command('map 100011');
  expect(payControls()).toEqual([true, true, true, true]);
  await player.tap('WndBattleInfo', 'btnFirstPay');
  await player.sees('WndFirstPay');
  expect(player.text('WndFirstPay', 'bntGo')).toBe('Refill');
});

road('on iOS a battle shows its first-pay icon only once paying is open', { level: 30, map: 100010, query: 'asIOS' }, async (player) => {
  await player.tap('WndBarrageTalkBattle', 'btnTask');
  await player.sees('WndBattleLineUp');
  expect(player.shows('WndBattleLineUp', 'btnFirstPay')).toBe(false);
  await player.command('map 100011');
  await player.sees('WndBattleLineUp', 'btnFirstPay');
});
