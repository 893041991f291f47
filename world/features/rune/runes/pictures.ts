import { RUNE_MULTICOLOUR } from '#game/ui/rune/runes/RuneInfo';
import { hueOf, night } from '#world/content/art/palette';
import { lettering, Sketch } from '#world/content/kit';

/** The sign in the stone of each quality. */
const GLYPHS = [
  'M48,26 V70',
  'M42,26 V70 M42,40 L58,28 M42,54 L58,42',
  'M48,26 V70 M34,42 L48,26 L62,42',
  'M48,26 V70 M34,28 L48,46 L62,28',
  'M39,70 V26 L58,37 L39,48 L59,70',
  'M56,25 L38,45 L58,51 L40,71',
  'M34,70 L60,40 L48,26 L36,40 L62,70',
  'M33,30 V66 L63,30 V66Z',
  'M48,24 V72 M33,34 L63,62 M63,34 L33,62',
];
const STONE = 'M34,6 L66,8 L83,30 L80,72 L60,91 L30,89 L14,66 L16,26Z';
const RAINBOW = ['#ff7a9c', '#ffd23c', '#5fe0a0', '#4aa8ff', '#b06cff'];

function runeStone(quality: number, glyph = GLYPHS[quality - 1]): Sketch {
  const [light, base, dark] = hueOf(quality);
  const s = new Sketch(96, 96);
  s.path(STONE, { fill: quality === RUNE_MULTICOLOUR ? s.slant(...RAINBOW) : s.slant(light, base, dark), stroke: night.deep, line: 5 });
  s.path('M37,15 L62,17 L74,33 L72,68 L57,82 L34,80 L23,63 L24,30Z', { fill: `${night.deep}90`, stroke: light, line: 2 });
  s.path(glyph, { stroke: base, line: 11, opacity: 0.7 });
  return s.path(glyph, { stroke: '#ffffff', line: 5 });
}

/** A light in the colour of a quality, fading to the right. */
function band(quality: number, width: number, height: number): Sketch {
  const [, base, dark] = hueOf(quality);
  const s = new Sketch(width, height);
  return s.box(0, 0, width, height, 10, { fill: s.across(`${base}c0`, `${dark}90`, `${dark}00`) });
}

/** The background of a camp attribute, dark enough for green and grey text. */
function plate(quality: number): Sketch {
  const [, base, dark] = hueOf(quality);
  const s = new Sketch(270, 42);
  return s.box(1, 1, 268, 40, 10, { fill: s.across(dark, [night.deep, 0.22], night.deep), stroke: base, line: 2 });
}

function bead(quality: number): Sketch {
  const [light, base] = hueOf(quality);
  const s = new Sketch(24, 24);
  return s.path('M12,2 L22,12 L12,22 L2,12Z', { fill: s.down(light, base), stroke: night.deep, line: 2 });
}

const numbered = (name: string, count: number, draw: (n: number) => Sketch) =>
  Object.fromEntries(Array.from({ length: count }, (_, i) => [`${name}_${i + 1}_png`, draw(i + 1)]));

export const runePictures = () => ({
  ...numbered('rune', GLYPHS.length, (quality) => runeStone(quality)),
  rune_essence_png: runeStone(6, 'M48,26 Q66,50 61,60 Q48,78 35,60 Q30,50 48,26Z'),
  ...numbered('ywbg206', GLYPHS.length, (quality) => band(quality, 540, 130)),
  ...numbered('ywbg541', 6, plate),
  ...numbered('ywbg542', 6, plate),
  ...numbered('ywbg207', 2, bead),
  ywwd089_5_png: lettering('A new star'),
  ywwd089_6_png: lettering('Skill washed'),
  ywwd089_11_png: lettering('Forged'),
  ywwd089_12_png: lettering('Gem raised'),
});
