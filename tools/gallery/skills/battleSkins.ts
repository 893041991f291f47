/*
 * Collects the sources of the skins under their bare names. Control skins and the XML files pass
 * through plain, while skillSkins go in unchanged. Where names collide, the files win over the
 * controls, and skillSkins win over both.
 */
import { skillSkins } from '#world/content/skills/index';
import { controlSkins } from '#world/content/skins/controls';
import { plain } from '#world/content/skins/plain';

declare global {
  interface ImportMeta {
    glob(files: string, options: { eager: true; query: '?raw'; import: 'default' }): Record<string, string>;
  }
}

const files = import.meta.glob('../../../world/content/skins/battle/*.xml', { eager: true, query: '?raw', import: 'default' });
/**
 * "battle/Bar.xml" gives the name "Bar".
 */
const named = Object.entries(files).map(([path, source]) => [path.replace(/^.*\/|\.xml$/g, ''), source]);

/** The skins of everything that floats above the fighters, by name. */
export const battleSkins: Readonly<Record<string, string>> = {
  ...Object.fromEntries([...Object.entries(controlSkins), ...named].map(([name, source]) => [name, plain(name, source)])),
  ...skillSkins,
};
