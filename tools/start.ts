/**
 * `npm start` builds the client, starts the local world and serves both. The last line that it prints is the address. `PORT` sets the port;
 * 0 takes any free one. `HOST`, an address of this machine, lets a phone on the same network in. `WORLD` names the folder in which the
 * world is kept. When a page is opened after a change in the sources, the client is built again.
 */
import { watch } from 'node:fs';
import { join } from 'node:path';
import { documents } from '../world/content/tables/documents';
import { foundRules } from '../world/game/foundRules';
import { Tables } from '../world/game/Tables';
import { LocalServer } from '../world/http/LocalServer';
import { KeptWorld } from '../world/saving/KeptWorld';
import { startServices } from '../world/services';
import { isServerSource } from './build/localServerSources';
import { buildLocalSite } from './build/localSite';
import { scriptSizes } from './build/site';

// The problems have already been printed. If the world started without a broken rule, it would be saved without the rule's effects.
if (foundRules.problems.length) process.exit(1);

let changed = false;
let needsRestart = false;

const server = new LocalServer();
const release = server.hold();
const origin = await listen();
let site = await buildLocalSite(origin);
console.log(scriptSizes(site).join('\n'));
server.serve(async (path) => {
  if (isPage(path)) await rebuild();
  return site.get(path);
});
const tables = new Tables(documents());
const kept = new KeptWorld(process.env.WORLD || '.world', tables, console.log);
await startServices(server, origin, kept.memory, tables);
process.on('exit', () => kept.close());
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => process.exit());

for (const folder of ['src', 'pages', 'tools', 'world'])
  watch(folder, { recursive: true }, (_event, file) => onChange(join(folder, file ?? '')))
    // If a new folder is deleted before the watcher has read it, the watcher reports an error. Here it only counts as a change.
    .on('error', () => onChange(folder));
release();
console.log(`${origin}/`);

async function listen(): Promise<string> {
  const { PORT, HOST } = process.env;
  const on = (port: number) => server.listen(port, HOST || undefined);
  return PORT ? on(Number(PORT)) : on(8080).catch(() => on(0));
}

function onChange(file: string): void {
  changed = true;
  if (needsRestart || !isServerSource(file)) return;
  needsRestart = true;
  console.log(`${file} has changed: restart \`npm start\`, for the servers still play by the old rules and tables.`);
}

function isPage(path: string): boolean {
  return path === 'gallery' || path.endsWith('.html');
}

/** Builds the client again if the sources have changed. If that fails, the last good build stays in use. */
async function rebuild(): Promise<void> {
  if (!changed) return;
  changed = false;
  try {
    site = await buildLocalSite(origin);
  } catch (error) {
    console.error(error instanceof Error ? error.message : error);
  }
}
