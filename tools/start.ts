/**
 * `npm start`: builds the client, starts the local world and serves both; the address is the last line.
 * `PORT` chooses the port, 0 takes any free one. A page that is opened after a change in the sources is built anew.
 */
import { watch } from 'node:fs';
import { LocalServer } from '../world/http/LocalServer';
import { startServices } from '../world/services';
import { buildLocalSite } from './build/localSite';
import { scriptSizes } from './build/site';

const server = new LocalServer();
const origin = await listen();
let site = await buildLocalSite(origin);
console.log(scriptSizes(site).join('\n'));
server.serve(async (path) => {
  if (isPage(path)) await rebuild();
  return site.get(path);
});
await startServices(server, origin);
let changed = false;
const onChange = () => {
  changed = true;
};
// A new folder that is gone again before the watcher has looked into it is an error to the watcher, but only a change to us.
for (const folder of ['src', 'pages', 'tools', 'world']) watch(folder, { recursive: true }, onChange).on('error', onChange);
console.log(`${origin}/`);

async function listen(): Promise<string> {
  const { PORT } = process.env;
  if (PORT) return server.listen(Number(PORT));
  return server.listen(8080).catch(() => server.listen(0));
}

function isPage(path: string): boolean {
  return path === 'gallery' || path.endsWith('.html');
}

/** Whoever opens a page gets the sources as they are then; a build that fails leaves the last good one in place. */
async function rebuild(): Promise<void> {
  if (!changed) return;
  changed = false;
  try {
    site = await buildLocalSite(origin);
  } catch (error) {
    console.error(error instanceof Error ? error.message : error);
  }
}
