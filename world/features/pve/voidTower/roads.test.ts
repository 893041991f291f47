import { expect } from 'vitest';
import { ZxVoidMgr } from '#game/ui/pve/voidTower/ZxVoidMgr';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { savedHeroes } from '#world/features/formation/editor/testing';
import type { Actor } from '#world/game/Actor';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { lineUpFields, lineUpTeams, winFields } from '../parts/testing';
import { climbTo } from '../trialTower/rules';
import { FLOORS, voidFloor } from './content';
import { enterVoid } from './testing';

const third = ['WndVoidTower', 'DataList', (mapId: number) => mapId === voidFloor(3)] as const;
const energy = () => ZxVoidMgr.Ins.GetCurZxNum();

async function openTower(player: Gamer): Promise<void> {
  await enterVoid(player);
  await player.tap('WndBarrageTalkBattle', 'btnCombat');
}

road(
  'a floor of two fields is won and swept, for energy that returns with time',
  { veteran: true, prepare: (actor) => lineUpFields(actor, FormType.voidTower1, 2) },
  async (player) => {
    await openTower(player);
    await player.tap(...third, 'btnTab2');
    expect(player.shows(...third, 'btnTab3')).toBe(false);
    await player.tap(...third, 'btnChallenge');
    await winFields(player, 'WndForm5v5', 2);
    expect([player.gains(), energy()]).toEqual([{ [Item.voidCharts]: 200, [Item.voidCoins]: 150, [Item.diamonds]: 50 }, 90]);

    await player.relogin();
    await openTower(player);
    await player.tap(...third, 'btnSweep');
    expect([player.gains(), energy()]).toEqual([{ [Item.voidCharts]: 50, [Item.voidCoins]: 15, [Item.breakthroughStone]: 10 }, 80]);
    await player.relogin({ hours: 1 });
    expect(energy()).toBe(90);
  },
);

road(
  'the steps of the void tower are claimed, and their badge and dot go out',
  { veteran: true, commands: [`passed ${voidFloor(FLOORS)}`] },
  async (player) => {
    await enterVoid(player);
    expect(player.shows('WndBarrageTalkBattle', 'flag_Combat')).toBe(true);
    await player.tap('WndBarrageTalkBattle', 'btnCombat');
    await player.tap('WndVoidTower', 'g_Spe');
    for (const step of [/floor 5/, /floor 10/, /floor 15/, /floor 20/]) await player.tap('WndClearanceRewardVoid', 'list', step, 'btnGet');
    expect(player.gains()).toEqual({ [Item.voidCoins]: 2000, [Item.recruitmentScroll]: 50 });
    await player.close('WndClearanceRewardVoid');
    expect(player.shows('WndVoidTower', 'g_Spe')).toBe(false);
    await player.close('WndVoidTower');
    await player.sees('WndBarrageTalkBattle', 'btnCombat');
    await player.until(() => !player.shows('WndBarrageTalkBattle', 'flag_Combat'));
  },
);

road('the fields of the next floor are lined up from the main screen, and change places', { veteran: true }, async (player) => {
  const main = savedHeroes(player, FormType.main);
  const sizes = () => [FormType.voidTower1, FormType.voidTower2].map((form) => Object.keys(savedHeroes(player, form)).length);
  await enterVoid(player);
  await player.tap('WndBarrageTalkBattle', 'btnTeam');
  await player.tap('WndForm', 'list_card', 0, 'card_head');
  await player.tap('WndForm', 'btnTeamSwitch01');
  await player.picture('the fields of the void');
  await player.tap('WndForm', 'btnSaveContest');
  expect([sizes(), player.shows('WndForm', 'contest_comp2'), savedHeroes(player, FormType.main)]).toEqual([[0, 1], false, main]);
});

road('a sweep warns of points that would be lost at the cap', { veteran: true, items: { [Item.voidCharts]: 1961 } }, async (player) => {
  await openTower(player);
  await player.tap('WndVoidTower', 'DataList', (mapId: number) => mapId === voidFloor(2), 'btnSweep');
  expect(await player.confirm()).toMatch(/1961 of 2000 void charts, so 1 would be lost/);
  expect(player.has(Item.voidCharts)).toBe(2000);
});

/** For `prepare`: only the last floor of the first chapter is left. */
function beforeSecondChapter(actor: Actor): void {
  climbTo(actor, MapType.voidTower, 9);
  lineUpTeams(actor, FormType.voidTower1, 5);
}

road(
  'after the last floor of a chapter the way goes on in the next one',
  { veteran: true, prepare: beforeSecondChapter },
  async (player) => {
    await enterVoid(player);
    for (const [floor, place, coins] of [
      [10, '10 of 10', 500],
      [11, '1 of 10', 550],
    ] as const) {
      await player.tap('WndBarrageTalkBattle', 'btnCombat');
      await player.tap('WndVoidTower', 'DataList', (mapId: number) => mapId === voidFloor(floor), 'btnChallenge');
      await winFields(player, 'WndForm5v5', 5);
      expect(player.gains()).toEqual({ [Item.voidCharts]: 200, [Item.voidCoins]: coins, [Item.diamonds]: 50 });
      await player.closeAll();
      await player.until(() => player.text('WndWorldMap') === `Floor ${floor} ${place}`);
      await player.picture(`floor ${floor} is won`);
    }
  },
);
