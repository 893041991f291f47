/*
 * Checks that a compiled skin is held back from its callbacks until the skin its button wears
 * arrives, fails or runs out of time. The adapter only records requests, so each test decides how
 * they end. The setup has already delivered the panel, which leaves the button's skin outstanding.
 */
import '#core/controls/elements';
import { beforeEach, expect, it } from 'vitest';
import { whenSkinLoaded } from '#core/ui/skins';
import { testHost } from '#platform/host/testing/TestHost';
import { skinFiles, useThemeAdapter } from './skinFiles';

const BUTTON_IN_PANEL = '<s:Button id="btn" skinName="priceSkin"/>';
/**
 * Without content the class name is empty, so the parser generates one and `priceSkin` is never
 * registered; it counts as present by its path alone.
 */
const skin = (inside = '') => `<s:Skin class="${inside ? 'panelSkin' : ''}" xmlns:s="urn:skin">${inside}</s:Skin>`;

let requests: Map<string, { arrive: (text: string) => void; fail: () => void }>;
let loaded: string[];

beforeEach(() => {
  [requests, loaded] = [new Map(), []];
  useThemeAdapter({ getTheme: (path, arrive, fail) => void requests.set(path.replace(/.*\/|\.exml/g, ''), { arrive, fail }) });
  skinFiles.load('panelSkin', (found) => loaded.push(found ? 'panel' : 'nothing'));
  requests.get('panelSkin')?.arrive(skin(BUTTON_IN_PANEL));
});

it('a skin waits for the skin of its button, so that a view can fill the button when it opens', () => {
  // The class `panelSkin` is already registered here, yet this callback must wait too.
  whenSkinLoaded('panelSkin', () => loaded.push('again'));
  expect([[...requests.keys()], loaded]).toEqual([['panelSkin', 'priceSkin'], []]);
  requests.get('priceSkin')?.arrive(skin());
  // Passing the 10,000 ms limit after completion shows that the timeout does not report the panel
  // twice.
  testHost.advance(11_000);
  expect(loaded).toEqual(['panel', 'again']);
});

it.each([
  ['cannot be had', () => requests.get('priceSkin')?.fail()],
  ['does not come for ten seconds', () => testHost.advance(10_100)],
])('a skin is used without that of its button if this %s', (_what, happen) => {
  expect(loaded).toEqual([]);
  happen();
  expect(loaded).toEqual(['panel']);
});
