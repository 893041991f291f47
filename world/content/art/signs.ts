import { readFileSync } from 'node:fs';
import { materialOf, partsOf } from './materials';
import { qualities } from './palette';
import { Sketch } from './Sketch';

interface IconSet {
  icons: Record<string, { body: string }>;
  aliases?: Record<string, { parent: string }>;
}

let read: IconSet | undefined;
const iconSet = () => (read ??= JSON.parse(readFileSync('node_modules/@iconify-json/game-icons/icons.json', 'utf8')) as IconSet);

export const signNames = (): string[] => Object.keys(iconSet().icons);

/** The outline of a sign in the icon set; 512 wide and high. */
export function outline(name: string): string {
  const set = iconSet();
  const icon = set.icons[name] ?? set.icons[set.aliases?.[name]?.parent ?? ''];
  const d = /\sd="([^"]+)"/.exec(icon?.body ?? '')?.[1];
  if (!d) throw new Error(`there is no sign "${name}"`);
  return d;
}

export interface Dyed {
  light: string;
  base: string;
  dark: string;
  /** The side away from the light. Without it that side is only darker. */
  shade?: string;
}

export const dyed = (quality: number): Dyed => {
  const [light, base, dark] = qualities[Math.min(quality, qualities.length - 1)];
  return { light, base, dark };
};

/**
 * A sign of the icon set, painted: a dark edge, light from the upper left, shade at the lower right. Without a `dye` it has the colours of
 * what it is made of.
 */
export function sign(s: Sketch, name: string, x: number, y: number, size: number, dye?: Dyed): void {
  const d = outline(name);
  const at = `translate(${x} ${y}) scale(${size / 512})`;
  const inside = s.clip(`<path d="${d}"/>`);
  // The line of the same outline, moved inwards, lies inside of the sign only along the edges of one side.
  const edge = (by: number, colour: string, opacity: number) =>
    `<path d="${d}" transform="translate(${by} ${by})" fill="none" stroke="${colour}" stroke-width="20" opacity="${opacity}"/>`;
  const painted = ({ light, base, dark, shade = base }: Dyed) =>
    `<path d="${d}" fill="${s.slant(light, [base, 0.4], [shade, 0.9])}"/><g clip-path="${inside}">${edge(-7, dark, 0.42)}${edge(7, light, 0.9)}</g>`;

  const whole = dye ?? materialOf(name);
  const parts = dye ? [] : partsOf(name).map(([other, area]) => `<g clip-path="${s.clip(`<path d="${area}"/>`)}">${painted(other)}</g>`);
  s.path(d, { fill: whole.dark, stroke: whole.dark, line: 44, at });
  s.draw(`<g transform="${at}">${painted(whole)}${parts.join('')}</g>`);
}

/** A sign alone. */
export function signPicture(name: string, size: number, dye?: Dyed): Sketch {
  const s = new Sketch(size, size);
  sign(s, name, size * 0.08, size * 0.08, size * 0.84, dye);
  return s;
}
