import { ContentBuild } from '../world/content/build/buildContent';
import { hasProblems } from '../world/content/problems';
import { documents } from '../world/content/tables/documents';
import { foundRules } from '../world/game/foundRules';
import { Tables } from '../world/game/Tables';
import { LocalServer } from '../world/http/LocalServer';
import { KeptWorld } from '../world/saving/KeptWorld';
import { startServices } from '../world/services';
import { changedFilesIn, SOURCES } from './build/changedFiles';
import { serverSourceIn } from './build/localServerSources';
import { buildGallery, buildLocalSite, resVer } from './build/localSite';
import { type Site, scriptSizes } from './build/site';
import { collectGarbage } from './collectGarbage';

/** The number of pictures that are drawn at once while people play. It leaves threads to those that a page waits for. */
const FEW_PICTURES = 3;
/** A drawing that fails is begun anew, but not more often than this, because a full disk stays full for a while. */
const RETRY_MS = 5000;

const server = new LocalServer();
/** Names the sources that have changed since the last call. */
const changedSources = changedFilesIn(SOURCES);
let site: Site = new Map();
let content: ContentBuild;
/** After a drawing has failed: when the next missing file may begin it anew, and what was wrong. */
let drawsAgainAt = Number.POSITIVE_INFINITY;
let problem = '';
/** Whether the next page begins the last build again, even if nothing has changed since. */
let buildsAgain = false;
/** Ends when the last build has ended. */
let building = Promise.resolve();
let needsRestart = false;

/** Builds the client, starts the local world and serves both. */
export async function serve(): Promise<void> {
  // The problems have already been printed. If the world started without a broken rule, it would be saved without the rule's effects.
  if (foundRules.problems.length) process.exit(1);

  const release = server.hold();
  const origin = await listen();
  if (process.env.PAGES) server.admit(originOf(process.env.PAGES));
  console.log('Building…');
  const tables = new Tables(documents());
  const loaded = new ContentBuild();
  site = await buildLocalSite(origin);
  // A fresh clone draws its pictures from now on, while people play. Drawing them beside the scripts would take 2 GB of memory.
  draw(loaded);
  console.log(scriptSizes(site).join('\n'));
  server.serve(async (path) => {
    if (isPage(path)) await rebuild(origin);
    if (path === 'gallery' && !site.has(path)) for (const [file, text] of await buildGallery()) site.set(file, text);
    const file = site.get(path);
    if (!file && Date.now() >= drawsAgainAt) draw(new ContentBuild());
    return file ?? content.get(path);
  });
  const whenBroken = hasProblems() ? giveUp : undefined;
  const kept = new KeptWorld(process.env.WORLD || '.world', tables, console.log, () => server.unusedMs, whenBroken);
  await startServices(server, origin, kept.memory, tables, { resVer });
  process.on('exit', () => kept.close());

  release();
  console.log(`${origin}/`);
}

/** Draws the missing pictures while people play. */
function draw(build: ContentBuild): void {
  const retryAt = Date.now() + RETRY_MS;
  drawsAgainAt = Number.POSITIVE_INFINITY;
  content = build;
  // The build of the scripts leaves some 150 MB of garbage, and the pictures need much memory, too.
  collectGarbage();
  content.begin(FEW_PICTURES);
  content.files.catch((error: Error) => {
    if (error.message !== problem) report(error);
    problem = error.message;
    drawsAgainAt = retryAt;
  });
}

async function listen(): Promise<string> {
  const { PORT, HOST, PAGES } = process.env;
  const port = Number(PORT || 8080);
  if (!(Number.isInteger(port) && port >= 0 && port < 65536)) giveUp(`PORT=${PORT} is no port. Ports are numbers up to 65535.`);
  try {
    return await server.listen(port, HOST || undefined);
  } catch (error) {
    const { code } = error as NodeJS.ErrnoException;
    // Windows reserves ports for virtual machines, and elsewhere those below 1024 are the administrator's.
    if (code !== 'EADDRINUSE' && code !== 'EACCES') return giveUp(`HOST=${HOST} is no address of this machine.`);
    if (PAGES) return giveUp(`Port ${port} cannot be had, and the pages at ${PAGES} would not find this world at another.`);
    if (PORT) return giveUp(`Port ${port} is ${code === 'EACCES' ? 'reserved' : 'taken'}. PORT=0 takes any free one.`);
    return server.listen(0, HOST || undefined);
  }
}

/** The address without a path, as browsers name it. */
function originOf(address: string): string {
  if (!/^https?:\/\//.test(address) || !URL.canParse(address))
    giveUp(`PAGES=${address} is no address. It must be like http://localhost:8000.`);
  return new URL(address).origin;
}

function giveUp(why: string): never {
  console.error(why);
  process.exit(1);
}

function tellOfRestart(changes: readonly string[]): void {
  const file = needsRestart ? undefined : serverSourceIn(changes);
  if (!file) return;
  needsRestart = true;
  console.log(`${file} has changed: restart \`npm start\`, for the servers still play by the old rules and tables.`);
}

function isPage(path: string): boolean {
  return path === 'gallery' || path.endsWith('.html');
}

/** Builds the client again if the sources have changed. A page that is loaded again meanwhile waits for the same build. */
function rebuild(origin: string): Promise<void> {
  return (building = building.then(() => build(origin)));
}

/** If a build fails, the last good one stays in use. */
async function build(origin: string): Promise<void> {
  try {
    const changes = changedSources();
    if (!changes.length && !buildsAgain) return;
    buildsAgain = false;
    tellOfRestart(changes);
    // The pictures of a fresh clone may still be drawn. Now somebody waits for them.
    content.begin();
    await content.files.catch(() => {});
    drawsAgainAt = Number.POSITIVE_INFINITY;
    // Only few pictures change at a time, so they are drawn beside the scripts.
    const next = new ContentBuild();
    next.begin();
    [site] = await Promise.all([buildLocalSite(origin), next.files]);
    content = next;
  } catch (error) {
    report(error);
    // If there is no good one yet, the next missing file begins to draw it, and the next page builds the change.
    content.files.catch(() => {
      drawsAgainAt = 0;
      buildsAgain = true;
    });
  }
}

function report(error: unknown): void {
  console.error(error instanceof Error ? error.message : error);
}
