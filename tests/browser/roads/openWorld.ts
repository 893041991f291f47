import { afterAll, beforeAll } from 'vitest';
import { buildLocalSite } from '#tools/build/localSite';
import { LocalServer } from '#world/http/LocalServer';
import { startServices } from '#world/services';
import { openPage } from '../pages';
import { Player } from './Player';

let origin: string;

/** For the tests of a file: the whole local world, as `npm start` runs it, at an address of its own. */
export function startWorld(): void {
  const server = new LocalServer();
  beforeAll(async () => {
    origin = await server.listen(0);
    const site = await buildLocalSite(origin);
    server.serve((path) => site.get(path));
    await startServices(server, origin);
  });
  afterAll(() => server.close());
}

/** Somebody with a phone who opens the game. */
export async function openGame(): Promise<Player> {
  const page = await openPage({ viewport: { width: 450, height: 800 } });
  // Battles take their time.
  page.setDefaultTimeout(60_000);
  const player = new Player(page);
  await page.goto(`${origin}/`);
  return player;
}
