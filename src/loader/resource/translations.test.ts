/*
 * Checks translation from both sources, the page's word table and the translation file, on direct
 * calls of `translated` and on controls built from a skin. The skin is parsed anew for each check,
 * because the translating controls affect only skins created after they are registered.
 */
import { expect, test } from 'vitest';
import { translated } from '#core/base/translated';
import '#core/controls/elements';
import { InitGameCfg } from '#core/host/GameCfg';
import { usePage } from '#core/host/page';
import { ZXEXMLParser } from '#core/skin/ZXEXMLParser';
import { setLogSink } from '#platform/log';
import { resources } from '#platform/resource/ResourceManager';
import { serveFiles } from '#platform/resource/testing/serveFiles';
import type { SkinClass } from '#platform/ui/Component';
import { loadTranslations } from './translations';

/**
 * "Nein" has no entry in the file below, so the check box shows that unknown words stay as they
 * are.
 */
const ELEMENTS = `<s:Label id="a" text="Ja"/><s:Button id="b" label="Ja"/><s:ToggleButton id="c" label="Ja"/><s:CheckBox id="d" label="Nein"/>
  <s:TextInput id="e" prompt="Ja"/>`;

/** What the controls of a new skin say. */
function words(): unknown[] {
  const skin = new ZXEXMLParser().parse(`<s:Skin xmlns:s="urn:skin">${ELEMENTS}</s:Skin>`) as SkinClass;
  const { a, b, c, d, e } = new skin().members as Record<string, { text: string; label: string; prompt: string }>;
  return [a.text, b.label, c.label, d.label, e.prompt];
}

/**
 * The arguments are filled in by number, so a translation may reorder them: `{1}/{0}` with 1 and 7
 * gives "7/1".
 */
const date = () => translated('{0}月{1}日', 1, 7);

test("what players read is in the page's language, then in that of the translation file", async () => {
  expect([date(), translated('加载中')]).toEqual(['1月7日', '加载中']);
  usePage({ ZXGGameCfg: { words: { 加载中: 'Loading' } } });
  InitGameCfg({ euiTransFile: 'trans_json' });
  resources.addManifest({ items: [{ name: 'trans_json', url: 'trans.json' }] });
  const loaded = loadTranslations();
  await serveFiles({ 'trans.json': { ZXTTexts: { Ja: 'Yes', '{0}月{1}日': '{1}/{0}' } } });
  await loaded;
  // The file has no entry for the second text, so the page's word still applies after loading.
  expect([date(), translated('加载中')]).toEqual(['7/1', 'Loading']);
  expect(words()).toEqual(['Yes', 'Yes', 'Yes', 'Nein', 'Yes']);
});

// The key is configured but no such item is registered, so loading yields nothing and the ordinary
// controls stay registered.
test('without the file the skins keep their words', async () => {
  setLogSink(() => {});
  InitGameCfg({ euiTransFile: 'trans_json' });
  await loadTranslations();
  expect(words()).toEqual(['Ja', 'Ja', 'Ja', 'Nein', 'Ja']);
});
