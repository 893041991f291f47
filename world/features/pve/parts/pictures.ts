/** The pictures of a tower's floors. */
import { moods } from '#world/content/art/moods';
import { type MoodName, Sketch } from '#world/content/kit';

const WIDTH = 720;
const HEIGHT = 260;
const BRICK_WIDTH = 72;
const BRICK_HEIGHT = 36;
const LEDGE = 46;
const SHADE = '#0d1330';

/** A wall with two windows, which show the sky of a mood. */
export function hall(mood: MoodName): Sketch {
  const { land, sky, light } = moods[mood];
  const s = new Sketch(WIDTH, HEIGHT);
  s.box(0, 0, WIDTH, HEIGHT, 0, { fill: land[2] });
  for (let row = 0; row * BRICK_HEIGHT < HEIGHT; row++)
    for (let x = row % 2 ? -BRICK_WIDTH / 2 : 0; x < WIDTH; x += BRICK_WIDTH) {
      const wear = ['ff', 'd0', 'e8', 'b8'][(row * 3 + Math.floor((x + BRICK_WIDTH) / BRICK_WIDTH) ** 2) % 4];
      s.box(x + 2, row * BRICK_HEIGHT + 2, BRICK_WIDTH - 4, BRICK_HEIGHT - 4, 5, { fill: land[1] + wear });
    }
  for (const x of [170, 350]) {
    s.path(`M${x - 44} 170 V92 a44 50 0 0 1 88 0 V170Z`, {
      fill: s.down(...sky.slice(1).filter((colour) => colour !== undefined)),
      stroke: land[0],
      line: 8,
    });
    s.path(`M${x} 44 V170 M${x - 44} 112 H${x + 44}`, { stroke: land[2], line: 5 });
  }
  s.oval(260, 214, 260, 60, { fill: s.round([0.5, 0.5, 0.5], `${light}50`, `${light}00`) });
  s.box(0, 0, WIDTH, 90, 0, { fill: s.down(`${SHADE}c0`, `${SHADE}00`) });
  for (const x of [-10, WIDTH - 18]) s.box(x, -4, 28, HEIGHT + 8, 0, { fill: s.across(land[2], land[0], land[2]), stroke: SHADE, line: 2 });
  return s;
}

/** The ground on which the monsters stand. */
export function ledge(mood: MoodName): Sketch {
  const { land, dye } = moods[mood];
  const s = new Sketch(WIDTH, LEDGE);
  s.box(0, 0, WIDTH, LEDGE, 0, { fill: s.down(land[0], land[2]) });
  for (let x = 45; x < WIDTH; x += 90) s.path(`M${x} 12 V${LEDGE}`, { stroke: `${SHADE}80`, line: 3 });
  s.box(0, 0, WIDTH, 10, 0, { fill: s.down(dye.light, dye.base) });
  return s.box(0, LEDGE - 4, WIDTH, 4, 0, { fill: SHADE });
}

/** A transparent colour of a mood, which is stronger at the lower end. */
export function veil(mood: MoodName): Sketch {
  const s = new Sketch(WIDTH / 4, HEIGHT / 4);
  return s.box(0, 0, WIDTH / 4, HEIGHT / 4, 0, { fill: s.down(`${moods[mood].dye.base}00`, `${moods[mood].dye.base}60`) });
}

/** Covers the floors that the player cannot reach yet. */
export function fog(): Sketch {
  const s = new Sketch(WIDTH, HEIGHT);
  s.box(0, 0, WIDTH, HEIGHT, 0, { fill: `${SHADE}80` });
  for (let n = 0; n < 7; n++)
    s.oval(20 + n * 115, n % 2 ? 190 : 150, 150, 64, { fill: s.round([0.5, 0.5, 0.5], '#c8d2f470', '#c8d2f400') });
  return s;
}
