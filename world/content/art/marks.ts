/** Small pictures that windows put on things: places of talents, ratings, kinds of skills, chests. */

import type { Piece } from '../build/Content';
import { gold, hueOf, night, qualities } from './palette';
import { Sketch } from './Sketch';
import { dyed, sign, signPicture } from './signs';
import { goldStar } from './theme';

const numbered = (name: string, count: number, draw: (i: number) => Sketch, from = 1): Record<string, Sketch> =>
  Object.fromEntries(Array.from({ length: count }, (_, i) => [`${name}${from + i}_png`, draw(from + i)]));

/** A sign on a small stone. */
function stone(icon: string, quality: number, size = 40): Sketch {
  const [light, base, dark] = qualities[quality];
  const s = new Sketch(size, size);
  s.box(2, 2, size - 4, size - 4, size * 0.3, { fill: s.down(light, base, dark), stroke: night.deep, line: 3 });
  sign(s, icon, size * 0.18, size * 0.18, size * 0.64, { light: '#ffffff', base: '#fff4dc', dark });
  return s;
}

/** A word on a ribbon. */
function ribbon(text: string, quality: number): Sketch {
  const [light, base, dark] = qualities[quality];
  const width = 22 + 13 * text.length;
  const s = new Sketch(width, 30);
  s.path(`M2,4 H${width - 2} L${width - 9},15 L${width - 2},26 H2 L9,15Z`, {
    fill: s.down(light, base, dark),
    stroke: night.deep,
    line: 2.4,
  });
  s.text(width / 2, 22, 18, text, { fill: '#ffffff', stroke: dark, line: 0.5 });
  return s;
}

/** A grade on a round seal. */
function seal(grade: string, quality: number): Sketch {
  const [light, base, dark] = qualities[quality];
  const s = new Sketch(80, 80);
  const size = 56 - 9 * grade.length;
  s.circle(40, 40, 36, { fill: s.down(light, base, dark), stroke: night.deep, line: 4 });
  s.circle(40, 40, 31, { stroke: gold.shine, line: 2 });
  s.text(40, 40 + size * 0.35, size, grade, { fill: '#ffffff', stroke: dark, line: 2 });
  return s;
}

/** What a gem is set into. It is turned to the place that the gem fits: the point shows there. */
function gemFrame(level: number): Sketch {
  const [light, base, dark] = qualities[Math.min(11, level)];
  const s = new Sketch(120, 120);
  const d = 'M38,6 H82 L114,38 V82 L82,114 H38 L6,82 V38Z';
  s.path(d, { stroke: night.deep, line: 11 });
  s.path(d, { stroke: s.down(light, base, dark), line: 7 });
  s.path('M60,-2 L76,10 L60,22 L44,10Z', { fill: s.down(gold.shine, gold.base), stroke: gold.line, line: 3 });
  return s;
}

/** Any hero of a quality: only his outline is known. */
function somebody(quality: number): Sketch {
  const [light, base, dark] = hueOf(quality);
  const s = new Sketch(110, 110);
  const clip = s.clip('<circle cx="55" cy="55" r="53"/>');
  s.circle(55, 55, 53, { fill: s.round([0.5, 0.35, 0.75], light, base, dark) });
  s.draw(
    `<g clip-path="${clip}" fill="${night.deep}" opacity="0.75"><circle cx="55" cy="46" r="23"/><path d="M12,114 Q14,72 55,72 Q96,72 98,114Z"/></g>`,
  );
  s.text(55, 62, 44, '?', { fill: '#ffffff', stroke: dark, line: 1 });
  return s;
}

/** More than before, or less. */
function trend(d: string, quality: number): Sketch {
  const [light, base, dark] = qualities[quality];
  const s = new Sketch(24, 24);
  s.path(d, { fill: s.down(light, base), stroke: dark, line: 3 });
  return s;
}

function chest(state: number): Sketch {
  const s = new Sketch(96, 88);
  const wood = s.down('#d88a3e', '#8a4a1c');
  const isOpen = state === 3;
  if (state === 2) s.circle(48, 46, 42, { fill: s.round([0.5, 0.5, 0.5], '#ffe78a', '#ffe78a00') });
  if (isOpen) s.box(14, 30, 68, 18, 4, { fill: '#2a1408' });
  s.path('M12,44 H84 L80,80 H16Z', { fill: wood, stroke: '#3a1c0a', line: 4 });
  s.path('M40,44 H56 V80 H40Z', { fill: s.down(gold.light, gold.dark) });
  const lid = isOpen ? 'translate(0 2) scale(1 0.62)' : '';
  s.path('M10,44 Q10,12 48,10 Q86,12 86,44Z', { fill: s.down('#eda35a', '#a05a24'), stroke: '#3a1c0a', line: 4, at: lid });
  s.path('M39,44 V11 H57 V44Z', { fill: s.down(gold.shine, gold.base), at: lid });
  if (!isOpen) s.circle(48, 44, 8, { fill: gold.shine, stroke: gold.line, line: 3 });
  return s;
}

const slotSigns = ['heart-wings', 'broadsword', 'checked-shield', 'sprint', 'spell-book', 'crown'];
const skillSigns = ['sparkles', 'checked-shield', 'crossed-swords', 'sun'];
const weights = ['D', 'C', 'B', 'A', 'S', 'SS', 'SSS'];
/** The signs of the attributes of eudemons, each with a colour of its own: red, blue, orange, green, violet. */
const attributeSigns: readonly (readonly [icon: string, quality: number])[] = [
  ['biceps', 5],
  ['water-drop', 2],
  ['wind-slap', 4],
  ['healing', 1],
  ['checked-shield', 3],
];
const eudemonSigns = ['beast-eye', 'flame', 'water-drop', 'three-leaves', 'lightning-trio'];

const sketches: Record<string, Sketch> = {
  // Talents by the place that they fit, gems by their level.
  ...numbered('ywbg091_3', 6, (i) => stone(slotSigns[i - 1], 2)),
  ...numbered('ywbg735_', 12, gemFrame),

  // How good the skills of a rune are.
  ...numbered('ywwd286_', 3, (i) => ribbon(['Fine', 'Rare', 'Best'][i - 1], 2 + i)),
  ...numbered('ywwd306_', 5, (i) => ribbon(['Fine', 'Rare', 'Best', 'Epic', 'Myth'][i - 1], 2 + i)),

  // Eudemons: aptitude, weights of attributes, kinds of skills, their own kind.
  ...numbered('ywtybg032_', weights.length, (i) => seal(weights[i - 1], i)),
  ...numbered('ywtybg033_', weights.length, (i) => ribbon(weights[i - 1], i)),
  ...numbered('ywtybg034_', 4, (i) => stone(skillSigns[i - 1], i + 1)),
  ...numbered('ywtybg036_', 5, (i) => stone(eudemonSigns[i], i + 1), 0),

  // Skills that several cast together, and special ones.
  ywtywd002_png: ribbon('Together', 5),
  ...numbered('ywtywd002_', 4, (i) => ribbon(['Special', 'Secret', 'Holy', 'Dark'][i - 1], 2 + i)),

  // The attributes of eudemons: strength, mana, dexterity, recovery, guard.
  ...numbered('ywbg033_', attributeSigns.length, (i) => stone(attributeSigns[i - 23][0], attributeSigns[i - 23][1], 64), 23),

  // Notices of goals, their stars, chests, heroes of whom only the star is known, a god weapon that nobody has.
  ywbg370_4_png: signPicture('laurel-crown', 76),
  ywbg370_5_png: signPicture('sun', 76, dyed(4)),
  ufbg148_1_png: goldStar(84, false).sketch,
  ufbg148_2_png: goldStar(84).sketch,
  ...numbered('chest_', 3, chest),

  // Who has won and who has lost a fight, and what that has changed.
  ywwd189_1_png: stone('laurel-crown', 6, 66),
  ywwd189_2_png: stone('broken-shield', 0, 66),
  ...numbered('ywbg796_', 3, (i) => stone('daemon-skull', [2, 3, 4][i - 1], 96)),
  ywbg376_1_png: trend('M12,3 L21,19 H3Z', 1),
  ywbg376_2_png: trend('M12,21 L3,5 H21Z', 5),
  ...numbered('item_200', 9, somebody),
  ywbg752_0_png: signPicture('broadsword', 64, dyed(0)),
};

export const marks: Record<string, Piece> = Object.fromEntries(Object.entries(sketches).map(([key, sketch]) => [key, { sketch }]));
