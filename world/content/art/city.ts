import type { Piece } from '../build/Content';
import { chance } from './chance';
import { drawRidge, growing, landscape } from './landscape';
import { gold } from './palette';
import { Sketch } from './Sketch';

const roofs: readonly (readonly [light: string, base: string, dark: string])[] = [
  ['#7ab0f0', '#3f6fc8', '#1f3a7a'],
  ['#f08a70', '#c8443a', '#741c1c'],
  ['#a8d878', '#5a9a3c', '#2c5a1e'],
  ['#c8a0f0', '#8450c0', '#43246e'],
  ['#ffd88a', '#e09a30', '#8a4a10'],
  ['#9ad8d0', '#3c9a98', '#1a5456'],
];

/** A house of the city, with a round place over its door for a sign. */
function house([light, base, dark]: readonly [string, string, string]): Sketch {
  const s = new Sketch(210, 200);
  const line = '#33203a';
  s.oval(105, 182, 98, 15, { fill: '#0a0f28', opacity: 0.35 });
  // Side towers, the hall, its roof and steps.
  for (const x of [30, 180]) {
    s.box(x - 20, 84, 40, 94, 3, { fill: s.across('#fff4dc', '#d8bf98'), stroke: line, line: 3 });
    s.path(`M${x - 27},88 Q${x - 10},60 ${x},34 Q${x + 10},60 ${x + 27},88Z`, { fill: s.across(light, base, dark), stroke: line, line: 3 });
    s.box(x - 6, 104, 12, 22, 6, { fill: '#ffd86a', stroke: line, line: 2 });
    s.path(`M${x},34 L${x},16 L${x + 16},22 L${x},28`, { fill: gold.base, stroke: line, line: 2.4 });
  }
  s.box(42, 92, 126, 86, 3, { fill: s.down('#fff8e8', '#e4cda4'), stroke: line, line: 3 });
  s.path('M28,98 Q76,84 105,30 Q134,84 182,98 Q105,110 28,98Z', { fill: s.down(light, base, dark), stroke: line, line: 3 });
  s.path('M48,94 Q86,80 105,42 Q98,78 70,97Z', { fill: '#ffffff', opacity: 0.25 });
  s.path('M84,178 L84,146 Q105,122 126,146 L126,178Z', { fill: s.down('#7a4a2a', '#4a2a18'), stroke: line, line: 3 });
  s.path('M72,186 L138,186 L130,176 L80,176Z', { fill: '#e8d8b8', stroke: line, line: 2.4 });
  s.circle(105, 84, 33, { fill: line });
  s.circle(105, 84, 30, { fill: s.down(gold.shine, gold.base, gold.dark) });
  s.circle(105, 84, 25, { fill: s.round([0.5, 0.35, 0.7], light, base, dark) });
  return s;
}

export const houses: Record<string, Piece> = Object.fromEntries(roofs.map((roof, i) => [`house_${i}_png`, { sketch: house(roof) }]));

/** The capital, as wide as two screens. */
export function city(): Sketch {
  const [width, height] = [1500, 1510];
  const s = new Sketch(width, height);
  const far = landscape(width, 620, {
    seed: 41,
    sky: ['#4a8ae0', '#8ac8f8', '#d8ecff', '#ffe8c8'],
    horizon: 0.9,
    light: { x: 0.72, y: 0.4, size: 0.05, colour: '#fff2c0' },
    clouds: '#ffffff',
    ridges: [
      { at: 0.72, rough: 0.22, colours: ['#8ab0d8', '#c8dcec'] },
      { at: 0.84, rough: 0.08, colours: ['#7a90c8', '#b0c4e0'], grows: 'spires', size: 0.42 },
    ],
  });
  s.place(far, 0, 0);
  const random = chance(42);
  const hill = new Sketch(width, 1000);
  drawRidge(hill, random, { at: 0.06, rough: 0.05, colours: ['#8ccc6a', '#4a8a44'], grows: 'trees', size: 0.11 });
  s.place(hill, 0, 460);
  // Paved streets from terrace to terrace, and trees between them.
  for (const y of [640, 825, 1010, 1195]) {
    s.path(`M0,${y + 20} Q380,${y - 20} 750,${y + 14} T1500,${y} L1500,${y + 66} Q1120,${y + 96} 750,${y + 76} T0,${y + 88}Z`, {
      fill: '#000000',
      opacity: 0.15,
      at: 'translate(0 8)',
    });
    s.path(`M0,${y + 20} Q380,${y - 20} 750,${y + 14} T1500,${y} L1500,${y + 66} Q1120,${y + 96} 750,${y + 76} T0,${y + 88}Z`, {
      fill: s.down('#f4e6c8', '#d8c09a'),
    });
    let stones = '';
    for (let i = 0; i < 70; i++)
      stones += `<ellipse cx="${Math.round(random(0, width))}" cy="${Math.round(y + random(26, 70))}" rx="${Math.round(random(8, 20))}" ry="${Math.round(random(3, 6))}"/>`;
    s.draw(`<g fill="#c4a880" opacity="0.55">${stones}</g>`);
    for (let i = 0; i < 9; i++) {
      const [x, size] = [random(0, width), random(60, 100)];
      s.path(growing.trees(x, y + 140 + random(-8, 14), size, random), { fill: s.down('#9adc70', '#3f8a40'), stroke: '#2c5a2a', line: 2 });
    }
  }
  return s;
}
