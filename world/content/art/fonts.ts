import { join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import { gameTexts } from '../tables/texts';
import { battleFontLooks, type FontLook } from './fontLooks';
import { Sketch } from './Sketch';

const FAMILY = 'Lilita One';
const file = join('node_modules/@expo-google-fonts/lilita-one/400Regular/LilitaOne_400Regular.ttf');
const SIZE = 52;
const HEIGHT = 70;
const BASELINE = 50;
const LINE = 9;

const widths = new Map<string, number>();

function widthOf(letter: string): number {
  let width = widths.get(letter);
  if (width === undefined) {
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="200" height="100"><text x="50" y="70" font-family="${FAMILY}" font-size="${SIZE}">${letter}</text></svg>`;
    const box = new Resvg(svg, { font: { loadSystemFonts: false, fontFiles: [file] } }).getBBox();
    widths.set(letter, (width = Math.ceil(box?.width ?? SIZE / 5)));
  }
  return width;
}

export interface FontFiles {
  description(picture: string): string;
  svg: string;
}

const ROW_WIDTH = 1000;

/** Letters as pictures, for numbers that fly over the battlefield. */
export function fontFiles(letters: string, { fill, line }: FontLook): FontFiles {
  let [x, y] = [0, 0];
  const cells = [...letters].map((letter) => {
    const width = widthOf(letter) + LINE + 4;
    if (x + width > ROW_WIDTH) [x, y] = [0, y + HEIGHT];
    const cell = { letter, x, y, width };
    x += width + 2;
    return cell;
  });
  const s = new Sketch(Math.max(...cells.map((cell) => cell.x + cell.width)), y + HEIGHT);
  const inside = s.down(...fill);
  for (const { letter, x, y, width } of cells) {
    const middle = x + width / 2;
    s.text(middle, y + BASELINE + 2, SIZE, letter, { fill: line, stroke: line, line: LINE });
    s.text(middle, y + BASELINE, SIZE, letter, { fill: inside });
  }
  const frames = Object.fromEntries(
    cells.map(({ letter, x, y, width }) => [letter, { x, y, w: width, h: HEIGHT, offX: 0, offY: 0, xadvance: width - 4 }]),
  );
  return { description: (picture) => JSON.stringify({ file: picture, frames }), svg: s.svg };
}

/** Texts that stand before numbers: how a blow has landed, what a shield has done, and from 10100201 on the buffs behind them. */
const WORDS = [441000689, 441000690, 440000053, 440000054, 440000055, 440000056, 440000057, 10100086, 10100087];
const isWord = (id: number) => WORDS.includes(id) || (id > 10100200 && id < 10100300);
const words = gameTexts().flatMap(([id, text]) => (isWord(id) ? [text] : []));

const NUMBERS = '0123456789+-.%KMB/x';
const RANKS = '0123456789Rank ';
/** Each once, the digits first. */
const LETTERS = [...new Set(NUMBERS + words.join(''))].join('');

/** Font files by the names that the constants give them. */
export const fonts: Readonly<Record<string, FontFiles>> = {
  ...Object.fromEntries(Object.entries(battleFontLooks).map(([name, look]) => [name, fontFiles(LETTERS, look)])),
  // How the battle power changes.
  wdmf006_fnt: fontFiles(NUMBERS, { fill: ['#fffbe0', '#ffc23c'], line: '#6b3208' }),
  wdmf007_fnt: fontFiles(NUMBERS, { fill: ['#ffffff', '#ff8a6a'], line: '#5e0f10' }),
  // The ranks of the damage to a boss: bronze, silver, gold.
  ywmf103_1_fnt: fontFiles(RANKS, { fill: ['#ffe8d0', '#d8843a'], line: '#4a2008' }),
  ywmf103_2_fnt: fontFiles(RANKS, { fill: ['#ffffff', '#a8b8d8'], line: '#2a3450' }),
  ywmf103_3_fnt: fontFiles(RANKS, { fill: ['#fffbe0', '#ffc23c'], line: '#6b3208' }),
};
