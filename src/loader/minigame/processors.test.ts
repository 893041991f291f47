import { strToU8, zipSync } from 'fflate';
import { beforeEach, expect, test, vi } from 'vitest';
import { InitGameCfg } from '#core/host/GameCfg';
import { useMiniGameHost } from '#core/host/MiniGameApi';
import { Texture } from '#platform/display/Texture';
import { testHost } from '#platform/host/testing/TestHost';
import { setLogSink } from '#platform/log';
import { resources } from '#platform/resource/ResourceManager';
import { settle } from '#platform/resource/testing/serveFiles';
import { gGameLogic } from '../start/GameLogic';
import { IsCacheRes } from './IsCacheRes';
import { TestMiniGame } from './testing/TestMiniGame';

const ROOT = 'https://cdn/resource/';
const ZIP = zipSync({ cfgjson: strToU8('{}') }).slice().buffer as ArrayBuffer;
const SKIN = '<s:Skin xmlns:s="urn:skin"><s:Label/></s:Skin>';
let host: TestMiniGame;

beforeEach(async () => {
  setLogSink(() => {});
  host = new TestMiniGame();
  useMiniGameHost({ wx: host });
  InitGameCfg({ platform: 1, cacheGroups: ['kept'], extCacheGroups: [] });
  resources.loader.maxRetryTimes = 0;
  resources.addManifest(
    {
      items: [
        { name: 'a_json', url: 'a.json' },
        { name: 'b_json', url: 'b.json' },
        { name: 's_json', url: 's.json', type: 'sheet' },
        { name: 'cfgjson_zip', url: 'cfgjson_12ab.zip', type: 'mergeJsonZip' },
      ],
      groups: { kept: ['a_json', 's_json', 'cfgjson_zip'] },
    },
    ROOT,
  );
  await gGameLogic.Init();
  gGameLogic.DoLoadSecOnce = true;
});

async function load(key: string): Promise<unknown> {
  let answer: unknown;
  resources.load(key, (resource) => {
    answer = resource;
  });
  for (let i = 0; i < 20; i++) await settle();
  return answer;
}

test('a cached file is downloaded once; others each time', async () => {
  host.network.set(`${ROOT}a.json`, '{"a":1}').set(`${ROOT}b.json`, '{"b":1}');
  for (const key of ['a_json', 'b_json', 'a_json', 'b_json']) {
    expect(await load(key)).toBeTruthy();
    resources.destroy(key);
  }
  expect(host.asked.map((url) => url.slice(ROOT.length))).toEqual(['a.json', 'b.json', 'b.json']);
  expect(host.list).toEqual(['res/resource/a.json']);
});

test('a spoilt copy is dropped and fetched anew; three spoilt ones more are an error', async () => {
  host.put('res/resource/a.json', '{"a":');
  host.network.set(`${ROOT}a.json`, '{"a":2}');
  expect(await load('a_json')).toEqual({ a: 2 });
  resources.destroy('a_json');
  host.put('res/resource/a.json', '{');
  host.network.set(`${ROOT}a.json`, '{');
  host.asked.length = 0;
  expect([await load('a_json'), host.asked.length, host.list]).toEqual([undefined, 3, []]);
});

test("a server's error page is not kept as the picture that was asked for", async () => {
  host.downloadFile = ({ success }) => {
    host.put('res/resource/cache/a.png', '<html>');
    success?.({ statusCode: 404 });
  };
  resources.addManifest({ items: [{ name: 'a_png', url: 'cache/a.png', type: 'image' }] }, ROOT);
  expect([await load('a_png'), host.list]).toEqual([undefined, []]);
});

test('a picture is kept where the host has first put it elsewhere, and shown from the server where it cannot be stored', async () => {
  const shown = vi.spyOn(testHost.images, 'load');
  host.downloadFile = ({ success }) => {
    host.put('temp', 'picture');
    success?.({ statusCode: 200, tempFilePath: 'usr://data/temp' });
  };
  resources.addManifest({ items: ['a', 'b'].map((name) => ({ name, url: `cache/${name}.png`, type: 'image' })) }, ROOT);
  await load('a');
  expect(host.list).toEqual(['res/resource/cache/a.png']);
  host.downloadFile = ({ fail }) => fail?.({ errMsg: 'the maximum size of the file storage limit is exceeded' });
  await load('b');
  expect(shown.mock.calls.flat()).toEqual(['usr://data/res/resource/cache/a.png', `${ROOT}cache/b.png`]);
});

test('new tables and pictures find room on a device that is full', async () => {
  host.put('res/resource/assets/effect/old.png', 'x'.repeat(1000));
  host.limit = 1000;
  host.network.set(`${ROOT}cfgjson_12ab.zip`, ZIP).set(`${ROOT}cache/a.png`, 'x'.repeat(900));
  host.archives.set('usr://data/res/resource/cfgjson_12ab.zip', { cfgjson: '{"s_item":[1]}' });
  expect(await load('cfgjson_zip')).toEqual({ s_item: [1] });
  resources.addManifest({ items: [{ name: 'a', url: 'cache/a.png', type: 'image' }] }, ROOT);
  await load('a');
  expect(host.list).toEqual(['res/resource/cache/a.png']);
});

test.each([
  ['another page', '<!DOCTYPE html><html></html>'],
  ['half of them', ZIP.slice(0, 30)],
])('%s in place of the tables is not kept', async (_what, wrong) => {
  host.archives.set('usr://data/res/resource/cfgjson_12ab.zip', { cfgjson: '{"s_item":[1]}' });
  host.network.set(`${ROOT}cfgjson_12ab.zip`, wrong);
  expect([await load('cfgjson_zip'), host.list]).toEqual([undefined, []]);
  host.network.set(`${ROOT}cfgjson_12ab.zip`, ZIP);
  expect(await load('cfgjson_zip')).toEqual({ s_item: [1] });
});

test('a picture that cannot be shown is not kept', async () => {
  testHost.images.load = () => Promise.reject(new Error('this is no picture'));
  resources.addManifest({ items: [{ name: 'a_png', url: 'cache/a.png', type: 'image' }] }, ROOT);
  host.network.set(`${ROOT}cache/a.png`, '<html>');
  expect([await load('a_png'), host.list]).toEqual([undefined, []]);
});

test.each([
  ['another page', '<!DOCTYPE html><html></html>'],
  ['the half of a layout', SKIN.slice(0, -9)],
  ['the half of a tree', '{"localName":"Skin","children":[{}'],
])('%s that was once kept in place of a skin is fetched anew', async (_what, wrong) => {
  resources.addManifest({ items: [{ name: 'x_exml', url: 'x.exml', type: 'text' }] }, ROOT);
  host.put('res/resource/x.exml', wrong);
  host.network.set(`${ROOT}x.exml`, SKIN);
  expect([await load('x_exml'), await load('x_exml')]).toEqual([undefined, SKIN]);
});

test('a page that was once kept in place of a figure is fetched anew', async () => {
  resources.addManifest({ items: [{ name: 'f_bin', url: 'cache/f.bin', type: 'bin' }] }, ROOT);
  host.put('res/resource/cache/f.bin', new TextEncoder().encode('<!DOCTYPE html><html></html>').buffer as ArrayBuffer);
  host.network.set(`${ROOT}cache/f.bin`, 'figure');
  expect([await load('f_bin'), await load('f_bin')]).toEqual([undefined, new TextEncoder().encode('figure')]);
});

test("a sheet's picture is cached with the sheet", async () => {
  host.network.set(`${ROOT}s.json`, JSON.stringify({ file: 's.png', frames: { f_png: { x: 0, y: 0, w: 100, h: 50 } } }));
  host.network.set(`${ROOT}s.png`, 'picture');
  await load('s_json');
  expect([resources.get('f_png', Texture)?.height, host.list]).toEqual([50, ['res/resource/s.json', 'res/resource/s.png']]);
});

test('the tables come out of their archive, which is unpacked by the host', async () => {
  host.network.set(`${ROOT}cfgjson_12ab.zip`, ZIP);
  host.archives.set('usr://data/res/resource/cfgjson_12ab.zip', { cfgjson: '{"s_item":[1]}' });
  await load('cfgjson_zip');
  expect([resources.get('s_item'), host.list]).toEqual([[1], ['res/resource/cfgjson_12ab.zip']]);
});

test('an archive whose member leads out of its folder is refused', async () => {
  host.network.set(`${ROOT}cfgjson_12ab.zip`, zipSync({ '../cfgjson': strToU8('{}') }).slice().buffer as ArrayBuffer);
  host.archives.set('usr://data/res/resource/cfgjson_12ab.zip', { cfgjson: '{}' });
  expect(await load('cfgjson_zip')).toBeUndefined();
});

test.each([
  ['before the player begins', { url: 'x.png' }, false, true],
  ['a skin', { url: 'x.exml' }, true, true],
  ['a picture from outside', { url: 'http://p/x.png', extra: 1 }, true, false],
  ['named so', { url: 'cache/x.png' }, true, true],
  ['any other', { url: 'x.png' }, true, false],
  ['the picture of a cached sheet', { url: 'x.png', ZXSheetFile: 's_json' }, true, true],
])('kept in the cache, %s', (_what, item, begun, kept) => {
  gGameLogic.DoLoadSecOnce = begun;
  expect(IsCacheRes({ name: 'x', root: '', type: 'image', ...item })).toBe(kept);
});
