/*
 * Tests the pages that list packs: limits that run out and renew, the phase in which nothing is
 * sold any more, and free packs next to paid ones. Rows are found by a word of their title,
 * because sold-out packs change their place in the list.
 */
import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';
import { openActivity, tapTab } from '../frame/testing';
import { PAY_LOCK_MS, payForGoods } from './testing';

const [MARKET, SANCTUARY] = ['WndAct_ActiveGift', 'WndAct_HolyDomain'];

road('a listed pack is bought until it is sold out and sinks, and is back the next day', { level: 10 }, async (player) => {
  // Reduces each row to one word of its title, so that the order of the rows can be compared.
  const titles = () => player.rows(MARKET, 'list').map((row) => /Morning|Merchant|Caravan|Purse/.exec(row)?.[0]);
  await openActivity(player, 2670);
  // Two purchases use up the daily limit of the Morning Basket.
  for (let bought = 0; bought < 2; bought++) {
    await player.tap(MARKET, 'list', /Morning/, 'btnDo');
    await payForGoods(player);
    expect(player.gains()).toMatchObject({
      [Item.diamonds]: 60,
      [Item.gold]: 30_000,
      [Item.breakthroughStone]: 60,
      [Item.recruitmentScroll]: 2,
    });
    await player.wait(PAY_LOCK_MS);
  }
  await player.relogin();
  await openActivity(player, 2670);
  await player.sees(MARKET, 'list', /No limit/);
  // Row 3 is the last of four. The Purse of Gold has limit 0, which means any number, so it stays
  // above the sold-out basket.
  expect([titles(), player.control(MARKET, 'list', 3, 'btnDo').enabled]).toEqual([['Merchant', 'Caravan', 'Purse', 'Morning'], false]);
  await player.pass({ days: 1 });
  await player.until(() => titles()[0] === 'Morning');
});

road('the market sells nothing in its show phase, and then goes', { level: 10, time: 'Sat 23:50', serverAge: 75 }, async (player) => {
  await openActivity(player, 2670);
  // This passes midnight into Sunday. The schedule is everyDays(7, 6) with one show day, so the
  // page is still open but a tap only brings the tip.
  await player.pass({ hours: 1 });
  await player.tap(MARKET, 'list', 0, 'btnDo');
  await player.wait(PAY_LOCK_MS);
  expect([player.tips(), player.text(MARKET, 'left_desc'), player.gains()]).toEqual([['Over'], 'Claims end in', {}]);
});

road('a free pack is claimed once, and the other lists sell line by line', { level: 10 }, async (player) => {
  await openActivity(player, 2817);
  // The free pack has goal 0 and can be claimed without a purchase, which is why the tab has a dot
  // until the claim.
  expect(player.hasDot('WndActMainNormal', 'TypeList', /Sanctuary/)).toBe(true);
  await player.tap(SANCTUARY, 'list', /Bread/, 'btnGo');
  await player.closeRewards();
  expect([player.gains(), player.control(SANCTUARY, 'list', /Bread/, 'btnGo').enabled]).toEqual([
    { [Item.gold]: 8000, [Item.breakthroughStone]: 10, [Item.heroExperience]: 3000, [Item.recruitmentScroll]: 1 },
    false,
  ]);
  await player.until(() => !player.hasDot('WndActMainNormal', 'TypeList', /Sanctuary/));

  await tapTab(player, 'WndActMainNormal', 2685);
  await player.tap('WndActMoneyGift', 'list', /Ingot/, 'btnDo');
  await payForGoods(player);
  // The Ingot costs 30, which brings 300 diamonds on top of its goods.
  expect(player.gains()).toMatchObject({ [Item.diamonds]: 300, [Item.gold]: 400_000, [Item.twoHoursOfGold]: 2 });

  await tapTab(player, 'WndActMainNormal', 2654);
  await player.tap('WndActSkinHelp', 'list', /Dawn/, 'btnDo');
  await payForGoods(player);
  // Dawn Armour has a limit of 1, so its button is disabled after this purchase.
  expect([player.has(Item.knightOfTheDawn), player.control('WndActSkinHelp', 'list', /Dawn/, 'btnDo').enabled]).toEqual([1, false]);
});
