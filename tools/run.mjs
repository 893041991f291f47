// Runs a TypeScript tool of this project; on a fresh clone it first installs what is missing.
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';

const root = join(dirname(fileURLToPath(import.meta.url)), '..');
process.chdir(root);

const wanted = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');
const stamp = 'node_modules/.installed';
const there = existsSync(stamp) ? readFileSync(stamp, 'utf8') : '';
if (there !== wanted) {
  const npm = spawnSync('npm', ['ci', '--no-audit', '--no-fund'], {
    stdio: ['ignore', 'ignore', 'inherit'],
    shell: process.platform === 'win32',
  });
  if (npm.status !== 0) {
    console.error('The packages could not be installed.');
    process.exit(npm.status ?? 1);
  }
  writeFileSync(stamp, wanted);
}

// In this same process, so that whoever stops it stops the tool.
const [tool, ...args] = process.argv.slice(2);
process.argv = [process.argv[0], tool, ...args];
await import('tsx');
await import(pathToFileURL(tool).href);
