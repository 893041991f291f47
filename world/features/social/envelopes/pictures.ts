import { gold, qualities } from '#world/content/art/palette';
import { sign } from '#world/content/art/signs';
import { Sketch } from '#world/content/kit';

/** The colour of each style. Purple is for the most valuable envelopes. */
const HUES = { 1: qualities[5], 2: qualities[3] };
type Hue = (typeof HUES)[1];

const WIDTH = 420;
const HEIGHT = 560;
const SEAL = 128;

function seal(hue: Hue): Sketch {
  const s = new Sketch(SEAL, SEAL);
  s.circle(64, 64, 59, { fill: s.down(gold.shine, gold.base, gold.dark), stroke: gold.line, line: 4 });
  s.circle(64, 64, 47, { stroke: gold.dark, line: 3 });
  const [light, base, dark] = hue;
  sign(s, 'clover', 28, 28, 72, { light, base, dark });
  return s;
}

/** An envelope. Its flap ends at two fifths of its height. */
function envelope([, base, dark]: Hue): Sketch {
  const s = new Sketch(WIDTH, HEIGHT);
  s.box(6, 6, 408, 548, 30, { fill: s.down(base, dark, dark), stroke: gold.line, line: 6 });
  s.path('M9 170 Q210 290 411 170 V36 Q411 9 384 9 H36 Q9 9 9 36 Z', { fill: s.down(dark, base) });
  s.path('M9 170 Q210 290 411 170', { stroke: gold.base, line: 8 });
  return s.box(22, 22, 376, 516, 20, { stroke: gold.light, line: 2 });
}

function falling(hue: Hue): Sketch {
  const scale = 0.25;
  const s = new Sketch(WIDTH * scale, HEIGHT * scale);
  return s.place(envelope(hue), 0, 0, scale).place(seal(hue), 27, 32, 0.4);
}

export const pictures = () =>
  Object.fromEntries(
    Object.entries(HUES).flatMap(([style, hue]) =>
      [falling, envelope, seal].map((draw, i) => [`ywmain009_${i + 1}_${style}_png`, draw(hue)] as const),
    ),
  );
