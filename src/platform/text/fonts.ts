import { host, type TextFace } from '../host/Host';
import { onReset } from '../reset';

/** More distinct texts than a screen shows; ticking numbers would fill the memory otherwise. */
const MAX_REMEMBERED = 5000;

const standIns = new Map<string, string>();
let widths = new Map<string, number>();

/** Has a loaded font stand in for a family that texts name. */
export function mapFontFamily(family: string, loaded: string): void {
  standIns.set(family, loaded);
  widths.clear();
}

/** The family as the host is asked for it: with something to fall back on, and plain where no text names one. */
export function hostFamily(family: string): string {
  const name = standIns.get(family) ?? family;
  return name ? `${name}, sans-serif` : 'sans-serif';
}

/** Width in pixels. `family` is one of `hostFamily`. */
export function textWidth(text: string, face: TextFace): number {
  if (!text) return 0;
  const key = `${face.size}|${face.bold ? 'b' : ''}${face.italic ? 'i' : ''}|${face.family}|${text}`;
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
