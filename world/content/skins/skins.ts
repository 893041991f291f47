import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expandTemplates } from '#core/skin/templates';
import { controlSkins } from './controls';
import { templates } from './templates';

const FOLDER = 'world/content/skins';

/** Plain layouts by skin name. */
export type Skins = Record<string, string>;

/** Turns a source into what the client reads, under the name by which windows ask for it. */
function plain(name: string, source: string): string {
  const named = source.replace('<s:Skin', `<s:Skin class="${name}" xmlns:s="urn:skin" xmlns:w="urn:skin:tool" xmlns:t="urn:skin:template"`);
  try {
    return expandTemplates(named, templates);
  } catch (error) {
    throw new Error(`skin ${name}: ${error instanceof Error ? error.message : String(error)}`);
  }
}

/** The controls that skins are made of; to be known before any other skin. */
export const readControlSkins = (): Skins =>
  Object.fromEntries(Object.entries(controlSkins).map(([name, source]) => [name, plain(name, source)]));

/** The skins of one folder: a file holds the skin that it is named after. */
export function readSkins(folder: string): Skins {
  const files = readdirSync(join(FOLDER, folder)).filter((file) => file.endsWith('.xml'));
  return Object.fromEntries(
    files.map((file) => {
      const name = file.slice(0, -'.xml'.length);
      return [name, plain(name, readFileSync(join(FOLDER, folder, file), 'utf8'))];
    }),
  );
}
