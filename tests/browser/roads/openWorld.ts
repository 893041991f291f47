import { afterAll, beforeAll } from 'vitest';
import { type LocalWorld, startLocalWorld } from '#tools/build/localWorld';
import { spareOffers } from '#world/features/activity/packs/uninvited';
import { runCommand } from '#world/game/operator';
import { openPage } from '../pages';
import { Player } from './Player';

/** The running world of a file's tests. */
export let world: LocalWorld;

/**
 * Runs the whole local world for the tests of a file, like `npm start`, at its own address. New players have finished all guides, unless
 * `guided` is set. Returns a function that runs an operator's command for the player with this name.
 */
export function startWorld({ guided = false } = {}): (name: string, line: string) => void {
  beforeAll(async () => {
    world = await startLocalWorld({ withoutGuides: !guided });
  });
  afterAll(() => world.server.close());
  return (name, line) => {
    // Players of earlier tests are still in the game, because the server waits for them to return.
    for (const session of world.games.flatMap(({ playing }) => playing).filter(({ player }) => player.name === name)) {
      // Gaining many levels or maps at once would open offers, which would be in the player's way.
      spareOffers(session);
      runCommand(session, line);
    }
  };
}

/** Turns off smooth edges. They take a browser without a graphics card four times as long, and these tests don't need them. */
function drawRoughEdges(): void {
  const { getContext } = HTMLCanvasElement.prototype;
  HTMLCanvasElement.prototype.getContext = function (this: HTMLCanvasElement, kind: string, options?: object) {
    return Reflect.apply(getContext, this, [kind, kind.startsWith('webgl') ? { ...options, antialias: false } : options]);
  } as typeof getContext;
}

/** The tests find windows by the names that only the local world's own pages show in the browser's console. */
function showNames(): void {
  let record: object;
  Object.defineProperty(globalThis, 'ZXGGameCfg', {
    get: () => record,
    set: (given) => {
      record = Object.assign(given, { namesInConsole: true });
    },
  });
}

/** Opens the game on a phone. `path` can also be the address of a page elsewhere. */
export async function openGame(path?: string): Promise<Player> {
  const page = await openPage({ viewport: { width: 450, height: 800 } });
  // Battles take long.
  page.setDefaultTimeout(60_000);
  // On a slow machine the game asks whether to show less. This setting answers the question in advance.
  await page.addInitScript(() => localStorage.setItem('lowFrame', '1'));
  await page.addInitScript(drawRoughEdges);
  await page.addInitScript(showNames);
  return Player.open(page, world, path);
}
