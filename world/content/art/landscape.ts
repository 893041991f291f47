import { type Chance, chance } from './chance';
import { Sketch } from './Sketch';
import { spark } from './theme';

export type Growth = 'pines' | 'trees' | 'ruins' | 'spires' | 'crystals' | 'dunes';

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

function pine(x: number, y: number, size: number): string {
  const tier = (from: number, to: number, wide: number) =>
    `M${n(x)},${n(y - size * to)} L${n(x + size * wide)},${n(y - size * from)} L${n(x - size * wide)},${n(y - size * from)}Z`;
  return tier(0.05, 0.55, 0.24) + tier(0.3, 0.8, 0.18) + tier(0.55, 1, 0.12);
}

function roundTree(x: number, y: number, size: number): string {
  const ball = (dx: number, dy: number, r: number) => {
    const [cx, cy, radius] = [x + dx * size, y - dy * size, r * size];
    return `M${n(cx - radius)},${n(cy)} a${n(radius)},${n(radius)} 0 1 0 ${n(2 * radius)},0 a${n(radius)},${n(radius)} 0 1 0 ${n(-2 * radius)},0Z`;
  };
  const trunk = `M${n(x - size * 0.05)},${n(y)} L${n(x - size * 0.03)},${n(y - size * 0.4)} L${n(x + size * 0.03)},${n(y - size * 0.4)} L${n(x + size * 0.05)},${n(y)}Z`;
  return trunk + ball(0, 0.62, 0.28) + ball(-0.22, 0.48, 0.2) + ball(0.22, 0.5, 0.21);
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

/** The outline of something that grows or stands at a place, `size` high. */
export const growing: Readonly<Record<Growth, (x: number, y: number, size: number, random: Chance) => string>> = {
  pines: pine,
  trees: roundTree,
  ruins: ruin,
  spires: spire,
  crystals: crystal,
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
