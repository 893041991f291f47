import { hueOf, qualities } from '../art/palette';
import { Sketch } from '../art/Sketch';
import { shoutPictures } from './shout';

interface Dye {
  readonly deep: string;
  readonly base: string;
  readonly light: string;
}

/** A ribbon of light that begins at the left edge of the screen. It lies behind a head and a name. */
function banner({ deep, base, light }: Dye): Sketch {
  const s = new Sketch(720, 168);
  const shape = 'M0,34 L560,22 L706,84 L560,146 L0,134Z';
  s.path(shape, { fill: s.across(`${deep}f4`, [`${base}f0`, 0.35], [`${base}b0`, 0.72], `${base}00`) });
  // Rays along the ribbon.
  for (const [y, width, from] of [
    [48, 5, 0.1],
    [66, 2, 0.25],
    [104, 7, 0.05],
    [122, 2, 0.3],
  ])
    s.box(0, y, 700, width, width / 2, { fill: s.across(`${light}00`, [`${light}70`, from + 0.2], `${light}00`) });
  const edge = s.across('#fff6cf', ['#eeb243', 0.5], '#eeb24300');
  s.path('M0,34 L560,22 L640,56', { stroke: edge, line: 5 });
  s.path('M0,134 L560,146 L640,112', { stroke: edge, line: 5 });
  s.path('M0,26 L470,17', { stroke: s.across(`${light}ff`, `${light}00`), line: 2 });
  s.path('M0,142 L470,151', { stroke: s.across(`${light}ff`, `${light}00`), line: 2 });
  return s;
}

/** The ring around a head. */
function medal({ deep, light }: Dye): Sketch {
  const s = new Sketch(148, 148);
  s.circle(74, 74, 70, { fill: '#000000', opacity: 0.35, filter: s.blur(3) });
  s.circle(74, 74, 64, {
    fill: s.round([0.5, 0.4, 0.6], light, deep),
    stroke: s.down('#fff6cf', '#eeb243', '#b06f1e', '#ffe08a'),
    line: 8,
  });
  s.circle(74, 74, 57, { stroke: '#57300f', line: 2, opacity: 0.7 });
  return s;
}

/** The mark on the ground under the next target. */
function focus(): Sketch {
  const s = new Sketch(196, 99);
  s.oval(98, 49.5, 84, 38, { fill: s.round([0.5, 0.5, 0.5], '#ff5a3a00', ['#ff5a3a30', 0.7], '#ff8a5ad0') });
  s.oval(98, 49.5, 84, 38, { stroke: '#ffd0a0', line: 4 });
  s.oval(98, 49.5, 66, 29, { stroke: '#ff6a4a', line: 2.4 });
  for (const [x, y, turn] of [
    [98, 9, 0],
    [187, 49.5, 90],
    [98, 90, 180],
    [9, 49.5, 270],
  ])
    s.path('M-9,-7 L9,-7 L0,9Z', { fill: '#ffe0b0', stroke: '#a82a1a', line: 2, at: `translate(${x} ${y}) rotate(${turn})` });
  return s;
}

/** The crown of a god king. */
function crown({ deep, base, light }: Dye): Sketch {
  const s = new Sketch(120, 120);
  s.circle(60, 60, 58, { fill: s.round([0.5, 0.5, 0.5], `${light}c0`, [`${base}60`, 0.6], `${base}00`) });
  s.path('M22,84 L16,40 L40,60 L60,24 L80,60 L104,40 L98,84Z', {
    fill: s.down('#fffbe0', '#ffd23c', '#b0701a'),
    stroke: '#57300f',
    line: 4,
  });
  s.box(22, 82, 76, 14, 4, { fill: s.down('#ffe9a0', '#c98a2a'), stroke: '#57300f', line: 3 });
  for (const x of [38, 60, 82]) s.circle(x, 89, 4.5, { fill: s.down(light, deep), stroke: '#57300f', line: 1.6 });
  return s;
}

const blue: Dye = { deep: '#0d1a4a', base: '#2450b8', light: '#9ad0ff' };
const red: Dye = { deep: '#4a0d1a', base: '#b82a3a', light: '#ffb09a' };
const gold: Dye = { deep: '#4a2a08', base: '#c8801e', light: '#ffe9a0' };
const purple: Dye = { deep: '#260d4a', base: '#7a2ad0', light: '#e0b0ff' };
const green: Dye = { deep: '#0d3a1a', base: '#2a9a4a', light: '#b0ffb8' };
const steel: Dye = { deep: '#1a2430', base: '#5a7a9a', light: '#e0f0ff' };
const dark: Dye = { deep: '#140a20', base: '#4a2a6a', light: '#c0a0e0' };

/** The colours of god kings by camp. 0 is a god king without a camp. */
const godKings = [gold, blue, red, green, purple, gold, dark, steel];

/** Masks a figure that sinks into the ground, so that only the part above it shows. The mask is opaque, and larger than any figure. */
function aboveGround(): Sketch {
  return new Sketch(420, 460).box(0, 0, 420, 460, 0, { fill: '#ffffff' });
}

/** A point of rage, or of a eudemon's life. */
function point([light, base, dark]: readonly [string, string, string], isFull = true): Sketch {
  const s = new Sketch(28, 32);
  s.path('M14,2 L26,11 L22,26 L14,31 L6,26 L2,11Z', { fill: isFull ? s.down(light, base, dark) : '#1a2244', stroke: '#0d1330', line: 2.5 });
  if (isFull) s.path('M14,5 L22,11 L14,14 L6,11Z', { fill: '#ffffff', opacity: 0.6 });
  return s;
}

const QUALITIES = 12;

/** The pictures of skills' banners and marks, and of the points above heads, by key. */
export const skillPictures: Readonly<Record<string, Sketch>> = {
  sk_banner_blue_png: banner(blue),
  sk_banner_red_png: banner(red),
  sk_banner_gold_png: banner(gold),
  sk_banner_purple_png: banner(purple),
  sk_medal_blue_png: medal(blue),
  sk_medal_red_png: medal(red),
  sk_medal_gold_png: medal(gold),
  sk_medal_purple_png: medal(purple),
  ...shoutPictures,
  sk_focus_png: focus(),
  MB_png: aboveGround(),
  ywbg733_1_png: point(qualities[0], false),
  ywbg733_2_png: point(qualities[5]),
  ...Object.fromEntries(Array.from({ length: QUALITIES }, (_, quality) => [`ywbattlebg067_${quality}_png`, point(hueOf(quality))])),
};

const crowns = godKings.map(crown);

/** The crowns of god kings by camp, or 0 without one, and by the number of them that fight together. Heads of heroes have them, too. */
export const crownPictures: Readonly<Record<string, Sketch>> = {
  ...Object.fromEntries(crowns.map((sketch, camp) => [`ywbg091_8_${camp}_png`, sketch])),
  // Here 0 stands for a single one of the camp.
  ...Object.fromEntries(
    [0, 1, 2, 3, 4].flatMap((more) => crowns.slice(1, 7).map((sketch, i) => [`ywbg091_8_${more}${i + 1}_png`, sketch])),
  ),
};
