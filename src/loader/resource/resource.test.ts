/*
 * Exercises the resource loaders against a simulated host: each test registers items or asks an
 * adapter, then `serveFiles` answers the waiting requests, and the results are read from
 * `resources`, the registry or the collected log lines. Requests must therefore be started before
 * the files are served. The setup before each test installs a fresh theme adapter and starts the
 * game logic, which later releases the skin lists.
 */
import { strToU8, zipSync } from 'fflate';
import { beforeEach, expect, test, vi } from 'vitest';
import { InitGameCfg } from '#core/host/GameCfg';
import { setAlertBox } from '#core/host/log';
import { usePage } from '#core/host/page';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { useThemeAdapter } from '#core/skin/skinFiles';
import { testHost } from '#platform/host/testing/TestHost';
import { setLogSink } from '#platform/log';
import { getDefinitionByName } from '#platform/registry';
import { resources } from '#platform/resource/ResourceManager';
import { pngOf, serveFiles } from '#platform/resource/testing/serveFiles';
import { Label } from '#platform/ui/Label';
import { gGameLogic } from '../start/GameLogic';
import { AssetAdapter } from './AssetAdapter';
import { gGameVCL } from './gGameVCL';
import { loadTheme } from './loadTheme';
import { PLTBase } from './PLTBase';
import { ThemeAdapter } from './ThemeAdapter';
import { ZXTLabel } from './translations';

const SKINS = 'resource/eui_skins/ui_skins/';
const THEME = 'resource/a.thm.json';
const skin = (name: string) => `<s:Skin class="${name}" xmlns:s="urn:skin"/>`;
let lines: string[];

beforeEach(async () => {
  lines = [];
  setLogSink((_level, text) => lines.push(text));
  InitGameCfg({ loaderThem: THEME });
  // Without retries a failed download is reported at once, and no test has to advance the clock
  // for it.
  resources.loader.maxRetryTimes = 0;
  useThemeAdapter(new ThemeAdapter());
  await gGameLogic.Init();
});

function add(name: string, url: string, type: string): void {
  resources.addManifest({ items: [{ name, url, type }] });
}

// The file name inside the archive is the item name up to its last underscore, so `cfgjson_zip` is
// searched for `cfgjson`.
test('a table is found inside its archive', async () => {
  add('cfgjson_zip', 'c.zip', 'mergeJsonZip');
  const answered = vi.fn();
  resources.load('cfgjson_zip', answered);
  await serveFiles({ 'c.zip': zipSync({ cfgjson: strToU8('{"s_card":[1],"s_item":[2]}') }) });
  expect([resources.get('s_card'), resources.get('s_item')]).toEqual([[1], [2]]);
  resources.destroy('cfgjson_zip');
  // The table names stay registered after the archive is destroyed, so a lookup still reaches the
  // processor, which logs the item and returns null.
  expect([resources.get('s_card'), lines.at(-1)]).toEqual([null, 'missing resource :cfgjson_zip']);
});

// The first archive fails because unpacking finds no `cfgjson`, the second because its text is not
// complete JSON. Both must end in a single answer without a value.
test.each([
  ['without the file', { other: strToU8('{}') }],
  ['with half a file', { cfgjson: strToU8('{"a":') }],
])('an archive %s cannot be had', async (_what, files) => {
  add('cfgjson_zip', 'c.zip', 'mergeJsonZip');
  const answered = vi.fn();
  resources.load('cfgjson_zip', answered);
  await serveFiles({ 'c.zip': zipSync(files) });
  expect(answered).toHaveBeenCalledExactlyOnceWith(undefined, 'cfgjson_zip');
});

test('an archive with a flipped bit is fetched again, past the caches', async () => {
  resources.loader.maxRetryTimes = 1;
  add('cfgjson_zip', 'c.zip', 'mergeJsonZip');
  // Level 0 stores the bytes uncompressed, so the digits can be found in the archive.
  const sound = zipSync({ other: strToU8('{}'), cfgjson: strToU8('{"s_price":[600]}') }, { level: 0 });
  const damaged = sound.slice();
  // Flipping the lowest bit of "6" gives "7". The table would still parse, as 700, so the damage
  // has to be noticed while unpacking.
  damaged[Buffer.from(sound).indexOf('600')] ^= 1;
  resources.load('cfgjson_zip', () => {});
  await serveFiles({ 'c.zip': damaged });
  expect(resources.get('s_price')).toBeUndefined();
  testHost.advance(1100);
  // One failure has been counted for the item, and `c.zip` has no query yet, so the second address
  // ends in `?again=1`.
  await serveFiles({ 'c.zip?again=1': sound });
  expect(resources.get('s_price')).toEqual([600]);
});

test("a skin list waits for the game's code; it holds the skins, or their paths", async () => {
  add('a_tjson', 'a', 'tjson');
  add('b_tjson', 'b', 'tjson');
  for (const key of ['a_tjson', 'b_tjson']) resources.load(key, () => {});
  // The broken skin comes first to show that its error does not keep the next one from being
  // compiled.
  const inline = [{ content: '<broken' }, { content: skin('test.inline') }];
  const files = { a: { exmls: inline, vcs: { 'x.png': 'x_1.png' } }, b: { preexmls: ['one'], exmls: ['two'] } };
  await serveFiles(files);
  // The list has arrived, but compiling waits until `LoadExtCode` is called.
  expect(getDefinitionByName('test.inline')).toBeUndefined();
  gGameLogic.LoadExtCode();
  await serveFiles({ [`${SKINS}one.exml`]: skin('test.one'), [`${SKINS}two.exml`]: skin('test.two') });
  expect(['test.inline', 'test.one', 'test.two'].map((name) => !!getDefinitionByName(name))).toEqual([true, true, true]);
  // An address without an entry in the version table is returned unchanged.
  expect([gGameVCL.getVirtualUrl('x.png'), gGameVCL.getVirtualUrl('y.png')]).toEqual(['x_1.png', 'y.png']);
});

test('a skin that comes as a tree is compiled when it is first looked up', async () => {
  const tree = (name: string, localName: string) => ({ content: JSON.stringify({ ns: 's', localName, attributes: { class: name } }) });
  const done = vi.fn();
  loadTheme(THEME, done);
  // The last tree repeats the name `test.good` with an unknown element. The lookup below succeeds
  // without a log line, so the first registration must win.
  await serveFiles({ [THEME]: { exmls: [tree('test.good', 'Skin'), tree('test.wrong', 'Nothing'), tree('test.good', 'Nothing')] } });
  // The callback has run and nothing is logged, although `test.wrong` cannot be compiled, because
  // no tree has been looked up yet.
  expect([done.mock.calls.length, lines]).toEqual([1, []]);
  expect([!!getDefinitionByName('test.good'), lines]).toEqual([true, []]);
  // The lookup compiles the tree, and the error is logged under the address of the theme that
  // contained it.
  expect([getDefinitionByName('test.wrong'), lines]).toEqual([undefined, [expect.stringContaining(`${THEME}: `)]]);
});

test('a launcher theme that keeps coming empty is given up once, and the player is asked once', async () => {
  const asked = vi.fn();
  setAlertBox(asked);
  const failed = vi.fn();
  new ThemeAdapter().load(THEME, vi.fn(), failed);
  // The text `null` is valid JSON for an empty document, so this is no load error. One request and
  // five retries make the 6 addresses.
  const urls = await serveFiles({ [THEME]: 'null' });
  expect([urls.length, failed.mock.calls.length, asked.mock.calls.length]).toEqual([6, 1, 1]);
  gGameLogic.OnLoaderThemFailed();
  expect(asked).toHaveBeenCalledTimes(1);
});

// Only `one.exml` is served. The error for `two.exml` must reach its own request and leave the
// other one alone.
test('skins without a scheme come from where the operator says, and are told when they cannot be had', async () => {
  gRemoteGameCfg.subeuiurl = 'https://skins/';
  const [loaded, failed] = [vi.fn(), vi.fn()];
  new ThemeAdapter().getTheme('one.exml', loaded, failed);
  new ThemeAdapter().getTheme('two.exml', loaded, failed);
  await serveFiles({ [`https://skins/${SKINS}one.exml`]: 'text' });
  expect([loaded.mock.calls, failed.mock.calls.length]).toEqual([[['text']], 1]);
});

test('the operator can have one picture shown for another', async () => {
  add('a_png', 'a.png', 'image');
  add('b_png', 'b.png', 'image');
  gRemoteGameCfg.pngs = { a_png: 'b_png' };
  const answered = vi.fn();
  new AssetAdapter().getAsset('a_png', answered);
  await serveFiles({ 'b.png': pngOf(3, 4) });
  // The callback receives the key of the replacement, not the key that was asked for.
  expect(answered).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ width: 3 }), 'b_png');
});

// Requests are counted per adapter, so both must use the same one. The first answer lowers the
// count from 2 to 1 and keeps the text, the second lowers it to 0 and destroys it.
test('two requests for one skin both get its text, which is not kept afterwards', async () => {
  const adapter = new ThemeAdapter();
  const loaded = vi.fn();
  adapter.getTheme('one.exml', loaded, vi.fn());
  adapter.getTheme('one.exml', loaded, vi.fn());
  await serveFiles({ [`${SKINS}one.exml`]: 'text' });
  expect([loaded.mock.calls, resources.get(`${SKINS}one.exml`)]).toEqual([[['text'], ['text']], undefined]);
});

test('on a page that wraps words every label does, also those made in code and the translating ones', () => {
  expect(new Label().wordWrap).toBe(false);
  usePage({ ZX_WORD_WRAP: true });
  new PLTBase(gGameLogic).InitWordWrap();
  // Neither label is a `ZXLabel`. They wrap words because the flag is set on the base class.
  expect([new Label().wordWrap, new ZXTLabel().wordWrap]).toEqual([true, true]);
});
