/** Pictures for features, from a mood and a sign of the icon set. Skins can also just name them: see `named.ts`. */
import type { Piece } from '../build/Content';
import { landscape } from './landscape';
import { type Mood, type MoodName, moods } from './moods';
import { gold, night } from './palette';
import { Sketch, TEXT_FACE } from './Sketch';
import { sign, signPicture } from './signs';
import { spark } from './theme';

/** A landscape of any size. Each `seed` gives other mountains. */
export const scenery = (mood: MoodName, width: number, height: number, seed?: number): Sketch => view(mood, width, height, true, seed);

/** A landscape without a sun or a star, for pictures with something in front, which would cut through it. */
export const plainScenery = (mood: MoodName, width: number, height: number, seed?: number): Sketch =>
  view(mood, width, height, false, seed);

function view(name: MoodName, width: number, height: number, hasLight: boolean, seed = Object.keys(moods).indexOf(name) + 3): Sketch {
  const { sky, land, grows, light, isNight }: Mood = moods[name];
  const [far, middle, near] = land;
  // Mountains and trees go by the height, and would be giants on a tall picture.
  const scale = Math.min(1, (0.55 * width) / height);
  const isTall = scale < 1;
  const [first, second, third] = isTall ? [0.4, 0.52, 0.7] : [0.6, 0.76, 0.92];
  // A narrow strip of a banner shows only its middle. On a tall picture the light stands below the title.
  const [lightX, lightY, lightSize] = isTall ? [0.8, 0.25, 0.07] : [0.76, 0.42, 0.09];
  const haze = sky[sky.length - 1];
  return landscape(width, height, {
    seed,
    sky,
    horizon: first + 0.06,
    light: hasLight ? { x: lightX, y: lightY, size: (isNight ? 0.72 : 1) * lightSize * scale, colour: light, star: isNight } : undefined,
    stars: isNight ? 70 : 0,
    clouds: isNight ? undefined : haze,
    mist: haze,
    ridges: [
      { at: first, rough: 0.22 * scale, colours: [far, haze], grows: grows[0], size: 0.28 * scale },
      { at: second, rough: 0.16 * scale, colours: [middle, far] },
      { at: third, rough: 0.12 * scale, colours: [near, night.deep], grows: grows[1], size: 0.24 * scale },
    ],
  });
}

/** Behind a whole page; dimmed, so that what stands on it can be read. */
export function backdrop(mood: MoodName, seed?: number): Sketch {
  const s = plainScenery(mood, 720, 1280, seed);
  return s.box(0, 0, 720, 1280, 0, { fill: s.down(`${night.deep}50`, [`${night.deep}18`, 0.3], `${night.deep}a0`) });
}

/** The picture at the head of a window: dark on the left, where words stand, with an optional sign on the right. */
export function banner(mood: MoodName, icon?: string, width = 720, height = 260): Sketch {
  const s = plainScenery(mood, width, height);
  s.box(0, 0, width, height, 0, { fill: s.across(`${night.deep}a8`, [`${night.deep}00`, 0.7]) });
  return icon ? s.place(emblem(mood, icon), width - height, 0, height / EMBLEM) : s;
}

const EMBLEM = 256;

/** A large sign in rays and sparks. */
export function emblem(mood: MoodName, icon: string): Sketch {
  const { light, dye } = moods[mood];
  const s = new Sketch(EMBLEM, EMBLEM);
  const c = EMBLEM / 2;
  const ray = s.down(`${light}00`, `${light}d0`);
  for (let i = 0; i < 12; i++) s.path('M0,0 L-15,-124 L15,-124Z', { fill: ray, at: `translate(${c} ${c}) rotate(${i * 30 + 15})` });
  s.circle(c, c, 116, { fill: s.round([0.5, 0.5, 0.5], [`${dye.light}e0`, 0.2], [`${dye.base}70`, 0.62], [`${dye.base}00`, 1]) });
  sign(s, icon, 50, 50, 156);
  for (const [x, y, reach] of [
    [48, 62, 15],
    [208, 48, 11],
    [214, 190, 16],
    [52, 200, 9],
  ])
    s.path(spark(reach, 0.16), { fill: '#ffffff', at: `translate(${x} ${y})` });
  return s;
}

/**
 * A sign on a round medal: an entrance, a tab, a rank. The ring in the golden rim has the colour of the mood; `isDyed` gives it to the sign
 * too, for medals that stand side by side with the same sign.
 */
export function medal(mood: MoodName, icon: string, size = 96, isDyed = false): Sketch {
  const { light, base, dark } = moods[mood].dye;
  const s = new Sketch(size, size);
  const c = size / 2;
  s.circle(c, c, c * 0.97, { fill: gold.line });
  s.circle(c, c, c * 0.92, { fill: s.down(gold.shine, gold.base, gold.dark) });
  s.circle(c, c, c * 0.8, { fill: s.down(light, base, dark), stroke: gold.line, line: size / 48 });
  s.circle(c, c, c * 0.7, { fill: s.round([0.5, 0.3, 0.8], '#4a60b8', night.base, night.deep) });
  sign(s, icon, size * 0.2, size * 0.2, size * 0.6, isDyed ? moods[mood].dye : undefined);
  return s;
}

/** A sign alone: in its own colours, or in those of a mood. */
export const icon = (name: string, mood?: MoodName, size = 96): Sketch => signPicture(name, size, mood && moods[mood].dye);

/** The greatest width of a letter of each kind, and of all others, as shares of the size. */
const KINDS = [
  [/[ !',.:Iijl]/, 0.28],
  [/[-()1Jfrt]/, 0.41],
  [/[%MWmw]/, 0.83],
  [/[&A-Z]/, 0.7],
] as const;
const OTHERS = 0.59;

const widthOf = (text: string): number =>
  [...text].reduce((sum, letter) => sum + (KINDS.find(([kind]) => kind.test(letter))?.[1] ?? OTHERS), 0);

/** Words as a picture, for titles and stamps that the client asks for by key. */
export function lettering(text: string, mood: MoodName = 'gold', size = 42): Sketch {
  const s = new Sketch(Math.ceil(size * (widthOf(text) + 0.3)), Math.ceil(size * 1.4));
  return letter(s, text, mood, { size, x: s.width / 2, top: 0, anchor: 'middle' });
}

/** A name for the picture of a button. It looks like those that skins write below buttons. */
export function caption(text: string, size = 21): Sketch {
  const s = new Sketch(Math.ceil(size * widthOf(text) + 6), Math.ceil(size * 1.35));
  const at = [s.width / 2, size, size, text] as const;
  return s.text(...at, { family: TEXT_FACE, stroke: '#141b3c', line: 4 }).text(...at, { family: TEXT_FACE, fill: '#ffffff' });
}

/** Writes such words on a picture: around `x`, or with the anchor "start" from there on. */
export function letter(s: Sketch, text: string, mood: MoodName, { size, x, top, anchor }: Lettering): Sketch {
  const { light, dark } = moods[mood].dye;
  const family = /[a-z]{2}/.test(text) ? TEXT_FACE : undefined;
  s.text(x, top + size * 1.07, size, text, { family, fill: dark, stroke: dark, line: size / 5, anchor });
  return s.text(x, top + size * 1.04, size, text, { family, fill: s.down('#ffffff', light), anchor });
}

interface Lettering {
  readonly size: number;
  readonly x: number;
  readonly top: number;
  readonly anchor: 'start' | 'middle';
}

/** A coloured ground that stretches to any size. */
export function ground(mood: MoodName): Piece {
  const { light, base, dark } = moods[mood].dye;
  const s = new Sketch(64, 64);
  s.box(2, 2, 60, 60, 14, { fill: s.down(base, dark), stroke: night.deep, line: 3 });
  s.box(5, 5, 54, 54, 11, { stroke: light, line: 1.6, opacity: 0.6 });
  return { sketch: s, grid: [18, 18, 28, 28] };
}

function frame(): Piece {
  const s = new Sketch(48, 48);
  s.box(5, 5, 38, 38, 8, { stroke: gold.line, line: 9 });
  s.box(5, 5, 38, 38, 8, { stroke: s.down(gold.light, gold.base, gold.dark), line: 4.5 });
  return { sketch: s, grid: [16, 16, 16, 16] };
}

function pedestal(): Piece {
  const s = new Sketch(300, 110);
  s.oval(150, 68, 144, 38, { fill: s.down(night.base, night.deep), stroke: night.deep, line: 4 });
  s.oval(150, 48, 140, 36, { fill: s.round([0.5, 0.5, 0.6], night.mist, night.light, night.base), stroke: gold.base, line: 5 });
  s.oval(150, 48, 104, 24, { stroke: gold.light, line: 2, opacity: 0.6 });
  return { sketch: s };
}

function arrow(): Piece {
  const s = new Sketch(44, 36);
  s.path('M4,12 H22 V4 L40,18 L22,32 V24 H4Z', { fill: s.down('#d4f59a', '#4a9a28'), stroke: '#1d4c12', line: 3 });
  return { sketch: s };
}

function tag(): Piece {
  const s = new Sketch(40, 34);
  s.box(2, 2, 36, 30, 9, { fill: s.down('#ff8a6a', '#c8281c'), stroke: '#5e0f10', line: 3 });
  return { sketch: s, grid: [14, 14, 12, 6] };
}

/** What the templates of pages are made of, besides the theme. */
export const trimmings: Readonly<Record<string, Piece>> = {
  ui_frame_png: frame(),
  ui_pedestal_png: pedestal(),
  ui_arrow_png: arrow(),
  ui_tag_png: tag(),
};
