/**
 * `npm run bench`: measures what every file of tools/bench/ measures. One line a figure: its name, its value, what it is compared with,
 * and how many times that it is.
 */
import { readdirSync } from 'node:fs';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';

interface Figure {
  name: string;
  value: string;
  against: string;
  ratio: number;
}

// Memory can only be compared after what is no longer used has gone.
setFlagsFromString('--expose-gc');
globalThis.gc = runInNewContext('gc');

const files = readdirSync('tools/bench').filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'));
for (const file of files) {
  const { bench } = (await import(`./bench/${file}`)) as { bench?: () => Promise<Figure[]> };
  for (const { name, value, against, ratio } of (await bench?.()) ?? [])
    console.log(`${name.padEnd(62)} ${value.padStart(12)}   ${against.padEnd(28)} ${ratio.toFixed(2)}`);
}
