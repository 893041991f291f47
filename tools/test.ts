/**
 * `npm test` checks types, lint, import rules, numbers and the local world's content, and runs the unit tests and the browser tests. It
 * stops at the first failure.
 */
import { spawnSync } from 'node:child_process';
import { join } from 'node:path';
import { numbersGivenTwice } from './check/numbers';
import { findCircles, readGraph } from './imports/graph';
import { checkImports } from './imports/importRules';

function run(command: string, ...args: string[]): void {
  const { status } = spawnSync(join('node_modules/.bin', command), args, { stdio: 'inherit', shell: process.platform === 'win32' });
  if (status !== 0) process.exit(status ?? 1);
}

run('tsc');
run('biome', 'check', '--colors=off');

const graph = readGraph();
const broken = [...checkImports(graph), ...numbersGivenTwice()];
if (broken.length) {
  console.error(broken.join('\n'));
  process.exit(1);
}
console.log(`imports: the largest circle has ${findCircles(graph)[0]?.length ?? 0} of ${graph.size} files`);

run('tsx', 'world/content/check/checkContent.ts');
run('vitest', 'run', '--project=unit', '--project=zones');
run('vitest', 'run', '--project=browser');
