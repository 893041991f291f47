import { buildContent } from '../../world/content/build/buildContent';
import type { GameServer } from '../../world/game/GameServer';
import { LocalServer } from '../../world/http/LocalServer';
import { newMemory } from '../../world/saving/Memory';
import { startServices } from '../../world/services';
import { buildLocalSite, resVer } from './localSite';

export interface LocalWorld {
  readonly server: LocalServer;
  readonly origin: string;
  readonly games: readonly GameServer[];
}

/**
 * The time at the start: Monday, 18:00 at the servers, as on a road. The day and the hour decide which functions are open and what the
 * residents do.
 */
const START = Date.UTC(2026, 0, 5, 10);

/** Runs the whole local world at its own address, for tests and tools. Its clock always begins at the same time. */
export async function startLocalWorld({ withoutGuides = false } = {}): Promise<LocalWorld> {
  const server = new LocalServer();
  const origin = await server.listen(0);
  const [site, content] = await Promise.all([buildLocalSite(origin), buildContent()]);
  server.serve((path) => site.get(path) ?? content.get(path));
  const memory = newMemory();
  memory.games.aheadSeconds = Math.round((START - Date.now()) / 1000);
  return { server, origin, games: await startServices(server, origin, memory, undefined, { withoutGuides, resVer }) };
}
