/** Frames, grounds, stars and signs that tell what something is worth and where it belongs. */

import { qualityConstants } from '#game/data/constants/quality';
import type { Piece } from '../build/Content';
import { QUALITIES } from '../tables/heroRows';
import { gold, hueOf, night, qualities } from './palette';
import { Sketch } from './Sketch';
import { dyed, sign, signPicture } from './signs';
import { goldStar, star } from './theme';

/**
 * Highest quality drawn here. LETTERS needs an entry for each number from 0 to 11, because
 * qualityLetters reads the length of the text it finds there and would throw without one.
 */
const MAX_QUALITY = 11;
/**
 * Calls draw for the qualities 0 to 11 and joins the results into one record. The keys must
 * contain the quality, as a later picture replaces an earlier one of the same key.
 */
const eachQuality = (draw: (quality: number) => Record<string, Sketch>): Record<string, Piece> =>
  Object.assign({}, ...Array.from({ length: MAX_QUALITY + 1 }, (_, quality) => wrap(draw(quality))));

/**
 * Turns plain sketches into pieces that have no grid. A piece that needs a grid, like those of
 * layer, has to be built directly.
 */
const wrap = (sketches: Record<string, Sketch>): Record<string, Piece> =>
  Object.fromEntries(Object.entries(sketches).map(([key, sketch]) => [key, { sketch }]));

/** The ground of an item slot. */
function slotGround(quality: number): Sketch {
  const [, base, dark] = hueOf(quality);
  const s = new Sketch(110, 110);
  // An opaque ground comes first, since the gradient above it is partly transparent and lets the
  // dark colour through towards the rim.
  s.box(3, 3, 104, 104, 17, { fill: dark });
  // The two digits added to the base colour are its opacity: d8 is 216/255, about 0.85, 80 about
  // 0.5 and 10 about 0.06. This works only while the palette gives colours of six digits.
  s.box(3, 3, 104, 104, 17, { fill: s.round([0.5, 0.4, 0.68], `${base}d8`, [`${base}80`, 0.55], `${base}10`) });
  return s;
}

/** And its frame, which lies over the item. */
function slotFrame(quality: number): Sketch {
  const [light, base, dark] = hueOf(quality);
  const s = new Sketch(110, 110);
  // No fill is given, so the pen uses "none" and the item stays visible. Half of the line lies
  // outside the box: 4 - 4 = 0 and 106 + 4 = 110, so the frame just fits the sketch.
  s.box(4, 4, 102, 102, 17, { stroke: '#141a36', line: 8 });
  // Narrower than the line below it, which leaves a dark edge of (8 - 5) / 2 = 1.5 on both sides.
  s.box(4, 4, 102, 102, 17, { stroke: s.down(light, base, dark), line: 5 });
  s.box(8, 8, 94, 94, 13, { stroke: '#ffffff', line: 1.2, opacity: 0.45 });
  // From quality 5 on, a gold stud sits on each corner. Its tip reaches 10 - 9 = 1 and half its
  // outline takes the last unit, so a larger stud would be cut off.
  if (quality >= 5)
    for (const [x, y] of [
      [10, 10],
      [100, 10],
      [10, 100],
      [100, 100],
    ])
      s.path('M0,-9 L9,0 L0,9 L-9,0Z', { fill: s.down(gold.shine, gold.base), stroke: gold.line, line: 2, at: `translate(${x} ${y})` });
  return s;
}

/** A round head is framed by a ring. */
function headRing(quality: number): Sketch {
  const [light, base, dark] = hueOf(quality);
  const s = new Sketch(120, 120);
  s.circle(60, 60, 54, { stroke: '#141a36', line: 10 });
  s.circle(60, 60, 54, { stroke: s.down(light, base, dark), line: 7 });
  s.circle(60, 60, 50, { stroke: '#ffffff', line: 1.2, opacity: 0.5 });
  return s;
}

/** The letters of each quality, named after the stars that have it. */
const LETTERS = ['', 'N', 'N', 'R', 'SR', 'SSR', 'UR', 'LR', 'HUR', 'HUR', 'HUR', 'HUR'];

/**
 * The width grows with the text: "SR" gives 28 + 32 = 60. Quality 0 has no letters and gives an
 * empty sketch 28 wide. Callers may pass another text and use the quality for the colours alone.
 */
function qualityLetters(quality: number, text = LETTERS[quality]): Sketch {
  const [light, base, dark] = hueOf(quality);
  const s = new Sketch(28 + 16 * text.length, 38);
  // The outline is a text of its own below the coloured one. SVG paints a stroke over the fill, so
  // a line this wide on the same text would eat into the letters.
  s.text(s.width / 2, 29, 28, text, { stroke: dark, fill: dark, line: 7 });
  s.text(s.width / 2, 29, 28, text, { fill: s.down(light, base) });
  return s;
}

function starOf(quality: number): Sketch {
  // Colours are taken one quality higher, so the last call, for quality 11, asks hueOf for 12.
  const [light, base, dark] = hueOf(quality + 1);
  const s = new Sketch(30, 30);
  s.path(star(13), { fill: s.down(light, base), stroke: dark, line: 2.6, at: 'translate(15 16)' });
  return s;
}

/** A round sign on a coloured stone: camps, callings. */
function medal(icon: string, [light, base, dark]: readonly [string, string, string], size = 56): Sketch {
  const s = new Sketch(size, size);
  const c = size / 2;
  // Three discs, each covering the middle of the one before. At size 56 their radii are 26, 24 and
  // 20, which leaves a dark edge of 2 and a gold ring of 4 around the stone.
  s.circle(c, c, c - 2, { fill: '#141a36' });
  s.circle(c, c, c - 4, { fill: s.down(gold.shine, gold.base, gold.dark) });
  s.circle(c, c, c - 8, { fill: s.round([0.5, 0.3, 0.8], light, base, dark) });
  sign(s, icon, size * 0.2, size * 0.2, size * 0.6, { light: '#ffffff', base: '#fff4dc', dark });
  return s;
}

/**
 * The position in this list is the camp's number in the picture key: "flame" is at index 2 and
 * becomes `ywbg091_2_png`. Reordering the list gives camps the wrong signs.
 */
export const campSigns: readonly (readonly [icon: string, colours: readonly [string, string, string]])[] = [
  ['world', ['#e8ecf8', '#8a96b8', '#3a4468']],
  ['water-drop', ['#b8ecff', '#3a9ae8', '#12468a']],
  ['flame', ['#ffd0a0', '#f0602a', '#8a1c10']],
  ['three-leaves', ['#d8ffb0', '#58b83a', '#1f6a22']],
  ['lightning-trio', ['#fff4a0', '#e8b020', '#7a4a08']],
  ['sun', ['#fffbe0', '#ffc84a', '#a8680c']],
  ['evil-moon', ['#e8c8ff', '#8a4ad8', '#3a1470']],
  ['beast-eye', ['#e8d8c0', '#a87a4a', '#4a2c14']],
  ['crown', ['#ffe0f0', '#e84a9a', '#80164a']],
];

/**
 * Here too the index goes into the key, and each sign is stored under two names.
 */
const callings = ['swordman', 'broadsword', 'wizard-staff', 'health-normal', 'checked-shield'];

function corner(): Sketch {
  const s = new Sketch(40, 40);
  s.path('M4,36 Q4,4 36,4', { stroke: gold.line, line: 9 });
  s.path('M4,36 Q4,4 36,4', { stroke: s.slant(gold.shine, gold.base, gold.dark), line: 5 });
  return s;
}

function headFrame(): Sketch {
  const s = new Sketch(132, 132);
  s.circle(66, 66, 58, { stroke: gold.line, line: 13 });
  // Stops without a position are spread evenly, here at 0, 1/3, 2/3 and 1, so the ring is darkest
  // at two thirds and lighter again at the bottom.
  s.circle(66, 66, 58, { stroke: s.down(gold.shine, gold.base, gold.dark, gold.base), line: 9 });
  s.path(star(13), { fill: '#ffffff', stroke: gold.line, line: 3, at: 'translate(66 10)' });
  return s;
}

function vip(level: number): Sketch {
  // Levels 1, 2 and 3 take the colours of the qualities 3, 4 and 5. Any other level finds no
  // colours, and taking them apart throws.
  const [light, base, dark] = qualities[[3, 4, 5][level - 1]];
  const s = new Sketch(86, 36);
  s.box(2, 2, 82, 32, 16, { fill: s.down(light, base, dark), stroke: gold.line, line: 3 });
  s.text(28, 26, 21, 'VIP', { fill: '#ffffff', stroke: dark, line: 0.6 });
  return s;
}

function chipFlag(): Sketch {
  const s = new Sketch(34, 34);
  s.path('M6,6 L20,4 L18,14 L30,16 L28,30 L16,28 L18,18 L4,20Z', { fill: s.down('#d8f0ff', '#5aa8f0'), stroke: night.deep, line: 3 });
  return s;
}

/** Where a number of a card stands: the ground and the frame of a portrait. */
function bustFrame(step: number, isFrame: boolean): Sketch {
  const [light, base, dark] = qualities[step];
  const s = new Sketch(200, 280);
  if (isFrame) {
    s.box(5, 5, 190, 270, 18, { stroke: '#141a36', line: 10 });
    s.box(5, 5, 190, 270, 18, { stroke: s.down(light, base, dark, base), line: 7 });
    // Both stops have the same colour and differ only in opacity, from 0 to about 0.82, so the
    // foot of the portrait darkens gradually.
    s.box(9, 196, 182, 74, 12, { fill: s.down('#0a0f2800', '#0a0f28d0') });
  } else {
    s.box(4, 4, 192, 272, 18, { fill: s.round([0.5, 0.35, 0.75], light, base, dark) });
    // Twelve wedges, 30 degrees apart, start at (100, 110). They are 260 long, while the farthest
    // corner of the ground is about 192 away, so they always reach the edge and need the clip
    // below.
    const rays = Array.from(
      { length: 12 },
      (_, i) => `<path d="M0,0 L-16,-260 L16,-260Z" transform="translate(100 110) rotate(${i * 30})"/>`,
    );
    const clip = s.clip('<rect x="4" y="4" width="192" height="272" rx="18"/>');
    // The opacity belongs to the group, so the rays don't add up to a brighter spot where they
    // overlap at the centre.
    s.draw(`<g clip-path="${clip}" fill="#ffffff" opacity="0.1">${rays.join('')}</g>`);
  }
  return s;
}

/** Health in layers, the last one first; the trailing layer is pale. */
function layer([light, base, dark]: readonly [string, string, string]): Piece {
  const s = new Sketch(24, 20);
  s.box(0, 0, 24, 20, 9, { fill: s.down(light, [base, 0.5], dark) });
  s.box(4, 3, 16, 5, 2.5, { fill: '#ffffff', opacity: 0.5 });
  // The grid marks a middle of 2 by 2: 11 + 2 + 11 = 24 across and 9 + 2 + 9 = 20 down. The
  // corners, with their radius of 9, lie outside it.
  return { sketch: s, grid: [11, 9, 2, 2] };
}

/**
 * The number in a key is not the quality. For `ywbg469_2_1` to `ywbg469_2_5` the quality is 6
 * minus the last digit, so `_2` takes 4, and 0 stays 0.
 */
const layers = Object.fromEntries(
  [
    ['ufbg088_4', 1],
    ['ufbg088_7', 4],
    ['ufbg088_6', 3],
    ['ufbg088_5', 2],
    ['ufbg088_2', 5],
    ['ufbg088_3', 0],
    ['ywbg469_2_1', 5],
    ['ywbg469_2_2', 4],
    ['ywbg469_2_3', 3],
    ['ywbg469_2_4', 2],
    ['ywbg469_2_5', 1],
    ['ywbg469_2_0', 0],
  ].map(([name, quality]) => [`${name}_png`, layer(qualities[Number(quality)])]),
);

/** A map on the way through a chapter: ahead, reached, behind. */
const mapMarks = (size: number, name: string): Record<string, Sketch> =>
  Object.fromEntries(
    [qualities[0], qualities[4], qualities[1]].flatMap((colours, look) => {
      // One sketch serves two keys, with and without "a". The look follows the name directly: look
      // 0 of `ywbattlebg043_1` is `ywbattlebg043_10_png`.
      const sketch = medal(['padlock', 'crossed-swords', 'check-mark'][look], colours, size);
      return [
        [`${name}${look}_png`, sketch],
        [`${name}${look}a_png`, sketch],
      ];
    }),
  );

const fightCard = (quality: number): Sketch => signPicture('fast-forward-button', 64, dyed(quality));

/** What the screen around the running map shows. */
export const badges: Record<string, Piece> = {
  ...wrap({ ...mapMarks(54, 'ywbattlebg043_1'), ...mapMarks(84, 'ywbattlebg043_2') }),
  ...eachQuality((quality) => ({
    [`ywtybg017_${quality}_png`]: slotGround(quality),
    [`ywtybg018_${quality}_png`]: slotFrame(quality),
  })),
  ...wrap({
    ywtybg017_9a_png: slotGround(9),
    ywtybg018_9a_png: slotFrame(9),
    ywtybg017_9b_png: slotGround(10),
    ywtybg018_9b_png: slotFrame(10),
    HeadFrame_0_png: headFrame(),
    chip_flag_png: chipFlag(),
    ywbg358_1_png: vip(1),
    ywbg358_2_png: vip(2),
    ywbg358_3_png: vip(3),
    time_limit_png: signPicture('hourglass', 34, dyed(4)),
    ywbattlewd019_13_1_png: fightCard(4),
    ywbattlewd019_13_2_png: fightCard(3),
  }),
};

/** What is drawn around a hero's head. */
export const heroBadges: Record<string, Piece> = {
  ...layers,
  ...eachQuality((quality) => ({
    [`ywtybg013_${quality}_png`]: headRing(quality),
    [`ywtybg014_${quality}_png`]: qualityLetters(quality),
    [`ywtybg001_${quality}_png`]: starOf(quality),
    [`ywtybg028_${quality}_png`]: headRing(quality),
  })),
  ...wrap({
    ywtybg030_8_png: medal('flat-star', qualities[6], 44),
    ywtybg030_9_png: medal('flat-star', qualities[7], 44),
    head_corner_png: corner(),
    ywbg683_png: goldStar(30).sketch,
  }),
  ...wrap(Object.fromEntries(campSigns.map(([icon, colours], camp) => [`ywbg091_${camp}_png`, medal(icon, colours)]))),
  ...wrap(
    Object.fromEntries(
      callings.flatMap((icon, calling) =>
        ['ywtybg016', 'or024'].map((name) => [`${name}_${calling}_png`, medal(icon, ['#dfe8ff', '#5a6ea8', '#26335f'], 44)]),
      ),
    ),
  ),
  ...wrap(
    Object.fromEntries(
      QUALITIES.map((name, star) => [`quality_${star}_png`, qualityLetters(Math.max(1, qualityConstants.GetCardQua(star)), name)]),
    ),
  ),
};

/** The frames of the busts in lists of heroes, by their step. */
export const bustFrames = wrap(
  Object.fromEntries(
    [1, 2, 3, 4, 5].flatMap((step) => [
      [`bust_frame_${step}_png`, bustFrame(step, true)],
      [`bust_base_${step}_png`, bustFrame(step, false)],
    ]),
  ),
);
