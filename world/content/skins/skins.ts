import { readFileSync } from 'node:fs';
import { basename, dirname } from 'node:path';
import type { SkinTemplate } from '#core/skin/templates';
import { FEATURES, findFiles } from '../../features/find';
import { attempt, complain, Ledger } from '../problems';
import { skillSkins } from '../skills/skins';
import { gather, sources } from '../sources';
import { controlSkins } from './controls';
import { plain } from './plain';
import { templates } from './templates';

const FOLDER = 'world/content/skins';

/** Plain layouts by skin name. */
export type Skins = Record<string, string>;

/** A skin, and where it is written. */
export interface SkinSource {
  name: string;
  file: string;
  /** A feature ("hub/hud"), or one of the folders that all share ("items"). */
  owner: string;
  /** Writes its templates out, once. Nothing, and a complaint, when that fails. */
  layout(): string | undefined;
}

/**
 * Folders whose skins the game loads before it is entered. Slots, and what floats over fighters, are wanted at once and in numbers;
 * the prompt for a lost link is wanted when nothing can be loaded.
 */
export const COMMON = ['items', 'battle', 'link'];
/** The launcher has its own. */
export const LAUNCHER = 'launcher';
/** The controls that skins are made of; to be known before any other skin. */
export const CONTROLS = 'controls';

let found: SkinSource[] | undefined;

/** Every skin: a file in a folder `skins/` holds the skin that it is named after, and a `content.ts` may work out more. */
export const skinSources = (): readonly SkinSource[] => (found ??= findSkins());

/** The skins of these features or shared folders, with all features below them: `readSkins('items', 'hub')`. */
export const readSkins = (...owners: string[]): Skins =>
  layoutsOf(skinSources().filter(({ owner }) => owners.some((wanted) => `${owner}/`.startsWith(`${wanted}/`))));

export const readControlSkins = (): Skins => readSkins(CONTROLS);

export const readAllSkins = (): Skins => layoutsOf(skinSources());

export function layoutsOf(skins: readonly SkinSource[]): Skins {
  return Object.fromEntries(skins.map(({ name, layout }) => [name, layout()]).filter(([, layout]) => layout));
}

/** "hub/hud" for every file of that feature. */
export const ownerOf = (file: string): string =>
  dirname(file)
    .replace(`${FEATURES}/`, '')
    .replace(`${FOLDER}/`, '')
    .replace(/\/skins(\/.*)?$/, '');

function findSkins(): SkinSource[] {
  const known = allTemplates();
  const skin = (name: string, file: string, source: () => string, owner = ownerOf(file)): SkinSource => {
    let layout: string | undefined;
    return { name, file, owner, layout: () => (layout ??= attempt(file, () => plain(name, source(), known))) };
  };
  const files = [...findFiles(/\.xml$/, FOLDER), ...findFiles(/\/skins\/.*\.xml$/)];
  const all = [
    ...Object.entries(controlSkins).map(([name, source]) => skin(name, `${FOLDER}/controls.ts`, () => source, CONTROLS)),
    // Both sides of a banner are one skin, mirrored.
    ...Object.entries(skillSkins).map(([name, text]) => ({
      name,
      file: 'world/content/skills/skins.ts',
      owner: 'battle',
      layout: () => text,
    })),
    ...files.map((file) => skin(basename(file, '.xml'), file, () => readFileSync(file, 'utf8'))),
    ...sources().flatMap(({ file, content }) =>
      Object.entries(content.skins ?? {}).map(([name, source]) => skin(name, file, () => source)),
    ),
  ];
  const ledger = new Ledger();
  return all.filter(({ name, file }) => ledger.claim(`skin ${name}`, file));
}

function allTemplates(): Record<string, SkinTemplate> {
  for (const { file, content } of sources())
    for (const name of Object.keys(content.templates ?? {}))
      if (name in templates) complain(`template ${name} is given twice: in ${FOLDER}/templates.ts and in ${file}`);
  return { ...gather('template', (content) => content.templates), ...templates };
}
