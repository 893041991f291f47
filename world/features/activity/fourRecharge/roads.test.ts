import { expect } from 'vitest';
import { RechargeTab } from '#game/ui/shop/recharge/RechargePage';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';
import { grantPackage } from '../../shop/pay/orders';
import { pay } from '../../shop/pay/testing';
import { openRechargeCentre } from '../../shop/recharge/testing';
import { welcomesOffers } from '../packs/testing';

const [HUD, FOUR] = ['WndBattleInfo', 'WndActFourRecharge'];
/** The package with 300 diamonds. Its first three purchases bring them twice. */
const POUCH = 2;

road('one package is multiplied, once', { level: 10, channel: true, commands: ['pay 1'], prepare: welcomesOffers }, async (player) => {
  await player.tap(HUD, 'btnfour');
  await player.sees(FOUR, 'recharge2', /300 \+900/);
  expect([1, 4].map((n) => player.shows(FOUR, `recharge${n}`, 'g_tj'))).toEqual([false, true]);
  await player.tap(FOUR, 'recharge2', 'g_main');
  expect(await player.confirm()).toMatch(/Only one pack/);
  await player.confirm();
  await pay(player);
  expect([player.gains(), player.tips()]).toEqual([{ [Item.diamonds]: 300 + 900 + 300 }, ['Diamonds x600', 'Diamonds x900']]);
  await player.until(() => !player.windows.includes(FOUR) && !player.shows(HUD, 'g_four'));

  await player.relogin();
  grantPackage(player.session, POUCH);
  expect([player.gains(), player.shows(HUD, 'g_four')]).toEqual([{ [Item.diamonds]: 600 }, false]);
});

road(
  'the recharge centre promises the multiple until the offer ends',
  { level: 10, commands: ['pay 1'], prepare: welcomesOffers },
  async (player) => {
    await openRechargeCentre(player, RechargeTab.diamonds);
    await player.sees('WndAct_AddRmb', 'list_rmb', /300 \+900/);
    await player.pass({ days: 7 });
    await player.until(() => !/\+900/.test(player.text('WndAct_AddRmb')));
  },
);

road(
  'an order that was made in time is multiplied, however late it is paid',
  { level: 10, channel: true, commands: ['pay 1'], prepare: welcomesOffers },
  async (player) => {
    await player.tap(HUD, 'btnfour');
    await player.tap(FOUR, 'recharge4', 'g_main');
    await player.confirm();
    await player.pass({ days: 7 });
    await pay(player);
    expect(player.gains()).toEqual({ [Item.diamonds]: 1280 + 3 * 1280 + 1280 });
  },
);

road(
  'a question that promises the multiple does not outlive the offer',
  { level: 10, channel: true, commands: ['pay 1'], prepare: welcomesOffers },
  async (player) => {
    await player.tap(HUD, 'btnfour');
    await player.tap(FOUR, 'recharge4', 'g_main');
    expect(player.text('WndConfirm2')).toMatch(/3840 more/);
    await player.pass({ days: 7 });
    expect(player.text('WndConfirm2')).toMatch(/Something has changed/);
  },
);
