/** Pictures that single features name in their constants: formations, bonds, passes, battles of the league. */

import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { Piece } from '../build/Content';
import { effects } from '../tables/effects';
import { battlefield, type Ground, grounds } from './grounds';
import { house } from './houses';
import { landscape } from './landscape';
import type { MoodName } from './moods';
import { gold, night, qualities } from './palette';
import { Sketch, TEXT_FACE } from './Sketch';
import { medal, plainScenery } from './scenery';
import { dyed, sign, signPicture } from './signs';

const named = (name: string, sketches: readonly Sketch[], from = 1): Record<string, Sketch> =>
  Object.fromEntries(sketches.map((sketch, i) => [`${name}_${from + i}_png`, sketch]));

/** The nine places of a line-up, with those that the formation fills. The front column is the right one. */
function formation(places: readonly number[]): Sketch {
  const s = new Sketch(72, 72);
  const [light, base, dark] = qualities[4];
  for (let place = 1; place <= 9; place++) {
    const x = 58 - 22 * Math.floor((place - 1) / 3);
    const y = 14 + 22 * ((place - 1) % 3);
    const isFilled = places.includes(place);
    s.circle(x, y, 9, { fill: isFilled ? s.down(light, base, dark) : night.dark, stroke: night.deep, line: 3 });
  }
  return s;
}

function formations(): Record<string, Sketch> {
  const pictures: Record<string, Sketch> = {};
  for (let i = 0; ; i++) {
    const style = ZX_GLOBAL.GET_FORM_STYLE_DATA(i);
    if (!style) return pictures;
    pictures[style.img] = formation(style.pos);
  }
}

/** How many heroes of one kind stand together. The first picture says that there are none. */
function bond(strength: number): Sketch {
  const s = new Sketch(64, 64);
  const [light, base, dark] = qualities[strength ? 1 + (strength % 7) : 0];
  s.circle(32, 32, 29, { fill: night.dark, stroke: strength ? base : '#4a5688', line: 4 });
  sign(
    s,
    strength ? 'rally-the-troops' : 'person',
    13,
    13,
    38,
    strength ? { light, base, dark } : { light: '#8a96c8', base: '#5a6698', dark },
  );
  return s;
}

/** A place that a whole league goes to: a house in its country. */
const place = (mood: MoodName, name: string): Sketch => plainScenery(mood, 300, 180).place(house(name), 45, 0);

/** The line between the picture of a place and its name. */
function ornament(): Sketch {
  const s = new Sketch(220, 20);
  s.box(0, 9, 220, 2, 0, { fill: s.across(`${gold.base}00`, gold.base, `${gold.base}00`) });
  s.path('M110,1 L119,10 L110,19 L101,10Z', { fill: s.down(gold.shine, gold.base, gold.dark), stroke: gold.line, line: 1.5 });
  return s;
}

/** Words for the plate of a title. */
function heading(text: string): Sketch {
  const s = new Sketch(300, 60);
  s.text(150, 45, 42, text, { family: TEXT_FACE, fill: '#351663', stroke: '#351663', line: 8 });
  s.text(150, 44, 42, text, { family: TEXT_FACE, fill: s.down(gold.shine, gold.light) });
  return s;
}

function stamp(text: string, quality: number): Sketch {
  const [light, base, dark] = qualities[quality];
  const s = new Sketch(130, 60);
  const at = 'rotate(-8 65 30)';
  s.box(8, 10, 114, 40, 8, { fill: dark, stroke: base, line: 4, at });
  s.text(65, 39, 25, text, { fill: light, at });
  return s;
}

/** A battlefield, as a list of chapters shows it. */
function view(ground: Ground): Sketch {
  const s = new Sketch(300, 200);
  const clip = s.clip('<rect x="4" y="4" width="292" height="192" rx="18"/>');
  const field = new Sketch(300, 200).place(battlefield(ground), 0, -90, 300 / 970);
  s.draw(`<g clip-path="${clip}">${field.inside('v')}</g>`);
  s.box(4, 4, 292, 192, 18, { stroke: gold.base, line: 4 });
  return s;
}

/** A wide view for the head of a window. */
const banner = (seed: number, sky: readonly string[], crest: string, foot: string): Sketch =>
  landscape(720, 260, {
    seed,
    sky,
    horizon: 0.7,
    stars: 60,
    mist: foot,
    ridges: [
      { at: 0.62, rough: 0.2, colours: [crest, foot], grows: 'spires', size: 0.3 },
      { at: 0.86, rough: 0.12, colours: [night.base, night.deep], grows: 'pines', size: 0.2 },
    ],
  });
const dusk = ['#141b52', '#5a3f96', '#e59a9a', '#ffd9a8'];
const noon = ['#1d4a9a', '#58a4e0', '#cfeeff'];

/** Where a hero shows a skin. */
function showground(ground: Ground): Sketch {
  const s = new Sketch(564, 400);
  const clip = s.clip('<rect x="3" y="3" width="558" height="394" rx="16"/>');
  const field = new Sketch(564, 400).place(battlefield(ground), 0, -130, 564 / 970);
  s.draw(`<g clip-path="${clip}">${field.inside('v')}</g>`);
  s.box(3, 3, 558, 394, 16, { stroke: gold.base, line: 3 });
  return s;
}

/** Banners; too large for a sheet. */
export const banners: Record<string, Sketch> = {
  // By the quality of the skin.
  ...named(
    'ywbg885',
    [1, 2, 3].map((n) => showground(grounds[n])),
  ),
  yw008_14_jpg: banner(3, dusk, '#6a4a9a', '#c08aa8'),
  yw008_14_1_jpg: banner(5, noon, '#3f78b8', '#a8d4ec'),
  yw008_15_jpg: banner(7, noon, '#4a8a7a', '#b8e0c8'),
  yw008_20_jpg: banner(9, dusk, '#8a4a6a', '#e0a08a'),
};

const sketches: Record<string, Sketch> = {
  ...formations(),
  ...named(
    'ywbg181',
    Array.from({ length: 30 }, (_, i) => bond(i)),
  ),
  ...named('ufbg298', [place('night', 'gate'), place('noon', 'temple'), place('ember', 'fort'), place('dusk', 'arena')], 0),
  ...named('ufwd296', Array.from({ length: 4 }, ornament), 0),
  ...named('ywwd106', [heading('Upgraded!'), heading('Success!')]),
  ywwd106_png: heading('Reward'),
  ...named('ywwd031', [heading('Quick Fight'), heading('Reward')]),
  ywwd031_png: heading('Treasure'),

  // Passes, and what stands beside their banners.
  ywwd066_36_png: medal('gold', 'ticket'),
  ywwd066_37_png: medal('dusk', 'crown'),
  ywbg575_1_png: signPicture('crown', 180, dyed(3)),
  ywbg575_2_png: signPicture('star-medal', 180, dyed(4)),
  ywbg855_1_png: signPicture('fairy-wand', 180, dyed(6)),

  // Contests: open, lost, won. Eudemons to choose. Rewards: claimed, missed.
  ...named('ywwd280', [
    signPicture('plain-circle', 34, dyed(0)),
    signPicture('cancel', 34, dyed(5)),
    signPicture('check-mark', 34, dyed(1)),
  ]),
  ...named('ywwd486', [stamp('Chosen', 1), stamp('Choose', 4)]),
  ...named('ufwd068', [stamp('Claimed', 1), stamp('Missed', 0)]),

  // Chapters, small; and the attributes of fighters, which all lists of them show.
  ...Object.fromEntries(Object.entries(grounds).map(([n, ground]) => [`chapter_${n}_png`, view(ground)])),
  ...Object.fromEntries(Object.entries(effects).map(([type, [, , icon]]) => [`effect_${type}_png`, signPicture(icon, 40)])),
};

/** A chat bubble, and the ground of a price. */
function ground(light: string, dark: string, radius: number): Piece {
  const s = new Sketch(60, 60);
  s.box(3, 3, 54, 54, radius, { fill: s.down(light, dark), stroke: night.deep, line: 3 });
  return { sketch: s, grid: [29, 29, 2, 2] };
}

export const features: Record<string, Piece> = {
  ...Object.fromEntries(Object.entries(sketches).map(([key, sketch]) => [key, { sketch }])),
  chatbg_0_png: ground('#fff8e6', '#e8d6ae', 18),
  ywwd271_png: ground('#3a4d96', '#161f47', 24),
  ywwd271_1_png: ground('#6a4a9a', '#2a1a50', 24),
};
