import { expect } from 'vitest';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import type { Actor } from '#world/game/Actor';
import { countDeed } from '#world/game/deeds';
import { setAttribute } from '#world/game/goods';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { runOf } from '../frame/server';
import { openActivity, untilDot } from '../frame/testing';
import { claimAt } from '../ladder/testing';
import { comeBackAfter } from '../loginDays/testing';
import { GROWTH_TASKS } from './activities';

const PAGE = 'WndFifDayBattle';
const labelsOf = (player: Gamer, ...days: number[]) => days.map((row) => player.text(PAGE, 'list', row, 'btnGet'));

road('a day gives its free gift, and after a recharge those of its tasks', { level: 20 }, async (player) => {
  const claim = () => claimAt(player, PAGE, 'list', 0, 'btnGet');
  countDeed(player.session, 'quickFight');
  await openActivity(player, GROWTH_TASKS);
  expect(await claim()).toEqual({ [Item.gold]: 20_000 });
  expect([labelsOf(player, 0, 1), player.text(PAGE, 'list', 0, 'prg_num')]).toEqual([['Recharge', 'Not open yet'], '1/1']);
  await untilDot(player, GROWTH_TASKS, false, 'WndActMainCombo_En');
  await player.tap(PAGE, 'list', 0, 'btnGet');
  await player.sees('WndRmbMain');

  setAttribute(player.session, Attr.rechargeTotal, 6);
  await player.relogin();
  await openActivity(player, GROWTH_TASKS);
  expect(await claim()).toEqual({ [Item.boundDiamonds]: 25, [Item.breakthroughStone]: 30 });
  await player.tap(PAGE, 'list', 0, 'btnGet');
  await player.sees('WndRapidFight');

  countDeed(player.session, 'quickFight', 2);
  await comeBackAfter(player, 2);
  await openActivity(player, GROWTH_TASKS);
  await player.settle(PAGE);
  await player.picture('the third day');
  expect(labelsOf(player, 0, 1, 2)).toEqual(['Claim', 'Expired', 'Claim']);
  expect(await claim()).toEqual({ [Item.boundDiamonds]: 25, [Item.recruitmentScroll]: 2 });
});

road('a past day asks for a recharge only if its task was done', { level: 20 }, async (player) => {
  countDeed(player.session, 'quickFight');
  for (const day of [0, 1]) {
    await openActivity(player, GROWTH_TASKS);
    await claimAt(player, PAGE, 'list', day, 'btnGet');
    await comeBackAfter(player, 1);
  }
  await openActivity(player, GROWTH_TASKS);
  expect(labelsOf(player, 0, 1, 2)).toEqual(['Recharge', 'Expired', 'Claim']);
});

/** How older worlds have kept a task that was done before the first recharge. */
const withEarlierTask = (actor: Actor) => void Object.assign(runOf(actor, GROWTH_TASKS)?.state.own ?? {}, { achieved: 1 });

road('a task that was done before an update still counts after it', { level: 20, prepare: withEarlierTask }, async (player) => {
  await openActivity(player, GROWTH_TASKS);
  await claimAt(player, PAGE, 'list', 0, 'btnGet');
  await player.command('pay 1');
  player.gains();
  expect(await claimAt(player, PAGE, 'list', 0, 'btnGet')).toEqual({ [Item.boundDiamonds]: 25, [Item.breakthroughStone]: 30 });
});
