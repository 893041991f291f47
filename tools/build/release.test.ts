import { existsSync, mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { DAY_MS } from '#platform/time/durations';
import { inlineDigests, writeRelease } from './release';

let folder: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'release-'));
});
afterEach(() => rmSync(folder, { recursive: true }));

const site = (...paths: string[]) => new Map(paths.map((path) => [path, `this is ${path}`]));
const files = () =>
  readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile() && !entry.name.startsWith('.'))
    .map(({ parentPath, name }) => join(parentPath, name).slice(folder.length + 1))
    .sort();

test('a release replaces the last one, and leaves what is not from a build', () => {
  mkdirSync(join(folder, 'resource'));
  writeFileSync(join(folder, 'resource/own.json'), 'own');
  writeRelease(folder, site('old.html', 'resource/a.json'));
  writeRelease(folder, site('new.html', 'resource/a.json'));
  expect(files()).toEqual(['new.html', 'resource/a.json', 'resource/own.json']);
});

test('old files stay for a month after their last release, for pages that are open or in a cache', () => {
  writeRelease(folder, site('js/game_1.js', 'resource/a_1.json', 'resource/b.json', 'resource/b.json.gz'), 0);
  writeRelease(folder, site('js/game_2.js', 'resource/b.json'), DAY_MS);
  expect(files()).toEqual(['js/game_1.js', 'js/game_2.js', 'resource/a_1.json', 'resource/b.json']);
  writeRelease(folder, site('js/game_3.js'), 30 * DAY_MS);
  expect(files()).toEqual(['js/game_2.js', 'js/game_3.js', 'resource/b.json']);
});

test('content that is not from a build is never overwritten', () => {
  mkdirSync(join(folder, 'resource'));
  writeFileSync(join(folder, 'resource/a.json'), 'own');
  expect(() => writeRelease(folder, site('new.html', 'resource/a.json'))).toThrow('resource/a.json is from no build');
  expect([readFileSync(join(folder, 'resource/a.json'), 'utf8'), existsSync(join(folder, 'new.html'))]).toEqual(['own', false]);
});

test('what stands in a page has its digest, and what is loaded has none', () => {
  const page = '<style>a</style><script>\nvar a;\n</script><script src="a.js"></script>';
  expect([inlineDigests(page, 'script').length, inlineDigests(page, 'style')]).toEqual([
    1,
    ["'sha256-ypeBEsobvcr6wjGzmiPcTaeG7/gUfE5yuYB3ha/uSLs='"],
  ]);
});
