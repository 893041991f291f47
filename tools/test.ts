/** `npm test`: types, lint, import rules, the local world's content, unit tests, browser tests. Stops at the first that fails. */
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { findCircles, readGraph } from './imports/graph';
import { checkImports } from './imports/importRules';

function run(command: string, ...args: string[]): void {
  const { status } = spawnSync(`node_modules/.bin/${command}`, args, { stdio: 'inherit', shell: process.platform === 'win32' });
  if (status !== 0) process.exit(status ?? 1);
}

run('tsc');
run('biome', 'check', '--colors=off');

const graph = readGraph();
const broken = checkImports(graph);
if (broken.length) {
  console.error(broken.join('\n'));
  process.exit(1);
}
console.log(`imports: the largest circle has ${findCircles(graph)[0]?.length ?? 0} of ${graph.size} files`);

run('tsx', 'world/content/check/checkContent.ts');
run('vitest', 'run', '--project=unit');
if (existsSync('tests/browser')) run('vitest', 'run', '--project=browser', '--passWithNoTests');
