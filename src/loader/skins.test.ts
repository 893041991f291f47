import '#core/controls/elements';
import { expect, test } from 'vitest';
import { ZXEXMLParser } from '#core/skin/ZXEXMLParser';
import { partsOfView, skinOfView } from '#core/ui/views';
import { WND_INFO } from '#core/window/WND_INFO';
import { getDefinitionByName } from '#platform/registry';
import type { SkinClass } from '#platform/ui/Component';
import { missingParts } from '#world/content/check/views';
import { readControlSkins, readSkins } from '#world/content/skins/skins';
import { WndPublicBase_Tbl } from './login/WndPublicBase';
import { SelSvrLTbl, SelSvrTbl } from './login/WndSelSvr';
import { RegAllBaseWnd } from './start/RegAllBaseWnd';

test("the launcher's skins have the parts that their windows and rows declare", () => {
  for (const layout of Object.values({ ...readControlSkins(), ...readSkins('launcher') })) new ZXEXMLParser().parse(layout);
  RegAllBaseWnd();
  const windows = Object.values(WND_INFO).flatMap((info) => (typeof info === 'object' ? [[info.skin, info.cls] as const] : []));
  const rows = [SelSvrLTbl, SelSvrTbl, WndPublicBase_Tbl].map((cls) => [skinOfView(cls), cls] as const);
  const found = [...windows, ...rows].map(([skin, cls]) => {
    const { members } = new (getDefinitionByName(skin) as SkinClass)();
    return [skin, missingParts(partsOfView(cls), members)];
  });
  expect(found).toEqual([...windows, ...rows].map(([skin]) => [skin, []]));
  expect(found).toHaveLength(15);
});
