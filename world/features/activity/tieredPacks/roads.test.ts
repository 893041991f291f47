import { expect } from 'vitest';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';
import { payForGoods, welcomesOffers } from '../packs/testing';

const [MONEY, GEMS, CASH] = ['WndAct_DailyRuLeiChong', 'Wnd_LevelSingleCharge', 'WndDailyCash'];

road(
  'the tiers for money open once a day, and are bought in order until the window closes',
  { level: 24, prepare: welcomesOffers },
  async (player) => {
    await player.tap(MONEY, 'btnTab1');
    expect([player.control(MONEY, 'btnGet').enabled, player.shows(MONEY, 'lb_tip'), player.text(MONEY, 'price')]).toEqual([
      false,
      true,
      '100.000 CNY',
    ]);
    await player.picture('a later tier');
    await player.relogin();
    await player.wait(3000);
    expect(player.windows).not.toContain(MONEY);

    await player.tap('WndBattleInfo', 'btnonce');
    for (const [tier, price] of [6, 30, 68, 128].entries()) {
      await player.tap(MONEY, `btnTab${tier}`);
      await player.tap(MONEY, 'btnGet');
      await payForGoods(player);
      // With the third one, the rebate adds 300 diamonds and the welcome gift 300 stones.
      const gained = 10 * price + (price === 68 ? 300 : 0);
      expect(player.gains()).toMatchObject({ [Item.diamonds]: gained, [Item.breakthroughStone]: gained });
    }
    await player.until(() => !player.windows.includes(MONEY) && !player.shows('WndBattleInfo', 'g_once'));
  },
);

road('the tiers for diamonds move on with each purchase', { level: 24, items: { [Item.diamonds]: 980 } }, async (player) => {
  await player.tap('WndBattleInfo', 'g_diamond');
  expect([player.text(GEMS, 'btnGet'), player.text(GEMS, 'price')]).toEqual(['80 diamonds', '100']);
  for (const price of [80, 300, 600]) {
    await player.tap(GEMS, 'btnGet');
    await player.closeRewards();
    expect(player.gains()).toMatchObject({ [Item.diamonds]: -price, [Item.breakthroughStone]: price / 2 });
  }
  expect(player.windows).not.toContain(GEMS);
  await player.relogin();
  expect(player.shows('WndBattleInfo', 'g_diamond')).toBe(false);
});

road('a deal of the day is bought once a day', { level: 10, attributes: { [Attr.rechargeTotal]: 6 } }, async (player) => {
  await player.tap('WndBattleInfo', 'btnDailyCash');
  await player.tap(CASH, 'btnGet');
  await payForGoods(player);
  expect([player.gains(), player.control(CASH, 'btnGet').enabled]).toMatchObject([
    { [Item.diamonds]: 10, [Item.gold]: 5000, [Item.breakthroughStone]: 10 },
    false,
  ]);
  await player.relogin();
  await player.tap('WndBattleInfo', 'btnDailyCash');
  expect(player.text(CASH, 'btnGet')).toBe('6.000 CNY');
  await player.tap(CASH, 'btnTab0');
  await player.pass({ days: 1 });
  await player.until(() => player.control(CASH, 'btnGet').enabled);
});
