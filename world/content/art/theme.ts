import type { Piece } from '../build/Content';
import { gold, night, paper } from './palette';
import { Sketch } from './Sketch';

type Grid = NonNullable<Piece['grid']>;

/** Corners keep their size; the point in the middle is what grows. */
const middle = ({ width, height }: Sketch): Grid => [Math.floor(width / 2) - 1, Math.floor(height / 2) - 1, 2, 2];

const stretched = (sketch: Sketch, grid = middle(sketch)): Piece => ({ sketch, grid });
const fixed = (sketch: Sketch): Piece => ({ sketch });

/** A five-pointed star around 0, 0. */
export const star = (reach: number, inner = 0.46): string =>
  `M${Array.from({ length: 10 }, (_, i) => {
    const angle = (i * Math.PI) / 5 - Math.PI / 2;
    const r = i % 2 ? reach * inner : reach;
    return `${(Math.cos(angle) * r).toFixed(2)},${(Math.sin(angle) * r).toFixed(2)}`;
  }).join(' L')}Z`;

/** Four long rays: the star of the realm. */
export const spark = (reach: number, waist = 0.1): string => {
  const w = Math.round(reach * waist * 10) / 10;
  const side = (x: number, y: number, toX: number, toY: number) => `C${x * w},${y * w} ${x * w},${y * w} ${toX * reach},${toY * reach}`;
  return `M0,${-reach} ${side(1, -1, 1, 0)} ${side(1, 1, 0, 1)} ${side(-1, 1, -1, 0)} ${side(-1, -1, 0, -1)}Z`;
};

/** The gold edge of whatever is important: dark line, bevelled metal, dark line. */
function goldEdge(s: Sketch, inset: number, radius: number, width: number): void {
  const edge = (by: number, r: number) => [by, by, s.width - 2 * by, s.height - 2 * by, r] as const;
  const half = inset + width / 2;
  s.box(...edge(half, radius - width / 2), { stroke: gold.line, line: width + 4 });
  s.box(...edge(half, radius - width / 2), { stroke: s.down(gold.shine, gold.base, gold.dark, gold.base), line: width });
  s.box(...edge(inset + 1, radius - 1), { stroke: '#ffffff70', line: 1.2 });
}

function window(): Piece {
  const s = new Sketch(160, 160);
  s.box(8, 12, 144, 144, 26, { fill: '#000000', opacity: 0.45, filter: s.blur(3.5) });
  s.box(6, 6, 148, 146, 26, { fill: s.down('#35458c', '#22306a', '#18214c') });
  s.box(16, 16, 128, 126, 18, { stroke: '#6f83cc', line: 1.5, opacity: 0.6 });
  goldEdge(s, 5, 26, 7);
  // A gem holds each corner.
  for (const [x, y] of [
    [18, 18],
    [142, 18],
    [18, 142],
    [142, 142],
  ]) {
    const at = `translate(${x} ${y})`;
    s.path('M0,-15 L15,0 L0,15 L-15,0Z', { fill: s.down(gold.shine, gold.base, gold.dark), stroke: gold.line, line: 2.5, at });
    s.path('M0,-8 L8,0 L0,8 L-8,0Z', { fill: s.slant('#dff6ff', '#58a8f0', '#1e4fa8'), stroke: '#12306c', line: 1.4, at });
    s.path('M0,-6 L-5,-1 L0,-1Z', { fill: '#ffffff', opacity: 0.8, at });
  }
  return stretched(s, [60, 60, 40, 40]);
}

/** The plate that carries a window's name. */
function title(): Piece {
  const s = new Sketch(200, 84);
  const plate = 'M34,8 L166,8 L186,40 L166,72 L34,72 L14,40Z';
  s.path(plate, { fill: '#000000', opacity: 0.5, filter: s.blur(3), at: 'translate(0 4)' });
  for (const side of [-1, 1]) {
    const at = `translate(100 40) scale(${side} 1)`;
    s.path('M62,-22 L98,-18 L88,0 L98,18 L62,22Z', { fill: s.down('#5a2c96', '#351663'), stroke: gold.line, line: 2.5, at });
    s.path('M68,-15 L88,-13 M68,15 L88,13', { stroke: gold.base, line: 2, at });
  }
  s.path(plate, { fill: s.down('#9a55e0', '#6a30b0', '#431a80'), stroke: gold.line, line: 11 });
  s.path(plate, { stroke: s.down(gold.shine, gold.base, gold.dark), line: 6.5 });
  s.path('M38,14 L162,14 L170,27 L30,27Z', { fill: '#ffffff', opacity: 0.16 });
  return stretched(s, [90, 40, 20, 4]);
}

/** Paper to read on, pressed into the window. */
function panel(light: string, base: string, edge: string): Piece {
  const s = new Sketch(64, 64);
  s.box(1, 1, 62, 62, 16, { fill: '#0b1030', opacity: 0.55 });
  s.box(3, 4, 58, 57, 14, { fill: s.down(light, base), stroke: edge, line: 2 });
  s.box(6, 7, 52, 51, 11, { stroke: '#ffffff', line: 1.6, opacity: 0.4 });
  return stretched(s);
}

/** A row of a list, raised from the paper. */
function cell(light: string, base: string, edge: string, glow?: string): Piece {
  const s = new Sketch(64, 64);
  s.box(4, 6, 56, 55, 13, { fill: '#5a3a18', opacity: 0.35, filter: s.blur(1.6) });
  s.box(3, 3, 58, 56, 13, { fill: s.down(light, base), stroke: edge, line: glow ? 3.5 : 2 });
  s.box(6, 6, 52, 50, 10, { stroke: glow ?? '#ffffff', line: 2, opacity: 0.75 });
  return stretched(s);
}

interface Dye {
  top: string;
  base: string;
  low: string;
  line: string;
}

export const dyes = {
  gold: { top: '#fff0a8', base: '#f7b733', low: '#d97a12', line: '#6b3208' },
  blue: { top: '#a9dcff', base: '#3f8fe8', low: '#2257b4', line: '#14306e' },
  green: { top: '#d4f59a', base: '#69b93a', low: '#377f1f', line: '#1d4c12' },
  red: { top: '#ffb9a0', base: '#e6533a', low: '#a8241c', line: '#5e0f10' },
  purple: { top: '#e0bdff', base: '#9a5ae0', low: '#5e2aa6', line: '#34125f' },
  gray: { top: '#dfe3ea', base: '#a4abb8', low: '#747c8c', line: '#474d5b' },
} satisfies Record<string, Dye>;

function button({ top, base, low, line }: Dye): Piece {
  const s = new Sketch(84, 84);
  s.box(4, 8, 76, 73, 24, { fill: '#000000', opacity: 0.4, filter: s.blur(2) });
  s.box(3, 3, 78, 75, 24, { fill: line });
  s.box(6, 6, 72, 69, 21, { fill: low });
  s.box(6, 6, 72, 62, 21, { fill: s.down(top, [base, 0.45], [low, 1]) });
  s.box(11, 9, 62, 24, 14, { fill: s.down('#ffffffb0', '#ffffff18') });
  s.box(7.5, 7.5, 69, 59, 19.5, { stroke: top, line: 1.6, opacity: 0.7 });
  return stretched(s, [36, 38, 12, 4]);
}

/** The night, on which painted signs stand out. */
const disc: Dye = { top: '#6a80e0', base: '#34449a', low: '#1a2358', line: night.deep };

/** A round button for a sign. */
function roundButton({ top, base, low, line }: Dye, size: number, sign?: (s: Sketch) => void): Piece {
  const s = new Sketch(size, size);
  const [c, r] = [size / 2, size / 2 - 5];
  s.circle(c, c + 3, r, { fill: '#000000', opacity: 0.45, filter: s.blur(1.8) });
  s.circle(c, c, r + 1, { fill: line });
  s.circle(c, c, r - 1, { fill: s.down(gold.shine, gold.base, gold.dark) });
  s.circle(c, c, r - 5, { fill: s.down(top, base, low), stroke: line, line: 2 });
  s.oval(c, c - r * 0.38, r * 0.58, r * 0.3, { fill: '#ffffff', opacity: 0.3 });
  sign?.(s);
  return fixed(s);
}

const signed =
  (d: string, width = 8) =>
  (s: Sketch) => {
    const at = `translate(${s.width / 2} ${s.height / 2})`;
    s.path(d, { stroke: '#00000070', line: width + 4, at });
    s.path(d, { stroke: '#fffaf0', line: width, at });
  };

function tab(isOn: boolean): Piece {
  const s = new Sketch(84, 72);
  const shape = 'M4,70 L4,24 Q4,4 24,4 L60,4 Q80,4 80,24 L80,70Z';
  const fill = isOn ? s.down('#ffe79a', '#f3ac2e', '#cf7614') : s.down('#4d60ad', '#2c3b7c', '#202c60');
  s.path(shape, { fill, stroke: isOn ? gold.line : night.deep, line: 4 });
  s.path('M8,68 L8,25 Q8,8 25,8 L59,8 Q76,8 76,25 L76,68', { stroke: isOn ? gold.shine : '#8296dc', line: 1.8, opacity: 0.8 });
  s.path('M14,24 Q14,13 26,13 L58,13 Q70,13 70,24 L70,30 L14,30Z', { fill: '#ffffff', opacity: isOn ? 0.32 : 0.1 });
  return stretched(s, [36, 34, 12, 10]);
}

function barGround(): Piece {
  const s = new Sketch(40, 28);
  s.box(0, 0, 40, 28, 14, { fill: gold.line });
  s.box(1.5, 1.5, 37, 25, 12.5, { stroke: s.down(gold.dark, gold.light), line: 2 });
  s.box(3.5, 3.5, 33, 21, 10.5, { fill: s.down('#0a0f28', '#232f62') });
  return stretched(s, [18, 12, 4, 4]);
}

/** Deep in the middle, where white words stand on it. */
function bar({ base, low }: Dye): Piece {
  const s = new Sketch(24, 20);
  s.box(0, 0, 24, 20, 10, { fill: s.down(base, [low, 0.5], low) });
  s.box(4, 2, 16, 3, 1.5, { fill: '#ffffff', opacity: 0.3 });
  return stretched(s, [11, 9, 2, 2]);
}

/** A bar without words, which has to stand out on any ground. */
function thinBar({ top, base }: Dye): Piece {
  return stretched(new Sketch(12, 8).box(0, 0, 12, 8, 4, { fill: base }).box(2, 1, 8, 2.5, 1.2, { fill: top }));
}

function input(): Piece {
  const s = new Sketch(48, 48);
  s.box(1, 1, 46, 46, 14, { fill: paper.line });
  s.box(2.5, 2.5, 43, 43, 12.5, { fill: s.down('#e9d6ac', ['#fffaf0', 0.25], '#fffdf8') });
  return stretched(s);
}

function check(isOn: boolean): Piece {
  const s = new Sketch(48, 48);
  s.box(3, 3, 42, 42, 11, { fill: s.down('#131a3c', '#2b3a78'), stroke: gold.line, line: 5 });
  s.box(3, 3, 42, 42, 11, { stroke: s.down(gold.shine, gold.base, gold.dark), line: 2.6 });
  if (isOn) {
    s.path('M12,25 L21,34 L38,12', { stroke: '#1d4c12', line: 11 });
    s.path('M12,25 L21,34 L38,12', { stroke: s.down('#d9ff8c', '#62c22e'), line: 6.5 });
  }
  return fixed(s);
}

/** A dark strip that lets the world behind it through. */
function strip(): Piece {
  const s = new Sketch(96, 84);
  s.box(2, 2, 92, 80, 38, { fill: '#0b1130', opacity: 0.72 });
  s.box(3, 3, 90, 78, 38, { stroke: s.across(gold.dark, gold.light, gold.dark), line: 2.4 });
  s.box(8, 8, 80, 68, 33, { stroke: '#8fa5ee', line: 1, opacity: 0.4 });
  return stretched(s, [44, 40, 8, 4]);
}

/** A little dark ground for words and amounts on a picture. */
function pill(): Piece {
  const s = new Sketch(40, 36);
  s.box(1, 1, 38, 34, 17, { fill: '#0a0f28', opacity: 0.78 });
  s.box(2, 2, 36, 32, 16, { stroke: '#93a6e6', line: 1.2, opacity: 0.5 });
  return stretched(s, [18, 16, 4, 4]);
}

/** The top and the foot of the main screens. */
function board(isTop: boolean): Piece {
  const s = new Sketch(120, 110);
  const at = isTop ? '' : ' transform="translate(0 110) scale(1 -1)"';
  const ground = isTop ? s.down('#1a2452', '#2a3a80') : s.down('#141c44', '#33458f');
  // Its shadow is cut at the edges, or it would fall on the next drawing of the sheet.
  s.draw(`<svg width="120" height="110"><g${at}>`);
  s.box(-4, 92, 128, 12, 0, { fill: '#000000', opacity: 0.4, filter: s.blur(3) });
  s.box(0, 0, 120, 96, 0, { fill: ground });
  s.box(0, 86, 120, 11, 0, { fill: gold.line });
  s.box(0, 88, 120, 7, 0, { fill: s.down(gold.shine, gold.base, gold.dark) });
  s.draw('</g></svg>');
  return stretched(s, [50, isTop ? 20 : 40, 20, 50]);
}

/** Something is waiting. */
function dot(): Piece {
  const s = new Sketch(34, 34);
  s.circle(17, 18, 14, { fill: '#000000', opacity: 0.4, filter: s.blur(1.4) });
  s.circle(17, 16, 14, { fill: '#fff4e6' });
  s.circle(17, 16, 11, { fill: s.down('#ff8a6a', '#e8261c', '#a90f12') });
  s.oval(17, 11.5, 6.5, 3.6, { fill: '#ffffff', opacity: 0.5 });
  return fixed(s);
}

function badge(text: string, { top, base, low, line }: Dye): Piece {
  const s = new Sketch(26 + text.length * 15, 38);
  const { width } = s;
  s.path(`M8,3 L${width - 4},3 L${width - 10},19 L${width - 4},35 L8,35 Q3,35 3,30 L3,8 Q3,3 8,3Z`, {
    fill: s.down(top, base, low),
    stroke: line,
    line: 2.5,
  });
  s.text(width / 2 - 2, 26, 21, text, { fill: line, stroke: line, line: 4 });
  s.text(width / 2 - 2, 26, 21, text, { fill: '#fffbe8' });
  return fixed(s);
}

export function goldStar(size: number, isLit = true): Piece {
  const s = new Sketch(size, size);
  const at = `translate(${size / 2} ${size * 0.53})`;
  const fill = isLit ? s.down('#fffbd6', '#ffd23c', '#ee8a12') : s.down('#56628e', '#2f3a64');
  s.path(star(size * 0.46), { fill, stroke: isLit ? '#7a3a08' : '#161d3c', line: size * 0.07, at });
  if (isLit) s.path(star(size * 0.24), { fill: '#ffffff', opacity: 0.45, at: `translate(${size / 2} ${size * 0.48})` });
  return fixed(s);
}

function glow(colour: string): Piece {
  const s = new Sketch(128, 128);
  s.circle(64, 64, 64, { fill: s.round([0.5, 0.5, 0.5], [`${colour}e0`, 0], [`${colour}60`, 0.45], [`${colour}00`, 1]) });
  return fixed(s);
}

/** Light that turns behind a reward. */
function rays(): Piece {
  const s = new Sketch(260, 260);
  const fill = s.round([0.5, 0.5, 0.5], '#fff2b0d0', '#ffd86a50', '#ffd86a00');
  for (let i = 0; i < 12; i++) s.path('M0,0 L-17,-130 L17,-130Z', { fill, at: `translate(130 130) rotate(${i * 30})` });
  s.circle(130, 130, 130, { fill });
  return fixed(s);
}

/** A word for great moments. */
function word(text: string, top: string, low: string, line: string): Piece {
  const s = new Sketch(56 * text.length, 78);
  s.text(s.width / 2, 62, 66, text, { fill: line, stroke: line, line: 12 });
  s.text(s.width / 2, 60, 66, text, { fill: s.down(top, low) });
  return fixed(s);
}

function divider(): Piece {
  const s = new Sketch(120, 16);
  s.box(0, 7, 120, 2, 0, { fill: s.across('#c08a3a00', '#c08a3a', '#c08a3a00') });
  s.path('M60,1 L67,8 L60,15 L53,8Z', { fill: s.down(gold.shine, gold.base, gold.dark), stroke: gold.line, line: 1.4 });
  return fixed(s);
}

/** What a tap explains. */
function bubble(): Piece {
  const s = new Sketch(64, 64);
  s.box(3, 5, 58, 57, 15, { fill: '#000000', opacity: 0.5, filter: s.blur(2) });
  s.box(2, 2, 60, 58, 15, { fill: s.down('#2c3a78', '#121a3e') });
  s.box(3, 3, 58, 56, 14, { stroke: s.down(gold.light, gold.dark), line: 2.4 });
  return stretched(s);
}

/** Darkens a landscape from the bottom up, so that words can stand on it. */
function shade(): Piece {
  const s = new Sketch(8, 130);
  s.box(0, 0, 8, 130, 0, { fill: s.down('#070a2400', ['#070a2490', 0.5], ['#070a24c0', 0.9], '#070a24c0') });
  return stretched(s, [3, 122, 2, 4]);
}

function lock(): Piece {
  const s = new Sketch(44, 52);
  s.path('M12,24 L12,16 Q12,5 22,5 Q32,5 32,16 L32,24', { stroke: '#3a2410', line: 10 });
  s.path('M12,24 L12,16 Q12,5 22,5 Q32,5 32,16 L32,24', { stroke: s.down('#f4f7ff', '#97a3bd'), line: 5.5 });
  s.box(4, 21, 36, 28, 7, { fill: s.down(gold.shine, gold.base, gold.dark), stroke: gold.line, line: 3 });
  s.path('M22,29 a4,4 0 0 1 2.4,7.2 L25.5,43 L18.5,43 L19.6,36.2 A4,4 0 0 1 22,29Z', { fill: gold.line });
  return fixed(s);
}

/** How full a server is. */
function lamp(colour: string): Piece {
  const s = new Sketch(32, 32);
  s.circle(16, 16, 15, { fill: s.round([0.5, 0.5, 0.5], [`${colour}90`, 0.5], [`${colour}00`, 1]) });
  s.circle(16, 16, 9, { fill: colour, stroke: '#0b1030', line: 2 });
  s.oval(16, 12.5, 4.5, 2.6, { fill: '#ffffff', opacity: 0.75 });
  return fixed(s);
}

const CROSS = 'M-9,-9 L9,9 M9,-9 L-9,9';
const BACK = 'M7,-12 L-7,0 L7,12';
const NEXT = 'M-7,-12 L7,0 L-7,12';
const DOWN = 'M-9,-4 L0,6 L9,-4';
const PLUS = 'M-10,0 L10,0 M0,-10 L0,10';
const MINUS = 'M-10,0 L10,0';
const ASK = 'M-7,-6 Q-6,-13 1,-13 Q9,-12 8,-5 Q7,0 1,3 L1,5 M1,13 L1,13';

/** The pieces that all skins are put together from. */
export const theme: Record<string, Piece> = {
  ui_window_png: window(),
  ui_title_png: title(),
  ui_panel_png: panel('#fff6e0', '#efdcb4', paper.line),
  ui_panel_dark_png: panel('#121940', '#1f2b5e', '#46599f'),
  ui_cell_png: cell('#fffdf6', '#f4e2ba', '#c19a5c'),
  ui_cell_on_png: cell('#fffbe0', '#ffdf8a', '#d9861c', '#fff6c8'),
  ui_cell_dark_png: cell('#33448a', '#25326c', '#5b70bc', '#8b9fe6'),
  ui_btn_gold_png: button(dyes.gold),
  ui_btn_blue_png: button(dyes.blue),
  ui_btn_red_png: button(dyes.red),
  ui_btn_gray_png: button(dyes.gray),
  ui_close_png: roundButton(dyes.red, 64, signed(CROSS)),
  ui_back_png: roundButton(dyes.blue, 72, signed(BACK, 9)),
  ui_next_png: roundButton(dyes.blue, 72, signed(NEXT, 9)),
  ui_round_png: roundButton(disc, 84),
  ui_plus_png: roundButton(dyes.green, 48, signed(PLUS, 6)),
  ui_fold_png: roundButton(dyes.blue, 48, signed(DOWN, 6)),
  ui_minus_png: roundButton(dyes.blue, 48, signed(MINUS, 6)),
  ui_help_png: roundButton(dyes.blue, 52, signed(ASK, 6)),
  ui_tab_png: tab(false),
  ui_tab_on_png: tab(true),
  ui_bar_bg_png: barGround(),
  ui_bar_png: bar(dyes.gold),
  ui_bar_green_png: bar(dyes.green),
  ui_bar_blue_png: bar(dyes.blue),
  ui_bar_red_png: bar(dyes.red),
  ui_bar_thin_png: thinBar(dyes.green),
  ui_input_png: input(),
  ui_check_png: check(false),
  ui_check_on_png: check(true),
  ui_line_png: strip(),
  ui_pill_png: pill(),
  ui_board_top_png: board(true),
  ui_board_png: board(false),
  ui_dot_png: dot(),
  ui_new_png: badge('NEW', dyes.red),
  ui_hot_png: badge('HOT', dyes.gold),
  ui_star_png: goldStar(48),
  ui_star_off_png: goldStar(48, false),
  ui_glow_png: glow('#ffe08a'),
  ui_glow_blue_png: glow('#7fb8ff'),
  ui_rays_png: rays(),
  word_victory_png: word('VICTORY', '#fffdf0', '#ffc23c', '#57300f'),
  word_fight_png: word('FIGHT!', '#fffdf0', '#ffc23c', '#57300f'),
  word_rage_png: word('RAGE!', '#ffe07a', '#ff3a1a', '#4a0808'),
  word_defeat_png: word('DEFEAT', '#ffffff', '#9fb4e6', '#1a2450'),
  ui_divider_png: divider(),
  ui_tip_png: bubble(),
  ui_shade_png: shade(),
  ui_lock_png: lock(),
  server_state_0_png: lamp('#8d94a6'),
  server_state_1_png: lamp('#56d94a'),
  server_state_2_png: lamp('#ffb02e'),
  server_state_3_png: lamp('#ff4a3a'),
  server_new_png: badge('NEW', dyes.red),
};
