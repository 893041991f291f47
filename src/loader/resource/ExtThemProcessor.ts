import '#core/controls/elements';
import { log } from '#core/host/log';
import { skinFiles } from '#core/skin/skinFiles';
import { ZXEXMLParser } from '#core/skin/ZXEXMLParser';
import { registerLater } from '#platform/registry';
import { fields, list, text } from '#platform/resource/checked';
import type { Processor } from '#platform/resource/processors';
import type { ResourceItem } from '#platform/resource/ResourceItem';
import type { ResourceManager } from '#platform/resource/ResourceManager';
import { guarded } from '#platform/time/Ticker';
import { gGameVCL } from './gGameVCL';

/** Loads a list of skins or of their paths. They are compiled when the game's code is loaded. */
export class ExtThemProcessor implements Processor {
  constructor(private readonly whenCodeIsThere: (done: () => void) => void) {}

  async load(item: ResourceItem, manager: ResourceManager): Promise<unknown> {
    const document = await manager.readAs(item, 'json');
    const { preexmls, exmls, vcs } = fields(document);
    gGameVCL.AddVCS(vcs);
    await new Promise<void>((resolve) => this.whenCodeIsThere(resolve));
    await compileSkins([...list(preexmls), ...list(exmls)], item.url);
    return document;
  }
}

/** Compiles skins. Skins that cannot be loaded are not reported here, but when a component needs them. */
export async function compileSkins(skins: readonly unknown[], from: string): Promise<void> {
  if (typeof skins[0] === 'string')
    await Promise.all(skins.map((path) => new Promise<void>((resolve) => skinFiles.load(String(path), () => resolve()))));
  else if (typeof skins[0] === 'object') for (const skin of skins) compileInline(text(fields(skin).content), from);
  else log.error(`未定义tjson内容解析类型: ${from}`);
}

/**
 * Compiles a skin. If it comes as a tree, its name is known at once, and it is compiled when it is first looked up, because most skins of a
 * list are not needed at the start. An error does not affect the other skins.
 */
function compileInline(content: string, from: string): void {
  const compile = () => guarded(from, () => new ZXEXMLParser().parse(content));
  guarded(from, () => {
    const name = content.startsWith('{') && JSON.parse(content).attributes?.class;
    if (name) registerLater(name, compile);
    else compile();
  });
}
