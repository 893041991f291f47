/*
 * Checks that the markup from `draftSkin` survives the real parser. Both tests first parse the
 * existing skins, then expand a draft with `plain` and parse the result. One compares the members
 * of the skin with the declared parts, the other measures a row after layout.
 */
import '#core/controls/elements';
import { expect, test } from 'vitest';
import { ZXEXMLParser } from '#core/skin/ZXEXMLParser';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each, optional, type Parts, rows } from '#core/ui/parts';
import { Stage } from '#platform/display/Stage';
import { testHost } from '#platform/host/testing/TestHost';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { missingParts } from '../check/views';
import { draftSkin } from './draft';
import { plain } from './plain';
import { readControlSkins, readSkins } from './skins';

class Row extends BaseItemRenderer<Parts, unknown> {
  override OnCreateTbl(): void {}
  OnDataChg(): void {}
}

test.each([true, false])('a draft has every part that its view declares (window: %s)', (isWindow) => {
  // `shine` is no display element, so it tests the path into `w:Declarations`; the other parts go
  // through `kinds`.
  const parts: Parts = {
    btnTab: each(ToggleButton, 0, 2),
    list: rows(Row),
    btnBuy: Button,
    item: each(Component, 1, 3),
    price: optional(Label),
    shine: TweenGroup,
  };
  // The results are dropped: parsing matters for its effect, since the draft names skins such as
  // `tabSkin`.
  for (const layout of Object.values({ ...readControlSkins(), ...readSkins('items') })) new ZXEXMLParser().parse(layout);
  const cls = new ZXEXMLParser().parse(plain('DraftSkin', draftSkin('WndDraft', parts, isWindow)));
  // If parsing yields no class, the value is not an empty array, and the test fails too.
  expect(cls && missingParts(parts, new cls().members)).toEqual([]);
});

test('in the draft of a row, slot, words and button stand side by side', () => {
  for (const layout of Object.values({ ...readControlSkins(), ...readSkins('items') })) new ZXEXMLParser().parse(layout);
  const row = new Stage().addChild(new Component());
  // One slot leaves the texts the space from 24 + 98 = 122 to 560 - 214 = 346.
  row.skinName = new ZXEXMLParser().parse(plain('RowSkin', draftSkin('Row', { item: Component, title: Label, btnTake: Button }, false)));
  const [item, title, button] = ['item', 'title', 'btnTake'].map((name) => row.parts[name] as Label);
  title.text = 'A title of some length';
  // Positions and widths are only read after this frame has laid out the new text.
  testHost.frame();
  const edges = [item, title, button].flatMap((part) => [part.localToGlobal(0, 0).x, part.localToGlobal(part.width, 0).x]);
  // Six edges, left and right of each part in turn, are already sorted only if no part overlaps
  // the next.
  expect(edges).toEqual(edges.toSorted((a, b) => a - b));
  expect(edges.at(-1)).toBeLessThan(row.width);
});
