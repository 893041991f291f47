import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

/** Calls that take the id of a text first. */
const CALL = /\b(?:\w+_)?(?:strGet|strFormat|strHtmlFormateParse)\(\s*([^()]*?)\s*[,)]/g;
const CONSTANT = /\bconst (\w+) = (\d[\d_]*);/g;
/** An id, or both of a choice: `isFull ? 13 : HALF`. Sums are bases of ranges and tell nothing. */
const IDS = /^(?:[^?]+\?\s*)?([\w.]+)(?:\s*:\s*([\w.]+))?$/;

const numberOf = (text: string) => Number(text.replaceAll('_', ''));

/** The ids of texts that a source names, as far as they can be read from it. */
export function textIdsIn(source: string): number[] {
  const constants = new Map([...source.matchAll(CONSTANT)].map(([, name, value]) => [name, numberOf(value)]));
  return [...source.matchAll(CALL)].flatMap(([, argument]) => {
    const [, ...names] = IDS.exec(argument) ?? [];
    return names.flatMap((name) => {
      const id = name === undefined ? undefined : /^\d/.test(name) ? numberOf(name) : constants.get(name);
      return id === undefined ? [] : [id];
    });
  });
}

/** Pictures, sounds and fonts that a source names in full. */
const FILE = /'(\w+_(?:png|jpg|mp3|fnt))'/g;

/** What the code names and the content lacks: texts and files. */
export function missingInCode(texts: ReadonlySet<number>, keys: ReadonlySet<string>): string[] {
  return readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.ts') && !/test/.test(file))
    .flatMap((file) => {
      const source = readFileSync(join('src', file), 'utf8');
      const ids = [...new Set(textIdsIn(source))].filter((id) => !texts.has(id));
      const files = file.startsWith('game') ? [...source.matchAll(FILE)].map(([, key]) => key).filter((key) => !keys.has(key)) : [];
      return [...ids.map((id) => `text ${id}`), ...files].map((what) => `${what} is missing (src/${file})`);
    });
}
