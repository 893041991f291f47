/**
 * `npm run bench`: measures what every file of tools/bench/ measures, `npm run bench tables` what one of them does. One line a figure:
 * its name, its value, what it is compared with, how many times that it is, and how many times it may be.
 */
import { execFileSync } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import type { Figure } from './Figure';

// Memory can only be compared after what is no longer used has gone.
setFlagsFromString('--expose-gc');
globalThis.gc = runInNewContext('gc');

const print = (name: string, value: string, against: string, ratio: string, limit: string) =>
  console.log(`${name.padEnd(62)} ${value.padStart(10)}   ${against.padEnd(30)} ${ratio.padStart(5)}   ${limit}`.trimEnd());

const names = readdirSync('tools/bench').flatMap((file) => /^(\w+)\.ts$/.exec(file)?.[1] ?? []);
const [only] = process.argv.slice(2);
if (only && !names.includes(only)) {
  console.error(`There is no benchmark "${only}", only ${names.join(', ')}.`);
  process.exitCode = 2;
} else if (only) {
  const { bench } = (await import(`./bench/${only}.ts`)) as { bench: () => Figure[] | Promise<Figure[]> };
  for (const { name, value, against, ratio, limit } of await bench())
    print(name, value, against, ratio.toFixed(2), limit ? `${limit}${ratio > limit ? '  over' : ''}` : '');
} else {
  print('figure', 'value', 'compared with', 'ratio', 'limit');
  // Each in a process of its own: what one leaves in memory would slow the next one down.
  for (const name of names) execFileSync(process.execPath, ['tools/run.mjs', 'tools/bench.ts', name], { stdio: 'inherit' });
}
