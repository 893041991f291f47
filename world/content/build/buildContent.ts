import { spawn } from 'node:child_process';
import { createHash, randomUUID } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { findFiles } from '../../features/find';
import { hanCharacters } from './hanFont';
import { Store } from './Store';
import { filesIn, modulesOf } from './sourcesOf';

const TABLE_CLASSES = 'src/game/data/tables';
const FOLDER = '.cache/content/files';
const SCRIPT = 'world/content/build/build.ts';

/** Builds the parts of the local world's content that have changed. Returns all files by path ("resource/default.res.json"). */
export async function buildContent(folder = FOLDER): Promise<Map<string, Uint8Array>> {
  const store = new Store(folder);
  const sources = digestOfSources();
  const known = store.readBuild(sources);
  if (known) return known;

  // The build has a temporary name until it is certain that no source has changed meanwhile.
  const fresh = randomUUID();
  await run([SCRIPT, folder, fresh]);
  const files = store.readBuild(fresh);
  if (!files) throw new Error(`The content has vanished from ${folder}.`);
  if (digestOfSources() === sources) store.rename(fresh, sources);
  return files;
}

/** A digest of the modules that the build runs, of the content's own files and of the packages. */
function digestOfSources(): string {
  // The client needs a document for each class of a table.
  const digest = createHash('sha256').update(readdirSync(TABLE_CLASSES).join()).update(hanCharacters());
  const modules = modulesOf(SCRIPT);
  for (const file of findFiles('content.ts')) modulesOf(file, modules);
  for (const file of new Set([...modules, ...filesIn('world/content'), ...findFiles(/\.(?:json|xml)$/), 'package-lock.json']))
    digest.update(file).update(readFileSync(file));
  return digest.digest('hex');
}

/** Runs a script in a new process, which reads the sources as they are now. */
function run(args: string[]): Promise<void> {
  // Pictures are drawn by the threads of Node's pool. The other settings give free memory back: by default, each thread keeps much of it.
  const env = { ...process.env, UV_THREADPOOL_SIZE: '8', MALLOC_ARENA_MAX: '2', MIMALLOC_PURGE_DELAY: '0' };
  const child = spawn(process.execPath, ['--import', 'tsx', ...args], { env, stdio: ['ignore', 'inherit', 'pipe'] });
  // Whoever ends `npm start` doesn't want half a minute of drawing after it.
  const stop = () => child.kill();
  process.once('exit', stop);
  let errors = '';
  child.stderr.on('data', (text) => {
    errors += text;
  });
  return new Promise((resolve, reject) => {
    child.on('error', reject);
    child.on('close', (code, signal) => {
      process.off('exit', stop);
      if (signal) errors += `\nIts process was killed (${signal}). It needs 1.5 GB of memory.`;
      if (code !== 0) return reject(new Error(`The content could not be built.\n${errors.trim()}`));
      if (errors) console.warn(errors.trim());
      resolve();
    });
  });
}
