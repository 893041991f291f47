import { afterAll, beforeAll } from 'vitest';
import { type LocalWorld, startLocalWorld } from '#tools/build/localWorld';
import { spareOffers } from '#world/features/activity/packs/uninvited';
import { runCommand } from '#world/game/operator';
import { openPage } from '../pages';
import { Player } from './Player';

let world: LocalWorld;

/**
 * For the tests of a file: the whole local world, as `npm start` runs it, at an address of its own.
 * Unless it is `guided`, its newcomers have all guides behind them.
 * Returns what carries out an operator's command for the player of this name.
 */
export function startWorld({ guided = false } = {}): (name: string, line: string) => void {
  beforeAll(async () => {
    world = await startLocalWorld({ withoutGuides: !guided });
  });
  afterAll(() => world.server.close());
  return (name, line) => {
    // Players of earlier tests are still there: the server waits for them to come back.
    for (const session of world.games.flatMap(({ playing }) => playing).filter(({ player }) => player.name === name)) {
      // A leap of many levels or maps would set off offers, which pop up in his way.
      spareOffers(session);
      runCommand(session, line);
    }
  };
}

/** Smooth edges cost a browser without a graphics card four times the work, and roads don't look at them. */
function drawRoughEdges(): void {
  const { getContext } = HTMLCanvasElement.prototype;
  HTMLCanvasElement.prototype.getContext = function (this: HTMLCanvasElement, kind: string, options?: object) {
    return Reflect.apply(getContext, this, [kind, kind.startsWith('webgl') ? { ...options, antialias: false } : options]);
  } as typeof getContext;
}

/** Somebody with a phone who opens the game. */
export async function openGame(path?: string): Promise<Player> {
  const page = await openPage({ viewport: { width: 450, height: 800 } });
  // Battles take their time.
  page.setDefaultTimeout(60_000);
  // Who plays on a slow machine is asked whether he wants to see less; this player knows that he does.
  await page.addInitScript(() => localStorage.setItem('lowFrame', '1'));
  await page.addInitScript(drawRoughEdges);
  return Player.open(page, world, path);
}
