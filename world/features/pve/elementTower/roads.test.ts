/*
 * Visits the element towers as a player: a floor is won with the last try, the result survives a
 * new login, and the tower closes at the change of day. A second road checks the entry condition.
 * The expected days, tries and rewards come from the content tables, and the first road depends on
 * the weekday on which the test world starts.
 */
import { expect } from 'vitest';
import type { List } from '#platform/ui/list/List';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import type { Actor } from '#world/game/Actor';
import { addHero } from '#world/game/goods';
import { road } from '#world/game/testing/road';
import { enterMode } from '../adventure/testing';
import { progressIn } from '../progress/progress';
import { elementFloor } from './content';

const [GATES, TOWER] = ['WndElementTowerEntrance', 'WndElementTower'];
const WATER = 1;
const CORVIN = 101005;

/**
 * Finds a floor by its map rather than its row, so the path holds whatever the order of the list.
 * It is spread into the player's calls.
 */
const floor = (n: number) => [TOWER, 'DataList', { mapId: elementFloor(WATER, n) }] as const;

/** Puts a strong water hero into the formation of that tower, with one attempt left today. */
function lineUpWater(actor: Actor): void {
  progressIn(actor, MapType.elementTower1).tries = 1;
  const { formations } = actor.player;
  const { idCard } = addHero(actor, CORVIN, 80);
  // The new hero stands alone in the second place. Heroes of other camps taken over from the main
  // formation would break the camp limit.
  const posObj = formations[FormType.main].posObj.map((_, n) => (n === 1 ? idCard : 0));
  // A copy with its own type and places, so the main formation stays as it was.
  formations[FormType.elementTower1] = { ...formations[FormType.main], eForm: FormType.elementTower1, posObj };
}

road('a floor takes a try; a closed tower names its weekdays', { veteran: true, prepare: lineUpWater }, async (player) => {
  await enterMode(player, 'btnTrialBattle', Func.elementTowers);
  // The second tower's days are 101010, read from the right. It is closed at the start while the
  // first is open, so the road begins on an odd weekday.
  expect([player.text(GATES, 'openLimit2'), player.shows(GATES, 'btnEnt2')]).toEqual(['Open on days 2/4/6\n(1 is Monday)', false]);
  // The flags count from 0, unlike the other parts of the gates: `img_flag0` belongs to `btnEnt1`.
  expect([player.shows(GATES, 'img_flag0'), player.shows(GATES, 'img_flag1')]).toEqual([true, false]);
  await player.tap(GATES, 'btnEnt1');
  await player.tap(...floor(3), 'btnChallenge');
  await player.tap('WndForm', 'btnSave');
  await player.watchBattle();
  await player.tap('WndBattleRes', 'btnConfirm');
  // The first clear of floor 3: 20 * 3 stones and 1500 * 3 experience.
  expect(player.gains()).toEqual({ [Item.diamonds]: 30, [Item.breakthroughStone]: 60, [Item.heroExperience]: 4500 });
  await player.sees(...floor(4), /Tries: 0\/5/);
  await player.wait(2000);
  const { scrollV, contentHeight, height } = player.control<List>(TOWER, 'DataList');
  // The list stands at the very end of its scroll range.
  expect(scrollV).toBe(contentHeight - height);
  expect([1, 2, 3].map((place) => player.text(TOWER, `top_num${place}`))).toEqual(Array(3).fill(expect.stringMatching(/^Floor \d+$/)));
  expect(player.text(TOWER, 'awardPro')).toBe('3/5');
  await player.picture('after a victory');
  const best = player.text(TOWER, 'top_num1');
  await player.tap(TOWER, 'btnDtl');
  // The row can have several lines, so the `m` flag lets `$` match at the end of any of them.
  await player.sees('WndToptenzAll', 'listData', 0, new RegExp(`${best}$`, 'm'));

  await player.relogin();
  await enterMode(player, 'btnTrialBattle', Func.elementTowers);
  expect([player.text(GATES, 'curFloor1'), player.text(GATES, 'lab_remain1')]).toEqual(['Floor 3 cleared', 'Tries: 0/5']);
  expect(player.shows(GATES, 'img_flag0')).toBe(false);
  await player.tap(GATES, 'btnEnt1');
  // The day changes while the tower's window is open. The window has to close by itself, as the
  // first tower is shut on the next day and the second opens.
  await player.pass({ days: 1 });
  await player.until(() => !player.windows.includes(TOWER));
  expect([player.shows(GATES, 'btnEnt1'), player.shows(GATES, 'btnEnt2')]).toEqual([false, true]);
});

// Level 20 is above the 15 that the function needs, so the trial tower is the condition named.
road('the towers wait for the fifth floor of the trial tower', { level: 20 }, async (player) => {
  await enterMode(player, 'btnTrialBattle', Func.elementTowers);
  expect(player.text(GATES, 'openLimit1')).toBe('Clear Trial Tower, Floor 5 first');
});
