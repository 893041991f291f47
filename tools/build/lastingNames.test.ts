import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { Texture } from '#platform/display/Texture';
import { BitmapFont } from '#platform/resource/BitmapFont';
import { resources } from '#platform/resource/ResourceManager';
import { pngOf, serveFiles } from '#platform/resource/testing/serveFiles';
import { folder } from '#world/http/folder';
import { emptyDeployment } from '../../pages/Deployment';
import { withLastingNames } from './lastingNames';
import { writeRelease } from './release';
import type { Site } from './site';

const paths = emptyDeployment.resources;
const items = [
  { name: 'logo_png', url: 'ui/logo.png' },
  { name: 'crest_png', url: 'ui/logo.png' },
  { name: 'icons_json', url: 'ui/icons.json', type: 'sheet', subkeys: ['item_png'] },
  { name: 'digits_fnt', url: 'fonts/digits.fnt' },
  { name: 'scene', url: '../innerRes/scene.png' },
  { name: 'tips_png', url: 'assets/ui/preload/screen_tips.png' },
];
const keys = ['logo_png', 'crest_png', 'item_png', 'scene', 'tips_png'];

/** An operator's own content. All its pictures have this size. */
function contentOf(size: number): Site {
  const frames = { item_png: { x: 0, y: 0, w: size, h: size } };
  const digits = `info\ncommon\npage id=0 file="digits.png"\nchar id=49 x=0 y=0 width=${size} height=${size} xadvance=1`;
  const pictures = ['resource/ui/logo.png', 'resource/ui/sheet.png', 'resource/fonts/digits.png', 'innerRes/scene.png'];
  return new Map<string, string | Uint8Array>([
    [paths.loaderCFG, JSON.stringify({ items: [], groups: {} })],
    [paths.secLoaderCFG, JSON.stringify({ items, groups: {} })],
    [paths.loaderThem, JSON.stringify({ exmls: [], size })],
    ['resource/ui/icons.json', JSON.stringify({ file: 'sheet.png', frames })],
    ['resource/fonts/digits.fnt', digits],
    ...[...pictures, 'resource/assets/ui/preload/screen_tips.png'].map((path) => [path, pngOf(size, size)] as const),
  ]);
}

test('an open page goes on with the files of its own release, and a new one gets those of the next', async () => {
  const dist = mkdtempSync(join(tmpdir(), 'release-'));
  onTestFinished(() => rmSync(dist, { recursive: true }));
  const read = folder(dist);
  const published = [8, 16, 8].map((size) => {
    const { content, resources: named } = withLastingNames(contentOf(size), paths);
    writeRelease(dist, content);
    return { content, named };
  });
  const [first, second, firstAgain] = published;
  expect(firstAgain).toEqual(first);
  expect([read(paths.secLoaderCFG), read('resource/ui/logo.png')]).toEqual([undefined, undefined]);

  for (const [{ named, content }, size] of [
    [first, 8],
    [second, 16],
  ] as const) {
    resources.clear();
    resources.addManifest(JSON.parse(String(read(named.secLoaderCFG))), 'resource/');
    for (const key of [...keys, 'digits_fnt']) resources.load(key, () => {});
    const asked = await serveFiles(Object.fromEntries([...content.keys()].map((path) => [path, read(path)])));
    expect(asked.filter((path) => !/_[0-9a-f]{8}\./.test(path))).toEqual(['resource/../innerRes/scene.png']);
    expect(keys.slice(0, 3).map((key) => resources.get(key, Texture)?.width)).toEqual([size, size, size]);
    expect(resources.get('digits_fnt', BitmapFont)?.glyph('1')?.texture.width).toBe(size);
  }
  // The launcher asks for this one by its address.
  expect(read('resource/assets/ui/preload/screen_tips.png')).toBeDefined();
});

test.each([
  ['{"items": [', 'resource/default.res.json is no manifest'],
  ['{"items": [{"name": "logo_png"}]}', 'an item lacks its name or address'],
])('a manifest like %s is refused', (text, problem) => {
  expect(() => withLastingNames(new Map([...contentOf(8), [paths.secLoaderCFG, text]]), paths)).toThrow(problem);
});
