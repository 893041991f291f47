import { expect, test } from 'vitest';
import { each, optional } from '#core/ui/parts';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { plain } from '../skins/plain';
import { checkSkins } from './skins';

const parts = { title: Label, star: each(Image, 1, 2), hint: optional(Label) };
const WHOLE = '<s:Label id="title"/><s:Image id="star1" source="star_png"/><s:Image id="star2"/>';

test.each([
  ['nothing', WHOLE, []],
  ['a numbered part', WHOLE.replace('star2', 'star3'), ['skin ASkin lacks the part star2 of WndA']],
  ['a part of the right class', `${WHOLE}<s:Image id="hint"/>`, ['skin ASkin lacks the part hint of WndA']],
  ['a picture', WHOLE.replace('star_png', 'moon_png'), ['skin ASkin: there is no file moon_png']],
  ['another skin', `${WHOLE}<s:Button skinName="BSkin"/>`, ['skin ASkin: there is no skin BSkin']],
])('a skin that lacks %s', (_what, elements, problems) => {
  const skins = { ASkin: plain('ASkin', `<s:Skin>${elements}</s:Skin>`) };
  expect([...checkSkins(skins, [{ name: 'WndA', skin: 'ASkin', parts, isWindow: true }], new Set(['star_png']))]).toEqual(problems);
});

test('a window without a skin', () => {
  expect([...checkSkins({}, [{ name: 'WndA', skin: 'ASkin', parts, isWindow: true }], new Set())]).toEqual([
    'WndA has no skin ASkin; `npm run skin WndA` drafts one',
  ]);
});
