/**
 * `npm start`: builds the client, starts the local world and serves both; the address is the last line.
 * `PORT` chooses the port, 0 takes any free one. A change in the sources is built again.
 */
import { type FSWatcher, watch } from 'node:fs';
import { LocalServer } from '../world/http/LocalServer';
import { startServices } from '../world/services';
import { buildLocalSite } from './build/localSite';
import { scriptSizes } from './build/site';

const server = new LocalServer();
const origin = await listen();
let site = await buildLocalSite(origin);
console.log(scriptSizes(site).join('\n'));
server.serve((path) => site.get(path));
await startServices(server, origin);
watchSources();
console.log(`${origin}/`);

async function listen(): Promise<string> {
  const { PORT } = process.env;
  if (PORT) return server.listen(Number(PORT));
  return server.listen(8080).catch(() => server.listen(0));
}

/** Builds again a moment after the last change; a build that fails leaves the last good one in place. */
function watchSources(): FSWatcher[] {
  let pending: NodeJS.Timeout | undefined;
  let building = Promise.resolve();
  const rebuild = async () => {
    try {
      site = await buildLocalSite(origin);
    } catch (error) {
      console.error(error instanceof Error ? error.message : error);
    }
  };
  const changed = () => {
    clearTimeout(pending);
    pending = setTimeout(() => {
      building = building.then(rebuild);
    }, 100);
  };
  return ['src', 'pages', 'tools', 'world'].map((folder) => watch(folder, { recursive: true }, changed));
}
