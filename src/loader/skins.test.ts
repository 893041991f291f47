import '#core/controls/elements';
import { expect, test } from 'vitest';
import { ZXEXMLParser } from '#core/skin/ZXEXMLParser';
import { NumberedPart, namesOfPart, OptionalPart, type Parts } from '#core/ui/parts';
import { partsOfView, skinOfView } from '#core/ui/views';
import { WND_INFO } from '#core/window/WND_INFO';
import { getDefinitionByName } from '#platform/registry';
import type { SkinClass } from '#platform/ui/Component';
import { readControlSkins, readSkins } from '#world/content/skins/skins';
import { WndPublicBase_Tbl } from './login/WndPublicBase';
import { SelSvrLTbl, SelSvrTbl } from './login/WndSelSvr';
import { RegAllBaseWnd } from './start/RegAllBaseWnd';

/** What a skin lacks of what its view declares. */
function missing(parts: Parts, members: Record<string, unknown>): string[] {
  return Object.entries(parts).flatMap(([name, part]) => {
    const [cls, isOptional] =
      part instanceof OptionalPart ? [part.cls, true] : part instanceof NumberedPart ? [part.cls, part.isOptional] : [part, false];
    return namesOfPart(name, part).filter((id) => !(members[id] instanceof (cls as new () => object)) && !(isOptional && !members[id]));
  });
}

test("the launcher's skins have the parts that their windows and rows declare", () => {
  for (const layout of Object.values({ ...readControlSkins(), ...readSkins('launcher') })) new ZXEXMLParser().parse(layout);
  RegAllBaseWnd();
  const windows = Object.values(WND_INFO).flatMap((info) => (typeof info === 'object' ? [[info.skin, info.cls] as const] : []));
  const rows = [SelSvrLTbl, SelSvrTbl, WndPublicBase_Tbl].map((cls) => [skinOfView(cls), cls] as const);
  const found = [...windows, ...rows].map(([skin, cls]) => {
    const { members } = new (getDefinitionByName(skin) as SkinClass)();
    return [skin, missing(partsOfView(cls), members)];
  });
  expect(found).toEqual([...windows, ...rows].map(([skin]) => [skin, []]));
  expect(found).toHaveLength(15);
});
