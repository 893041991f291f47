/**
 * `npm run bench` runs all benchmarks in tools/bench/, and `npm run bench tables` only one of them. It prints a line for each result: its
 * name, its value, what it is compared with, the ratio of the two, and the greatest allowed ratio.
 */
import { execFileSync } from 'node:child_process';
import { readdirSync } from 'node:fs';
import type { Figure } from './Figure';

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
  // Each benchmark runs in its own process, because the memory that one uses would slow the next one down.
  for (const name of names) execFileSync(process.execPath, ['tools/run.mjs', 'tools/bench.ts', name], { stdio: 'inherit' });
}
