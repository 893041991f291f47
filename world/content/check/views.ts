import { readdirSync, readFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { classOfPart, NumberedPart, namesOfPart, OptionalPart, type Parts } from '#core/ui/parts';
import { allViews, partsOfView } from '#core/ui/views';
import { WND_INFO } from '#core/window/WND_INFO';
import { nameOfDefinition } from '#platform/registry';

/** A component with a skin: a window, a row of a list, or a part of a window. */
export interface View {
  name: string;
  skin: string;
  parts: Parts;
  isWindow: boolean;
  /** The module that registers the view. */
  file?: string;
}

const REGISTERED = /^register(?:Window|View)\(/m;

/** Loads every module that registers a view, and returns all views that have their own skin. Reports modules that fail. */
export async function readViews(tell: (problem: string) => void): Promise<View[]> {
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => /^(?!.*\b(test|example)).*\.ts$/.test(file))
    .map((file) => file.replaceAll('\\', '/'));
  const fileOfClass = new Map<string, string>();
  for (const file of files) {
    const source = readFileSync(join('src', file), 'utf8');
    if (!REGISTERED.test(source)) continue;
    for (const [, name] of source.matchAll(/\bclass (\w+)/g)) fileOfClass.set(name, `src/${file}`);
    await import(pathToFileURL(resolve('src', file)).href).catch((error) => tell(`src/${file} cannot run: ${String(error)}`));
  }
  const { RegAllWnd } = await import('#game/ui/RegAllWnd');
  RegAllWnd();

  const found = new Map<string, View>();
  const add = (skin: string | undefined, cls: object, isWindow: boolean) => {
    const name = nameOfDefinition(cls);
    const file = fileOfClass.get(name.slice(name.lastIndexOf('.') + 1));
    if (skin) found.set(`${skin} ${name}`, { name, skin, parts: partsOfView(cls), isWindow, file });
  };
  for (const info of Object.values(WND_INFO))
    if (typeof info === 'object') add(info.skin, typeof info.cls === 'function' ? info.cls : info.cls.constructor, true);
  for (const [cls, { skin }] of allViews()) add(skin, cls, false);
  return [...found.values()];
}

/** The parts that a view declares and its skin lacks. */
export function missingParts(parts: Parts, members: Readonly<Record<string, unknown>>): string[] {
  return Object.entries(parts).flatMap(([name, part]) => {
    const isOptional = part instanceof OptionalPart || (part instanceof NumberedPart && part.isOptional);
    const cls = classOfPart(part) as new () => object;
    return namesOfPart(name, part).filter((id) => !(members[id] instanceof cls) && !(isOptional && !members[id]));
  });
}
