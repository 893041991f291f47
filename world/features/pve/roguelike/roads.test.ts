import { expect } from 'vitest';
import { UIMgr } from '#core/window/UIMgr';
import { GridKind, GridState, isEnemy, Station } from '#game/ui/pve/roguelike/maze';
import { WND } from '#game/ui/windows';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCommon';
import { leaveResult } from '#world/features/guild/boss/testing';
import type { Actor } from '#world/game/Actor';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { enterVoid } from '../voidTower/testing';
import { mazes, type RunGrid, runOf, tellGrids, tellParty } from './run';
import { standBeforeEnemy } from './testing';

const [FLOOR, PARTY, MAP, EVENT] = ['WndRoguelikeChoice', 'WndRoguelikeHeroChoice', 'WndRoguelikeMap', 'WndRoguelikeEvent'];
const [CHEST, INFO, RESULT, TOP] = ['WndRoguelikeObtain', 'WndRoguelikeInfo', 'WndRoguelikeRisk', 'WndRoguelikeTop'];
const ROW = [FLOOR, 'DataList', 0] as const;

const gridsOf = (player: Gamer) => runOf(player.session).grids;

function gridOf(player: Gamer, kind: GridKind, station?: Station): RunGrid {
  const grid = gridsOf(player).find(({ nEventType, nExtData1 }) => nEventType === kind && (!station || nExtData1 === station));
  if (!grid) throw new Error(`the map has no ${GridKind[kind]}`);
  return grid;
}

async function enter(player: Gamer): Promise<void> {
  if (!player.shows('WndBarrageTalkBattle', 'btnRoguelike')) await enterVoid(player);
  await player.tap('WndBarrageTalkBattle', 'btnRoguelike');
}

async function step(player: Gamer, { nGrid }: RunGrid): Promise<void> {
  await player.tap(MAP, 'DataList', (cell: number) => cell === nGrid, 'gBox');
  await player.wait(1100);
}

async function use(player: Gamer, grid: RunGrid, button = 'btnYes'): Promise<void> {
  await step(player, grid);
  await player.tap(EVENT, button);
}

async function fight(player: Gamer, grid: RunGrid, picture?: string): Promise<void> {
  await step(player, grid);
  if (picture) await player.picture('the line-up');
  await player.tap('WndForm', 'btnSave');
  await player.skipBattle();
  if (picture) await player.picture(picture);
  await leaveResult(player);
}

async function setOut(player: Gamer): Promise<void> {
  await player.tap(...ROW, 'btnGo');
  await player.tap(PARTY, 'btnAuto');
  await player.picture('the party');
  await player.tap(PARTY, 'btnYes');
  expect(await player.confirm()).toMatch(/fewer than ten/);
}

/** Marks all grids as done, except these. */
function exploreAllBut(player: Gamer, ...left: RunGrid[]): void {
  for (const grid of gridsOf(player)) if (!left.includes(grid)) grid.u8State = GridState.done;
  tellGrids(player.session);
}

road('a camp is explored to its portal, pays its bag, and unlocks a box', { veteran: true }, async (player) => {
  await enter(player);
  await player.tap(...ROW, 'btnBox0');
  await player.picture('a locked box');
  await setOut(player);
  await step(player, gridOf(player, GridKind.entrance));
  await player.picture('the first step');
  await use(player, gridOf(player, GridKind.station, Station.information));
  await step(player, gridOf(player, GridKind.plain));
  await fight(player, gridOf(player, GridKind.enemy), 'a victory');
  await use(player, gridOf(player, GridKind.chest), 'btnOpen');
  await player.tap(MAP, 'btnBag');
  expect(player.items('WndRoguelikeBag', 'DataList')).toMatchObject([{ itemNum: 10 }, { itemNum: 2000 }, { itemNum: 20_000 }]);
  await player.close('WndRoguelikeBag');

  const { party, health } = runOf(player.session);
  Object.assign(health, { [party[1].idCard]: Math.ceil((party[1].nHp ?? 0) / 4) });
  tellParty(player.session);
  await player.tap(MAP, 'ckForm');
  await player.sees(MAP, 'card1', /25(\.\d+)?%/);
  await step(player, gridOf(player, GridKind.station, Station.heal));
  await player.tap(EVENT, 'DataList', { idCard: party[1].idCard });
  await player.picture('the spring');
  await player.tap(EVENT, 'btnYes');
  await player.sees(MAP, 'card1', /100%/);
  await player.picture('healed');

  await player.tap(MAP, 'btnExit');
  await player.tap(INFO, 'btn1');
  expect([player.popups, player.gains()]).toEqual([[], {}]);
  await player.relogin();
  await enter(player);
  await player.sees(MAP, /Floor 1 · Sunken Halls 1\/1/);
  await step(player, gridOf(player, GridKind.elite));
  await player.tap('WndForm', 'btnSave');
  await player.sees('WndBattleLineUp');
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndBattle', 'btnFight');
  await enter(player);
  // The fight has gone on, and is shown again.
  await player.sees('WndBattleLineUp');
  await player.watchBattle();
  await player.tap('WndBattleRes', /^Back$/);
  await use(player, gridOf(player, GridKind.station, Station.revive));
  await use(player, gridOf(player, GridKind.goldenChest), 'btnOpen');
  await player.tap(CHEST, 'btnLeave');
  expect(player.tips()).toContain('Pick a box first.');
  await player.tap(CHEST, 'box1');
  await player.tap(CHEST, 'box0');
  await player.wait(1200);
  // Whoever takes his time between these taps reads what the other box holds.
  while (player.popups[0] !== CHEST) await player.close();
  await player.picture('picked');
  await player.tap(CHEST, 'btnGet');
  const { bag } = runOf(player.session);
  expect(bag).toHaveLength(4);

  await step(player, gridOf(player, GridKind.portal));
  expect(player.text(EVENT, 'desc2')).toBe('You have explored everything here.\nFinish the camp?');
  await player.picture('the portal');
  await player.tap(EVENT, 'btnYes');
  await player.tap(RESULT, 'btnContinue0');
  const paid: Record<number, number> = { [Item.voidCoins]: 30, [Item.heroExperience]: 6000, [Item.gold]: 20_000 };
  paid[bag[3].itemType] = (paid[bag[3].itemType] ?? 0) + bag[3].amount;
  expect([player.gains(), player.popups, player.text(FLOOR, 'fightNum')]).toEqual([paid, [FLOOR], 'Runs left today: 2/3']);
  await player.picture('a camp is cleared');
  await player.tap(...ROW, 'boxEft0');
  expect(player.gains()).toEqual({ [Item.diamonds]: 50, [Item.voidCoins]: 100 });

  await player.relogin();
  await enter(player);
  expect(player.shows(...ROW, 'boxEft0')).toBe(false);
  await player.tap(FLOOR, 'btnTab1');
  await player.tap(TOP, 'listData', 1);
  expect([player.text(TOP, 'curRank'), player.text(TOP, 'point')]).toEqual(['Unranked', 'Floors: 0']);
  await player.picture('the ranking');
  await player.tap(FLOOR, 'btnTab0');
  expect([player.popups, player.gains()]).toEqual([[FLOOR], {}]);
});

road(
  'a party that has fallen is revived for coins, and the run is ended',
  { veteran: true, items: { [Item.voidCoins]: 120 }, prepare: standBeforeEnemy },
  async (player) => {
    const weaken = (hp: number) => {
      const run = runOf(player.session);
      run.health = Object.fromEntries(run.party.map(({ idCard }) => [idCard, hp]));
      for (const hero of run.party) hero.nAtk = 1;
      tellParty(player.session);
    };
    await enter(player);
    weaken(1);
    await fight(player, gridOf(player, GridKind.enemy));
    await player.sees(INFO, /Revive them for 50 Void Coins/);
    await player.picture('all have fallen');
    await player.tap(INFO, 'btn1');
    expect([player.gains(), player.text(MAP, 'card0', 'hp')]).toEqual([{ [Item.voidCoins]: -50 }, '100%']);

    await player.wait(1000);
    weaken(0);
    await player.sees(INFO, /for 100 Void Coins/);
    await player.tap(INFO, 'btn2');
    await player.sees(RESULT, 'g_End');
    await player.picture('given up');
    await player.tap(RESULT, 'btnContinue1');
    await player.relogin();
    await enter(player);
    await player.sees(FLOOR, /2\/3/);
    expect([player.popups, player.gains()]).toEqual([[FLOOR], {}]);
  },
);

road(
  'the golden chest waits for the enemies, and a repeated camp of two maps ends too',
  { veteran: true, prepare: clearFloor },
  async (player) => {
    await enter(player);
    await player.tap(...ROW, 'btnLast');
    await player.wait(300);
    await setOut(player);
    await player.sees(MAP, /Starless Deep 1\/2/);
    const [chest, portal] = [gridOf(player, GridKind.goldenChest), gridOf(player, GridKind.portal)];
    const guard = { ...chest, nGrid: 100, nEventType: GridKind.enemy };
    gridsOf(player).push(guard);
    exploreAllBut(player, chest, portal, guard);
    await use(player, chest, 'btnOpen');
    expect([player.tips(), player.shows(CHEST)]).toEqual([['Beat all enemies on this map first.'], false]);
    await use(player, portal);
    await player.sees(MAP, /Starless Deep 2\/2/);
    exploreAllBut(player, gridOf(player, GridKind.portal));
    await player.wait(300);
    await player.picture('explored');
    await use(player, gridOf(player, GridKind.portal));
    await player.tap(RESULT, 'btnContinue0');
    expect(player.popups).toEqual([FLOOR]);

    // Opens the boxes, the last one first.
    for (const [box, camps] of [...[1, 3, 6].entries()].toReversed()) {
      await player.tap(...ROW, `boxEft${box}`);
      expect(player.gains()).toEqual({ [Item.diamonds]: 50 * camps, [Item.voidCoins]: 100 * camps });
    }
    expect([player.text(...ROW, 'title'), player.shows(...ROW, 'boxEft0')]).toEqual(['Floor 2', false]);
  },
);

function clearFloor(actor: Actor): void {
  mazes.of(actor.player).camps = 0b111111;
}

const onLastRun = (actor: Actor) => {
  standBeforeEnemy(actor);
  mazes.of(actor.player).runsToday = 3;
};

road('the last run of the day goes on, even if its map could not be loaded', { veteran: true, prepare: onLastRun }, async (player) => {
  await enter(player);
  await player.sees(MAP);
  UIMgr.Ins.CloseWindow(WND.WndRoguelikeMap);
  await player.tap(...ROW, 'btnGo');
  await player.sees(MAP);
  expect(player.tips()).toEqual([]);
});

road('a choice of heroes that the server refuses opens no map', { veteran: true }, async (player) => {
  await enter(player);
  mazes.of(player.record).runsToday = 3;
  await setOut(player);
  expect(player.popups).toEqual([PARTY, FLOOR]);
});

road('the server refuses what the map does not allow', { veteran: true }, async (player) => {
  const bob = player.meet('bob', { level: 60, prepare: standBeforeEnemy });
  const maze = () => mazes.of(player.recordOf('bob'));
  const grids = maze().run?.grids ?? [];
  const spring = grids.find(({ nExtData1 }) => nExtData1 === Station.heal);
  const refuses = (nGrid = 0, idCard = 0) => {
    const before = structuredClone(maze());
    bob.say(wire.CreateUserRoguelikeExploreGridReq, { nGrid, idCard });
    bob.say(wire.CreateUserRoguelikeReviveReq, {});
    bob.say(wire.CreateUserRoguelikeRecvCampGiftReq, { boxIndex: 0 });
    expect(maze()).toEqual(before);
  };
  refuses(grids[0].nGrid);
  refuses(grids.at(-1)?.nGrid);

  const run = maze().run;
  for (const grid of run?.grids ?? [])
    if (grid.nGrid !== spring?.nGrid && grid.nEventType !== GridKind.goldenChest) grid.u8State = GridState.done;
  if (run) run.health = { [run.party[0].idCard]: 1 };
  run?.grids.push({ ...grids.filter(isEnemy)[0], nGrid: 100, u8State: GridState.unlit });
  refuses(spring?.nGrid, run?.party[1].idCard);
  refuses(grids.find(({ nEventType }) => nEventType === GridKind.goldenChest)?.nGrid);

  // The spring chooses the wounded hero itself, and does not help the fallen one.
  const fallen = { [run?.party[1].idCard ?? 0]: 0 };
  if (run) run.health = { ...run.health, ...fallen };
  bob.say(wire.CreateUserRoguelikeExploreGridReq, { nGrid: spring?.nGrid ?? 0, idCard: 0 });
  expect(run?.health).toEqual(fallen);
});

road('the ring stays at the camp that the player has turned to', { veteran: true }, async (player) => {
  await enter(player);
  await player.tap(...ROW, 'btnNext');
  await player.tap(...ROW, 'btnGo');
  await player.close(PARTY);
  await setOut(player);
  expect(runOf(player.session).camp).toBe(2);
});
