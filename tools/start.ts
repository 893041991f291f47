/**
 * `npm start`: builds the client, starts the local world and serves both; the address is the last line.
 * `PORT` chooses the port, 0 takes any free one. `HOST`, an address of this machine, lets a phone on the same network in.
 * `WORLD` names the folder in which the world is kept. A page that is opened after a change in the sources is built anew.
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

// They have been printed. With a rule left out, the saved world would go on without it.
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
    // A new folder that is gone again before the watcher has looked into it is an error to the watcher, but only a change to us.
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
