/*
 * Checks that rule files are found and loaded, first on the real features, then on a temporary
 * folder where two of three are unusable. A bad file has to end up in `problems` without keeping
 * the sound one out of `features`.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import { findRules, foundRules } from './foundRules';

it('the rules of every feature load, and give nothing twice', () => {
  expect(foundRules.problems).toEqual([]);
});

it('rules that fail to load are named, and cost no others', async () => {
  const root = mkdtempSync(join(tmpdir(), 'rules-'));
  onTestFinished(() => rmSync(root, { recursive: true }));
  // One file throws while loading, one loads but exports no `rules`, and one is valid.
  const sources = { broken: 'throw new Error("half done");', empty: 'export {};', sound: 'export const rules = () => ({});' };
  for (const [name, source] of Object.entries(sources)) {
    mkdirSync(join(root, name));
    writeFileSync(join(root, name, 'rules.ts'), source);
  }
  const { features, problems } = await findRules(root);
  expect(features.map(({ file }) => file)).toEqual([`${root}/sound/rules.ts`]);
  // Also fixes the order of the problems: `broken` before `empty`.
  expect(problems).toEqual([expect.stringContaining('broken/rules.ts'), expect.stringContaining('empty/rules.ts')]);
});
