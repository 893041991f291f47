import { mkdtempSync, readdirSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Content } from './Content';
import { Store } from './Store';

let folder: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'content-'));
});
afterEach(() => rmSync(folder, { recursive: true }));

/** Keeps a build that consists of one file, made from a text. */
async function build(name: string, text: string, make = () => text.toUpperCase()): Promise<Store> {
  const store = new Store(folder);
  store.keepBuild(name, { 'a.txt': await store.keep([text], make) });
  return store;
}
const fileOf = (name: string) => new Store(folder).readBuild(name)?.get('a.txt')?.toString();

it('makes a file once, and keeps the builds of different sources apart', async () => {
  const make = vi.fn(() => 'ONE');
  await Promise.all([build('first', 'one', make), build('second', 'two')]);
  await build('third', 'one', make);
  expect([['first', 'second', 'third', 'fourth'].map(fileOf), make.mock.calls.length]).toEqual([['ONE', 'TWO', 'ONE', undefined], 1]);
});

it('knows no build of which a file has been dropped', async () => {
  await build('old', 'one');
  const [file] = readdirSync(folder).filter((name) => name !== 'old');
  rmSync(join(folder, file));
  expect(fileOf('old')).toBeUndefined();
});

it('ends a build when the disk is full, so that none is kept without the missing files', async () => {
  const content = new Content();
  const make = () => Promise.reject(Object.assign(new Error('no space left'), { code: 'ENOSPC' }));
  content.make('a.txt', { ingredients: () => ['one'], make, standIn: () => '' });
  await expect(content.finish(new Store(folder), 1)).rejects.toThrow('no space left');
});

// On Windows, only an administrator may make links.
it.skipIf(process.platform === 'win32')('drops only what is old and unused, whatever vanishes meanwhile', async () => {
  const store = new Store(folder);
  await build('old', 'one');
  const used = await store.keep(['two'], () => 'TWO');
  store.clean();
  expect(fileOf('old')).toBe('ONE');

  // This link leads nowhere: the folder lists it, but it cannot be read, like a file that another build has just deleted.
  symlinkSync('nowhere', join(folder, 'gone'));
  store.clean(new Date('2999-01-01'));
  expect(readdirSync(folder).sort()).toEqual([used, 'gone'].sort());
});
