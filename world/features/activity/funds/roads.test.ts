import { expect } from 'vitest';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';
import { pay } from '../../shop/pay/testing';
import { openActivity, tapEntrance, untilDot } from '../frame/testing';
import { claimAt } from '../ladder/testing';
import { comeBackAfter } from '../loginDays/testing';
import { CELEBRATION_FUND, DAY_FUNDS, GROWTH_FUNDS } from './activities';

road('a day fund is bought, pays its first day, and a missed day is made up', { level: 20 }, async (player) => {
  const PAGE = 'WndAct_Monthfund';
  await openActivity(player, DAY_FUNDS[0]);
  await player.tap(PAGE, 'DataList', 0);
  expect(await player.confirm()).toMatch(/Buy this fund/);
  await pay(player);
  expect(player.gains()).toEqual({ [Item.diamonds]: 300 });
  expect(await claimAt(player, PAGE, 'DataList', 0)).toEqual({ [Item.boundDiamonds]: 300 });

  await comeBackAfter(player, 2);
  await openActivity(player, DAY_FUNDS[0]);
  await player.settle(PAGE);
  await player.picture('a missed day');
  await player.tap(PAGE, 'DataList', 1);
  expect(await player.confirm()).toContain('Spend 20 Diamonds to catch up on this day?');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.diamonds]: -20, [Item.recruitmentScroll]: 5 });

  // The sale has ended. Only the fund that was bought is left, with its own entrance.
  await comeBackAfter(player, 5);
  await tapEntrance(player, 'sk_get_way', Func.monthFund);
  expect(await claimAt(player, PAGE, 'DataList', 2)).toEqual({ [Item.boundDiamonds]: 300 });
  expect(player.items('WndActMainNormal', 'TypeList')).toHaveLength(1);
});

road('a day fund that is not bought closes at the end of its sale', { level: 20, time: 'Sun 23:00', serverAge: 6 }, async (player) => {
  await openActivity(player, DAY_FUNDS[1]);
  await player.sees('WndAct_Monthfund', 'gDescBuy');
  await player.pass({ hours: 1 });
  await player.until(() => !player.windows.includes('WndAct_Monthfund') && !player.windows.includes('WndActMainNormal'));
});

road('the new fund is bought from the city and pays its first day', { level: 20 }, async (player) => {
  const PAGE = 'WndActivity_fundNew';
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnfund');
  await player.tap(PAGE, 'btnBuy');
  await pay(player);
  expect(player.gains()).toEqual({ [Item.diamonds]: 300 });
  expect(await claimAt(player, PAGE, 'DataList', 0)).toEqual({ [Item.boundDiamonds]: 300 });
  expect([player.text(PAGE, 'btnBuy'), player.shows(PAGE, 'gDescBuy')]).toEqual(['Bought', false]);
  await player.tap(PAGE, 'DataList', 1);
  await player.sees('WndTipItemInfo');
});

road('the celebration fund sees its payment, and a claimed line sinks', { level: 20 }, async (player) => {
  const PAGE = 'WndActCelebrationfund';
  await openActivity(player, CELEBRATION_FUND);
  await player.tap(PAGE, 'btnBuy');
  await pay(player);
  expect([player.gains(), player.control(PAGE, 'btnBuy').enabled]).toEqual([{ [Item.diamonds]: 680 }, false]);
  expect(await claimAt(player, PAGE, 'list', 0, 'btnGet')).toEqual({ [Item.boundDiamonds]: 600, [Item.gold]: 50_000 });
  expect(player.text(PAGE, 'list', -1, 'btnGet')).toBe('Claimed');
});

road('the second growth fund follows when the first has paid everything', { level: 36 }, async (player) => {
  const PAGE = 'WndAct_GrowthFund';
  await openActivity(player, GROWTH_FUNDS[0]);
  await player.tap(PAGE, 'list', 0, 'btn_do');
  expect(player.tips()).toEqual(['Buy the fund first.']);
  await player.tap(PAGE, 'btnBuy');
  await pay(player);
  expect(player.gains()).toEqual({ [Item.diamonds]: 300 });
  await untilDot(player, GROWTH_FUNDS[0], true);
  for (const amount of [300, 400, 500, 600, 700])
    expect(await claimAt(player, PAGE, 'list', 0, 'btn_do')).toEqual({ [Item.boundDiamonds]: amount });

  await player.relogin();
  await player.tap('WndBattle', 'btnMap');
  const next = ['WndMapEntrance', 'list_stretch', { actID: GROWTH_FUNDS[1] }] as const;
  await player.sees(...next);
  expect(player.shows(...next, 'imgFlag')).toBe(false);
  await player.tap(...next, 'btnFunc');
  await player.tap(PAGE, 'btnBuy');
  await pay(player);
  expect([player.gains(), player.text(PAGE, 'turnNum')]).toEqual([{ [Item.diamonds]: 680 }, 'Round 2']);
  await untilDot(player, GROWTH_FUNDS[1], true);
  expect(await claimAt(player, PAGE, 'list', 0, 'btn_do')).toEqual({ [Item.boundDiamonds]: 680 });
  await untilDot(player, GROWTH_FUNDS[1], false);
  await player.picture('the second fund');
});
