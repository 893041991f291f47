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

/** Finished layouts by the name of the skin. */
export type Skins = Record<string, string>;

/** A skin and its source. */
export interface SkinSource {
  name: string;
  file: string;
  /** The feature to which the skin belongs ("hub/hud"), or a shared folder ("items"). */
  owner: string;
  /** Returns the finished layout, with all templates expanded. If that fails, reports the problem and returns nothing. */
  layout(): string | undefined;
}

/**
 * Shared folders whose skins are loaded before the game is entered. Slots, and whatever floats above fighters, are needed at once and in
 * great numbers. The prompt for a lost connection is needed when nothing can be loaded.
 */
export const COMMON = ['items', 'battle', 'link'];
/** The folder of the launcher's skins. */
export const LAUNCHER = 'launcher';
/** The owner of the skins of basic controls. They must be loaded before any other skin. */
export const CONTROLS = 'controls';

let found: SkinSource[] | undefined;

/** All skins. Each file in a folder `skins/` is a skin with the file's name. A `content.ts` may generate more. */
export const skinSources = (): readonly SkinSource[] => (found ??= findSkins());

/** The skins of these features or shared folders, and of all features below them: `readSkins('items', 'hub')`. */
export const readSkins = (...owners: string[]): Skins =>
  layoutsOf(skinSources().filter(({ owner }) => owners.some((wanted) => `${owner}/`.startsWith(`${wanted}/`))));

export const readControlSkins = (): Skins => readSkins(CONTROLS);

export const readAllSkins = (): Skins => layoutsOf(skinSources());

export function layoutsOf(skins: readonly SkinSource[]): Skins {
  return Object.fromEntries(skins.map(({ name, layout }) => [name, layout()]).filter(([, layout]) => layout));
}

/** The owner of a file, such as "hub/hud" for every file of that feature. */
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
    // These skins are already finished layouts.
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
