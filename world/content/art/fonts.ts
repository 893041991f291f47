import { join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import { Sketch } from './Sketch';

const FAMILY = 'Lilita One';
const file = join('node_modules/@expo-google-fonts/lilita-one/400Regular/LilitaOne_400Regular.ttf');
const SIZE = 52;
const HEIGHT = 64;
const BASELINE = 50;
const LINE = 9;

const widths = new Map<string, number>();

function widthOf(letter: string): number {
  let width = widths.get(letter);
  if (width === undefined) {
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="200" height="100"><text x="50" y="70" font-family="${FAMILY}" font-size="${SIZE}">${letter}</text></svg>`;
    const box = new Resvg(svg, { font: { loadSystemFonts: false, fontFiles: [file] } }).getBBox();
    widths.set(letter, (width = Math.ceil(box?.width ?? SIZE / 2)));
  }
  return width;
}

export interface FontLook {
  /** From top to bottom. */
  fill: readonly string[];
  line: string;
}

export interface FontFiles {
  description(picture: string): string;
  svg: string;
}

/** Letters as pictures, for numbers that fly over the battlefield. */
export function fontFiles(letters: string, { fill, line }: FontLook): FontFiles {
  const cells = [...letters].map((letter) => ({ letter, width: widthOf(letter) + LINE + 4 }));
  const s = new Sketch(
    cells.reduce((sum, { width }) => sum + width + 2, 0),
    HEIGHT,
  );
  const inside = s.down(...fill);
  const frames: Record<string, object> = {};
  let x = 0;
  for (const { letter, width } of cells) {
    const middle = x + width / 2;
    s.text(middle, BASELINE + 2, SIZE, letter, { fill: line, stroke: line, line: LINE });
    s.text(middle, BASELINE, SIZE, letter, { fill: inside });
    frames[letter] = { x, y: 0, w: width, h: HEIGHT, offX: 0, offY: 0, xadvance: width - 2 };
    x += width + 2;
  }
  return { description: (picture) => JSON.stringify({ file: picture, frames }), svg: s.svg };
}

const NUMBERS = '0123456789+-.%KMB/x';

/** The numbers of battles, by the names that the constants give them. */
export const fonts: Readonly<Record<string, FontFiles>> = {
  dmg_hit_fnt: fontFiles(NUMBERS, { fill: ['#ffffff', '#ffe0c0'], line: '#7a1c10' }),
  dmg_skill_fnt: fontFiles(NUMBERS, { fill: ['#fff2b0', '#ffa02e'], line: '#7a2b00' }),
  dmg_critical_fnt: fontFiles(NUMBERS, { fill: ['#ffe07a', '#ff3a1a'], line: '#4a0808' }),
  dmg_heal_fnt: fontFiles(NUMBERS, { fill: ['#f0ffd0', '#5ad83a'], line: '#1d4c12' }),
  dmg_shield_fnt: fontFiles(NUMBERS, { fill: ['#ffffff', '#6ac0ff'], line: '#14306e' }),
  dmg_miss_fnt: fontFiles('Mis Dodge', { fill: ['#ffffff', '#a8b8d8'], line: '#2a3450' }),
};
