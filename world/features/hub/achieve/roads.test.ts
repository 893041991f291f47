/*
 * Checks how tasks and achievements are claimed, one by one, all at once or by mail after
 * midnight, and where their buttons lead. Reading the gains or tips also empties them, so a call
 * whose result is unused gives the next check a fresh start.
 */
import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { takeMail } from '#world/features/social/mail/testing';
import { road } from '#world/game/testing/road';
import { dark, lit } from '../dots/testing';

const SYLVA = 103100;
const FOR_LOGGING_IN = { [Item.gold]: 2000, [Item.heroExperience]: 500 };

road('the tasks of the day are claimed at once, and begin anew the next day', { level: 10, map: 100003 }, async (player) => {
  await player.tap('WndBattleInfo', 'btnAchieve');
  await lit(player, ['WndAchieve', 'flag_tab0']);
  await player.tap('WndAchieve', 'btnGetAll');
  expect(player.gains()).toEqual(FOR_LOGGING_IN);
  // The points of the first claim are enough for the box.
  await player.tap('WndAchieve', 'btnGetAll');
  expect(player.gains()).toEqual({ [Item.diamonds]: 60 });
  // Drops the tips so far, so that the next check sees only the one from the third claim.
  player.tips();
  await player.tap('WndAchieve', 'btnGetAll');
  expect([player.tips(), player.gains()]).toEqual([['There is nothing to claim.'], {}]);
  await dark(player, ['WndAchieve', 'flag_tab0']);

  await player.relogin();
  await player.tap('WndBattleInfo', 'btnAchieve');
  // A second login on the same day does not reset the tasks, so there is nothing to claim again.
  expect(player.shows('WndAchieve', 'DataList', -1, 'btn_do')).toBe(false);
  await player.relogin({ days: 1 });
  expect(await player.decline()).toContain('chest is full');
  player.gains();
  await player.tap('WndBattleInfo', 'btnAchieve');
  await player.tap('WndAchieve', 'DataList', 0, 'btn_do');
  // The single row brings as much as the first claim did the day before, so the login task has
  // been reset.
  expect(player.gains()).toEqual(FOR_LOGGING_IN);
});

road(
  'what was done and not claimed comes by mail at midnight: the tasks, and the chests that they fill',
  { level: 10, map: 100003 },
  async (player) => {
    // Nothing was claimed on the first day. The 60 diamonds of the chest must come too, although
    // the points that fill it were still unclaimed at midnight.
    await player.relogin({ days: 1 });
    await player.decline();
    player.gains();
    await takeMail(player, /Unclaimed rewards/);
    // The mail also brings what other features owe him that day.
    expect(player.gains()).toMatchObject({ ...FOR_LOGGING_IN, [Item.diamonds]: 60 });
  },
);

road('all achievements are claimed at once, and with them the rewards of the main line', { level: 20, map: 100010 }, async (player) => {
  await player.tap('WndBattleInfo', 'btnAchieve');
  await player.tap('WndAchieve', 'btnTab1');
  await player.tap('WndAchieve', 'btnGetAll');
  // The comparison is exact, so a changed reward of a goal reached at this map shows up here.
  expect(player.gains()).toEqual({
    [Item.diamonds]: 100,
    [Item.gold]: 3960,
    [Item.teamExperience]: 530,
    [Item.heroExperience]: 3660,
    [SYLVA]: 1,
  });
});

road('an achievement leads to where it is reached', { level: 10, map: 100003 }, async (player) => {
  await player.tap('WndBattleInfo', 'btnAchieve');
  await player.tap('WndAchieve', 'btnTab1');
  await player.tap('WndAchieve', 'DataList0', /fights in the arena/, 'btn_do');
  await player.sees('WndPKMain2');
});

road('who has passed the whole main line still has battles to win for the day', { level: 20, map: 100060 }, async (player) => {
  await player.tap('WndBattleInfo', 'btnAchieve');
  // Before a battle is won this button leads to the adventures; afterwards the same button claims
  // the reward.
  await player.tap('WndAchieve', 'DataList', /Win battles: 1/, 'btn_do');
  await player.tap('WndAdventure', 'list', /Daily Dungeons/, 'img_adv');
  await player.tap('WndDailyBattle', 'btnFight');
  await player.tap('WndForm', 'btnAutoSet');
  await player.tap('WndForm', 'btnSave');
  await player.skipBattle();
  await player.tap('WndBattleRes', 'btnConfirm');
  // Drops what the battle itself brought, so that only the task's reward is counted.
  player.gains();
  await player.tap('WndBattle', 'btnFight');
  await player.tap('WndBattleInfo', 'btnAchieve');
  await player.tap('WndAchieve', 'DataList', /Win battles: 1/, 'btn_do');
  expect(player.gains()).toEqual({ [Item.gold]: 1000, [Item.heroExperience]: 1000 });
});
