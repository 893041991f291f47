import { strToU8, zipSync } from 'fflate';
import { beforeEach, describe, expect, it } from 'vitest';
import { onBitmapDataDisposed, Texture } from '../display/Texture';
import { testHost } from '../host/testing/TestHost';
import { setLogSink } from '../log';
import { BitmapFont } from './BitmapFont';
import type { ResourceItem } from './ResourceItem';
import { ResourceLoader } from './ResourceLoader';
import { ResourceEvents, resources } from './ResourceManager';
import { pngOf, serveFiles, settle } from './testing/serveFiles';
import { unzip } from './zip';

let log: string[] = [];
beforeEach(() => {
  log = [];
  setLogSink((_level, line) => log.push(line));
});

const item = (name: string): ResourceItem => ({ name, url: name, root: 'r/', type: 'json' });

describe('the queue of the loader', () => {
  const queue = () => new ResourceLoader({ read: () => new Promise(() => {}), settled: () => {} });
  const drain = (q: ResourceLoader) => {
    const names: string[] = [];
    for (let next = q.getOneResourceInfoInGroup(false); next; next = q.getOneResourceInfoInGroup(false)) names.push(next.name);
    return names.join('');
  };
  const [a, b, c, d] = ['a', 'b', 'c', 'd'].map(item);

  it.each([
    ['the item queued last goes first', [[[a, b, c], 3]], 'cba'],
    [
      'the highest priority goes first',
      [
        [[a], 1],
        [[b], 9],
        [[c], 3],
      ],
      'bca',
    ],
    [
      'an item moves up',
      [
        [[a, b, c], 3],
        [[a], 5],
      ],
      'acb',
    ],
    [
      'but never down',
      [
        [[a, b], 5],
        [[a, c], 1],
      ],
      'bac',
    ],
  ] as [string, [ResourceItem[], number][], string][])('%s', (_name, steps, order) => {
    const q = queue();
    for (const [items, priority] of steps) q.updatelistPriority(items, priority);
    expect(drain(q)).toBe(order);
  });

  it('serves failed items first only when asked to, and leaves out what is being loaded', () => {
    const q = queue();
    q.itemLoadDic.set('r/d', d);
    q.updatelistPriority([a, d], 3);
    q.failedList.push(b, c);
    q.failLogST.push(10, 20);
    expect(q.getOneResourceInfoInGroup(true)).toBe(b);
    expect([q.failedList, q.failLogST]).toEqual([[c], [20]]);
    expect(drain(q)).toBe('a');
  });

  it('uses its standing lists again', () => {
    const q = queue();
    q.updatelistPriority([a], 4);
    const list = q.itemListPriorityDic.get(4);
    drain(q);
    q.updatelistPriority([b], 4);
    expect(q.itemListPriorityDic.get(4)).toBe(list);
  });
});

describe('loading', () => {
  const items = ['a', 'b', 'c', 'd', 'e', 'f'].map((name) => ({ name: `${name}_json`, url: `${name}.json` }));
  beforeEach(() => resources.addManifest({ items, groups: { all: items.map((i) => i.name), none: [] } }, 'r/'));

  it('shares one load among all who ask, and answers at once what is there or unknown', async () => {
    const heard: unknown[] = [];
    const hear = (resource: unknown, key: string) => heard.push([key, resource]);
    resources.load('a_json', hear);
    resources.load('a_json', hear);
    expect(await serveFiles({ 'r/a.json': { n: 1 } })).toEqual(['r/a.json']);
    expect(heard).toEqual([
      ['a_json', { n: 1 }],
      ['a_json', { n: 1 }],
    ]);
    resources.load('a_json', hear);
    resources.load('x_json', hear);
    expect(heard.slice(2)).toEqual([
      ['a_json', { n: 1 }],
      ['x_json', undefined],
    ]);
  });

  it('tries again after a pause, then gives up: one line, one event, and the stand-in', async () => {
    const heard: unknown[] = [];
    resources.addEventListener(ResourceEvents.ITEM_LOAD_ERROR, (e) => heard.push(e.data.url));
    resources.load('a_json', (resource) => heard.push(resource));
    let tries = 0;
    for (; tries < 10 && !heard.length; tries++) {
      expect((await serveFiles({ 'r/a.json': '{broken' })).length).toBe(1);
      testHost.advance(900);
      expect(testHost.requests).toEqual([]);
      testHost.advance(200);
    }
    expect([tries, heard, log.length]).toEqual([4, ['a.json', undefined], 1]);
    expect(log[0]).toContain('a_json');
    resources.load('a_json', (resource) => heard.push(resource));
    await serveFiles({ 'r/a.json': 5 });
    expect(heard[2]).toBe(5);
  });

  it.each([
    '<!DOCTYPE html><html></html>',
    '\uFEFF<?xml version="1.0"?>\n<!DOCTYPE html PUBLIC "-//W3C//DTD XHTML 1.0 Strict//EN">',
    '<!-- Hotel --><script>location = "/login"</script>',
    ' <head></head>',
  ])('takes no page for a file, which a network sends that wants a login: %s', async (page) => {
    resources.loader.maxRetryTimes = 0;
    const right = { 'hero.bin': 'skeleton', 'list.exml': '<!-- A list. --><s:Skin></s:Skin>' };
    const answers: unknown[] = [];
    for (const [url, file] of Object.entries(right)) {
      resources.addManifest({ items: [{ name: url, url, type: url.endsWith('bin') ? 'bin' : 'text' }] });
      for (const sent of [page, file]) {
        resources.load(url, (resource) => answers.push(resource instanceof Uint8Array ? new TextDecoder().decode(resource) : resource));
        await serveFiles({ [url]: sent });
      }
    }
    expect(answers).toEqual([undefined, right['hero.bin'], undefined, right['list.exml']]);
  });

  it('loads a group a few items at a time, and what is missing of it when asked again', async () => {
    resources.loader.maxRetryTimes = 0;
    const progress: string[] = [];
    const reporter = { onProgress: (n: number, of: number, { name }: ResourceItem) => progress.push(`${n}/${of} ${name}`) };
    const files = Object.fromEntries(items.slice(1).map(({ url }) => [`r/${url}`, {}]));
    const first = resources.loadGroup('all', 1, reporter);
    expect(testHost.requests.length).toBe(4);
    await serveFiles(files);
    expect([await first, progress.length, progress[4]]).toEqual([false, 5, '5/6 b_json']);
    progress.length = 0;
    const second = resources.loadGroup('all', 1, reporter);
    expect(await serveFiles({ 'r/a.json': {} })).toEqual(['r/a.json']);
    expect([await second, progress.at(-1)]).toEqual([true, '6/6 a_json']);
    expect([await resources.loadGroup('none'), await resources.loadGroup('unknown')]).toEqual([true, false]);
  });

  it('loads a group that is put together at run time, and knows when it is there', async () => {
    resources.createGroup('show', ['c_json']);
    resources.createGroup('show', ['a_json', 'b_json', 'a_json']);
    expect([resources.isGroupLoaded('show'), resources.isGroupLoaded('unknown')]).toEqual([false, false]);
    const loading = resources.loadGroup('show', 10);
    expect(await serveFiles({ 'r/a.json': {}, 'r/b.json': {} })).toEqual(['r/b.json', 'r/a.json']);
    expect([await loading, resources.isGroupLoaded('show')]).toEqual([true, true]);
  });

  it('answers at once for a key that is taken for an address, and names it once', () => {
    const heard: unknown[] = [];
    for (let i = 0; i < 2; i++) resources.loadByUrl('item_404_png', (picture) => heard.push(picture), undefined, 'image');
    expect([heard, log]).toEqual([[undefined, undefined], [expect.stringContaining('item_404_png')]]);
  });

  it('maps addresses to those of the release, and loads by address what no manifest names', async () => {
    resources.versions = { getVirtualUrl: (url) => `v7/${url}` };
    const heard: unknown[] = [];
    resources.loadByUrl('skins/a.exml', (text, url) => heard.push(text, url));
    resources.loadByUrl('skins/b.exml', (text) => heard.push(text));
    resources.loader.maxRetryTimes = 0;
    await serveFiles({ 'v7/skins/a.exml': '<a/>' });
    expect(heard).toEqual(['<a/>', 'skins/a.exml', undefined]);
    expect([resources.destroy('skins/a.exml'), resources.has('skins/a.exml'), resources.has('skins/b.exml')]).toEqual([true, false, false]);
  });

  it('looks at pictures from outside only on the web', async () => {
    resources.loader.maxRetryTimes = 0;
    const heard: unknown[] = [];
    resources.loadByUrl('https://players.test/face', (picture) => heard.push(picture instanceof Texture), undefined, 'image');
    resources.loadByUrl('file://players.test/face', (picture) => heard.push(picture), undefined, 'image');
    await settle();
    expect(heard).toEqual([undefined, true]);
  });
});

describe('keys that another resource brings along', () => {
  const frames = {
    item_1_png: { x: 0, y: 0, w: 8, h: 8, offX: 1, sourceW: 10, scale9grid: '1,2,3,4' },
    item_2_png: { x: 8, y: 0, w: 9, h: 8 },
  };
  const files = { 'r/ui/icons.json': { file: 'icons.png', frames }, 'r/ui/icons.png': pngOf(16, 8) };

  it('loads a sheet for its frames, leaves out wrong ones, and frees the picture with it', async () => {
    const icons = { name: 'icons', url: 'ui/icons.json', type: 'sheet', subkeys: ['item_1_png'] };
    resources.addManifest({ items: [icons] }, 'r/');
    expect([resources.has('item_1_png'), resources.get('item_1_png')]).toEqual([true, undefined]);
    let texture: unknown;
    resources.load('item_1_png', (loaded) => (texture = loaded));
    await serveFiles(files);
    expect(texture).toBe(resources.get('item_1_png', Texture));
    expect(texture).toMatchObject({ offsetX: 1, width: 10, height: 8, scale9Grid: { x: 1, y: 2, width: 3, height: 4 } });
    expect([resources.get('item_2_png'), log.length]).toEqual([undefined, 1]);
    const freed: unknown[] = [];
    const forget = onBitmapDataDisposed((data) => freed.push(data));
    resources.destroy('icons');
    forget();
    expect([freed.length, resources.get('item_1_png')]).toEqual([1, undefined]);
  });

  it('loads only the picture of a sheet whose frames are in the manifest', async () => {
    resources.addManifest({ items: [{ name: 'icons', url: 'ui/icons.png', type: 'sheet', frames }] }, 'r/');
    resources.load('item_1_png', () => {});
    expect(await serveFiles(files)).toEqual(['r/ui/icons.png']);
    expect(resources.get('item_1_png', Texture)).toMatchObject({ offsetX: 1, width: 10, scale9Grid: { x: 1 } });
  });

  it('loads one file for all documents in it, which are asked for by key or by address', async () => {
    resources.addManifest({ items: [{ name: 'all', url: 'all.json', subkeys: ['hit_json', 'skins/a.exml'] }] }, 'r/');
    const heard: unknown[] = [];
    resources.load('hit_json', (document) => heard.push(document));
    resources.loadByUrl('skins/a.exml', (document) => heard.push(document));
    expect(await serveFiles({ 'r/all.json': { hit_json: { x: 1 }, 'skins/a.exml': '<a/>' } })).toEqual(['r/all.json']);
    expect(heard).toEqual([{ x: 1 }, '<a/>']);
  });

  it('leaves types of archives to who registers them', async () => {
    resources.useProcessor('archive', {
      load: async (it, manager) => {
        const members = unzip((await manager.readAs(it, 'bin')) as Uint8Array, 'tables');
        const tables = JSON.parse(new TextDecoder().decode(members.get('tables')));
        for (const key of Object.keys(tables)) manager.addSubkey(key, it);
        return tables;
      },
      part: (_item, tables, key) => (tables as Record<string, unknown> | undefined)?.[key],
    });
    resources.addManifest({ items: [{ name: 'tables_zip', url: 'tables.zip', type: 'archive' }], groups: { cfg: ['tables_zip'] } });
    const done = resources.loadGroup('cfg');
    await serveFiles({ 'tables.zip': zipSync({ tables: strToU8('{"s_card_json":[1,2]}') }) });
    expect([await done, resources.get('s_card_json')]).toEqual([true, [1, 2]]);
  });

  it('reads fonts of both forms', async () => {
    const angel =
      'info face="x"\ncommon lineHeight=9\npage id=0 file="f.png"\nchar id=55 x=1 y=0 width=4 height=6 xoffset=1 yoffset=2 xadvance=7';
    const own = { file: 'f.png', frames: { 7: { x: 1, y: 0, w: 4, h: 6, offX: 1, offY: 2, xadvance: 7 } } };
    for (const [name, description] of Object.entries({ a: angel, b: own })) {
      resources.addManifest({ items: [{ name, url: `${name}.fnt` }] });
      resources.load(name, () => {});
      await serveFiles({ [`${name}.fnt`]: description, 'f.png': pngOf(8, 8) });
      expect(resources.get(name, BitmapFont)?.glyph('7')).toMatchObject({ x: 1, y: 2, advance: 7, texture: { width: 4 } });
    }
  });
});

it('refuses archives whose members lead out of their folder', () => {
  for (const name of ['../x', 'a/../../x', '/x', 'C:\\x', '..\\x'])
    expect(() => unzip(zipSync({ [name]: strToU8('1') }))).toThrow('leads out');
  expect([...unzip(zipSync({ 'a..b/c.json': strToU8('1') })).keys()]).toEqual(['a..b/c.json']);
});

it('reads an archive whose directory is described by a record with wider fields', () => {
  // The packer writes such a record if there are more files than the usual one can count.
  const files = Object.fromEntries(Array.from({ length: 65_536 }, (_, n) => [`${n}`, new Uint8Array()]));
  expect(unzip(zipSync({ ...files, tables: strToU8('{}') }, { level: 0 }), 'tables')).toEqual(new Map([['tables', strToU8('{}')]]));
});

it('merges manifests, and tries again when one does not come', async () => {
  const manifest = (name: string) => ({ items: [{ name, url: `${name}.png` }], groups: { [name]: [name] } });
  const both = [resources.loadManifest('one.json', 'r/'), resources.loadManifest('two.json', 'r/')];
  await serveFiles({ 'one.json': manifest('a') });
  testHost.advance(1100);
  await serveFiles({ 'two.json': manifest('b') });
  expect([await Promise.all(both), resources.groupNames(), resources.item('b')?.root]).toEqual([[true, true], ['a', 'b'], 'r/']);
  resources.loader.maxRetryTimes = 0;
  const none = resources.loadManifest('three.json');
  await serveFiles({});
  expect(await none).toBe(false);
});

it('says in one line what is wrong with a manifest, and takes the rest', () => {
  resources.addManifest({ items: [{ name: 'a', url: 'a.png' }, { name: 'b' }, 7], groups: { g: ['a', 'b'] } }, '', 'm.json');
  resources.addManifest('no manifest at all', '', 'n.json');
  expect([resources.group('g').length, log.length]).toEqual([1, 2]);
});
