import { expect } from 'vitest';
import { WndAct_holiday } from '#game/ui/activity/dayTasks/dayTaskPages';
import { Item } from '#wire/Item';
import { SpareAct } from '#wire/SpareAct';
import { crystals } from '#world/features/hero/crystal/crystal';
import type { Actor } from '#world/game/Actor';
import { countDeed } from '#world/game/deeds';
import { road } from '#world/game/testing/road';
import { openActivity, untilDot } from '../frame/testing';
import { comeBackAfter } from '../loginDays/testing';
import { HOLIDAY_TASKS, RECHARGE_RUN } from './activities';

road("only today's task is claimed, and each day counts anew", { level: 30 }, async (player) => {
  const PAGE = 'WndAct_holiday';
  await openActivity(player, HOLIDAY_TASKS);
  countDeed(player.session, 'battleWon', 3);
  await player.sees(PAGE, 'list', 0, /Claim/);
  await untilDot(player, HOLIDAY_TASKS, true);
  expect([player.text(PAGE, 'list', 1, 'btnGo'), WndAct_holiday.Ins.GetHasFlag(SpareAct.heroTasks)]).toEqual(['Go', false]);
  await player.tap(PAGE, 'list', 0, 'btnGo');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.diamonds]: 10, [Item.gold]: 20_000 });
  await untilDot(player, HOLIDAY_TASKS, false);

  await player.pass({ days: 1 });
  await player.sees(PAGE, 'list', 0, /0\/3/);
  expect([player.text(PAGE, 'list', 0, 'title'), player.text(PAGE, 'list', -1, 'btnGo')]).toEqual(['Day 2: win 3 battles', 'Claimed']);
  await player.tap(PAGE, 'list', 0, 'btnGo');
  await player.sees('WndDailyBattle');
});

road('the hero tasks lead to the heroes', { level: 10 }, async (player) => {
  await openActivity(player, SpareAct.heroTasks);
  await player.tap('WndAct_AchievementTask', 'list', 0, 'btnGo');
  await player.sees('WndHeroList');
  expect(player.windows).not.toContain('WndActMainNormal');
});

road('the hero tasks pay a player whose heroes cannot rise any further', { level: 100, prepare: raiseFully }, async (player) => {
  await openActivity(player, SpareAct.heroTasks);
  await player.tap('WndAct_AchievementTask', 'list', 0, 'btnGo');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.heroExperience]: 5000, [Item.breakthroughStone]: 20 });
});

function raiseFully(actor: Actor): void {
  crystals.of(actor.player).level = 250;
}

// At ten in the morning, the device's calendar still shows the day before.
road("the run of recharges moves on once a day, by the server's calendar", { level: 10, time: 'Tue 10:00' }, async (player) => {
  const PAGE = 'WndReopenCharge';
  const progress = (row: number) => player.text(PAGE, 'list', row, 'left_num');
  countDeed(player.session, 'recharged', 200);
  await openActivity(player, RECHARGE_RUN);
  await player.tap(PAGE, 'list', 1, 'btnBuy');
  expect([progress(0), progress(1), player.tips()]).toEqual(['60/60', 'Not today', ['Not today']]);
  await player.tap(PAGE, 'list', 0, 'btnBuy');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.recruitmentScroll]: 1, [Item.gold]: 30_000 });

  await player.pass({ days: 1 });
  await player.until(() => progress(1) === '0/60');
  countDeed(player.session, 'recharged', 60);
  await player.pass({ days: 1 });
  countDeed(player.session, 'recharged', 60);
  await player.sees(PAGE, /sent to your mailbox/);
  await player.picture('with all days done');
});

road('the run of recharges promises its final gift only while it can be earned', { level: 10 }, async (player) => {
  await comeBackAfter(player, 4);
  await openActivity(player, RECHARGE_RUN);
  expect(player.text('WndReopenCharge', 'tips_str')).toBe('Finish three days for this gift');
  await comeBackAfter(player, 1);
  await openActivity(player, RECHARGE_RUN);
  expect(player.text('WndReopenCharge', 'tips_str')).toBe('Over');
  expect([0, 1, 2].map((row) => player.text('WndReopenCharge', 'list', row, 'left_num'))).toEqual(['0/60', 'Not today', 'Over']);
  await player.picture('too late for the gift');
});
