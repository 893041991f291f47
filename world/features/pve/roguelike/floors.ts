/** How runs begin and end, and how floors are passed. */
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { CAMPS, countBits, FLOOR_BOXES, hasBit, ROGUELIKE_MAX_CARD, RUN_CAMP } from '#game/ui/pve/roguelike/maze';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { GainGroup } from '#wire/GainGroup';
import { parseFormInfo } from '#wire/Msgh5new';
import type { Actor } from '#world/game/Actor';
import { refuseUnless } from '#world/game/Feature';
import { attributeOf, give, joined, packageOf } from '#world/game/goods';
import { campOf, ownHero } from '#world/game/heroes';
import { formationOf } from '#world/game/lineUps';
import type { Hero } from '#world/game/Player';
import { copyOf } from '../expedition/journey';
import { BOX_CAMPS, boxGiftOf, FLOORS, MAZE_LEVEL } from './content';
import { floorOf, mapOfCamp, mazes, runOf, tellAll, tellGrids, tellProgress, triesOf } from './run';

export function chooseParty(actor: Actor, { idCards }: { idCards: readonly number[] }): void {
  const maze = mazes.of(actor.player);
  const heroes = [...new Set(idCards)].map((id) => ownHero(actor, id));
  refuseUnless(attributeOf(actor.player, Attr.teamLevel) >= MAZE_LEVEL, 'the maze is closed to him');
  refuseUnless(!maze.run && triesOf(actor), 'he is on a run, or has no try left');
  refuseUnless(heroes.length && heroes.length <= ROGUELIKE_MAX_CARD, 'too few heroes, or too many');
  refuseUnless(
    heroes.every((hero) => campOf(actor, hero) === RUN_CAMP),
    'only god kings enter',
  );
  maze.chosen = heroes.map((hero) => copyOf(actor, hero));
}

/** The first look at a map after a choice of heroes begins the run. */
export function showMap(actor: Actor, { camp }: { camp: number }): void {
  const maze = mazes.of(actor.player);
  if (maze.run) {
    tellProgress(actor);
    tellGrids(actor);
    return;
  }
  refuseUnless(CAMPS.includes(camp) && maze.chosen.length && triesOf(actor), `he cannot set out for camp ${camp}`);
  maze.run = { camp, ...mapOfCamp(floorOf(actor), camp, 1), party: maze.chosen, health: {}, bag: [], revives: 0 };
  maze.chosen = [];
  maze.runsToday++;
  tellAll(actor);
  lineUp(actor, maze.run.party);
}

/** The formation of the last run is of other heroes: the first of the party take its places, one of a kind. */
function lineUp(actor: Actor, party: readonly Hero[]): void {
  const main = formationOf(actor.player, FormType.main);
  const places = ZX_GLOBAL.GET_FORM_STYLE_DATA(main.style)?.pos ?? [];
  const different = party.filter((hero) => hero === party.find(({ idCardType }) => idCardType === hero.idCardType));
  const posObj = main.posObj.map((_, n) => different[places.indexOf(n + 1)]?.idCard ?? 0);
  const form = { ...structuredClone(main), eForm: FormType.roguelike, posObj };
  actor.player.formations[FormType.roguelike] = form;
  actor.send(parseFormInfo, form);
}

/** Pays the bag out, whether the camp is finished or given up. */
export function endRun(actor: Actor, isFinished: boolean): void {
  const [maze, { camp, bag }] = [mazes.of(actor.player), runOf(actor)];
  if (isFinished) maze.camps |= 1 << (camp - 1);
  maze.run = null;
  // The map closes on seeing its camp finished, so the next floor, if it is due, has to be told after that.
  tellAll(actor);
  if (passFloor(actor)) tellProgress(actor);
  give(actor, joined(bag), GainGroup.roguelikeResult);
}

export function claimBox(actor: Actor, { boxIndex }: { boxIndex: number }): void {
  const maze = mazes.of(actor.player);
  const isDue = countBits(maze.camps, CAMPS.length) >= BOX_CAMPS[boxIndex] && !hasBit(maze.boxes, boxIndex);
  refuseUnless(isDue, `box ${boxIndex} is not to be claimed`);
  const goods = packageOf(actor.server, boxGiftOf(floorOf(actor), boxIndex));
  maze.boxes |= 1 << boxIndex;
  passFloor(actor);
  tellProgress(actor);
  give(actor, goods, GainGroup.itemUse);
}

/** A floor is passed when its boxes are claimed and no run is under way on it. The highest one stays as it is. */
function passFloor({ player }: Actor): boolean {
  const maze = mazes.of(player);
  if (maze.run || maze.floorsPassed >= FLOORS.length || countBits(maze.boxes, FLOOR_BOXES) < FLOOR_BOXES) return false;
  if (++maze.floorsPassed < FLOORS.length) maze.camps = maze.boxes = 0;
  return true;
}
