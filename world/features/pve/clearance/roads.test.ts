import { expect } from 'vitest';
import { ChapterFlag } from '#game/flag/hub/ChapterFlag';
import { DAILY } from '#game/ui/hub/achieve/entries';
import { WndAchieve } from '#game/ui/hub/achieve/WndAchieve';
import { WndClearanceReward } from '#game/ui/pve/clearance/WndClearanceReward';
import { Item } from '#wire/Item';
import { Counter } from '#world/content/tables/goals';
import type { Actor } from '#world/game/Actor';
import { advanceGoal, claimGoals } from '#world/game/goals';
import { road } from '#world/game/testing/road';
import { openActivity } from '../../activity/frame/testing';

const [HUD, REWARDS] = ['WndBattleInfo', 'WndClearanceReward'];
/** An activity with a tab in the list beside the activities. */
const SIDE_TAB = 2562;
/** The achievement type of the first way through the holy land. */
const TIDE_SHRINE = 220300;

/** The player has got the heroes at the ends of the chapters, so the panel shows the chapter rewards. */
const withHeroes = (actor: Actor) => claimGoals(actor, Counter.mapInChapter);

road('the chapter rewards call until the last one is claimed', { veteran: true, map: 100060, prepare: withHeroes }, async (player) => {
  expect([player.text(HUD, 'g_speChapter'), ChapterFlag.Ins.GetFlag()]).toEqual(['60 Claim!', true]);
  await player.tap(HUD, 'g_speChapter');
  const gifts = Array.from({ length: 12 }, (_, i) => [60 + 30 * i, 320 + 360 * i, 270 + 360 * i]);
  for (const [teamExp, gold, heroExp] of gifts) {
    expect(ChapterFlag.Ins.GetFlag()).toBe(true);
    await player.tap(REWARDS, 'list', 0, 'btnGet');
    await player.wait(1500);
    expect(player.gains()).toEqual({ [Item.teamExperience]: teamExp, [Item.gold]: gold, [Item.heroExperience]: heroExp });
  }
  await player.close(REWARDS);
  expect([player.shows(HUD, 'g_speChapter'), ChapterFlag.Ins.GetFlag()]).toEqual([false, false]);
});

road('the rewards for the points of the day lead back to the tasks', { veteran: true }, async (player) => {
  const openRewards = async () => {
    await player.tap('WndAchieve', 'itemDaily');
    await player.sees(REWARDS, /Daily Rewards/);
    expect(player.popups).toEqual([REWARDS]);
  };
  advanceGoal(player.session, Counter.dailyPoints, 20);
  await player.tap(HUD, 'btnAchieve');
  await openRewards();
  await player.tap(REWARDS, 'list', 0, 'btnGet');
  await player.wait(1500);
  await player.close(REWARDS);
  expect([player.gains(), player.text('WndAchieve', 'CurPrg'), player.popups]).toEqual([{ [Item.diamonds]: 60 }, '20/60', ['WndAchieve']]);
  await openRewards();
  await player.tap(REWARDS, 'list', /Go/, 'btnGo');
  await player.wait(1000);
  expect(player.popups).toEqual(['WndAchieve']);
});

road('the rewards lead back to the activities if these were open above the tasks', { veteran: true }, async (player) => {
  await openActivity(player, SIDE_TAB);
  const before = player.popups;
  WndAchieve.Ins.Open(DAILY);
  await player.tap('WndAchieve', 'itemDaily');
  await player.close(REWARDS);
  await player.until(() => player.popups.length === before.length);
  expect(player.popups).toEqual(before);
});

road('the chests of the holy land name their way and its chapter', { veteran: true }, async (player) => {
  WndClearanceReward.Ins.Open(TIDE_SHRINE);
  await player.sees(REWARDS, 'list', 0, 'chapter');
  expect(player.text(REWARDS, 'list', 0, 'chapter')).toMatch(/^Tide Shrine Chapter 1 \(\d\/3\)$/);
});
