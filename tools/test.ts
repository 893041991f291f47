/** `npm test`: types, lint with the import rules, unit tests, browser tests. Stops at the first that fails. */
import { spawnSync } from 'node:child_process';

const steps: [string, string[]][] = [
  ['tsc', []],
  ['biome', ['check', '--colors=off']],
  ['vitest', ['run']],
];

for (const [command, args] of steps) {
  const { status } = spawnSync(`node_modules/.bin/${command}`, args, { stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
}
