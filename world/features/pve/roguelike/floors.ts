/** The start and the end of runs, and the way to the next floor. */
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { CAMPS, countBits, FLOOR_BOXES, hasBit, ROGUELIKE_MAX_CARD, RUN_CAMP } from '#game/ui/pve/roguelike/maze';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { GainGroup } from '#wire/GainGroup';
import { parseFormInfo } from '#wire/Msgh5new';
import { emptyFormation } from '#world/features/formation/editor/rules';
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

/** A run begins when the player looks at a map after he has chosen his heroes. */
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

/** Sets the formation for a new run, because the last one had other heroes. It contains the first heroes of the party, one of each type. */
function lineUp(actor: Actor, party: readonly Hero[]): void {
  const main = formationOf(actor.player, FormType.main);
  const places = ZX_GLOBAL.GET_FORM_STYLE_DATA(main.style)?.pos ?? [];
  const different = party.filter((hero) => hero === party.find(({ idCardType }) => idCardType === hero.idCardType));
  const posObj = main.posObj.map((_, n) => different[places.indexOf(n + 1)]?.idCard ?? 0);
  const form = { ...structuredClone(main), eForm: FormType.roguelike, posObj };
  actor.player.formations[FormType.roguelike] = form;
  actor.send(parseFormInfo, form);
}

/** Gives the items in the bag. `isFinished` is false if the player has given up. */
export function endRun(actor: Actor, isFinished: boolean): void {
  const [maze, { camp, bag }] = [mazes.of(actor.player), runOf(actor)];
  if (isFinished) maze.camps |= 1 << (camp - 1);
  maze.run = null;
  emptyFormation(actor, FormType.roguelike);
  // The map closes when it sees that its camp is finished. The next floor, if there is one, has to be sent after that.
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

/** A floor is passed when all its boxes are claimed and no run is active. The highest floor is not reset. */
function passFloor({ player }: Actor): boolean {
  const maze = mazes.of(player);
  if (maze.run || maze.floorsPassed >= FLOORS.length || countBits(maze.boxes, FLOOR_BOXES) < FLOOR_BOXES) return false;
  if (++maze.floorsPassed < FLOORS.length) maze.camps = maze.boxes = 0;
  return true;
}
