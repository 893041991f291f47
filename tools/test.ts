/** `npm test`: types, lint with the import rules, base classes in import circles, the local world's content, unit tests, browser
 * tests. Stops at the first that fails. */
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { findBrokenBases, readSources } from './build/brokenBases';

function run(command: string, ...args: string[]): void {
  const { status } = spawnSync(`node_modules/.bin/${command}`, args, { stdio: 'inherit', shell: process.platform === 'win32' });
  if (status !== 0) process.exit(status ?? 1);
}

run('tsc');
run('biome', 'check', '--colors=off');

const broken = findBrokenBases(readSources());
if (broken.length) {
  console.error(broken.join('\n'));
  process.exit(1);
}

run('tsx', 'world/content/check/checkContent.ts');
run('vitest', 'run', '--project=unit');
if (existsSync('tests/browser')) run('vitest', 'run', '--project=browser', '--passWithNoTests');
