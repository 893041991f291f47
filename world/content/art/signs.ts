import { readFileSync } from 'node:fs';
import { gold, qualities } from './palette';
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
}

export const dyed = (quality: number): Dyed => {
  const [light, base, dark] = qualities[Math.min(quality, qualities.length - 1)];
  return { light, base, dark };
};

const golden: Dyed = { light: gold.shine, base: gold.base, dark: gold.line };

/** A sign of the icon set as a cast piece: dark edge, light from above. */
export function sign(s: Sketch, name: string, x: number, y: number, size: number, { light, base, dark }: Dyed = golden): void {
  const d = outline(name);
  const at = `translate(${x} ${y}) scale(${size / 512})`;
  s.path(d, { fill: dark, stroke: dark, line: 44, at });
  s.path(d, { fill: s.down(light, [base, 0.55], [base, 1]), at });
  s.path(d, { fill: s.down('#ffffff90', ['#ffffff00', 0.45]), at });
}

/** A sign alone. */
export function signPicture(name: string, size: number, dye?: Dyed): Sketch {
  const s = new Sketch(size, size);
  sign(s, name, size * 0.08, size * 0.08, size * 0.84, dye);
  return s;
}
