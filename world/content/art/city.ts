/*
 * Paints one tall picture from back to front: a distant landscape, a wooded hill over it, then
 * four streets with stones and trees, each covering what lies behind. The seeds are fixed, so
 * every build gives the same city. The hill, the stones and the trees share one source of chance,
 * so an extra draw from it changes everything that is drawn later.
 */
import { chance } from './chance';
import { drawRidge, growing, landscape } from './landscape';
import { Sketch } from './Sketch';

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
  // Placing a sketch renames its fills, which would otherwise clash with those of the city.
  s.place(hill, 0, 460);
  // Paved streets from terrace to terrace, and trees between them.
  for (const y of [646, 854, 1050, 1240]) {
    // The street's own outline, 8 lower and faint, is its shadow and must come first.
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
      // Trees are set 132 to 154 below the street's y, past its lower edge. The next street is
      // drawn later and covers what reaches into it.
      s.path(growing.trees(x, y + 140 + random(-8, 14), size, random), { fill: s.down('#9adc70', '#3f8a40'), stroke: '#2c5a2a', line: 2 });
    }
  }
  return s;
}
