import { gold, night } from '#world/content/art/palette';
import { medal, Sketch } from '#world/content/kit';

const INK = gold.line;
const stroke = { stroke: INK, line: 3.5 };
const LEFT = 23;
const RIGHT = 41;

type Feature = (s: Sketch) => unknown;
type Eye = (s: Sketch, x: number) => unknown;

const open: Eye = (s, x) => s.oval(x, 27, 3.2, 4.6, { fill: INK });
const glad: Eye = (s, x) => s.path(`M${x - 5} 29 Q${x} 20 ${x + 5} 29`, stroke);
const shut: Eye = (s, x) => s.path(`M${x - 5} 26 Q${x} 32 ${x + 5} 26`, stroke);
const wide: Eye = (s, x) => s.circle(x, 26, 6.5, { fill: '#ffffff', stroke: INK, line: 2 }).circle(x, 26, 2.6, { fill: INK });
const heart: Eye = (s, x) => s.path(`M${x} 34 C${x - 13} 25 ${x - 5} 16 ${x} 23 C${x + 5} 16 ${x + 13} 25 ${x} 34 Z`, { fill: '#ea4436' });
const crossed: Eye = (s, x) => s.path(`M${x - 4} 23 l8 8 m0 -8 l-8 8`, stroke);

const pair =
  (left: Eye, right = left): Feature =>
  (s) => [left(s, LEFT), right(s, RIGHT)];
const withExtra =
  (eyes: Feature, extra: Feature): Feature =>
  (s) => [eyes(s), extra(s)];

const angry = withExtra(pair(open), (s) => s.path('M16 18 L28 23 M48 18 L36 23', stroke));
const tearful = withExtra(pair(shut), (s) => s.path('M18 32 q-6 10 0 11 q6 -1 0 -11 M46 32 q-6 10 0 11 q6 -1 0 -11', { fill: '#3f97e6' }));
const shades: Feature = (s) => s.path('M10 21 H54 V26 Q52 35 43 35 Q35 35 34 26 H30 Q29 35 21 35 Q12 35 10 26 Z', { fill: night.deep });

const smile: Feature = (s) => s.path('M20 40 Q32 52 44 40', stroke);
const laugh: Feature = (s) => s.path('M18 38 H46 Q44 53 32 53 Q20 53 18 38 Z', { fill: '#8f1518', stroke: INK, line: 2 });
const frown: Feature = (s) => s.path('M22 48 Q32 38 42 48', stroke);
const flat: Feature = (s) => s.path('M23 44 H41', stroke);
const round: Feature = (s) => s.oval(32, 46, 5, 6, { fill: INK });
const tongue = withExtra((s) => s.path('M27 45 V50 Q32 58 38 50 V45 Z', { fill: '#f052a6' }), smile);

/** The eyes and the mouth of each face, from "#1#" on. */
const FACES: readonly (readonly [Feature, Feature])[] = [
  [pair(open), smile],
  [pair(glad), laugh],
  [pair(open, glad), smile],
  [pair(open), laugh],
  [pair(heart), laugh],
  [pair(glad), smile],
  [shades, smile],
  [pair(open, glad), tongue],
  [pair(wide), round],
  [tearful, frown],
  [angry, frown],
  [pair(shut), round],
  [pair(open), flat],
  [pair(open), frown],
  [tearful, laugh],
  [pair(crossed), round],
  [angry, laugh],
  [pair(heart), smile],
  [pair(wide), flat],
  [pair(shut), smile],
  [pair(crossed), tongue],
  [shades, flat],
  [pair(glad), tongue],
  [pair(wide), frown],
];

function face(features: readonly Feature[]): Sketch {
  const s = new Sketch(64, 64);
  s.circle(32, 32, 29, { fill: s.down(gold.shine, '#ffd23c', gold.base), stroke: INK, line: 3 });
  for (const draw of features) draw(s);
  return s;
}

/** The faces, and the icons of the channels: system, world, guild, private, and between servers. */
export const pictures = () => ({
  ...Object.fromEntries(FACES.map((features, i) => [`emoji_${i + 1}_png`, face(features)])),
  ywbattlewd039_1_png: medal('gold', 'ringing-bell'),
  ywbattlewd039_2_png: medal('sea', 'talk'),
  ywbattlewd039_3_png: medal('forest', 'rally-the-troops'),
  ywbattlewd039_4_png: medal('rose', 'envelope'),
  ywbattlewd039_5_png: medal('void', 'portal'),
});
