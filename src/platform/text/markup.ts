import type { TextRun, TextStyle } from './TextRun';

/** The text is no valid markup. Callers can show it as plain text then. */
export class MarkupError extends Error {}

/** The prefix of links. Texts can only contain links that the game itself handles. */
const LINK_PREFIX = 'event:';

/** The styles that each element adds to its text. */
const elements: Record<string, (attributes: Map<string, string>) => TextStyle> = {
  font: (a) => ({
    fontFamily: a.get('face'),
    size: numberOf(a.get('size')),
    textColor: numberOf(a.get('color')),
    stroke: numberOf(a.get('stroke')),
    strokeColor: numberOf(a.get('strokecolor')),
  }),
  b: () => ({ bold: true }),
  i: () => ({ italic: true }),
  u: () => ({ underline: true }),
  a: (a) => {
    const target = a.get('href');
    return { link: target?.startsWith(LINK_PREFIX) ? target.slice(LINK_PREFIX.length) : undefined };
  },
};

const TAG = /<(\/?)([a-z]+)((?:\s+[a-z]+\s*=\s*(?:"[^"]*"|'[^']*'|[^\s"'<>]+?))*)\s*(\/?)>/iy;
const ATTRIBUTE = /([a-z]+)\s*=\s*(?:"([^"]*)"|'([^']*)'|(\S+))/gi;

/**
 * Reads a marked-up text into runs with one look each. An empty text has no runs.
 *
 * ```ts
 * parseMarkup('<font color=0x4EFE00 size=24>Rare</font> <a href="event:101-3"><u>Frost</u></a><br/>1 &lt; 2');
 * ```
 *
 * Elements: `font` with `color`, `size`, `stroke`, `strokeColor` and `face`; `b`, `i`, `u`; `a`; `br`. Colours and sizes are hexadecimal
 * (0x… or #…) or decimal, with or without quotes. Throws a `MarkupError` for anything else in angle brackets.
 */
export function parseMarkup(text: string): TextRun[] {
  const runs: TextRun[] = [];
  const open: { name: string; style: TextStyle }[] = [];
  const add = (piece: string) => {
    if (piece) runs.push({ text: piece, style: open.at(-1)?.style });
  };
  let at = 0;
  while (at < text.length) {
    const next = text.indexOf('<', at);
    const end = next < 0 ? text.length : next;
    add(decodeEntities(text.slice(at, end)));
    if (next < 0) break;

    TAG.lastIndex = next;
    const tag = TAG.exec(text);
    if (!tag) throw new MarkupError(`no tag at "${text.slice(next, next + 20)}"`);
    at = TAG.lastIndex;
    const [, closing, written, attributes, alone] = tag;
    const name = written.toLowerCase();
    if (name === 'br') add('\n');
    else if (closing) {
      if (open.pop()?.name !== name) throw new MarkupError(`</${written}> closes nothing`);
    } else {
      const style = Object.hasOwn(elements, name) ? elements[name](attributesOf(attributes)) : undefined;
      if (!style) throw new MarkupError(`<${written}> is not known`);
      if (!alone) open.push({ name, style: { ...open.at(-1)?.style, ...given(style) } });
    }
  }
  if (open.length) throw new MarkupError(`<${open[0].name}> is not closed`);
  return runs;
}

function attributesOf(text: string): Map<string, string> {
  const attributes = new Map<string, string>();
  for (const [, name, double, single, plain] of text.matchAll(ATTRIBUTE))
    attributes.set(name.toLowerCase(), decodeEntities(double ?? single ?? plain));
  return attributes;
}

/** Reads a number. Returns undefined for anything else, so that the text keeps the surrounding style. */
function numberOf(text: string | undefined): number | undefined {
  const n = text?.trim() ? Number(text.trim().replace(/^#/, '0x')) : Number.NaN;
  return Number.isFinite(n) ? n : undefined;
}

function given(style: TextStyle): TextStyle {
  return Object.fromEntries(Object.entries(style).filter(([, value]) => value !== undefined));
}

const entities = new Map(Object.entries({ lt: '<', gt: '>', amp: '&', quot: '"', apos: "'", nbsp: '\u00a0' }));

/** Replaces entities by their characters. Any other ampersand stays as it is. */
function decodeEntities(text: string): string {
  return text.replace(/&(?:#(\d{1,7})|#x([\da-f]{1,6})|([a-z]+));/gi, (all, decimal, hex, name) => {
    if (name) return entities.get(name.toLowerCase()) ?? all;
    const code = decimal ? Number(decimal) : Number.parseInt(hex, 16);
    return code <= 0x10ffff ? String.fromCodePoint(code) : all;
  });
}

const escapes: Record<string, string> = { '<': '&lt;', '>': '&gt;', '&': '&amp;', '"': '&quot;', "'": '&apos;' };

/** Escapes a text without markup, such as a player's name, so that it can be inserted into a marked-up text. */
export function escapeMarkup(text: string): string {
  return text.replace(/[<>&"']/g, (c) => escapes[c]);
}

/** Markup from the game itself. It is not escaped when it is inserted into another text. */
class OwnMarkup {
  constructor(readonly text: string) {}
}

/**
 * Marks a value as markup, so that it is inserted without escaping: `strHtmlFormateParse(GAINED, playerName, asMarkup(colouredItemName))`.
 */
export const asMarkup = (text: string): OwnMarkup => new OwnMarkup(text);

/** Prepares a value for insertion into a marked-up text. It is escaped, unless it comes from `asMarkup`. */
export function toMarkup(value: unknown): string {
  return value instanceof OwnMarkup ? value.text : escapeMarkup(String(value));
}
