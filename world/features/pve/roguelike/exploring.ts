/** The events on the grids of a map. */

import { areEnemiesBeaten, canBeLit, canTreat, GridKind, GridState, isDone, isEnemy, revealsPaths } from '#game/ui/pve/roguelike/maze';
import { BuyType } from '#wire/BuyType';
import { FormType } from '#wire/FormType';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCommon';
import type { LineUp } from '#world/battle/rules';
import type { Actor } from '#world/game/Actor';
import { diceOf } from '#world/game/dice';
import { type RequestOf, refuseUnless } from '#world/game/Feature';
import { fightMap, refuseFight } from '#world/game/fight';
import { type Good, inGroup, packageOf, take } from '#world/game/goods';
import { lineUpOf } from '#world/game/lineUps';
import { type Grant, mapOf } from '#world/game/mapModes';
import type { Hero } from '#world/game/Player';
import { nextPrice } from '../progress/prices';
import { findGiftOf, mapsInCamp } from './content';
import { endRun } from './floors';
import { LAYOUTS, touchedFrom } from './layouts';
import {
  type Find,
  floorOf,
  hpOf,
  mapOfCamp,
  mazes,
  type Run,
  type RunGrid,
  runOf,
  tellGrid,
  tellGrids,
  tellParty,
  tellProgress,
} from './run';

type Exploration = RequestOf<typeof wire.CreateUserRoguelikeExploreGridReq>;

export function light(actor: Actor, { grid: cell }: { grid: number }): void {
  const grid = reachedGrid(runOf(actor), cell);
  refuseUnless(canBeLit(grid), `nothing is lit on grid ${cell}`);
  grid.u8State = GridState.lit;
  tellGrid(actor, grid);
}

export function explore(actor: Actor, { nGrid, idCard }: Exploration): void {
  const run = runOf(actor);
  const grid = reachedGrid(run, nGrid);
  if (isEnemy(grid)) fightOn(actor, run, grid);
  else if (grid.nEventType === GridKind.portal) passPortal(actor, run);
  else {
    if (grid.nEventType === GridKind.chest)
      inGroup(actor, GainGroup.roguelikeBag, () => tellFinds(actor, stow(actor, findsOn(actor, grid))));
    else if (grid.nEventType === GridKind.goldenChest) openGoldenChest(actor, run, grid);
    else if (grid.nEventType === GridKind.station) treat(actor, run, grid, idCard);
    grid.u8State = GridState.done;
    tellGrid(actor, grid);
  }
}

/**
 * The request has no answer of its own. The unchanged grid tells the client about the refusal. If the grid has an enemy, the request was
 * one for a battle.
 */
export function refuseExploration(actor: Actor, { nGrid }: Exploration): void {
  const grid = mazes.of(actor.player).run?.grids.find((one) => one.nGrid === nGrid);
  if (grid && !isEnemy(grid)) tellGrid(actor, grid);
  else refuseFight(actor);
}

/** A fight counts at once, but the player sees his wounds and his items only when he has watched it. */
export const tellOfFight: Grant = (session) => {
  const { run } = mazes.of(session.player);
  tellParty(session);
  tellGrids(session);
  inGroup(session, GainGroup.roguelikeBattle, () => tellFinds(session, run?.bag ?? []));
  return [];
};

/** Revives all heroes. This is possible only when all of them have fallen. */
export function revive(actor: Actor): void {
  const { server } = actor;
  const run = runOf(actor);
  refuseUnless(!run.party.some((hero) => hpOf(run.health, hero)), 'somebody still stands');
  refuseUnless(run.revives < server.tables.setting('ROGUELIKE_REVIVE_MAX_NUM'), 'no revive is left');
  take(actor, [{ itemType: Item.voidCoins, amount: nextPrice(server, BuyType.roguelikeRevival, run.revives++) }]);
  run.health = {};
  tellProgress(actor);
  tellParty(actor);
}

function reachedGrid({ grids, serial }: Run, cell: number): RunGrid {
  const grid = grids.find(({ nGrid }) => nGrid === cell);
  const leadsThere = (other: RunGrid) => revealsPaths(other) && touchedFrom(LAYOUTS[serial].paths, other.nGrid).includes(cell);
  refuseUnless(grid && !isDone(grid), `nothing waits on grid ${cell}`);
  refuseUnless(grid.nEventType === GridKind.entrance || grids.some(leadsThere), `no path leads to grid ${cell}`);
  return grid;
}

function fightOn(actor: Actor, run: Run, grid: RunGrid): void {
  const map = mapOf(actor.server, grid.nExtData1);
  refuseUnless(map, `no map ${grid.nExtData1}`);
  const { won, health } = fightMap(actor, map, { form: ownSide(actor, run), health: { left: run.health, right: grid.health } });
  run.health = { ...run.health, ...health.left };
  grid.health = health.right;
  if (!won) return;
  grid.u8State = GridState.done;
  stow(actor, findsOn(actor, grid));
}

/** The copies of the player's heroes, in the positions of his formation. */
function ownSide(actor: Actor, { party }: Run): LineUp {
  return lineUpOf(actor, actor.player.formations[FormType.roguelike], Object.fromEntries(party.map((hero) => [hero.idCard, hero])));
}

function passPortal(actor: Actor, run: Run): void {
  const floor = floorOf(actor);
  if (run.number >= mapsInCamp(floor, run.camp)) {
    endRun(actor, true);
    return;
  }
  Object.assign(run, mapOfCamp(floor, run.camp, run.number + 1));
  tellProgress(actor);
  tellGrids(actor);
}

/** The prize gets an entry of its own in the bag, because the client shows the newest entry. */
function openGoldenChest(actor: Actor, run: Run, grid: RunGrid): void {
  refuseUnless(areEnemiesBeaten(run.grids), 'enemies are left');
  const prize = { id: actor.server.newId(), ...diceOf(actor, 'golden chests').pick(findsOn(actor, grid)) };
  run.bag.push(prize);
  tellFinds(actor, [prize]);
}

/** Helps the chosen hero, or the one with the fewest HP if the player has chosen none (card 0). A station may have nobody to help. */
function treat(actor: Actor, run: Run, { nExtData1: station }: RunGrid, idCard: number): void {
  const hp = (hero: Hero) => hpOf(run.health, hero);
  const patients = run.party.filter((hero) => canTreat(station, hp(hero))).sort((a, b) => hp(a) - hp(b));
  const helped = idCard ? patients.find((hero) => hero.idCard === idCard) : patients.at(0);
  refuseUnless(helped || !idCard, `the station does not take hero ${idCard}`);
  run.health = Object.fromEntries(Object.entries(run.health).filter(([id]) => Number(id) !== helped?.idCard));
  tellParty(actor);
}

const findsOn = (actor: Actor, { nEventType }: RunGrid): Good[] => packageOf(actor.server, findGiftOf(floorOf(actor), nEventType));

/** Puts items into the bag, and returns the entries that have changed. */
function stow(actor: Actor, goods: readonly Good[]): Find[] {
  const { bag } = runOf(actor);
  return goods.map(({ itemType, amount }) => {
    const find = bag.find((one) => one.itemType === itemType) ?? { id: actor.server.newId(), itemType, amount: 0 };
    if (!find.amount) bag.push(find);
    find.amount += amount;
    return find;
  });
}

function tellFinds(actor: Actor, finds: readonly Find[]): void {
  for (const find of finds) actor.send(wire.parseTmpItemInfo, find);
}
