import { flagSet } from '#game/flag/flagSet';
import { useTestHost } from '#platform/host/testing/TestHost';
import { resetAll } from '#platform/reset';
import type { Actor } from '#world/game/Actor';
import { walk } from '#world/game/testing/walk';
import type { Figure } from '../Figure';

const LARGE = 10;
/** Both players log in in turn this many times, and the best passes count, because other work on the machine only adds time. */
const ROUNDS = 4;
const PASSES = 60;

/** Copies each hero, each piece of equipment and each stack in the bag until there are `times` of them. */
function multiply({ player, server }: Actor, times: number): void {
  const copyAll = <T>(things: Record<number, T>, copy: (thing: T, id: number) => T): void => {
    for (const thing of Object.values(things))
      for (let i = 1; i < times; i++) {
        const id = server.newId();
        things[id] = copy(thing, id);
      }
  };
  copyAll(player.heroes, (hero, idCard) => ({ ...hero, idCard }));
  copyAll(player.equipment, (piece, ID) => ({ ...piece, ID, owner: 0 }));
  copyAll(player.items, (stack, ID) => ({ ...stack, ID }));
}

/** Computes all red dots and updates the windows. */
function pass(): number {
  const start = performance.now();
  for (const flag of flagSet) {
    flag.SetUpdateFlagAll();
    flag.DoUpdate();
    flag.UpdateDone();
  }
  return performance.now() - start;
}

/** The time of the best pass in milliseconds, for a veteran who has `times` as much of everything. */
async function bestPass(times: number): Promise<number> {
  useTestHost();
  resetAll();
  let best = Number.POSITIVE_INFINITY;
  await walk({
    title: 'red dots',
    start: { veteran: true, prepare: (actor) => multiply(actor, times) },
    steps: async () => {
      for (let i = 0; i < PASSES; i++) best = Math.min(best, pass());
    },
  });
  return best;
}

/** Compares the red dots of a player with many items and heroes with those of a player with few. */
export async function bench(): Promise<Figure[]> {
  let [few, many] = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY];
  for (let round = 0; round < ROUNDS; round++) {
    few = Math.min(few, await bestPass(1));
    many = Math.min(many, await bestPass(LARGE));
  }
  return [
    {
      name: 'all red dots with ten times the heroes and items',
      value: `${many.toFixed(1)} ms`,
      against: `a usual player ${few.toFixed(1)} ms`,
      ratio: many / few,
      limit: 12,
    },
  ];
}
