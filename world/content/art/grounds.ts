import { type Chance, chance } from './chance';
import { type Growth, growing, skyline } from './landscape';
import { Sketch } from './Sketch';

/** The colours and plants of a chapter. */
export interface Ground {
  seed: number;
  /** From the zenith to the horizon. */
  sky: readonly string[];
  cloud: string;
  sun: string;
  /** Far mountains, hills and near hills, each from the crest down. */
  far: readonly [string, string];
  hills: readonly [string, string];
  grows: Growth;
  grass: readonly [light: string, base: string, dark: string];
  path: readonly [light: string, base: string];
  /** What lies about: flowers, embers, mushrooms. */
  bits: readonly string[];
}

export const grounds: Readonly<Record<number, Ground>> = {
  1: {
    seed: 3,
    sky: ['#3f9ff0', '#7cc8fa', '#c8ecff', '#fff4d8'],
    cloud: '#ffffff',
    sun: '#fff2c0',
    far: ['#8ab8d8', '#c0dcdc'],
    hills: ['#7cc46a', '#4f9a50'],
    grows: 'trees',
    grass: ['#b4e66a', '#74bd44', '#3f8432'],
    path: ['#f4dca0', '#dcb878'],
    bits: ['#ffffff', '#ffd84a', '#ff8ab0'],
  },
  2: {
    seed: 17,
    sky: ['#12204e', '#2f4a86', '#5a86a8', '#a8d0c0'],
    cloud: '#a8c8e0',
    sun: '#e0f4ff',
    far: ['#4a6f8a', '#7aa6a0'],
    hills: ['#2f6a62', '#1f4a4a'],
    grows: 'pines',
    grass: ['#6ab88a', '#3a8060', '#1d4a40'],
    path: ['#a8b8a0', '#7a9080'],
    bits: ['#8af0ff', '#d8b0ff', '#b8ffb0'],
  },
  3: {
    seed: 29,
    sky: ['#3a1238', '#8a2a48', '#e8623a', '#ffc05a'],
    cloud: '#ff9a6a',
    sun: '#ffe0a0',
    far: ['#a84a48', '#e08a50'],
    hills: ['#8a3a30', '#5a2228'],
    grows: 'ruins',
    grass: ['#f0a058', '#c06a38', '#7a3626'],
    path: ['#ffd090', '#e09a5a'],
    bits: ['#ffe05a', '#ff7a3a', '#5a2228'],
  },
};

const n = (value: number) => Math.round(value * 10) / 10;

/** Things that stand on a strip that repeats: what sticks out on one side comes in again on the other. */
function scattered(width: number, random: Chance, step: number, reach: number, draw: (x: number) => string): string {
  let all = '';
  for (let x = random(0, step); x < width; x += step * random(0.5, 1.5)) {
    const drawing = draw(x);
    all += drawing;
    if (x < reach) all += `<g transform="translate(${width} 0)">${drawing}</g>`;
    if (x > width - reach) all += `<g transform="translate(${-width} 0)">${drawing}</g>`;
  }
  return all;
}

function ridge(s: Sketch, random: Chance, at: number, rough: number, colours: readonly [string, string], grows?: Growth, size = 90): void {
  const { width, height } = s;
  const points = skyline(random, rough);
  const crest = (x: number) => at + points[Math.round((x / width) * (points.length - 1))];
  if (grows) {
    const plants = scattered(width, random, size * 0.55, size, (x) => {
      const d = growing[grows](x, crest(x) + size * 0.08, size * random(0.55, 1.05), random);
      return `<path d="${d}" fill="${colours[0]}"/>`;
    });
    s.draw(plants);
  }
  const line = points.map((_, i) => `L${n((i / (points.length - 1)) * width)},${n(at + points[i])}`).join(' ');
  s.path(`M0,${height} ${line} L${width},${height}Z`, { fill: s.down([colours[0], 0], [colours[1], 1]) });
}

/** The sky with far mountains, which stand still while everything runs. */
export function sky(ground: Ground, width = 1024, height = 560): Sketch {
  const s = new Sketch(width, height);
  const random = chance(ground.seed);
  s.box(0, 0, width, height, 0, { fill: s.down(...ground.sky) });
  s.circle(width * 0.7, height * 0.42, 210, {
    fill: s.round([0.5, 0.5, 0.5], [`${ground.sun}ff`, 0], [`${ground.sun}80`, 0.2], [`${ground.sun}00`, 1]),
  });
  const soft = s.blur(3);
  const clouds = scattered(width, random, 190, 130, (x) => {
    const [y, size] = [random(60, height * 0.6), random(20, 46)];
    const balls = Array.from({ length: 6 }, (_, i) => {
      const r = size * (1 - Math.abs(i - 2.5) / 4.4) * random(0.75, 1.05);
      return `M${n(x + (i - 2.5) * size * 0.72 - r)},${n(y)} a${n(r)},${n(r * 0.9)} 0 0 1 ${n(2 * r)},0Z`;
    }).join('');
    return `<path d="${balls}"/>`;
  });
  s.draw(`<g fill="${ground.cloud}" opacity="0.75" filter="${soft}">${clouds}</g>`);
  ridge(s, random, height - 130, 150, ground.far);
  return s;
}

/** The hills behind the road. */
export function hills(ground: Ground, width = 1024, height = 380): Sketch {
  const s = new Sketch(width, height);
  const random = chance(ground.seed + 1);
  ridge(s, random, 130, 70, [ground.far[1], ground.hills[0]], ground.grows, 100);
  ridge(s, random, 220, 50, ground.hills, ground.grows, 130);
  return s;
}

const tuft = (x: number, y: number, size: number, colour: string) =>
  `<path d="M${n(x - size)},${n(y)} Q${n(x - size * 0.6)},${n(y - size)} ${n(x - size * 0.9)},${n(y - size * 1.5)} Q${n(x - size * 0.2)},${n(y - size)} ${n(x)},${n(y - size * 2)} Q${n(x + size * 0.2)},${n(y - size)} ${n(x + size)},${n(y - size * 1.4)} Q${n(x + size * 0.6)},${n(y - size * 0.8)} ${n(x + size)},${n(y)}Z" fill="${colour}"/>`;

const stone = (x: number, y: number, size: number, [light, base]: readonly [string, string]) =>
  `<ellipse cx="${n(x)}" cy="${n(y + size * 0.3)}" rx="${n(size * 1.1)}" ry="${n(size * 0.4)}" fill="#000000" opacity="0.16"/><path d="M${n(x - size)},${n(y + size * 0.3)} Q${n(x - size * 0.9)},${n(y - size * 0.6)} ${n(x)},${n(y - size * 0.6)} Q${n(x + size)},${n(y - size * 0.5)} ${n(x + size)},${n(y + size * 0.3)}Z" fill="${base}"/><path d="M${n(x - size * 0.7)},${n(y)} Q${n(x - size * 0.5)},${n(y - size * 0.5)} ${n(x + size * 0.2)},${n(y - size * 0.45)} Q${n(x - size * 0.3)},${n(y - size * 0.2)} ${n(x - size * 0.7)},${n(y)}Z" fill="${light}"/>`;

const flower = (x: number, y: number, colour: string) =>
  `<path d="M${n(x)},${n(y)} l0,9" stroke="#00000040" stroke-width="2"/>${[0, 72, 144, 216, 288]
    .map((turn) => {
      const angle = (turn * Math.PI) / 180;
      return `<circle cx="${n(x + Math.cos(angle) * 3.6)}" cy="${n(y + Math.sin(angle) * 3.6)}" r="2.8" fill="${colour}"/>`;
    })
    .join('')}<circle cx="${n(x)}" cy="${n(y)}" r="2.2" fill="#fff6c0"/>`;

/** The road itself, with the meadow before and behind it. `road`: where it begins and ends, from the top. */
export function road(ground: Ground, width = 1024, height = 790, [from, to] = [110, 400]): Sketch {
  const s = new Sketch(width, height);
  const random = chance(ground.seed + 2);
  const [light, base, dark] = ground.grass;
  const edge = skyline(random, 26, 6);
  const line = edge.map((y, i) => `L${n((i / (edge.length - 1)) * width)},${n(40 + y)}`).join(' ');
  s.draw(scattered(width, random, 26, 20, (x) => tuft(x, 46 + edge[Math.round((x / width) * (edge.length - 1))], random(7, 13), base)));
  s.path(`M0,${height} ${line} L${width},${height}Z`, { fill: s.down([light, 0], [base, 0.25], [dark, 1]) });

  const bank = (at: number, rough: number) =>
    skyline(random, rough, 6).map((y, i, all) => [(i / (all.length - 1)) * width, at + y] as const);
  const [upper, lower] = [bank(from, 26), bank(to, 34)];
  const round = (points: readonly (readonly [number, number])[]) => points.map(([x, y]) => `L${n(x)},${n(y)}`).join(' ');
  const shape = `M0,${n(upper[0][1])} ${round(upper)} ${round([...lower].reverse())}Z`;
  s.path(shape, { fill: dark, opacity: 0.35, at: 'translate(0 7)' });
  s.path(shape, { fill: s.down(ground.path[0], ground.path[1]) });
  // Worn places, stones, and what grows along it.
  s.draw(
    scattered(width, random, 46, 60, (x) => {
      const y = random(from + 30, to - 24);
      return `<ellipse cx="${n(x)}" cy="${n(y)}" rx="${n(random(16, 56))}" ry="${n(random(3, 8))}" fill="${ground.path[random() < 0.5 ? 0 : 1]}" opacity="0.7"/>`;
    }),
  );
  s.draw(scattered(width, random, 120, 30, (x) => stone(x, random(from + 8, to - 6), random(6, 15), [ground.path[0], '#8a8a94'])));
  s.draw(scattered(width, random, 34, 20, (x) => tuft(x, random(from - 14, from + 4), random(6, 11), light)));
  s.draw(scattered(width, random, 30, 20, (x) => tuft(x, random(to + 4, to + 24), random(8, 14), base)));
  s.draw(scattered(width, random, 22, 20, (x) => tuft(x, random(to + 40, height - 10), random(8, 15), random() < 0.5 ? base : dark)));
  s.draw(
    scattered(width, random, 44, 12, (x) =>
      flower(x, random(to + 26, height - 30), ground.bits[Math.floor(random(0, ground.bits.length))]),
    ),
  );
  s.draw(scattered(width, random, 90, 12, (x) => flower(x, random(58, from - 16), ground.bits[Math.floor(random(0, ground.bits.length))])));
  return s;
}

/** The battlefield: the same land, standing still, with a wide place in the middle. */
export function battlefield(ground: Ground): Sketch {
  const [width, height] = [970, 1510];
  const s = new Sketch(width, height);
  s.place(sky(ground, width, 640), 0, 0);
  s.place(hills(ground, width, 400), 0, 420);
  s.place(road(ground, width, 880, [110, 640]), 0, 630);
  s.oval(width / 2, 1010, 420, 170, { fill: s.round([0.5, 0.5, 0.5], [`${ground.sun}70`, 0], [`${ground.sun}00`, 1]) });
  s.box(0, 0, width, height, 0, { fill: s.down(['#05081c50', 0], ['#05081c00', 0.25], ['#05081c00', 0.8], ['#05081c70', 1]) });
  return s;
}
