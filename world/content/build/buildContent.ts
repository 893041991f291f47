import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { mkdir } from 'node:fs/promises';
import { cpus } from 'node:os';
import { join } from 'node:path';
import { filesIn, modulesOf } from './sourcesOf';

const TABLE_CLASSES = 'src/game/data/tables';
const FOLDER = '.cache/content';
const INDEX = join(FOLDER, 'index.json');
/** Says which sources the index was built from. */
const STAMP = join(FOLDER, 'sources');
const SCRIPT = 'world/content/build/build.ts';

/** Builds what has changed in the local world's content, and answers all its files by path ("resource/default.res.json"). */
export async function buildContent(): Promise<Map<string, Uint8Array>> {
  await mkdir(FOLDER, { recursive: true });
  const sources = digestOfSources();
  if (!existsSync(INDEX) || !existsSync(STAMP) || readFileSync(STAMP, 'utf8') !== sources) {
    await run([SCRIPT, FOLDER]);
    writeFileSync(STAMP, sources);
  }
  const index = JSON.parse(readFileSync(INDEX, 'utf8')) as Record<string, string>;
  return new Map(Object.entries(index).map(([path, file]) => [path, readFileSync(join(FOLDER, 'files', file))]));
}

/** Of the modules that the build runs, of the content's own files, and of the packages. */
function digestOfSources(): string {
  // Each class of a table asks for a document.
  const digest = createHash('sha256').update(readdirSync(TABLE_CLASSES).join());
  for (const file of new Set([...modulesOf(SCRIPT), ...filesIn('world/content'), 'package-lock.json']))
    digest.update(file).update(readFileSync(file));
  return digest.digest('hex');
}

/** In a process of its own, which reads the sources as they are now. */
function run(args: string[]): Promise<void> {
  // Pictures are drawn by the threads of the pool, of which there are four unless one says otherwise.
  const env = { ...process.env, UV_THREADPOOL_SIZE: String(cpus().length) };
  const child = spawn(process.execPath, ['--import', 'tsx', ...args], { env, stdio: ['ignore', 'inherit', 'pipe'] });
  let errors = '';
  child.stderr.on('data', (text) => {
    errors += text;
  });
  return new Promise((resolve, reject) => {
    child.on('error', reject);
    child.on('close', (code) => (code === 0 ? resolve() : reject(new Error(`The content could not be built.\n${errors.trim()}`))));
  });
}
