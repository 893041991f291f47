/** A player's state in the maze, and the messages about it. */
import { FULL_HP, type Grid, GridState, isEnemy } from '#game/ui/pve/roguelike/maze';
import * as wire from '#wire/MsgCommon';
import type { Health } from '#world/battle/rules';
import type { Actor } from '#world/game/Actor';
import { refuseUnless } from '#world/game/Feature';
import type { Hero } from '#world/game/Player';
import { playerPart } from '#world/game/parts';
import { enemyMapOf, FLOORS } from './content';
import { LAYOUT_GROUP, LAYOUTS } from './layouts';

export interface RunGrid extends Grid {
  u8State: GridState;
  /** The HP of its guards after earlier fights. */
  health: Health;
}

export interface Find {
  readonly id: number;
  readonly itemType: number;
  amount: number;
}

export interface Run {
  readonly camp: number;
  number: number;
  /** The number of the current map's layout. */
  serial: number;
  grids: RunGrid[];
  /** Copies of the heroes as they were at the start. */
  readonly party: Hero[];
  health: Health;
  readonly bag: Find[];
  revives: number;
}

export const mazes = playerPart('pve/roguelike', () => ({
  floorsPassed: 0,
  /** A bit for each finished camp and for each claimed box on the current floor. */
  camps: 0,
  boxes: 0,
  runsToday: 0,
  /** The heroes for a run that has not begun yet. */
  chosen: [] as Hero[],
  run: null as Run | null,
}));

export const floorOf = ({ player }: Actor): number => Math.min(mazes.of(player).floorsPassed + 1, FLOORS.length);

export const triesOf = ({ server, player }: Actor): number =>
  Math.max(0, server.tables.setting('ROGUELIKE_DAILY_CHALLENGE_NUM') - mazes.of(player).runsToday);

export function runOf({ player }: Actor): Run {
  const { run } = mazes.of(player);
  refuseUnless(run, 'he is on no run');
  return run;
}

/** The layout of a camp's map. The layouts repeat. */
export function mapOfCamp(floor: number, camp: number, number: number): Pick<Run, 'number' | 'serial' | 'grids'> {
  const serial = 1 + ((floor + camp + number - 3) % Object.keys(LAYOUTS).length);
  const grids = LAYOUTS[serial].spots.map(({ cell, kind, station = 0 }): RunGrid => {
    const grid = { nGrid: cell, u8State: GridState.unlit, nEventType: kind, nExtData1: station, health: {} };
    return isEnemy(grid) ? { ...grid, nExtData1: enemyMapOf(floor, kind) } : grid;
  });
  return { number, serial, grids };
}

/** In hundredths of a percent. A hero who has not fallen has at least 1. */
export function hpOf(health: Health, { idCard, nHp = 1 }: Hero): number {
  const hp = health[idCard] ?? nHp;
  return hp > 0 ? Math.min(FULL_HP, Math.max(1, Math.floor((FULL_HP * hp) / nHp))) : 0;
}

export function tellProgress(actor: Actor): void {
  const { floorsPassed, camps, boxes, run } = mazes.of(actor.player);
  actor.send(wire.parseUserRoguelikeInfo, {
    nFloor: floorsPassed,
    u8Camp: run?.camp,
    u8Number: run?.number,
    nGroup: run ? LAYOUT_GROUP : 0,
    nSN: run?.serial,
    nLeftNum: triesOf(actor),
    nReviveNum: run?.revives,
    nCampMapFlag: camps,
    nCampGiftFlag: boxes,
    bRepeatCamp: run ? (camps >> (run.camp - 1)) & 1 : 0,
  });
}

export function tellParty(actor: Actor): void {
  const { run } = mazes.of(actor.player);
  const cards = run?.party.map((hero) => {
    const { idCard, idCardType, u8Lev: lev, u32Star: star, nBattlePower: battlePower } = hero;
    return { idCard, idCardType, lev, star, battlePower, nCardHpPer: hpOf(run.health, hero) };
  });
  actor.send(wire.parseUserRoguelikeCardList, cards ?? []);
}

export const tellGrid = (actor: Actor, grid: RunGrid): void => actor.send(wire.parseUserRoguelikeGridInfo, grid);
export const tellGrids = (actor: Actor): void => actor.send(wire.parseUserRoguelikeGridList, mazes.of(actor.player).run?.grids ?? []);
const tellBag = (actor: Actor): void => actor.send(wire.parseTmpItemList, mazes.of(actor.player).run?.bag ?? []);

/** The progress has to come first, because it contains the layout of the grids. */
export function tellAll(actor: Actor): void {
  for (const tell of [tellProgress, tellParty, tellBag, tellGrids]) tell(actor);
}
