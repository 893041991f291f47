import '#core/controls/elements';
import { ZXEXMLParser } from '#core/skin/ZXEXMLParser';
import type { SkinClass } from '#platform/ui/Component';
import type { Skins } from '../skins/skins';
import { lookFaults } from './look';
import { missingParts, type View } from './views';
import { wordFaultsOfSkin } from './words';

const FILE = /\b\w+_(?:png|jpg|fnt)\b/g;
const SKIN = /\b(?:skinName|itemRendererSkinName)="(\w+)"/g;

const at = (file?: string) => (file ? ` (${file})` : '');

/**
 * Checks that every skin can be read, refers only to existing things and keeps the rules of the look and of the words, and that every view
 * has a skin with the parts that it declares.
 * `files` tells in which file each skin is written.
 */
export function* checkSkins(
  skins: Skins,
  views: readonly View[],
  keys: ReadonlySet<string>,
  files?: ReadonlyMap<string, string>,
): Iterable<string> {
  const classes = new Map<string, SkinClass>();
  for (const [name, layout] of Object.entries(skins)) {
    const tell = (problem: string) => `skin ${name}: ${problem}${at(files?.get(name))}`;
    try {
      const skin = new ZXEXMLParser().parse(layout);
      if (skin) classes.set(name, skin);
    } catch (error) {
      yield tell(error instanceof Error ? error.message : String(error));
    }
    for (const key of layout.match(FILE) ?? []) if (!keys.has(key)) yield tell(`there is no file ${key}`);
    for (const [, other] of layout.matchAll(SKIN)) if (!(other in skins)) yield tell(`there is no skin ${other}`);
    for (const fault of [...lookFaults(name, skins), ...wordFaultsOfSkin(layout)]) yield tell(fault);
  }
  for (const { name, skin, parts, file } of views) {
    const cls = classes.get(skin);
    if (cls) for (const part of missingParts(parts, new cls().members)) yield `skin ${skin} lacks the part ${part} of ${name}${at(file)}`;
    else if (!(skin in skins)) yield `${name} has no skin ${skin}; \`npm run skin ${name}\` drafts one${at(file)}`;
    else yield `the skin ${skin} of ${name} cannot be read${at(file)}`;
  }
}
