import { expect } from 'vitest';
import { Item } from '#wire/Item';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { openActivity } from '../frame/testing';
import { comeBackAfter } from '../loginDays/testing';

const FIRST_DAY = { [Item.boundDiamonds]: 30, [Item.gold]: 5000, [Item.heroExperience]: 2000 };

const tipOf = (player: Gamer, actId: number) =>
  player.text('WndMapEntrance', 'act_btn_list', ({ info }: { info: { sk_act_id: number } }) => info.sk_act_id === actId, 'tip');

road('the seven-day gift is taken a day at a time, and its entrance names the next one', { level: 10 }, async (player) => {
  const WINDOW = 'Wnd_7DayGift';
  await openActivity(player, 2);
  expect(tipOf(player, 2)).toBe('Bound Diamonds!');
  await player.tap(WINDOW, 'btnGet');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.boundDiamonds]: 100, [Item.gold]: 10_000, [Item.heroExperience]: 5000 });
  expect([player.text(WINDOW, 'showDay'), player.control(WINDOW, 'btnGet').enabled]).toEqual(['Second day', false]);
  await player.tap(WINDOW, 'btnCardInfo1');
  await player.sees('WndHeroMain', /Zephyr/);
  await player.close('WndHeroMain');
  await player.close(WINDOW);
  await player.until(() => tipOf(player, 2) === 'Next: Piece of Gorm');
  await player.picture('the entrances');

  await comeBackAfter(player, 3);
  await openActivity(player, 2);
  await player.picture('on the second day');
  await player.tap(WINDOW, 'btnGet');
  await player.closeRewards();
  expect(player.gains()).toEqual({ 2101003: 30, [Item.gold]: 20_000, [Item.heroExperience]: 10_000 });
});

road('the sixty days are taken in order, and a week opens when the one before it is taken', { level: 10 }, async (player) => {
  const WINDOW = 'WndAct_Login60Days';
  for (let day = 1; day <= 7; day++) await player.pass({ days: 1 });
  await openActivity(player, 56);
  await player.tap(WINDOW, 'g_day1');
  await player.tap(WINDOW, 'btnGet');
  expect([player.tips(), player.gains(), player.shows(WINDOW, 'btnR')]).toEqual([['Claim the day before it first.'], {}, false]);
  await player.tap(WINDOW, 'g_day0');
  for (let day = 1; day <= 7; day++) {
    await player.tap(WINDOW, 'btnGet');
    await player.closeRewards();
    if (day === 1) expect(player.gains()).toEqual(FIRST_DAY);
  }
  expect(player.text(WINDOW, 'showDay')).toBe('Day 8');
  await player.tap(WINDOW, 'btnL');
  await player.picture('a week that is taken');
  await player.tap(WINDOW, 'btnR');
  await player.close(WINDOW);
  await player.until(() => tipOf(player, 56) === 'Recruitment Scroll!');
});

road('a holiday gift waits for the one before it', { level: 10 }, async (player) => {
  const PAGE = 'WndAct_HolidayLogin';
  await comeBackAfter(player, 2);
  await openActivity(player, 691);
  await player.tap(PAGE, 'btnGet1');
  expect([player.tips().at(-1), player.gains()]).toEqual(['Claim the day before it first.', {}]);
  await player.tap(PAGE, 'btnGet0');
  await player.closeRewards();
  expect([player.gains(), player.control(PAGE, 'btnGet2').enabled]).toEqual([FIRST_DAY, false]);
});

for (const [actId, page] of [
  [696, 'WndActCompassLogin'],
  [58, 'WndActMagicLogin'],
] as const)
  road(`${page}: any button claims the first day that is due`, { level: 20 }, async (player) => {
    await comeBackAfter(player, 2);
    await openActivity(player, actId);
    await player.tap(page, 'btnGet1');
    await player.closeRewards();
    expect([player.gains(), player.text(page, 'btnGet0'), player.shows(page, 'flag1')]).toEqual([FIRST_DAY, 'Claimed', true]);
  });
