import { mkdirSync, mkdtempSync, renameSync, rmSync, utimesSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { changedFilesIn, versionOf } from './changedFiles';

test('a file counts as changed whenever another one takes its place, even an older one, and when it comes or goes', () => {
  const folder = mkdtempSync(join(tmpdir(), 'changed-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const [a, b] = ['a.ts', 'b.ts'].map((name) => join(folder, 'sources', name));
  const draft = join(folder, 'draft');
  /** Replaces a file as editors and Git do. */
  const replace = (file: string, seconds: number) => {
    writeFileSync(draft, '');
    utimesSync(draft, seconds, seconds);
    renameSync(draft, file);
  };
  mkdirSync(join(folder, 'sources'));
  replace(a, 1000);
  const changes = changedFilesIn([join(folder, 'sources')]);
  expect(changes()).toEqual([]);
  for (const seconds of [2000, 3000, 500]) {
    replace(a, seconds);
    expect([changes(), changes()]).toEqual([[a], []]);
  }
  renameSync(a, b);
  expect(changes()).toEqual([a, b]);
});

test('a file that is dated in the future hides no later update, and the pages of releases never count as older', () => {
  const folder = mkdtempSync(join(tmpdir(), 'version-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const file = join(folder, 'a.ts');
  writeFileSync(file, '');
  const version = versionOf([folder]);
  utimesSync(file, 4e9, 4e9);
  expect(versionOf([folder]) - version).toBeLessThan(1000);
  expect([version >= -(2 ** 31), version < 0]).toEqual([true, true]);
});
