import { gold, ink, night, paper } from '#world/content/art/palette';
import { TEXT_FACE } from '#world/content/art/Sketch';
import { sign } from '#world/content/art/signs';
import { type MoodName, plainScenery, Sketch } from '#world/content/kit';

const WIDTH = 560;
const HEIGHT = 420;

/** One step of a guide: a phone with an icon on its screen, and beside it the step's number and some lines of text. */
function guideStep(mood: MoodName, number: number, signName: string, lines: readonly string[]): Sketch {
  const s = new Sketch(WIDTH, HEIGHT).place(plainScenery(mood, WIDTH, HEIGHT, number + 4), 0, 0);
  s.box(0, 0, WIDTH, HEIGHT, 0, { fill: night.deep, opacity: 0.45 });
  s.box(56, 40, 190, 340, 28, { fill: night.deep, stroke: gold.base, line: 5 });
  s.box(70, 70, 162, 272, 10, { fill: s.down(night.light, night.dark) });
  s.box(126, 52, 50, 7, 3, { fill: night.mist }).circle(151, 360, 9, { stroke: night.mist, line: 3 });
  sign(s, signName, 91, 146, 120);
  s.circle(400, 110, 34, { fill: s.down(gold.light, gold.base), stroke: gold.line, line: 4 });
  s.text(400, 125, 42, String(number), { fill: ink.base });
  for (const pen of [{ stroke: night.deep, line: 6 }, { fill: paper.light }])
    for (const [i, line] of lines.entries()) s.text(400, 205 + 42 * i, 29, line, { family: TEXT_FACE, ...pen });
  return s;
}

/** The pictures of a guide by their keys, in order. A slash in the text starts a new line. */
export const guidePictures = (
  mood: MoodName,
  steps: Record<string, readonly [sign: string, words: string]>,
  first = 1,
): Record<string, Sketch> =>
  Object.fromEntries(Object.entries(steps).map(([key, [name, words]], i) => [key, guideStep(mood, first + i, name, words.split('/'))]));
