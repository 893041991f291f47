import { gold } from './palette';
import { Sketch } from './Sketch';
import { outline, signPicture } from './signs';
import { spark, star } from './theme';

const SIZE = 96;

/** A cut stone: light from the upper left. */
function stone(s: Sketch, [light, base, dark]: readonly [string, string, string], scale = 1): void {
  const at = `translate(48 48) scale(${scale}) translate(-48 -48)`;
  const facet = (d: string, fill: string) => s.path(d, { fill, at });
  s.path('M28,14 L68,14 L90,40 L48,88 L6,40Z', { fill: dark, stroke: dark, line: 7, at });
  facet('M28,14 L68,14 L64,38 L32,38Z', light);
  facet('M28,14 L32,38 L6,40Z', base);
  facet('M68,14 L90,40 L64,38Z', base);
  facet('M32,38 L64,38 L48,88Z', base);
  facet('M6,40 L32,38 L48,88Z', light);
  facet('M90,40 L64,38 L48,88Z', dark);
  s.path('M30,18 L50,18 L46,34 L34,34Z', { fill: '#ffffff', opacity: 0.65, at });
  s.path(spark(11, 0.16), { fill: '#ffffff', at: `${at} translate(72 24)` });
}

const drawings: Readonly<Record<string, (s: Sketch) => void>> = {
  coin: (s) => {
    for (const [x, y] of [
      [34, 60],
      [60, 62],
      [48, 40],
    ]) {
      s.circle(x, y + 3, 27, { fill: gold.line });
      s.circle(x, y, 27, { fill: s.down(gold.shine, gold.base, gold.dark), stroke: gold.line, line: 3 });
      s.circle(x, y, 19, { stroke: gold.dark, line: 2.4 });
      s.path(star(12), { fill: gold.dark, at: `translate(${x} ${y + 1})` });
      s.path(star(12), { fill: gold.shine, at: `translate(${x} ${y - 1})` });
    }
  },
  diamond: (s) => stone(s, ['#e8fbff', '#6ac8ff', '#1a5ab8']),
  gem: (s) => stone(s, ['#ffe6f6', '#ff86cc', '#a82a86']),
  ruby: (s) => stone(s, ['#ffd8d0', '#f0504a', '#901828'], 0.9),
  sapphire: (s) => stone(s, ['#d8e4ff', '#4a7af0', '#1a2a90'], 0.9),
  emerald: (s) => stone(s, ['#d8ffe0', '#3ac870', '#0f6a3a'], 0.9),
  exp: (s) => {
    s.path(star(44), { fill: '#1d4c12', stroke: '#1d4c12', line: 6, at: 'translate(48 52)' });
    s.path(star(44), { fill: s.down('#f0ffb8', '#7ad040', '#3a8a22'), at: 'translate(48 52)' });
    s.text(48, 63, 27, 'XP', { fill: '#1d4c12', stroke: '#1d4c12', line: 6 });
    s.text(48, 63, 27, 'XP', { fill: '#fffff0' });
  },
  book: (s) => {
    s.path('M14,20 Q32,10 48,22 Q64,10 82,20 L82,76 Q64,66 48,78 Q32,66 14,76Z', { fill: '#2a66c8', stroke: '#10265c', line: 5 });
    s.path('M20,22 Q34,15 46,25 L46,70 Q34,61 20,68Z', { fill: s.across('#fff8e0', '#e8d0a0') });
    s.path('M76,22 Q62,15 50,25 L50,70 Q62,61 76,68Z', { fill: s.across('#e8d0a0', '#fff8e0') });
    s.path(spark(15, 0.18), { fill: '#ffb43a', stroke: '#8a4a08', line: 2, at: 'translate(63 43)' });
  },
  scroll: (s) => {
    s.path('M24,18 L74,18 L70,78 L20,78Z', { fill: s.down('#fff6d8', '#ecd29a'), stroke: '#6a4418', line: 5 });
    s.box(16, 10, 64, 15, 7, { fill: s.down('#f0c878', '#a8702a'), stroke: '#6a4418', line: 4 });
    s.box(12, 70, 64, 15, 7, { fill: s.down('#f0c878', '#a8702a'), stroke: '#6a4418', line: 4 });
    s.path('M32,38 L62,38 M31,48 L61,48 M30,58 L50,58', { stroke: '#a8702a', line: 4 });
  },
  stone: (s) => {
    s.path('M48,8 L78,30 L74,70 L48,90 L20,68 L18,28Z', { fill: s.slant('#ffd8a0', '#f07a2a', '#8a2a08'), stroke: '#4a1404', line: 6 });
    s.path('M48,14 L72,32 L50,46 L24,30Z', { fill: '#fff0d0', opacity: 0.7 });
    s.path(spark(20, 0.2), { fill: '#fffbe0', at: 'translate(49 52)' });
  },
};

/** A sign in a rim of light, since the slot around it may have its colour. */
function lit(icon: string): Sketch {
  const s = new Sketch(SIZE, SIZE);
  const at = `translate(${SIZE * 0.08} ${SIZE * 0.08}) scale(${(SIZE * 0.84) / 512})`;
  s.path(outline(icon), { fill: '#fff6da', stroke: '#fff6da', line: 76, opacity: 0.6, at });
  return s.place(signPicture(icon, SIZE), 0, 0);
}

/** What somebody sees in the bag. */
export function itemPicture(icon: string): Sketch {
  const own = drawings[icon.replace('own:', '')];
  if (!icon.startsWith('own:')) return lit(icon);
  if (!own) throw new Error(`there is no drawing "${icon}"`);
  const s = new Sketch(SIZE, SIZE);
  own(s);
  return s;
}

export function unknownItem(): Sketch {
  const s = new Sketch(SIZE, SIZE);
  s.text(48, 74, 78, '?', { fill: '#2a3050', stroke: '#2a3050', line: 12 });
  s.text(48, 74, 78, '?', { fill: '#dfe6ff' });
  return s;
}
