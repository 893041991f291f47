import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

/** What the content has of the things that code names. */
export interface Known {
  texts: ReadonlySet<number>;
  /** Keys of the manifests. */
  keys: ReadonlySet<string>;
  /** Rows of `s_config`. */
  settings: ReadonlySet<unknown>;
}

const COMMENT = /\/\*[\s\S]*?\*\/|(?<=^|\s)\/\/.*/g;
/** Calls that take the id of a text first. */
const CALL = /\b(?:\w+_)?(?:strGet|strFormat|strHtmlFormateParse)\(\s*([^()]*?)\s*[,)]/g;
const CONSTANT = /\bconst (\w+) = (\d[\d_]*);/g;
/** An id, or both of a choice: `isFull ? 13 : HALF`. Sums are bases of ranges and tell nothing. */
const IDS = /^(?:[^?]+\?\s*)?([\w.]+)(?:\s*:\s*([\w.]+))?$/;
const NUMBER = /(?<![\w.'])\d[\d_]*\b/g;
/** Pictures, sounds and fonts that a source names in full. */
const FILE = /'(\w+_(?:png|jpg|mp3|fnt))'/g;
/** Effects, by their name or by that of a constant. */
const EFFECT = /\.SetEft\(('\w+'|[A-Z_]+)\)/g;
const SETTING = /'([A-Z][A-Z\d]*(?:_[A-Z\d]+)+)'/g;

const numberOf = (text: string) => Number(text.replaceAll('_', ''));
const firstOf = (source: string, pattern: RegExp) => [...source.matchAll(pattern)].map(([, found]) => found);

/** The ids that a source hands to a call for a text. */
function textsAskedFor(source: string): number[] {
  const constants = new Map([...source.matchAll(CONSTANT)].map(([, name, value]) => [name, numberOf(value)]));
  return firstOf(source, CALL).flatMap((argument) => {
    const [, ...names] = IDS.exec(argument) ?? [];
    return names.flatMap((name) => (/^\d/.test(name) ? numberOf(name) : (constants.get(name) ?? [])));
  });
}

function effectsAskedFor(source: string): string[] {
  const nameIn = (constant: string) => new RegExp(`\\bconst ${constant} = '(\\w+)';`).exec(source)?.[1] ?? [];
  return firstOf(source, EFFECT).flatMap((name) => (name.startsWith("'") ? name.slice(1, -1) : nameIn(name)));
}

/** Looks like a text, and is a head. */
const PLATFORM_AVATAR = 987_654_321;

/**
 * Most ids of texts stand in lists and records, far from their call. They are known by their looks: eight to eleven digits, not a
 * round number, and outside the millions that belong to attributes, activities and skills.
 */
function looksLikeText(n: number): boolean {
  if (n === PLATFORM_AVATAR) return false;
  return n >= 1e7 && n < 1e11 && ![0, 9999].includes(n % 10_000) && ![100, 101, 102, 200].includes(Math.floor(n / 1e6));
}

/** What one source names and the content lacks. `file` is its path below `src`. */
export function missingInSource(file: string, text: string, { texts, keys, settings }: Known): string[] {
  const source = text.replace(COMMENT, '');
  const isGame = file.startsWith('game');
  // Tables and constants are full of other ids.
  const numbers = isGame && !/^game.data\b/.test(file) ? (source.match(NUMBER) ?? []).map(numberOf) : [];
  // A number that texts are counted from need not be one.
  const unasked = numbers.filter((n) => looksLikeText(n) && !texts.has(n + 1));
  const missing = [
    ...[...textsAskedFor(source), ...unasked].filter((id) => !texts.has(id)).map((id) => `text ${id}`),
    ...(isGame ? firstOf(source, FILE) : []).filter((key) => !keys.has(key)),
    ...effectsAskedFor(source)
      .filter((name) => !keys.has(`${name}_json`))
      .map((name) => `effect ${name}`),
    ...(source.includes('s_config.Ins') ? firstOf(source, SETTING) : [])
      .filter((name) => !settings.has(name))
      .map((name) => `setting ${name}`),
  ];
  return [...new Set(missing)].map((what) => `${what} is missing (src/${file})`);
}

/** What the shipped code names and the content lacks: texts, files, effects and settings. */
export function missingInCode(known: Known): string[] {
  return readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.ts') && !/\.test\.ts$|\btesting\b/.test(file))
    .flatMap((file) => missingInSource(file, readFileSync(join('src', file), 'utf8'), known));
}
