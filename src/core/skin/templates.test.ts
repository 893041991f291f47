/*
 * Expands a few small templates into layout text, then parses and instantiates the result, so the
 * checks cover part order and escaping as well as both errors that expansion throws.
 */
import { expect, it } from 'vitest';
import '#core/controls/elements';
import type { SkinClass } from '#platform/ui/Component';
import type { Label } from '#platform/ui/Label';
import { expandTemplates, type SkinTemplate } from './templates';
import { ZXEXMLParser } from './ZXEXMLParser';

const templates: Record<string, SkinTemplate> = {
  Window: ({ title }, inside) => `<s:Skin width="600"><t:Title text="${title}"/><s:Group id="content">${inside}</s:Group></s:Skin>`,
  Title: ({ text }) => `<s:Label id="title" text="${text}"/>`,
  Tabs: ({ count }) => Array.from({ length: Number(count) }, (_, i) => `<s:Label id="tab${i}"/>`).join(''),
  Endless: () => '<t:Endless/>',
};

const expand = (inside: string) =>
  expandTemplates(`<t:Window title="A &lt;&amp;&quot; B" xmlns:t="urn:skin:template">${inside}</t:Window>`, templates);

it('writes templates out into a layout that compiles', () => {
  const layout = expand(
    '<w:Declarations xmlns:w="urn:skin:tool"><s:TweenGroup id="sT" xmlns:s="urn:skin"/></w:Declarations><t:Tabs count="3"/>',
  );
  const skin = new (new ZXEXMLParser().parse(layout) as SkinClass)();
  // Declarations move to the front of the root, so sT comes first, while content follows the tabs
  // it encloses.
  expect(skin.skinParts).toEqual(['sT', 'title', 'tab0', 'tab1', 'tab2', 'content']);
  // The title is decoded at each read and escaped again before a template gets it, so it survives
  // both Window and Title.
  expect((skin.members.title as Label).text).toBe('A <&" B');
});

it('refuses templates that do not exist or never end', () => {
  expect(() => expand('<t:Nothing/>')).toThrow(/Nothing does not exist/);
  // Each expansion adds one to the depth, and going beyond 20 throws.
  expect(() => expand('<t:Endless/>')).toThrow(/Endless uses itself/);
});
