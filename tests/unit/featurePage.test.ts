import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';

it('the page on features shows the code as it is', () => {
  const blocks = [...readFileSync('docs/feature.md', 'utf8').matchAll(/^```\w+ (\S+)\n(.*?)\n```$/gms)];
  expect(blocks).not.toEqual([]);
  for (const [, file, code] of blocks)
    for (const excerpt of code.split('\n…\n')) expect(readFileSync(file, 'utf8'), file).toContain(excerpt);
});
