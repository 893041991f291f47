import { expect } from 'vitest';
import { road } from '#world/game/testing/road';
import { openActivity, tapTab } from '../frame/testing';
import { PAY_LOCK_MS, payForGoods } from './testing';
import { DIAMONDS, GOLD, GOLD_HOURS, HERO_EXP, SCROLL, STONE } from './wares';

const [MARKET, SANCTUARY] = ['WndAct_ActiveGift', 'WndAct_HolyDomain'];

road('a listed pack is bought until it is sold out and sinks, and is back the next day', { level: 10 }, async (player) => {
  const titles = () => player.rows(MARKET, 'list').map((row) => /Morning|Merchant|Caravan|Purse/.exec(row)?.[0]);
  await openActivity(player, 2670);
  for (let bought = 0; bought < 2; bought++) {
    await player.tap(MARKET, 'list', /Morning/, 'btnDo');
    await payForGoods(player);
    expect(player.gains()).toMatchObject({ [DIAMONDS]: 60, [GOLD]: 30_000, [STONE]: 60, [SCROLL]: 2 });
    await player.wait(PAY_LOCK_MS);
  }
  await player.relogin();
  await openActivity(player, 2670);
  await player.sees(MARKET, 'list', /No limit/);
  expect([titles(), player.control(MARKET, 'list', 3, 'btnDo').enabled]).toEqual([['Merchant', 'Caravan', 'Purse', 'Morning'], false]);
  await player.pass({ days: 1 });
  await player.until(() => titles()[0] === 'Morning');
});

road('the market sells nothing in its show phase, and then goes', { level: 10, time: 'Sat 23:50', serverAge: 75 }, async (player) => {
  await openActivity(player, 2670);
  await player.pass({ hours: 1 });
  await player.tap(MARKET, 'list', 0, 'btnDo');
  await player.wait(PAY_LOCK_MS);
  expect([player.tips(), player.text(MARKET, 'left_desc'), player.gains()]).toEqual([['Over'], 'Claims end in', {}]);
});

road('a free pack is claimed once, and the other lists sell line by line', { level: 10 }, async (player) => {
  await openActivity(player, 2817);
  expect(player.hasDot('WndActMainNormal', 'TypeList', /Sanctuary/)).toBe(true);
  await player.tap(SANCTUARY, 'list', /Bread/, 'btnGo');
  await player.closeRewards();
  expect([player.gains(), player.control(SANCTUARY, 'list', /Bread/, 'btnGo').enabled]).toEqual([
    { [GOLD]: 8000, [STONE]: 10, [HERO_EXP]: 3000, [SCROLL]: 1 },
    false,
  ]);
  await player.until(() => !player.hasDot('WndActMainNormal', 'TypeList', /Sanctuary/));

  await tapTab(player, 'WndActMainNormal', 2685);
  await player.tap('WndActMoneyGift', 'list', /Ingot/, 'btnDo');
  await payForGoods(player);
  expect(player.gains()).toMatchObject({ [DIAMONDS]: 300, [GOLD]: 400_000, [GOLD_HOURS]: 2 });

  await tapTab(player, 'WndActMainNormal', 2654);
  await player.tap('WndActSkinHelp', 'list', /Dawn/, 'btnDo');
  await payForGoods(player);
  expect([player.has(18001), player.control('WndActSkinHelp', 'list', /Dawn/, 'btnDo').enabled]).toEqual([1, false]);
});
