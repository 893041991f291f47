import { type Chance, chance } from './chance';
import { Sketch } from './Sketch';
import { spark } from './theme';

export type Growth = 'pines' | 'trees' | 'elders' | 'mills' | 'ruins' | 'spires' | 'crystals' | 'shards' | 'dunes';

export interface Ridge {
  /** Height of its crest, as a part of the picture's height. */
  at: number;
  rough: number;
  /** From the crest down into the mist at its foot. */
  colours: readonly [crest: string, foot: string];
  /** What stands on it. */
  grows?: Growth;
  size?: number;
}

export interface Scene {
  seed: number;
  /** From the zenith to the horizon. */
  sky: readonly string[];
  /** Where the sky meets the ground, as a part of the picture's height. */
  horizon: number;
  /** Sun, moon or the star of the realm: place, size and colour. */
  light?: { x: number; y: number; size: number; colour: string; star?: boolean };
  stars?: number;
  clouds?: string;
  ridges: readonly Ridge[];
  /** Lies between the ridges. */
  mist?: string;
}

const n = (value: number) => Math.round(value * 10) / 10;

/** A skyline by halving: each step moves the middle by half as much as the one before. The ends are level, so that strips repeat. */
export function skyline(random: Chance, rough: number, steps = 7): number[] {
  let points = [0, 0];
  for (let step = 0, reach = rough; step < steps; step++, reach *= 0.52)
    points = points.flatMap((p, i) => (i + 1 < points.length ? [p, (p + points[i + 1]) / 2 + random(-0.5, 0.5) * reach] : [p]));
  return points;
}

const smooth = (points: readonly (readonly [number, number])[]) =>
  points
    .slice(1)
    .map(([x, y], i) => {
      const [px, py] = points[i];
      return `Q${n(px)},${n(py)} ${n((px + x) / 2)},${n((py + y) / 2)}`;
    })
    .join(' ');

/** The corners of a shape, as parts of its size: how far aside from its foot, and how far up. */
export type Corners = readonly (readonly [aside: number, up: number])[];

export const outline = (x: number, y: number, size: number, corners: Corners): string =>
  `M${corners.map(([aside, up]) => `${n(x + aside * size)},${n(y - up * size)}`).join(' L')}Z`;

/** It goes clockwise, like all outlines of what grows: where two overlap that go against each other, there is a hole. */
const oval = (x: number, y: number, rx: number, ry: number): string =>
  `M${n(x - rx)},${n(y)} a${n(rx)},${n(ry)} 0 1 1 ${n(2 * rx)},0 a${n(rx)},${n(ry)} 0 1 1 ${n(-2 * rx)},0Z`;

function pine(x: number, y: number, size: number): string {
  const tier = (from: number, to: number, wide: number) =>
    `M${n(x)},${n(y - size * to)} L${n(x + size * wide)},${n(y - size * from)} L${n(x - size * wide)},${n(y - size * from)}Z`;
  return tier(0.05, 0.55, 0.24) + tier(0.3, 0.8, 0.18) + tier(0.55, 1, 0.12);
}

function roundTree(x: number, y: number, size: number): string {
  const ball = (dx: number, dy: number, r: number) => oval(x + dx * size, y - dy * size, r * size, r * size);
  const trunk = `M${n(x - size * 0.05)},${n(y)} L${n(x - size * 0.03)},${n(y - size * 0.4)} L${n(x + size * 0.03)},${n(y - size * 0.4)} L${n(x + size * 0.05)},${n(y)}Z`;
  return trunk + ball(0, 0.62, 0.28) + ball(-0.22, 0.48, 0.2) + ball(0.22, 0.5, 0.21);
}

/** A very old tree: roots, a thick trunk, and a heavy crown from which moss hangs. */
function elder(x: number, y: number, size: number, random: Chance): string {
  const at = (dx: number, dy: number) => `${n(x + dx * size)},${n(y - dy * size)}`;
  const trunk = `M${at(-0.24, -0.04)} Q${at(-0.1, 0.03)} ${at(-0.08, 0.2)} Q${at(-0.09, 0.36)} ${at(-0.26, 0.5)} L${at(0.26, 0.52)} Q${at(0.08, 0.38)} ${at(0.07, 0.22)} Q${at(0.09, 0.04)} ${at(0.24, -0.04)}Z`;
  const side = random() < 0.5 ? -1 : 1;
  const crown = [
    [-0.34, 0.56, 0.19, 0.15],
    [0.36, 0.6, 0.18, 0.14],
    [-0.17, 0.74, 0.23, 0.19],
    [0.15, 0.8, 0.24, 0.2],
    [0, 0.62, 0.3, 0.13],
  ].map(([dx, dy, rx, ry]) => oval(x + side * dx * size, y - dy * size, rx * size, ry * size));
  const moss = Array.from({ length: 9 }, (_, i) => {
    const dx = (i - 4) * 0.115 + random(-0.03, 0.03);
    const low = 0.5 - random(0.04, 0.24) * (0.3 + Math.abs(dx) * 1.5);
    return outline(x, y, size, [
      [dx - 0.03, 0.58],
      [dx + 0.03, 0.58],
      [dx, low],
    ]);
  });
  return trunk + crown.join('') + moss.join('');
}

/** A windmill now and then, and bushes between them. */
function mill(x: number, y: number, size: number, random: Chance): string {
  if (random() < 0.68) {
    const r = size * random(0.09, 0.16);
    return oval(x, y - r * 0.6, r, r * 0.9) + oval(x + r, y - r * 0.4, r * 0.8, r * 0.7) + oval(x - r, y - r * 0.3, r * 0.7, r * 0.6);
  }
  const turn = random(0.15, 0.6);
  const sail = (quarter: number) => {
    const angle = turn + (quarter * Math.PI) / 2;
    const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
    const at = (out: number, wide: number) => [out * cos + wide * sin, 0.63 + out * sin - wide * cos] as const;
    return outline(x, y, size, [at(0, -0.013), at(0.42, -0.013), at(0.42, 0.085), at(0.12, 0.085), at(0.12, 0.017), at(0, 0.017)]);
  };
  const tower = outline(x, y, size, [
    [-0.145, -0.07],
    [-0.085, 0.61],
    [-0.05, 0.7],
    [0.05, 0.7],
    [0.085, 0.61],
    [0.145, -0.07],
  ]);
  return tower + [0, 1, 2, 3].map(sail).join('');
}

function ruin(x: number, y: number, size: number, random: Chance): string {
  const [w, h] = [size * random(0.1, 0.16), size * random(0.5, 1)];
  const broken = `M${n(x - w)},${n(y + 6)} L${n(x - w)},${n(y - h)} L${n(x - w * 0.3)},${n(y - h * 0.92)} L${n(x + w * 0.2)},${n(y - h * 1.05)} L${n(x + w)},${n(y - h * 0.86)} L${n(x + w)},${n(y + 6)}Z`;
  return `${broken}M${n(x - w * 1.3)},${n(y - h * 0.1)} h${n(w * 2.6)} v${n(h * 0.1 + 6)} h${n(-w * 2.6)}Z`;
}

function spire(x: number, y: number, size: number, random: Chance): string {
  const [w, h] = [size * random(0.07, 0.11), size * random(0.7, 1.2)];
  return (
    `M${n(x - w)},${n(y + 8)} L${n(x - w * 0.8)},${n(y - h * 0.66)} L${n(x + w * 0.8)},${n(y - h * 0.66)} L${n(x + w)},${n(y + 8)}Z` +
    `M${n(x - w * 1.35)},${n(y - h * 0.64)} L${n(x)},${n(y - h)} L${n(x + w * 1.35)},${n(y - h * 0.64)}Z`
  );
}

function crystal(x: number, y: number, size: number, random: Chance): string {
  const [w, h, lean] = [size * random(0.06, 0.14), size * random(0.4, 1), size * random(-0.22, 0.22)];
  return `M${n(x - w)},${n(y + 8)} L${n(x + lean - w)},${n(y - h * 0.7)} L${n(x + lean)},${n(y - h)} L${n(x + lean + w)},${n(y - h * 0.72)} L${n(x + w)},${n(y + 8)}Z`;
}

/** Black glass: a leaning blade with smaller ones at its foot. */
function shard(x: number, y: number, size: number, random: Chance): string {
  const [lean, tall] = [random(-0.35, 0.35), random(0.45, 1)];
  const blade = (foot: number, wide: number, high: number, tilt: number) =>
    outline(x, y, size, [
      [foot - wide, -0.08],
      [foot - wide * 0.8 + tilt * 0.7, high * 0.72],
      [foot + tilt, high],
      [foot + wide * 0.7 + tilt * 0.55, high * 0.6],
      [foot + wide * 1.3, -0.08],
    ]);
  return blade(0, 0.11, tall, lean) + blade(-0.14, 0.07, tall * 0.5, lean - 0.12) + blade(0.17, 0.07, tall * 0.38, lean + 0.14);
}

/** The outline of something that grows or stands at a place, `size` high. */
export const growing: Readonly<Record<Growth, (x: number, y: number, size: number, random: Chance) => string>> = {
  pines: pine,
  trees: roundTree,
  elders: elder,
  mills: mill,
  ruins: ruin,
  spires: spire,
  crystals: crystal,
  shards: shard,
  dunes: () => '',
};

/** Draws one ridge across the picture, with what grows on it. */
export function drawRidge(s: Sketch, random: Chance, { at, rough, colours, grows, size = 0.1 }: Ridge): void {
  const { width, height } = s;
  const points = skyline(random, rough * height, grows === 'dunes' ? 4 : 7);
  const crest = points.map((y, i) => [(i / (points.length - 1)) * width, at * height + y] as const);
  const fill = s.down([colours[0], 0], [colours[1], 1]);
  if (grows) {
    const tall = size * height;
    let plants = '';
    for (let x = random(0, tall * 0.3); x < width; x += tall * random(0.18, grows === 'ruins' || grows === 'spires' ? 1.4 : 0.6)) {
      const [, ground] = crest[Math.min(crest.length - 1, Math.round((x / width) * (crest.length - 1)))];
      plants += growing[grows](x, ground + tall * 0.09, tall * random(0.55, 1), random);
    }
    s.path(plants, { fill: colours[0] });
  }
  const [first] = crest;
  s.path(`M0,${height} L${n(first[0])},${n(first[1])} ${smooth(crest)} L${width},${n(first[1])} L${width},${height}Z`, { fill });
}

function drawSky(s: Sketch, random: Chance, { sky, horizon, light, stars = 0, clouds }: Scene): void {
  const { width, height } = s;
  s.box(0, 0, width, height, 0, { fill: s.down(...sky.map((colour, i): [string, number] => [colour, (i / (sky.length - 1)) * horizon])) });
  let points = '';
  for (let i = 0; i < stars; i++) {
    const [x, y, r] = [random(0, width), random() ** 1.5 * height * horizon * 0.9, 0.5 + random() ** 5 * 2.4];
    points += `M${n(x - r)},${n(y)} a${n(r)},${n(r)} 0 1 0 ${n(2 * r)},0 a${n(r)},${n(r)} 0 1 0 ${n(-2 * r)},0Z`;
  }
  if (points) s.path(points, { fill: '#ffffff', opacity: 0.85 });
  if (light) drawLight(s, light);
  if (clouds) drawClouds(s, random, horizon, clouds);
}

function drawLight(s: Sketch, light: NonNullable<Scene['light']>): void {
  const [x, y, r] = [light.x * s.width, light.y * s.height, light.size * s.height];
  const shine = s.round(
    [0.5, 0.5, 0.5],
    [`${light.colour}ff`, 0],
    [`${light.colour}90`, 0.16],
    [`${light.colour}30`, 0.45],
    [`${light.colour}00`, 1],
  );
  s.circle(x, y, r * 5, { fill: shine });
  if (light.star) {
    const at = `translate(${n(x)} ${n(y)})`;
    s.path(spark(r * 2.6, 0.07), { fill: '#fffbe8', at });
    s.path(spark(r * 1.25, 0.1), { fill: '#fff0c0', at: `${at} rotate(45)` });
    s.circle(x, y, r * 0.3, { fill: '#ffffff', filter: s.blur(n(r * 0.12)) });
  } else s.circle(x, y, r, { fill: s.round([0.45, 0.4, 0.6], '#ffffff', light.colour) });
}

/** Banks of soft balls, flat below. */
function drawClouds(s: Sketch, random: Chance, horizon: number, colour: string): void {
  const { width, height } = s;
  const soft = s.blur(n(height * 0.006));
  for (let bank = 0; bank < 7; bank++) {
    const [x, y, size] = [random(-0.1, 1.1) * width, random(0.15, 0.92) * horizon * height, random(0.03, 0.07) * height];
    let d = '';
    for (let i = 0; i < 9; i++) {
      const [dx, r] = [(i - 4) * size * random(0.6, 0.85), size * (1 - Math.abs(i - 4) / 6) * random(0.6, 1)];
      d += `M${n(x + dx - r)},${n(y)} a${n(r)},${n(r * 0.85)} 0 0 1 ${n(2 * r)},0Z`;
    }
    s.path(d, { fill: s.down(`${colour}d0`, `${colour}10`), filter: soft });
  }
}

/** A painted landscape, from far to near, with mist between the ridges. */
export function landscape(width: number, height: number, scene: Scene): Sketch {
  const s = new Sketch(width, height);
  const random = chance(scene.seed);
  drawSky(s, random, scene);
  const soft = s.blur(n(height * 0.02));
  for (const ridge of scene.ridges) {
    drawRidge(s, random, ridge);
    if (!scene.mist) continue;
    const y = (ridge.at + 0.1) * height;
    for (let i = 0; i < 4; i++)
      s.oval(random(0, width), y + random(-0.02, 0.05) * height, width * random(0.2, 0.5), height * random(0.012, 0.035), {
        fill: scene.mist,
        opacity: 0.28,
        filter: soft,
      });
  }
  return s;
}
