import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';

it('the page on windows shows the code that is tested here', () => {
  const page = readFileSync('docs/windows.md', 'utf8');
  const shown = [...page.matchAll(/^```(?:ts|xml) (\S+)\n(.*?)\n```$/gms)];
  expect(shown.length).toBe(6);
  for (const [, file, code] of shown) expect(code).toBe(readFileSync(`src/core/window/example/${file}`, 'utf8').trimEnd());
});
