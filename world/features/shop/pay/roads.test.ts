import { expect } from 'vitest';
import { road } from '#world/game/testing/road';

road('on iOS nothing leads to payment until the opening map is passed', { level: 30, map: 100010, query: 'asIOS' }, async (player) => {
  const payControls = () => ['btn_addEMoney', 'btnFirstPay'].map((part) => player.shows('WndBattleInfo', part));
  await player.wait(2000);
  expect(payControls()).toEqual([false, false]);

  await player.command('map 100011');
  expect(payControls()).toEqual([true, true]);
  await player.tap('WndBattleInfo', 'btnFirstPay');
  await player.sees('WndFirstPay');
  expect(player.text('WndFirstPay', 'bntGo')).toBe('collect');
});
