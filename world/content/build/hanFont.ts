import { readFileSync } from 'node:fs';
import { findFiles } from '../../features/find';
import type { Recipe } from './Content';

const CUTS = 'node_modules/@fontsource/noto-sans-sc/files/noto-sans-sc-';

/** Matches comments and log lines, which no player reads. */
const UNSEEN = /^\s*(?:\/\/|\/?\*).*|\b(?:log\.\w+|report|console\.\w+)\(.*/gm;
/** Matches characters that the typeface of plain texts may lack. */
const BEYOND_LATIN = /[\u2000-\ud7ff\uf900-\uffef]/g;

/** All Chinese characters and special signs that the client and the content contain, each once. */
export function hanCharacters(): string {
  const files = ['src', 'world'].flatMap((root) => findFiles(/(?<!\.test)\.(?:ts|json|xml)$/, root));
  const shown = (text: string) => (text.search(BEYOND_LATIN) < 0 ? [] : (text.replace(UNSEEN, '').match(BEYOND_LATIN) ?? []));
  return [...new Set(files.flatMap((file) => shown(readFileSync(file, 'utf8'))))].sort().join('');
}

/**
 * A font file with just these characters, made from one of the typeface's files. It is needed because not every device has such a typeface.
 */
const cut = (name: string): Recipe => ({
  ingredients: () => [name, hanCharacters()],
  async make([, characters]) {
    const { default: subsetFont } = await import('subset-font');
    return subsetFont(readFileSync(`${CUTS}${name}-600-normal.woff2`), String(characters), { targetFormat: 'woff2' });
  },
  standIn: () => new Uint8Array(1),
});

export const hanFont = cut('chinese-simplified');
/** A font for "∞" and the signs of currencies. */
export const signFont = cut('90');
