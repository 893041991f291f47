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
  writeRelease(folder, site('old.html', 'resource/a.json', 'wechat/resource/a_1.json'));
  writeRelease(folder, site('new.html', 'resource/a.json', 'wechat/resource/a_2.json'));
  expect(files()).toEqual(['new.html', 'resource/a.json', 'resource/own.json', 'wechat/resource/a_2.json']);
});

/** Writes a release with these files on that day. */
const release = (day: number, ...paths: string[]) => writeRelease(folder, site(...paths), day * DAY_MS);

test('old files stay for a month after the release that replaces them, for pages that are open or in a cache', () => {
  release(1, 'js/game_1.js', 'resource/a_1.json', 'resource/b.json', 'resource/b.json.gz');
  release(36, 'js/game_2.js', 'resource/b.json');
  expect(files()).toEqual(['js/game_1.js', 'js/game_2.js', 'resource/a_1.json', 'resource/b.json']);
  release(65, 'js/game_3.js', 'resource/a_1.json');
  expect(files()).toEqual(['js/game_1.js', 'js/game_2.js', 'js/game_3.js', 'resource/a_1.json', 'resource/b.json']);
  release(66, 'js/game_3.js');
  expect(files()).toEqual(['js/game_2.js', 'js/game_3.js', 'resource/a_1.json', 'resource/b.json']);
});

test('after a build that was stopped while it wrote, the next one replaces its files, and the last release counts as live until then', () => {
  release(1, 'resource/a_1.json');
  // A file cannot have another one in it, so this build fails at the second, as it does on a full disk.
  expect(() => release(2, 'resource/a_2.json', 'resource/a_2.json/b')).toThrow();
  writeFileSync(join(folder, 'resource/a_2.json'), 'this is');
  release(40, 'resource/a_2.json');
  expect([files(), readFileSync(join(folder, 'resource/a_2.json'), 'utf8')]).toEqual([
    ['resource/a_1.json', 'resource/a_2.json'],
    'this is resource/a_2.json',
  ]);
});

test('the list of an older build, with the time of the last build of each file, does not shorten the month', () => {
  release(1, 'js/game_1.js', 'js/game_2.js');
  writeFileSync(join(folder, '.written.json'), JSON.stringify({ 'js/game_1.js': DAY_MS, 'js/game_2.js': 20 * DAY_MS }));
  release(49, 'js/game_3.js');
  expect(files()).toEqual(['js/game_1.js', 'js/game_2.js', 'js/game_3.js']);
  release(50, 'js/game_3.js');
  expect(files()).toEqual(['js/game_2.js', 'js/game_3.js']);
  release(79, 'js/game_3.js');
  expect(files()).toEqual(['js/game_3.js']);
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
