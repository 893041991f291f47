import { expect } from 'vitest';
import { s_achieve } from '#game/data/tables/s_achieve';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { CreateGetMainRewardReq } from '#wire/MsgKVRE';
import { Counter } from '#world/content/tables/goals';
import type { Actor } from '#world/game/Actor';
import { progressOf, resetGoals } from '#world/game/goals';
import { attributeOf } from '#world/game/goods';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { TaskCounter } from './content';

const HUD = 'WndBattleInfo';

const task = (player: Gamer, type: number) => player.texts(HUD, `g_task${type}`).join(' ');

road('a newcomer is paid for his tasks, and finds the next ones after a relogin', {}, async (player) => {
  expect([task(player, 1), task(player, 2)]).toEqual(['Pass map 1-1 0/1', 'Level up a hero 0/1']);
  await player.picture('tasks');
  await player.tap(HUD, 'g_task1');
  await player.skipBattle();
  await player.wait(1500);
  await player.relogin();
  expect(task(player, 1)).toBe('Beat 3 bosses 1/3');

  await player.command('task 2 1');
  await player.pass({ hours: 1 });
  await player.tap('WndBarrageTalkBattle', 'eftBX');
  await player.close('WndOfflineIncome');
  await player.close('WndTeamLevUp');
  expect([task(player, 2), player.shows(HUD, 'flag_task2')]).toEqual(['Empty the chest Claim!', true]);
  player.gains();
  await player.tap(HUD, 'g_task2');
  expect([player.gains(), player.tips()]).toEqual([{ [Item.diamonds]: 20 }, expect.arrayContaining(['Diamonds x20'])]);

  await player.relogin();
  expect([task(player, 1), task(player, 2)]).toEqual(['Beat 3 bosses 1/3', 'Recruit a hero 0/1']);
});

road('a guided task comes when the player can do it', { level: 8, commands: ['task 2 6'] }, async (player) => {
  expect(player.shows(HUD, 'g_task2')).toBe(false);
  await player.command(`additem ${Item.teamExperience} 5000`);
  await player.sees(HUD, 'g_task2');
  expect(task(player, 2)).toBe('Fight in the arena 0/1');
});

road('a passed map is paid once, a second later, and the chapter box by a tap', { map: 100005, level: 3 }, async (player) => {
  expect([task(player, 1), player.shows(HUD, 'g_task2')]).toEqual(['Pass map 1-6 5/6', false]);
  const bob = player.meet('bob', {});
  bob.say(CreateGetMainRewardReq, { taskType: 1 });
  expect(attributeOf(player.recordOf('bob'), Attr.gold)).toBe(attributeOf(player.record, Attr.gold));

  await player.command('map 100006');
  expect(player.gains()).toEqual({});
  await player.wait(1500);
  expect([player.gains(), task(player, 1)]).toEqual([{ [Item.gold]: 1200 }, 'Beat 8 bosses 6/8']);
  // Its counter is also that of chapter rewards, which would have a red dot.
  expect(s_achieve.Ins.QueryCanGet(Counter.mapInChapter)).toBeUndefined();

  await player.tap(HUD, 'btnAutoTask');
  expect([player.tips().length > 0, player.control(HUD, 'btnAutoTask')]).toMatchObject([true, { selected: false }]);

  expect(player.shows(HUD, 'flagChapterBox')).toBe(true);
  await player.tap(HUD, 'btnChapterBox');
  await player.tap('WndPreViewItem', /Claim/);
  expect(player.gains()).toEqual({ [Item.teamExperience]: 60, [Item.gold]: 320, [Item.heroExperience]: 270 });
  expect(player.shows(HUD, 'flagChapterBox')).toBe(false);
});

/** A long-time player who is put back on an early map, with no chapter reward claimed. */
const STRONG = { veteran: true, map: 100011, prepare: (actor: Actor) => resetGoals(actor, Counter.mapInChapter) };

road('the automatic switch fights and claims without a tap, until a relogin', STRONG, async (player) => {
  await player.command('task 1 6');
  await player.tap(HUD, 'btnAutoTask');
  await player.until(() => attributeOf(player.record, Attr.highestMap) >= 100014, 400_000);
  await player.until(() => player.text(HUD, 'txt_task1') === 'Pass map 2-6');
  expect(progressOf(player.session, TaskCounter.autoBattle).now).toBe(1);

  await player.relogin();
  expect(player.control(HUD, 'btnAutoTask')).toMatchObject({ selected: false });
});
