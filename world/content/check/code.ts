import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { launcherWords } from '../../../pages/words';
import { missingTranslations } from './translations';

/** The things in the content to which code can refer. */
export interface Known {
  texts: ReadonlySet<number>;
  /** The keys in the manifests. */
  keys: ReadonlySet<string>;
  /** The names of the rows in `s_config`. */
  settings: ReadonlySet<unknown>;
  /** The English words by their patterns. */
  translations: Readonly<Record<string, string>>;
}

const COMMENT = /\/\*[\s\S]*?\*\/|(?<=^|\s)\/\/.*/g;
/** Matches calls whose first argument is the id of a text. */
const CALL = /\b(?:\w+_)?(?:strGet|strFormat|strHtmlFormateParse)\(\s*([^()]*?)\s*[,)]/g;
const CONSTANT = /\bconst (\w+) = (\d[\d_]*);/g;
/**
 * Matches an id, or a choice between two: `isFull ? 13 : HALF`. A sum is not matched, because its number may only be the start of a range.
 */
const IDS = /^(?:[^?]+\?\s*)?([\w.]+)(?:\s*:\s*([\w.]+))?$/;
const NUMBER = /(?<![\w.'])\d[\d_]*\b/g;
/** Matches the keys of pictures, sounds and fonts. */
const FILE = /'(\w+_(?:png|jpg|mp3|fnt))'/g;
/** Matches the beginning of calls that play an effect. */
const EFFECT_CALL = /\b(SetEft|playOnce|setEffect|loopWhile)\(/g;
/** The place of the effect's name among the arguments of these calls. */
const EFFECT_PLACE: Readonly<Record<string, number>> = { SetEft: 0, playOnce: 1, setEffect: 1, loopWhile: 2 };
/** Matches names, but not those that something is compared with. */
const QUOTED = /(?<![=!]= )['`]([\w*]+)['`]/g;
const SETTING = /'([A-Z][A-Z\d]*(?:_[A-Z\d]+)+)'/g;

const numberOf = (text: string) => Number(text.replaceAll('_', ''));
const firstOf = (source: string, pattern: RegExp) => [...source.matchAll(pattern)].map(([, found]) => found);

/** The ids that a source passes to calls that return a text. */
function textsAskedFor(source: string): number[] {
  const constants = new Map([...source.matchAll(CONSTANT)].map(([, name, value]) => [name, numberOf(value)]));
  return firstOf(source, CALL).flatMap((argument) => {
    const [, ...names] = IDS.exec(argument) ?? [];
    return names.flatMap((name) => (/^\d/.test(name) ? numberOf(name) : (constants.get(name) ?? [])));
  });
}

/** The arguments of the call whose bracket opens just before `start`. */
function argumentsAt(source: string, start: number): string[] {
  const found = [''];
  for (let i = start, depth = 0; i < source.length; i++) {
    const character = source[i];
    if ('([{'.includes(character)) depth++;
    if (')]}'.includes(character) && --depth < 0) break;
    if (character === ',' && !depth) found.push('');
    else found[found.length - 1] += character;
  }
  return found;
}

/**
 * The names of effects that a source plays: those in the calls, and those in the constants that the calls use. A "*" stands for what is
 * only known when the game runs.
 */
function effectsAskedFor(source: string): string[] {
  const initial = (constant: string) => new RegExp(`\\bconst ${constant}\\b[^;]*? = ([^;]+);`).exec(source)?.[1] ?? '';
  return [...source.matchAll(EFFECT_CALL)].flatMap(({ 0: call, 1: name, index }) => {
    const effect = argumentsAt(source, index + call.length)[EFFECT_PLACE[name]] ?? '';
    const constants = (effect.match(/\b[A-Z][A-Z_\d]+\b/g) ?? []).map(initial);
    return [effect, ...constants].flatMap((value) => firstOf(value.replace(/\$\{[^}]*\}/g, '*'), QUOTED));
  });
}

function hasEffect(name: string, keys: ReadonlySet<string>): boolean {
  if (!name.includes('*')) return keys.has(`${name}_json`);
  const [begin, end] = `${name}_json`.split('*');
  return [...keys].some((key) => key.startsWith(begin) && key.endsWith(end));
}

/** This number looks like the id of a text, but is that of a head. */
const PLATFORM_AVATAR = 987_654_321;

/**
 * Most ids of texts are in lists and records, not in the calls that use them. They are recognised by their form: they have eight to eleven
 * digits, are not round, and lie outside the ranges of attributes, activities and skills.
 */
function looksLikeText(n: number): boolean {
  if (n === PLATFORM_AVATAR) return false;
  return n >= 1e7 && n < 1e11 && ![0, 9999].includes(n % 10_000) && ![100, 101, 102, 200].includes(Math.floor(n / 1e6));
}

/** What one source refers to and the content lacks. `file` is its path below `src`. */
export function missingInSource(file: string, text: string, { texts, keys, settings, translations }: Known): string[] {
  const source = text.replace(COMMENT, '');
  const isGame = file.startsWith('game');
  // Tables and constants contain many ids of other kinds.
  const numbers = isGame && !/^game.data\b/.test(file) ? (source.match(NUMBER) ?? []).map(numberOf) : [];
  // The number at which a range of texts begins need not have a text itself.
  const unasked = numbers.filter((n) => looksLikeText(n) && !texts.has(n + 1));
  const missing = [
    ...[...textsAskedFor(source), ...unasked].filter((id) => !texts.has(id)).map((id) => `text ${id}`),
    ...(isGame ? firstOf(source, FILE) : []).filter((key) => !keys.has(key)),
    ...effectsAskedFor(source)
      .filter((name) => !hasEffect(name, keys))
      .map((name) => `effect ${name}`),
    ...(source.includes('s_config.Ins') ? firstOf(source, SETTING) : [])
      .filter((name) => !settings.has(name))
      .map((name) => `setting ${name}`),
    // What the launcher says may be needed before the translation file is there, so the pages must bring it.
    ...(isGame
      ? missingTranslations(text, translations, 'texts/translations.json')
      : missingTranslations(text, launcherWords.en, 'pages/words.ts')),
  ];
  return [...new Set(missing)].map((what) => `${what} is missing (src/${file})`);
}

/** What the client's code refers to and the content lacks: texts, files, effects and settings. */
export function missingInCode(known: Known): string[] {
  return readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.ts') && !/\.test\.ts$|\btesting\b/.test(file))
    .flatMap((file) => missingInSource(file, readFileSync(join('src', file), 'utf8'), known));
}
