/** Drawings of decorations, in the colour of a quality and with a sign of the icon set. */

import { dyed, sign } from '#world/content/art/signs';
import type { MoodName } from '#world/content/kit';
import { lettering, medal, Sketch } from '#world/content/kit';

export function headFrame(quality: number, emblem: string): Sketch {
  const s = new Sketch(132, 132);
  const { light, base, dark } = dyed(quality);
  s.circle(66, 66, 57, { stroke: dark, line: 15 });
  s.circle(66, 66, 57, { stroke: s.down(light, base, light), line: 10 });
  for (const x of [0, 92]) sign(s, emblem, x, 4, 40, dyed(quality));
  return s;
}

export function ribbon(quality: number, emblem: string): Sketch {
  const s = new Sketch(210, 38);
  const { light, base, dark } = dyed(quality);
  s.path('M2 3 H208 L198 19 L208 35 H2 L12 19 Z', { fill: s.across(dark, base, dark), stroke: light, line: 2 });
  sign(s, emblem, 168, 5, 28);
  return s;
}

export function bubble(quality: number) {
  const s = new Sketch(60, 60);
  const { light, base } = dyed(quality);
  s.box(3, 3, 54, 54, 18, { fill: s.down('#ffffff', light), stroke: base, line: 5 });
  return { sketch: s, grid: [29, 29, 2, 2] as const };
}

export const face = (mood: MoodName, emblem: string): Sketch => medal(mood, emblem, 120);

/** The signs for the state of the chosen decoration. */
export const badges = () => ({
  ywwd524_1_png: lettering('Owned', 'sea', 30),
  ywwd524_2_png: lettering('In the bag', 'gold', 30),
  ywwd524_3_png: lettering('In use', 'forest', 30),
});
