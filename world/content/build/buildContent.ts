import { spawn } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { mkdir } from 'node:fs/promises';
import { cpus } from 'node:os';
import { join } from 'node:path';

const FOLDER = '.cache/content';
const SCRIPT = 'world/content/build/build.ts';

/** Builds what has changed in the local world's content, and answers all its files by path ("resource/default.res.json"). */
export async function buildContent(): Promise<Map<string, Uint8Array>> {
  await mkdir(FOLDER, { recursive: true });
  await run([SCRIPT, FOLDER]);
  const index = JSON.parse(readFileSync(join(FOLDER, 'index.json'), 'utf8')) as Record<string, string>;
  return new Map(Object.entries(index).map(([path, file]) => [path, readFileSync(join(FOLDER, 'files', file))]));
}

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
