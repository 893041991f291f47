import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { Counter } from '#world/content/tables/goals';
import { advanceGoal } from '#world/game/goals';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { grantPackage } from '../../shop/pay/orders';
import { openActivity, untilDot } from '../frame/testing';
import { comeBackAfter } from '../loginDays/testing';

const PAGE = 'WndAct_MonthSignIn';
/** A package that costs six units of money. */
const SMALLEST_PACKAGE = 1;

async function take(player: Gamer, ...path: [string] | ['list', number]) {
  player.gains();
  await player.tap(PAGE, ...path);
  await player.closeRewards();
  return player.gains();
}

async function recharge(player: Gamer): Promise<void> {
  grantPackage(player.session, SMALLEST_PACKAGE);
  await player.relogin();
  await openActivity(player, LocalAct.monthSign);
}

road('sign, take the extra after a recharge, re-sign with full points, and take an award', { level: 10 }, async (player) => {
  await openActivity(player, LocalAct.monthSign);
  await untilDot(player, LocalAct.monthSign, true);
  expect(await take(player, 'list', 0)).toEqual({ [Item.gold]: 20_000 });
  await untilDot(player, LocalAct.monthSign, false);
  await player.tap(PAGE, 'list', 0);
  expect(await player.confirm()).toMatch(/Recharge any amount/);
  await player.sees('WndRmbMain');
  await recharge(player);
  await untilDot(player, LocalAct.monthSign, true);
  expect(await take(player, 'list', 0)).toEqual({ [Item.gold]: 20_000 });
  await untilDot(player, LocalAct.monthSign, false);

  await comeBackAfter(player, 1);
  await openActivity(player, LocalAct.monthSign);
  expect(await take(player, 'list', 1)).toEqual({ [Item.boundDiamonds]: 30 });
  await player.picture('with a day to re-sign');
  await player.tap(PAGE, 'list', 2);
  expect(await player.confirm()).toMatch(/points of the day/);
  await player.close('WndAchieve');
  advanceGoal(player.session, Counter.dailyPoints, 100);
  await openActivity(player, LocalAct.monthSign);
  expect(await take(player, 'list', 2)).toEqual({ [Item.heroExperience]: 10_000 });
  await player.tap(PAGE, 'list', 2);
  expect(await player.decline()).toMatch(/Recharge 6 CNY more/);
  expect(await take(player, 'award0')).toEqual({ [Item.boundDiamonds]: 100 });

  await recharge(player);
  await player.picture('with two extra rewards');
  expect([await take(player, 'list', 1), await take(player, 'list', 2)]).toEqual([
    { [Item.boundDiamonds]: 30 },
    { [Item.heroExperience]: 10_000 },
  ]);
  await untilDot(player, LocalAct.monthSign, false);
  expect([player.text(PAGE, 'txt_prg'), player.shows(PAGE, 'g_getFlag0')]).toEqual(['3/31', true]);
});

road('a new month begins with no signs', { veteran: true, time: '2026-01-31 20:00' }, async (player) => {
  await openActivity(player, LocalAct.monthSign);
  await player.sees(PAGE, 'txt_prg', /^29/);
  await player.pass({ days: 1 });
  await player.sees(PAGE, 'txt_prg', /^0\/28$/);
});
