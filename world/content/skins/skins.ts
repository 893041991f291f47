import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { skillSkins } from '../skills/skins';
import { controlSkins } from './controls';
import { plain } from './plain';

const FOLDER = 'world/content/skins';

/** Plain layouts by skin name. */
export type Skins = Record<string, string>;

/** The controls that skins are made of; to be known before any other skin. */
export const readControlSkins = (): Skins =>
  Object.fromEntries(Object.entries(controlSkins).map(([name, source]) => [name, plain(name, source)]));

/** Those of a folder that are not files: both sides of a banner are one, mirrored. */
const written: Readonly<Record<string, Skins>> = { battle: skillSkins };

/** The skins of one folder: a file holds the skin that it is named after. */
export function readSkins(folder: string): Skins {
  const files = readdirSync(join(FOLDER, folder)).filter((file) => file.endsWith('.xml'));
  const read = files.map((file) => {
    const name = file.slice(0, -'.xml'.length);
    return [name, plain(name, readFileSync(join(FOLDER, folder, file), 'utf8'))];
  });
  return { ...Object.fromEntries(read), ...written[folder] };
}

/**
 * Folders whose skins the game loads before it is entered. Slots, and what floats over fighters, are wanted at once and in numbers;
 * the prompt for a lost link is wanted when nothing can be loaded.
 */
export const COMMON = ['items', 'battle', 'link'];
/** The launcher has its own. */
export const LAUNCHER = 'launcher';

export const skinFolders = (): string[] =>
  readdirSync(FOLDER, { withFileTypes: true })
    .filter((entry) => entry.isDirectory())
    .map(({ name }) => name);

export const readAllSkins = (): Skins => Object.assign(readControlSkins(), ...skinFolders().map(readSkins));
