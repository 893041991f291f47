import '#core/controls/elements';
import { expect, test } from 'vitest';
import { readSkinXml, type SkinNode } from '#core/skin/SkinNode';
import { ZXEXMLParser } from '#core/skin/ZXEXMLParser';
import { readControlSkins, readSkins } from './skins';
import { treeOf } from './treeOf';

test('a skin is the same whether the client reads its layout as JSON or as XML', () => {
  const layouts = Object.values({ ...readControlSkins(), ...readSkins('launcher') });
  const compiled = (tree: SkinNode) => JSON.stringify(new ZXEXMLParser().parseClass(tree, 'skin'));
  for (const layout of layouts)
    expect(compiled(new ZXEXMLParser().ResetJsonParent(JSON.parse(treeOf(layout))))).toBe(compiled(readSkinXml(layout)));
  expect(layouts.length).toBeGreaterThan(50);
});
