import { expect } from 'vitest';
import { Item } from '#wire/Item';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { pay } from '../../shop/pay/testing';
import { openActivity, untilDot } from '../frame/testing';
import { comeBackAfter } from './testing';

const start = { level: 20, items: { [Item.diamonds]: 100 } };
const FIRST_DAY = { [Item.boundDiamonds]: 30, [Item.gold]: 5000, [Item.heroExperience]: 2000 };
const SECOND_DAY_BOUGHT = { [Item.diamonds]: -30, [Item.recruitmentScroll]: 1, [Item.gold]: 10_000, [Item.heroExperience]: 4000 };

async function openAfterMissedDay(player: Gamer, actId: number, daysAway = 2): Promise<void> {
  await comeBackAfter(player, daysAway);
  await openActivity(player, actId);
  player.gains();
}

async function gainsOf(player: Gamer, ...path: Parameters<Gamer['tap']>) {
  await player.tap(...path);
  await player.closeRewards();
  return player.gains();
}

for (const [actId, page] of [
  [2696, 'WndAct_SixDays'],
  [2642, 'WndAct_EveryLogin'],
  [2652, 'Wnd_Login_Get'],
] as const)
  road(`${page}: a logged day is free, and a missed one costs its price once`, start, async (player) => {
    const labels = () => [0, 1, 2, 3].map((day) => player.text(page, `btnBuy${day}`));
    await openAfterMissedDay(player, actId);
    expect(await gainsOf(player, page, 'btnBuy0')).toEqual(FIRST_DAY);
    expect([labels(), player.control(page, 'btnBuy3').enabled]).toEqual([['Claimed', '30', 'Claim', 'Claim'], false]);
    await player.picture('with a missed day');
    expect(await gainsOf(player, page, 'btnBuy1')).toEqual(SECOND_DAY_BOUGHT);

    await player.relogin();
    await openActivity(player, actId);
    await player.sees(page, 'btnBuy1', /Claimed/);
    expect([labels(), player.gains()]).toEqual([['Claimed', 'Claimed', 'Claim', 'Claim'], {}]);
    const hub = actId === 2696 ? 'WndActMainSpring' : 'WndActMainNormal';
    await untilDot(player, actId, true, hub);
    await gainsOf(player, page, 'btnBuy2');
    await untilDot(player, actId, false, hub);
  });

road('who comes back at the end of the week can still buy back what he has missed', start, async (player) => {
  const PAGE = 'WndAct_EveryLogin';
  await openAfterMissedDay(player, 2642, 6);
  expect([0, 1, 4].map((day) => player.text(PAGE, `btnBuy${day}`))).toEqual(['Claim', '30', '60']);
  expect(await gainsOf(player, PAGE, 'btnBuy1')).toEqual(SECOND_DAY_BOUGHT);
});

road('a missed day is not bought without its price', { level: 20, items: { [Item.diamonds]: 29 } }, async (player) => {
  await openAfterMissedDay(player, 2642);
  await player.tap('WndAct_EveryLogin', 'btnBuy1');
  await player.decline();
  expect(player.gains()).toEqual({});
});

road('a missed present without its price leads to diamonds', { level: 22, items: { [Item.diamonds]: 29 } }, async (player) => {
  await openAfterMissedDay(player, 2669);
  player.tips();
  await player.tap('Wnd_Login_Presents', 'list', { round: 1 }, 'btnGet');
  expect(player.tips()).toEqual([]);
  expect(await player.confirm()).toMatch(/You need more diamonds/);
  await player.sees('WndAddrmb');
  expect(player.gains()).toEqual({});
});

road('a wish opens at midnight while its page is shown', start, async (player) => {
  const PAGE = 'WndAct_EveryLogin';
  await openActivity(player, 2642);
  expect(player.control(PAGE, 'btnBuy1').enabled).toBe(false);
  await player.pass('Tue 00:01');
  expect(await gainsOf(player, PAGE, 'btnBuy1')).toEqual({ [Item.recruitmentScroll]: 1, [Item.gold]: 10_000, [Item.heroExperience]: 4000 });
});

road('a festival day is signed afterwards once the player has agreed', start, async (player) => {
  const PAGE = 'WndFestivalLogin';
  await openAfterMissedDay(player, 642);
  expect(await gainsOf(player, PAGE, 'btnGet')).toEqual(FIRST_DAY);
  expect(player.text(PAGE, 'showDay')).toBe('Day 2');
  await player.picture('with a missed day');
  await player.tap(PAGE, 'btnGet');
  expect([await player.decline(), player.gains()]).toEqual([expect.stringContaining('30 Diamonds'), {}]);
  await player.tap(PAGE, 'btnGet');
  await player.confirm();
  await player.closeRewards();
  expect(player.gains()).toEqual(SECOND_DAY_BOUGHT);
  await player.tap(PAGE, 'g_day3');
  expect(player.control(PAGE, 'btnGet').enabled).toBe(false);
});

road('the three days of a new dawn are claimed and signed afterwards, and the page closes at its end', start, async (player) => {
  const PAGE = 'WndReopenLogin';
  await openAfterMissedDay(player, 666, 3);
  expect(await gainsOf(player, PAGE, 'btnGet0')).toEqual(FIRST_DAY);
  await player.picture('with two missed days');
  await player.tap(PAGE, 'btnGet1');
  await player.confirm();
  await player.closeRewards();
  expect([1, 2].map((day) => player.shows(PAGE, `g_cost${day}`))).toEqual([false, true]);
  expect(player.gains()).toEqual(SECOND_DAY_BOUGHT);
  await player.pass('Mon 00:00');
  await player.until(() => !player.windows.includes(PAGE));
});

road('a login present that takes a week card opens when the card is bought', { ...start, level: 22 }, async (player) => {
  const PAGE = 'Wnd_Login_Presents';
  const day = (round: number, button = 'btnGet1') => [PAGE, 'list', { round }, button] as const;
  await openAfterMissedDay(player, 2669);
  await player.picture('with a missed day');
  expect(await gainsOf(player, ...day(0))).toEqual({ [Item.boundDiamonds]: 30 });
  expect(await gainsOf(player, ...day(0))).toEqual({ [Item.recruitmentScroll]: 1, [Item.breakthroughStone]: 20 });
  expect(await gainsOf(player, ...day(1, 'btnGet'))).toEqual({ [Item.diamonds]: -30, [Item.recruitmentScroll]: 1 });
  expect(player.items(PAGE, 'list').at(-1)).toMatchObject({ round: 0 });

  await player.tap(...day(1));
  await player.tap('WndAct_EudemonWeekCard', 'btnGet0');
  await pay(player);
  await player.relogin();
  await openActivity(player, 2669);
  player.gains();
  expect(await gainsOf(player, ...day(1))).toEqual({ [Item.recruitmentScroll]: 2, [Item.breakthroughStone]: 40 });
});
