import type { GameServer } from '../../world/game/GameServer';
import { LocalServer } from '../../world/http/LocalServer';
import { newMemory } from '../../world/saving/Memory';
import { startServices } from '../../world/services';
import { buildLocalSite } from './localSite';

export interface LocalWorld {
  readonly server: LocalServer;
  readonly origin: string;
  readonly games: readonly GameServer[];
}

/** Monday, 18:00 at the servers, as on a road: what is open, and what the residents do, depends on the day and the hour. */
const START = Date.UTC(2026, 0, 5, 10);

/** Runs the whole local world at an address of its own, for tests and tools. Its clock always begins at the same moment. */
export async function startLocalWorld({ withoutGuides = false } = {}): Promise<LocalWorld> {
  const server = new LocalServer();
  const origin = await server.listen(0);
  const site = await buildLocalSite(origin);
  server.serve((path) => site.get(path));
  const memory = newMemory();
  memory.games.aheadSeconds = Math.round((START - Date.now()) / 1000);
  return { server, origin, games: await startServices(server, origin, memory, undefined, withoutGuides) };
}
