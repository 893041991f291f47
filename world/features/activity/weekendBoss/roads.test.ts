/*
 * Plays one weekend through the windows of the client. The boss is closed at first, is fought on
 * Saturday, pays his tasks, and turns players away late on Sunday. The steps build on each other:
 * the claims need the damage of the fight, and the exact gains need the earlier ones to be read
 * off first.
 */
import { expect } from 'vitest';
import { WeekendTasks } from '#game/ui/activity/weekendBoss/weekendActs';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';
import { leaveResult } from '../../guild/boss/testing';
import { openActivity, tapTab, untilDot } from '../frame/testing';

const [BOSS, TASKS] = ['WndAct_WeekEndBoss', 'WndAct_WeekEndBossReward'];

road('the weekend boss is fought on his days only, and brings the tasks of his camp', { veteran: true }, async (player) => {
  // A function, because the button and the countdown must be read anew after time has passed.
  const state = () => [player.control(BOSS, 'btnFight').enabled, player.text(BOSS, 'left_time')];
  await openActivity(player, 2572);
  await player.sees(BOSS, /Pale King/);
  expect(state()).toEqual([false, expect.stringMatching(/^Opens in/)]);

  await player.pass('Sat 12:00');
  await player.tap(BOSS, 'btnFight');
  await player.tap('WndForm', 'btnSave');
  await player.sees('WndBattleLineUp');
  // The battle is left before it is fought. The next tap on the button has to lead back without
  // the formation window, as the line-up is already saved.
  await player.tap('WndBattle', 'btnMap');
  await openActivity(player, 2572);
  await player.tap(BOSS, 'btnFight');
  expect(player.windows).not.toContain('WndForm');
  await player.watchBattle();
  await player.sees('WndBattleRes', /Your place: \d/);
  await leaveResult(player);
  await player.sees(BOSS, 'g_item');
  // The damage must not start with a zero, so the fight has really counted.
  expect([player.text(BOSS, 'my_dmg'), player.text(BOSS, 'my_pos')]).toEqual([
    expect.stringMatching(/^[1-9]/),
    expect.stringMatching(/^\d+$/),
  ]);
  await player.picture('after a fight');

  await tapTab(player, 'WndActMainNormal', 2575);
  await player.sees(TASKS, 'list', 0);
  // The Pale King's camp has the task for light or dark bosses in place of the elemental one.
  expect(player.rows(TASKS, 'list').join()).not.toMatch(/elemental/);
  // Reading the gains also clears them, so the checks below see one claim at a time.
  player.gains();
  await untilDot(player, WeekendTasks.damage, true);
  // A single fight has to reach both damage goals. They pay 20 diamonds and 1 item, then 40 and 2.
  for (const [n, damage] of [/20000 damage in one fight/, /100000 damage in one fight/].entries()) {
    await player.tap(TASKS, 'list', damage, 'btnDo');
    await player.closeRewards();
    expect(player.gains()).toEqual({ [Item.diamonds]: 20 * (n + 1), [Item.twoHoursOfLearning]: n + 1 });
  }
  await player.tap(TASKS, 'list', /light or dark: 1/, 'btnDo');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.diamonds]: 20, [Item.heroChest]: 1 });
  // One fight does not meet the goal of two fights, so nothing is left to claim and the dot goes
  // out.
  await untilDot(player, WeekendTasks.damage, false);

  await tapTab(player, 'WndActMainNormal', 2572);
  await player.tap(BOSS, 'btnFight');
  player.tips();
  // The formation window was opened in time but is saved in the last hour of the week, when the
  // boss has already gone.
  await player.pass('Sun 23:30');
  await player.tap('WndForm', 'btnSave');
  expect(player.tips()).toEqual(['This event is not running at the moment.']);
  await player.close('WndForm');
  await player.sees(BOSS, /Over/);
  expect(state()[0]).toBe(false);
});
