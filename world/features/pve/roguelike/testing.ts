import { GridState, isEnemy } from '#game/ui/pve/roguelike/maze';
import type { Actor } from '#world/game/Actor';
import { addHero } from '#world/game/goods';
import { chooseParty, showMap } from './floors';
import { runOf } from './run';

const GOD_KINGS = [108100, 108101, 108102, 108103, 108104];
const LEVEL = 20;

/** Starts a run with five god kings, and explores the map up to the first enemy. Returns the grid of that enemy. */
export function standBeforeEnemy(actor: Actor): number {
  chooseParty(actor, { idCards: GOD_KINGS.map((cardType) => addHero(actor, cardType, LEVEL).idCard) });
  showMap(actor, { camp: 1 });
  const { grids } = runOf(actor);
  const first = grids.findIndex(isEnemy);
  for (const grid of grids.slice(0, first)) grid.u8State = GridState.done;
  return grids[first].nGrid;
}
