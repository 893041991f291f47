/** `npm run later`: every operation that others call already and that is still to be written, with its place. */
import { readdirSync, readFileSync } from 'node:fs';

let count = 0;
for (const entry of readdirSync('src', { recursive: true, encoding: 'utf8' })) {
  if (!entry.endsWith('.ts') || entry.endsWith('.test.ts')) continue;
  readFileSync(`src/${entry}`, 'utf8')
    .split('\n')
    .forEach((line, i) => {
      const operation = /\blater\('([^']+)'/.exec(line)?.[1];
      if (!operation) return;
      count++;
      console.log(`${operation}  src/${entry}:${i + 1}`);
    });
}
console.log(`${count} to be written`);
