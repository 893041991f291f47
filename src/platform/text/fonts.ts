import { host, type TextFace } from '../host/Host';
import { onReset } from '../reset';

/**
 * The number of texts whose widths are remembered. It is more than a screen shows. Without a limit, changing numbers would fill the memory.
 */
const MAX_REMEMBERED = 5000;

const standIns = new Map<string, string>();
let widths = new Map<string, number>();

/** Uses a loaded font in place of a font family that texts name. */
export function mapFontFamily(family: string, loaded: string): void {
  standIns.set(family, loaded);
  widths.clear();
}

/** The font family for the host, with a fallback. */
export function hostFamily(family: string): string {
  const name = standIns.get(family) ?? family;
  return name ? `${name}, sans-serif` : 'sans-serif';
}

/** Numbers are drawn digit by digit, so they are as wide as their digits together. A countdown then needs no measuring each second. */
const NUMBER = /^[\d:.,/+\-%x ]{2,}$/;

/** The width of a text in pixels. The face's family must come from `hostFamily`. */
export function textWidth(text: string, face: TextFace): number {
  if (!text) return 0;
  const look = `${face.size}|${face.bold ? 'b' : ''}${face.italic ? 'i' : ''}|${face.family}|`;
  if (!NUMBER.test(text)) return measured(text, look, face);
  let width = 0;
  for (const character of text) width += measured(character, look, face);
  return width;
}

function measured(text: string, look: string, face: TextFace): number {
  const key = look + text;
  let width = widths.get(key);
  if (width === undefined) {
    if (widths.size >= MAX_REMEMBERED) widths = new Map();
    widths.set(key, (width = host.text.width(text, face)));
  }
  return width;
}

onReset(() => {
  standIns.clear();
  widths.clear();
});
