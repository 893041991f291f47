import type { GameServer } from '../../world/game/GameServer';
import { LocalServer } from '../../world/http/LocalServer';
import { startServices } from '../../world/services';
import { buildLocalSite } from './localSite';

export interface LocalWorld {
  readonly server: LocalServer;
  readonly origin: string;
  readonly games: readonly GameServer[];
}

/** Runs the whole local world at an address of its own, for tests and tools. */
export async function startLocalWorld(): Promise<LocalWorld> {
  const server = new LocalServer();
  const origin = await server.listen(0);
  const site = await buildLocalSite(origin);
  server.serve((path) => site.get(path));
  return { server, origin, games: await startServices(server, origin) };
}
