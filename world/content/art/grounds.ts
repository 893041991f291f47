import { type Chance, chance } from './chance';
import { type Corners, type Growth, growing, outline, skyline } from './landscape';
import { Sketch } from './Sketch';

/** The colours and plants of a chapter. */
export interface Ground {
  seed: number;
  /** From the zenith to the horizon. */
  sky: readonly string[];
  /** Nothing if leaves hide the sky. */
  cloud?: string;
  sun: string;
  /** Far mountains, hills and near hills, each from the crest down. */
  far: readonly [string, string];
  /** Draws what shows above the far mountains, which are lower then. */
  behind?: (s: Sketch, random: Chance, ground: Ground) => void;
  hills: readonly [string, string];
  grows: Growth;
  /** Draws what lies on the near hills. */
  onHills?: (x: number, y: number, random: Chance) => string;
  grass: readonly [light: string, base: string, dark: string];
  path: readonly [light: string, base: string];
  /** The colours of what lies about. */
  bits: readonly string[];
  /** Draws one of these bits; if missing, they are flowers. */
  bit?: (x: number, y: number, colour: string) => string;
  /** Draws what grows in tufts; if missing, it is grass. */
  tuft?: (x: number, y: number, size: number, colour: string) => string;
  /** Draws what is seen behind the road now and then. */
  wayside?: (x: number, y: number, random: Chance) => string;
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
  4: {
    seed: 41,
    sky: ['#2a80c8', '#58bcd8', '#b8ecec', '#fff0e4'],
    cloud: '#ffffff',
    sun: '#fff6d8',
    far: ['#8aa4cc', '#dcd8ec'],
    behind: snowyPeaks,
    hills: ['#c87ab4', '#8a4a88'],
    grows: 'mills',
    grass: ['#f2b0d0', '#c87aac', '#7a4078'],
    path: ['#ecdccc', '#c8b0a8'],
    bits: ['#ffffff', '#fff08a', '#ffd0e8'],
    wayside: sheep,
  },
  5: {
    seed: 53,
    sky: ['#12281c', '#2f5426', '#b4a83c', '#fff0a0'],
    sun: '#fff4b0',
    far: ['#909844', '#ded26e'],
    behind: forestRoof,
    hills: ['#3c4420', '#1e2a18'],
    grows: 'elders',
    onHills: fireflies,
    grass: ['#c0bc44', '#74802c', '#2e3c1e'],
    path: ['#d8c28c', '#a08858'],
    bits: ['#e8542e', '#f0a030', '#f8e8b0'],
    bit: mushroom,
  },
  6: {
    seed: 67,
    sky: ['#04061a', '#0e1238', '#341a50', '#b0444a', '#ffa050'],
    cloud: '#4a3a6a',
    sun: '#c8b8ff',
    far: ['#2a2450', '#6a2e52'],
    behind: fallingStars,
    hills: ['#2c294a', '#1a1832'],
    grows: 'shards',
    onHills: fissure,
    grass: ['#5a5a78', '#33344e', '#16162a'],
    path: ['#c0b8c8', '#8e889e'],
    bits: ['#ffd84a', '#ff8a2a', '#ff5a3a'],
    bit: ember,
    tuft: splinters,
    wayside: fissure,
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
  if (ground.cloud) drawClouds(s, random, ground.cloud);
  ground.behind?.(s, random, ground);
  ridge(s, random, height - 130, ground.behind ? 90 : 150, ground.far);
  return s;
}

function drawClouds(s: Sketch, random: Chance, colour: string): void {
  const { width, height } = s;
  const soft = s.blur(3);
  const clouds = scattered(width, random, 190, 130, (x) => {
    const [y, size] = [random(60, height * 0.6), random(20, 46)];
    const balls = Array.from({ length: 6 }, (_, i) => {
      const r = size * (1 - Math.abs(i - 2.5) / 4.4) * random(0.75, 1.05);
      return `M${n(x + (i - 2.5) * size * 0.72 - r)},${n(y)} a${n(r)},${n(r * 0.9)} 0 0 1 ${n(2 * r)},0Z`;
    }).join('');
    return `<path d="${balls}"/>`;
  });
  s.draw(`<g fill="${colour}" opacity="0.75" filter="${soft}">${clouds}</g>`);
}

/** Snowy mountains with their left side in the light. */
function snowyPeaks(s: Sketch, random: Chance, { far: [rock, haze] }: Ground): void {
  const top = [0, 1] as const;
  const left = [-0.3, 0.66] as const;
  const right = [0.36, 0.6] as const;
  const mountain = [top, right, [0.9, 0], [-0.9, 0], [-0.4, 0.5], left] as const;
  const snow = [top, [0.27, 0.68], [0.18, 0.7], [0.12, 0.58], [0.04, 0.72], [-0.05, 0.54], [-0.14, 0.7], [-0.22, 0.58], left] as const;
  const shade = [top, right, [0.9, 0], [0.27, 0], [0.09, 0.5], [0.11, 0.7]] as const;
  const fill = s.down(rock, haze);
  s.draw(
    scattered(s.width, random, 130, 300, (x) => {
      const tall = random(190, 320);
      const part = (corners: Corners, colour: string) => `<path d="${outline(x, s.height, tall, corners)}" fill="${colour}"/>`;
      return part(mountain, fill) + part(snow, '#ffffff') + part(shade, `${rock}58`);
    }),
  );
}

/** The leaves over a deep forest, and the light that falls through them. */
function forestRoof(s: Sketch, random: Chance, { sun, sky: [dark, green] }: Ground): void {
  const { width, height } = s;
  const light = s.down(`${sun}60`, `${sun}00`);
  s.draw(
    scattered(width, random, 150, 330, (x) => {
      const wide = random(14, 44);
      const ray = (more: number) =>
        `<path d="M${n(x - more)},${n(height * 0.3)} h${n(wide + 2 * more)} L${n(x - 190 + 2.4 * wide + 3 * more)},${height} H${n(x - 190 - 3 * more)}Z" fill="${light}"/>`;
      return ray(0) + ray(7);
    }),
  );
  for (const [colour, low] of [
    [green, 0.47],
    [dark, 0.41],
  ] as const) {
    s.box(0, 0, width, height * (low - 0.05), 0, { fill: colour });
    s.draw(
      scattered(width, random, 42, 70, (x) => {
        const [y, r] = [height * low - random(0, 30), random(22, 52)];
        const vine = random() < 0.4 ? `<path d="M${n(x - 3)},${n(y)} h6 L${n(x)},${n(y + r + random(20, 70))}Z" fill="${colour}"/>` : '';
        return `<ellipse cx="${n(x)}" cy="${n(y - r * 0.3)}" rx="${n(r * 1.3)}" ry="${n(r)}" fill="${colour}"/>${vine}`;
      }),
    );
  }
}

/** A sky full of stars, some of which fall. */
function fallingStars(s: Sketch, random: Chance): void {
  const { width, height } = s;
  const stars = scattered(width, random, 9, 4, (x) => {
    const [y, r] = [random(0, height * 0.8), 0.6 + random() ** 4 * 2];
    return `<circle cx="${n(x)}" cy="${n(y)}" r="${n(r)}" opacity="${n(random(0.4, 1))}"/>`;
  });
  s.draw(`<g fill="#ffffff">${stars}</g>`);
  const trail = s.across('#ffe8b000', '#ffe8b0');
  s.draw(
    scattered(width, random, 210, 160, (x) => {
      const [y, long] = [random(height * 0.45, height * 0.64), random(70, 150)];
      return `<path d="M${n(x - long)},${n(y - long * 0.42)} L${n(x + 1)},${n(y - 2)} L${n(x - 1)},${n(y + 2)}Z" fill="${trail}"/>${glow(x, y, 3, '#ffd890')}`;
    }),
  );
}

/** The hills behind the road. */
export function hills(ground: Ground, width = 1024, height = 380): Sketch {
  const s = new Sketch(width, height);
  const random = chance(ground.seed + 1);
  ridge(s, random, 130, 70, [ground.far[1], ground.hills[0]], ground.grows, 100);
  ridge(s, random, 220, 50, ground.hills, ground.grows, 130);
  const { onHills } = ground;
  if (onHills) s.draw(scattered(width, random, 180, 130, (x) => onHills(x, random(272, 290), random)));
  return s;
}

const tuftOfGrass = (x: number, y: number, size: number, colour: string) =>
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

function sheep(x: number, y: number, random: Chance): string {
  const size = random(1, 1.4);
  const wool =
    'M-14,-14 a6,6 0 0 1 5,-9 a8,7 0 0 1 12,-2 a7,7 0 0 1 10,5 a6,6 0 0 1 0,11 a8,6 0 0 1 -12,3 a7,6 0 0 1 -11,-1 a6,5 0 0 1 -4,-7Z';
  return `<g transform="translate(${n(x)} ${n(y)}) scale(${n(random() < 0.5 ? -size : size)} ${n(size)})"><path d="M-9,-9 v9 M-4,-9 v10 M5,-9 v10 M9,-9 v9" stroke="#4a3450" stroke-width="2.6"/><path d="${wool}" fill="#fffaf6"/><path d="M12,-19 q9,-3 10,5 q-2,6 -7,4 q-5,-2 -3,-9Z" fill="#4a3450"/></g>`;
}

function mushroom(x: number, y: number, colour: string): string {
  const stem = `<path d="M${n(x - 2.4)},${n(y)} L${n(x - 3)},${n(y + 9)} h6 L${n(x + 2.4)},${n(y)}Z" fill="#fff4d8"/>`;
  const dots = `<circle cx="${n(x - 3)}" cy="${n(y - 3)}" r="1.7" fill="#fffbe8"/><circle cx="${n(x + 3.4)}" cy="${n(y - 2)}" r="1.4" fill="#fffbe8"/>`;
  return `${stem}<path d="M${n(x - 9)},${n(y + 1)} a9,9 0 0 1 18,0 q-9,3.4 -18,0Z" fill="${colour}"/>${dots}`;
}

/** A point of light in its shine. */
function glow(x: number, y: number, r: number, colour: string): string {
  const ring = (reach: number, opacity: number) =>
    `<circle cx="${n(x)}" cy="${n(y)}" r="${n(r * reach)}" fill="${colour}" opacity="${opacity}"/>`;
  return `${ring(3.4, 0.14)}${ring(2, 0.3)}<circle cx="${n(x)}" cy="${n(y)}" r="${n(r)}" fill="#fffbe0"/>`;
}

function ember(x: number, y: number, colour: string): string {
  return glow(x, y, 2.6, colour);
}

/** They fly up to the trees. */
function fireflies(x: number, y: number, random: Chance): string {
  return Array.from({ length: 5 }, () => glow(x + random(-90, 90), y - random(0, 120), random(1.8, 4), '#ffd84a')).join('');
}

function splinters(x: number, y: number, size: number, colour: string): string {
  const d = outline(x, y, size, [
    [-1, 0],
    [-0.9, 0.9],
    [-0.35, 0.3],
    [0.15, 1.9],
    [0.5, 0.5],
    [1.1, 1],
    [1, 0],
    [0.5, -0.3],
    [-0.5, -0.3],
  ]);
  return `<path d="${d}" fill="${colour}"/>`;
}

/** A crack with molten rock in it. */
function fissure(x: number, y: number, random: Chance): string {
  const long = random(50, 110);
  const bends = Array.from({ length: 9 }, (_, i) => [
    x + (i / 4 - 1) * long + random(-6, 6),
    y + random(-6, 6),
    Math.sin((i / 8) * Math.PI),
  ]);
  const crack = (wide: number, colour: string, opacity = 1) => {
    const side = (to: number) => bends.map(([bendX, bendY, open]) => `${n(bendX)},${n(bendY + to * wide * open)}`);
    return `<path d="M${[...side(-1), ...side(1).reverse()].join(' L')}Z" fill="${colour}" opacity="${opacity}"/>`;
  };
  return crack(11, '#ff4a1e', 0.18) + crack(7, '#ff4a1e', 0.35) + crack(4, '#ff7a2a') + crack(1.8, '#ffe08a');
}

/** The road itself, with the meadow before and behind it. `road`: where it begins and ends, from the top. */
export function road(ground: Ground, width = 1024, height = 790, [from, to] = [110, 400]): Sketch {
  const s = new Sketch(width, height);
  const random = chance(ground.seed + 2);
  const [light, base, dark] = ground.grass;
  const { tuft = tuftOfGrass, bit = flower, wayside } = ground;
  // The strip with the hills ends 10 below the middle of this edge.
  const edge = skyline(random, 26, 6).map((y) => Math.min(y, 9));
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
    scattered(width, random, 44, 12, (x) => bit(x, random(to + 26, height - 30), ground.bits[Math.floor(random(0, ground.bits.length))])),
  );
  s.draw(scattered(width, random, 90, 12, (x) => bit(x, random(58, from - 16), ground.bits[Math.floor(random(0, ground.bits.length))])));
  if (wayside) s.draw(scattered(width, random, 210, 120, (x) => wayside(x, random(70, from - 18), random)));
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
