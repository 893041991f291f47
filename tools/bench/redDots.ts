import { flagSet } from '#game/flag/flagSet';
import { useTestHost } from '#platform/host/testing/TestHost';
import { resetAll } from '#platform/reset';
import type { Actor } from '#world/game/Actor';
import { walk } from '#world/game/testing/walk';
import type { Figure } from '../Figure';

const LARGE = 10;
/** Both players log in this often, turn by turn, and their best passes count: what else the machine does only adds time. */
const ROUNDS = 4;
const PASSES = 60;

/** Of each hero, each piece of equipment and each stack in the bag there are so many. */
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

/** Computes every red dot there is, and tells the windows. */
function pass(): number {
  const start = performance.now();
  for (const flag of flagSet) {
    flag.SetUpdateFlagAll();
    flag.DoUpdate();
    flag.UpdateDone();
  }
  return performance.now() - start;
}

/** Milliseconds of the best pass for a long-time player who has so many times as much as usual. */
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

/** All red dots of a player with much of everything against those of one with little. */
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
