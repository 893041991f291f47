import { expect } from 'vitest';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';
import { savedHeroes } from '#world/features/formation/editor/testing';
import { enterMode } from '#world/features/pve/adventure/testing';
import { lineUpFields } from '#world/features/pve/parts/testing';
import type { Actor } from '#world/game/Actor';
import { road } from '#world/game/testing/road';
import { fightAndReturn, HOME, openInFamily } from '../league/testing';
import { LINES, MAPS_A_CHAPTER } from './lines';

const [LAND, MAP] = ['WndHolyLand', 'WndHolyLandMap'] as const;
const prepare = (actor: Actor) => lineUpFields(actor, FormType.holyLand1, 1);
const commands = [`passed ${mapIdOf(MapType.holyLand1, 4)}`];

road(
  'maps are won and a chest claimed, and the reset brings the next chapter',
  { veteran: true, serverAge: 12, prepare, commands },
  async (player) => {
    await openInFamily(player, 'btnBox');
    await player.tap('WndLeagueBox', 'btnHonor');
    await player.tap(LAND, 'box_eft0');
    expect(player.gains()).toEqual({ [Item.diamonds]: 30, [Item.recruitmentScroll]: 1 });
    await player.until(() => player.text(LAND, 'achi_num0') === '1/3');

    await player.tap(LAND, 'btnEnter0');
    await player.sees(MAP, /1-4/);
    await player.picture('on the way');
    await fightAndReturn(player, MAP, 'btnFight');
    expect([player.gains(), player.shows(MAP, 'mapdata', 'map_name')]).toEqual([
      { [Item.familyCrest]: 50, [Item.breakthroughStone]: 10 },
      false,
    ]);
    await player.sees(MAP, /1-5/);
    await fightAndReturn(player, MAP, 'btnFight');
    expect([player.text(MAP, 'btnFight'), player.text(MAP, 'achi_num'), player.shows(MAP, 'g_map_item')]).toEqual([
      'All done',
      'Claim',
      false,
    ]);

    await player.pass({ days: 2 });
    await player.sees(MAP, /The Deep/);
    expect([player.shows(MAP, 'mapdata', 'head'), player.control(MAP, 'btnFight').enabled]).toEqual([false, true]);
    for (const window of [MAP, LAND, 'WndLeagueBoxMain']) await player.close(window);
    expect(player.popups).toEqual([HOME]);

    await player.relogin();
    expect(await player.decline()).toMatch(/chest is full/);
    await openInFamily(player, 'btnHolyLand');
    player.gains();
    await player.tap(LAND, 'box_eft0');
    expect(player.gains()).toEqual({ [Item.diamonds]: 60, [Item.recruitmentScroll]: 1 });
    await player.tap(LAND, 'btnEnter0');
    await player.sees(MAP, /The Deep/);
  },
);

road('a map that was won as the link broke is passed', { veteran: true, serverAge: 12, prepare, commands }, async (player) => {
  await openInFamily(player, 'btnHolyLand');
  await player.tap(LAND, 'btnEnter0');
  await player.tap(MAP, 'btnFight');
  await player.tap('WndForm', 'btnSave');
  await player.sees('WndBattleLineUp');
  player.cutLink();
  await player.reconnect();
  await player.sees(MAP, /1-5/);
});

road('the adventures lead to the holy land', { veteran: true }, async (player) => {
  await enterMode(player, 'btnAdventure', Func.holyLand);
  await player.tap(LAND, 'btnEnter1');
  await player.sees(MAP, /The Slopes/);
});

road('a line is fought with a formation of its own', { veteran: true, serverAge: 12 }, async (player) => {
  const main = savedHeroes(player, FormType.main);
  await enterMode(player, 'btnAdventure', Func.holyLand);
  await player.tap(LAND, 'btnEnter0');
  await player.tap(MAP, 'btnFight');
  await player.tap('WndForm', 'list_card', 0, 'card_head');
  await player.tap('WndForm', 'btnSave');
  await player.skipBattle();
  expect([Object.keys(savedHeroes(player, FormType.holyLand1)).length, savedHeroes(player, FormType.main)]).toEqual([1, main]);
});

/** Commands that pass all maps except the last one of the first line. */
const passed = LINES.map(({ mapType }, line) => `passed ${mapIdOf(mapType, line ? MAPS_A_CHAPTER : MAPS_A_CHAPTER - 1)}`);
const nearTheEnd = { veteran: true, serverAge: 12, prepare, commands: passed };

road('the dot goes out with the last map and the last chest', nearTheEnd, async (player) => {
  await openInFamily(player, 'btnHolyLand');
  // A chapter has two chests.
  for (const line of [0, 1, 1, 2, 2, 3, 3, 4, 4]) await player.tap(LAND, `box_eft${line}`);
  expect([player.hasDot(LAND, 'flagEnter0'), player.hasDot(HOME, 'FlagHolyLand')]).toEqual([true, true]);
  await player.tap(LAND, 'btnEnter0');
  await fightAndReturn(player, MAP, 'btnFight');
  await player.close(MAP);
  expect([player.hasDot(LAND, 'flagEnter0'), player.hasDot(HOME, 'FlagHolyLand')]).toEqual([false, true]);
  await player.tap(LAND, 'box_eft0');
  await player.close(LAND);
  await player.until(() => !player.hasDot(HOME, 'FlagHolyLand'));
});
