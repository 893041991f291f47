import { afterAll, beforeAll } from 'vitest';
import { bundleAlone } from '#tools/build/bundle';
import { buildLocalSite } from '#tools/build/localSite';
import type { GameServer } from '#world/game/GameServer';
import { runCommand } from '#world/game/operator';
import { LocalServer } from '#world/http/LocalServer';
import { startServices } from '#world/services';
import { openPage } from '../pages';
import { Player } from './Player';

let origin: string;
let clock: string;

/**
 * For the tests of a file: the whole local world, as `npm start` runs it, at an address of its own.
 * Answers what carries out an operator's command for the player who is in the game.
 */
export function startWorld(): (line: string) => void {
  const server = new LocalServer();
  let games: readonly GameServer[] = [];
  beforeAll(async () => {
    origin = await server.listen(0);
    const [site, { code }] = await Promise.all([buildLocalSite(origin), bundleAlone('pageClock', 'tests/browser/roads/pageClock.ts')]);
    clock = code;
    server.serve((path) => site.get(path));
    server.route('/now', () => '');
    games = await startServices(server, origin);
  });
  afterAll(() => server.close());
  return (line) => {
    for (const session of games.flatMap(({ playing }) => playing)) runCommand(session, line);
  };
}

/** Somebody with a phone who opens the game. */
export async function openGame(path = ''): Promise<Player> {
  const page = await openPage({ viewport: { width: 450, height: 800 } });
  // Battles take their time.
  page.setDefaultTimeout(60_000);
  await page.addInitScript(clock);
  await page.goto(`${origin}/${path}`);
  return new Player(page);
}
