import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';
import { pay } from '../pay/testing';

const CELESTE = 100402;

road('the first recharge is cancelled, paid at the channel, and brings the hero', { level: 10, channel: true }, async (player) => {
  const buySmallest = async () => {
    await player.tap('WndAct_AddRmb', 'g_main0');
    await player.confirm();
  };
  // The bubble calls until he has looked at the offer.
  expect(player.shows('WndBattleInfo', 'g_firstPay_tip')).toBe(true);
  await player.picture('with a bubble for the first recharge');
  await player.tap('WndBattleInfo', 'btnFirstPay');
  await player.picture('before any recharge');
  await player.tap('WndFirstPay', 'bntGo');
  await player.sees('WndAct_AddRmb', 'g_firstPay');
  await player.picture('the first recharge');

  await buySmallest();
  expect(player.channel.order).toMatchObject({ goodsID: 1, rmb: 600 });
  player.channel.cancel();
  await player.wait(5500);
  await buySmallest();
  expect([await player.confirm(), player.gains()]).toEqual([expect.stringMatching(/Try again in [1-4] s/), {}]);

  await player.wait(5000);
  await buySmallest();
  await pay(player);
  expect(player.gains()).toEqual({ [Item.diamonds]: 60 + 240 });
  // It promises no second bonus.
  expect(player.text('WndAct_AddRmb', 'list_rmb', 0, 'emoney_num')).toBe('60');
  await player.tap('WndAct_AddRmb', 'list_rmb', 0, 'g_main');
  await player.confirm();
  await pay(player);
  await player.wait(6000); // The client now checks the paid order. That brings nothing more.
  expect(player.gains()).toEqual({ [Item.diamonds]: 60 });

  await player.tap('WndRmbMain', 'btn3');
  await player.sees('WndRmbSvip');
  expect([player.text('WndRmbSvip', 'my_vip'), player.text('WndRmbSvip', 'vip_num')]).toEqual(['1', '120/300']);
  await player.tap('WndRmbMain', 'btnback');

  await player.until(() => player.hasDot('WndBattleInfo', 'btnFirstPay'));
  await player.tap('WndBattleInfo', 'btnFirstPay');
  await player.tap('WndFirstPay', 'bntGo');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [CELESTE]: 1, [Item.recruitmentScroll]: 5, [Item.gold]: 50000 });
  await player.until(() => !player.hasDot('WndBattleInfo', 'btnFirstPay'));
  await player.tap('WndFirstPay', 'btnFirstPay1');
  await player.picture('the skin');

  await player.relogin({ hours: 7 });
  await player.tap('WndBattleInfo', 'btnFirstPay');
  await player.tap('WndFirstPay', 'bntGo');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.diamonds]: 100, [Item.heroExperience]: 30000 });
  // The third day's reward takes no further recharge.
  expect([player.text('WndFirstPay', 'bntGo'), player.control('WndFirstPay', 'bntGo').enabled]).toEqual(['Not yet', false]);
  await player.picture('between two days');
});

road('the hero of the first recharge is seen in battle', { level: 10 }, async (player) => {
  await player.tap('WndBattleInfo', 'btnFirstPay');
  await player.tap('WndFirstPay', 'btnbattleinfo');
  await player.until(() => !player.windows.includes('WndFirstPay'));
  await player.picture('the sample battle');
  await player.wait(15_000);
  await player.sees('WndFirstPay');
  expect(player.gains()).toEqual({});
});
