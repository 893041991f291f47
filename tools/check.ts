/**
 * `npm run check -- src/game/bag`: types, lint and tests, and only what they say of that folder.
 * Without a folder it speaks of everything.
 */
import { spawnSync } from 'node:child_process';
import { findBrokenBases, readSources } from './build/brokenBases';

const folders = process.argv.slice(2).map((f) => f.replace(/\/+$/, ''));
const bin = (name: string) => `node_modules/.bin/${name}`;
const run = (command: string, args: string[]) => spawnSync(command, args, { encoding: 'utf8', maxBuffer: 1 << 28 });

let failed = false;

const types = run(bin('tsc'), ['--pretty', 'false']);
const errors = types.stdout.split('\n').filter((line) => line.trim() && (!folders.length || folders.some((f) => line.startsWith(f))));
if (errors.length) {
  failed = true;
  console.log(errors.join('\n'));
} else console.log('types: fine');

const lint = run(bin('biome'), ['check', '--max-diagnostics=40', '--colors=off', ...(folders.length ? folders : [])]);
if (lint.status !== 0) {
  failed = true;
  console.log(lint.stdout + lint.stderr);
} else console.log('lint: fine');

const broken = findBrokenBases(readSources()).filter((line) => !folders.length || folders.some((f) => line.startsWith(f)));
if (broken.length) {
  failed = true;
  console.log(broken.join('\n'));
}

const tests = spawnSync(
  bin('vitest'),
  ['run', '--passWithNoTests', '--reporter=dot', ...folders.filter((f) => !f.startsWith('tests/browser'))],
  {
    stdio: 'inherit',
  },
);
if (tests.status !== 0) failed = true;

process.exit(failed ? 1 : 0);
