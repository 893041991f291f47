import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { SpareAct } from '#wire/SpareAct';
import { road } from '#world/game/testing/road';
import { pay } from '../../shop/pay/testing';
import { openActivity } from '../frame/testing';
import { payForGoods } from '../packs/testing';

const PAGE = 'WndAct_CyclicEeveryDayPay';

road('the daily packs are taken and bought, and come back the next day', { level: 20 }, async (player) => {
  await openActivity(player, SpareAct.smallDailyPack);
  await player.tap(PAGE, 'list', /Daily Gift/, 'btn_do');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.diamonds]: 10, [Item.gold]: 5000 });
  await player.tap(PAGE, 'list', /Breakfast/, 'btn_do');
  await payForGoods(player);
  expect(player.gains()).toMatchObject({
    [Item.diamonds]: 10,
    [Item.gold]: 5000,
    [Item.breakthroughStone]: 10,
    [Item.recruitmentScroll]: 1,
  });

  await player.relogin();
  await openActivity(player, SpareAct.smallDailyPack);
  await player.tap(PAGE, 'list', /Breakfast/, 'btn_do');
  expect([player.tips(), player.text(PAGE, 'end_time')]).toEqual([['There is none left.'], expect.stringMatching(/^Ends in 6d 5h/)]);
  await player.pass({ days: 1 });
  await player.until(() => player.text(PAGE, 'list', /Breakfast/, 'title') === 'Left: 1');
  player.gains();
  await player.tap(PAGE, 'btnBuy');
  await pay(player);
  expect([player.gains(), player.control(PAGE, 'btnBuy').enabled]).toEqual([expect.objectContaining({ [Item.diamonds]: 300 }), false]);
});
