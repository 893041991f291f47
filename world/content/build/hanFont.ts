import { readFileSync } from 'node:fs';
import { findFiles } from '../../features/find';
import type { Recipe } from './Content';

const CUTS = 'node_modules/@fontsource/noto-sans-sc/files/noto-sans-sc-';

/** Comments, and lines for the log, which no player reads. */
const UNSEEN = /^\s*(?:\/\/|\/?\*).*|\b(?:log\.\w+|report|console\.\w+)\(.*/gm;
/** What the typeface of plain texts may lack. */
const BEYOND_LATIN = /[\u2000-\ud7ff\uf900-\uffef]/g;

/** The Chinese words and the marks that the client and the content write, each character once. */
export function hanCharacters(): string {
  const files = ['src', 'world'].flatMap((root) => findFiles(/(?<!\.test)\.(?:ts|json|xml)$/, root));
  const shown = (text: string) => (text.search(BEYOND_LATIN) < 0 ? [] : (text.replace(UNSEEN, '').match(BEYOND_LATIN) ?? []));
  return [...new Set(files.flatMap((file) => shown(readFileSync(file, 'utf8'))))].sort().join('');
}

/** One of the typeface's cuts, with just those of them that it has, since not every machine has such a typeface. */
const cut = (name: string): Recipe => ({
  ingredients: () => [name, hanCharacters()],
  async make([, characters]) {
    const { default: subsetFont } = await import('subset-font');
    return subsetFont(readFileSync(`${CUTS}${name}-600-normal.woff2`), String(characters), { targetFormat: 'woff2' });
  },
  standIn: () => new Uint8Array(1),
});

export const hanFont = cut('chinese-simplified');
/** "∞" and the signs of currencies. */
export const signFont = cut('90');
