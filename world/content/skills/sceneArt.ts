import { type Chance, chance } from '../art/chance';
import { Sketch } from '../art/Sketch';
import { n } from './light';

/**
 * The pictures of the scenes. They are small, because the scenes stretch them: what is soft needs few pixels. The fighters stand on the
 * lower one of the two grounds, so that one is calm and not too bright.
 */

/** A strip of colours from top to bottom, which is stretched over the screen. */
const fade = (...colours: Parameters<Sketch['down']>): Sketch => {
  const s = new Sketch(16, 160);
  return s.box(0, 0, 16, 160, 0, { fill: s.down(...colours) });
};

/** Draws something at many places, from the back to the front. */
const many = (count: number, seed: number, draw: (random: Chance, share: number) => string): string => {
  const random = chance(seed);
  return Array.from({ length: count }, (_, i) => draw(random, i / count)).join('');
};

/** Leaves out what reaches beyond the picture. On the sheet it would lie on the pictures beside it. */
function cut(whole: Sketch): Sketch {
  const { width, height } = whole;
  const s = new Sketch(width, height);
  const frame = s.clip(`<rect width="${width}" height="${height}"/>`);
  return s.draw(`<g clip-path="${frame}">${whole.inside('c')}</g>`);
}

/** A glint on water or on a polished floor, wider and fainter the nearer it is. */
const glints = (colour: string, seed: number, count = 54): Sketch =>
  new Sketch(360, 300).draw(
    many(count, seed, (random, near) => {
      const [x, y, wide] = [random(0, 360), 4 + 290 * near ** 1.5, 8 + 34 * near * random(0.6, 1.2)];
      const high = 0.7 + 2 * near;
      return `<path d="M${n(x - wide)},${n(y)} Q${n(x)},${n(y - high)} ${n(x + wide)},${n(y)} Q${n(x)},${n(y + high * 2)} ${n(x - wide)},${n(y)}Z" fill="${colour}" opacity="${n(random(0.3, 0.85))}"/>`;
    }),
  );

/** Great waves with their crests bent over, which stand behind the field. */
function surf(): Sketch {
  const s = new Sketch(512, 150);
  const wave = (x: number, size: number, light: string, dark: string) => {
    const at = `translate(${x} 150) scale(${size})`;
    s.path('M-120,0 C-70,-8 -52,-104 14,-112 C58,-116 74,-84 60,-66 C52,-84 30,-86 20,-68 C6,-40 40,-12 110,0Z', {
      fill: s.down(light, dark),
      at,
    });
    s.path(
      'M-62,-46 C-40,-92 -18,-112 14,-113 C58,-116 76,-84 60,-64 C56,-78 48,-84 40,-86 C46,-92 22,-106 4,-98 C-20,-90 -40,-72 -62,-46Z',
      { fill: '#f4fdff', at },
    );
    for (const [dx, dy, r] of [
      [70, -62, 5],
      [62, -52, 3.5],
      [50, -62, 4],
      [78, -80, 3],
      [34, -78, 4],
    ])
      s.circle(dx, dy, r, { fill: '#f4fdff', at });
    s.path('M-84,-12 C-50,-30 -34,-74 -4,-88 M-56,-8 C-30,-24 -16,-58 2,-72', { stroke: '#c8f6ff', line: 3, opacity: 0.55, at });
  };
  for (const [x, size] of [
    [60, 0.75],
    [225, 0.9],
    [400, 0.7],
  ])
    wave(x, size, '#5ac8e8', '#2a86c0');
  for (const [x, size] of [
    [-10, 0.95],
    [140, 1.1],
    [316, 1.2],
    [502, 0.95],
  ])
    wave(x, size, '#2aa0d8', '#0e5a9a');
  return s;
}

/** Mountains of fire, with what runs down from them. */
function volcanoes(): Sketch {
  const s = new Sketch(512, 240);
  const glow = s.round([0.5, 0.5, 0.5], '#ffe08a', ['#ff7a2ac0', 0.3], '#ff3a1000');
  const cone = (x: number, high: number, wide: number, fill: string) => {
    const at = `translate(${x} 240) scale(${wide / 100} ${high / 100})`;
    s.oval(0, -100, 74, 50, { fill: glow, at });
    s.path('M-100,0 L-45,-55 L-17,-100 L15,-97 L50,-50 L100,0Z', { fill, at });
    s.path('M-15,-100 L13,-97 L6,-72 L20,-42 L10,0 H-4 L7,-44 L-6,-74Z', { fill: s.down('#fff0a0', '#ff8a2a', '#e0401a'), at });
  };
  cone(112, 96, 110, '#4a1420');
  cone(420, 118, 120, '#4a1420');
  cone(262, 156, 150, '#2c0a16');
  return s;
}

/** Cracks in a floor of rock, with the glow beneath. */
function cracks(): Sketch {
  const s = new Sketch(360, 300);
  const line = many(13, 31, (random, near) => {
    const [y, reach] = [10 + 280 * near ** 1.3, 26 + 62 * near];
    let [x, at] = [random(-10, 330), y];
    let d = `M${n(x)},${n(at)}`;
    for (let i = 0; i < 5; i++) {
      [x, at] = [x + reach * random(0.25, 0.6), at + random(-0.22, 0.26) * reach * 0.7];
      d += ` L${n(x)},${n(at)}`;
      if (i === 2) d += ` l${n(reach * 0.14)},${n(reach * 0.34)} M${n(x)},${n(at)}`;
    }
    return `<path d="${d}" stroke-width="${n(0.8 + 2.4 * near)}"/>`;
  });
  const stroke = (colour: string, opacity: number, more: string) =>
    `<g fill="none" stroke="${colour}" stroke-linejoin="round" stroke-linecap="round" opacity="${opacity}" ${more}>${line}</g>`;
  return s.draw(stroke('#ff5a1a', 0.9, `filter="${s.blur(4)}"`) + stroke('#ffa03a', 0.95, ''));
}

/** The size of what repeats all over the screen. */
const AIR = [406, 196] as const;

/** Small lights that fly through the air. */
const motes = (colour: string, seed: number, count: number): Sketch => {
  const s = new Sketch(...AIR);
  const light = s.round([0.5, 0.5, 0.5], '#ffffff', [colour, 0.3], `${colour}00`);
  return s.draw(
    many(count, seed, (random) => {
      const r = 1.6 + 4.4 * random() ** 2;
      return `<circle cx="${n(random(8, AIR[0] - 8))}" cy="${n(random(8, AIR[1] - 8))}" r="${n(r)}" fill="${light}"/>`;
    }),
  );
};

/** A bank of clouds with a level foot that fades. */
function billows(light: string, shade: string, shine: string, seed: number): Sketch {
  const s = new Sketch(512, 120);
  const fill = s.down(light, [shade, 0.7], `${shade}00`);
  const random = chance(seed);
  const balls = Array.from({ length: 13 }, (_, i) => {
    const r = random(26, 50);
    return { x: (i / 12) * 512, y: 62 - r * 0.3, r };
  });
  const d = balls.map(({ x, y, r }) => `M${n(x - r)},${n(y)} a${n(r)},${n(r * 0.9)} 0 0 1 ${n(2 * r)},0 V120 H${n(x - r)}Z`).join('');
  s.path(d, { fill });
  for (const { x, y, r } of balls) s.oval(x - r * 0.2, y - r * 0.3, r * 0.6, r * 0.36, { fill: shine, opacity: 0.5 });
  return s;
}

/** Lightning far away. */
function bolt(): Sketch {
  const s = new Sketch(120, 260);
  const d = 'M66,0 L46,62 L70,84 L36,150 L62,168 L30,258 M70,84 L96,128 L88,150 L108,186 M36,150 L10,186';
  s.path(d, { stroke: '#a88aff', line: 12, opacity: 0.6, filter: s.blur(5) });
  return s.path(d, { stroke: '#fffbe0', line: 4 });
}

function rain(): Sketch {
  const s = new Sketch(...AIR);
  return s.draw(
    many(46, 5, (random) => {
      const [x, y, long] = [random(10, AIR[0]), random(0, AIR[1] - 44), random(16, 44)];
      return `<path d="M${n(x)},${n(y)} l${n(-long * 0.2)},${n(long)}" stroke="#c8d0ff" stroke-width="1.1" opacity="${n(random(0.2, 0.7))}"/>`;
    }),
  );
}

/** The disc of the sun, with a face of rings. */
function sun(): Sketch {
  const s = new Sketch(256, 256);
  s.circle(128, 128, 128, { fill: s.round([0.5, 0.5, 0.5], ['#fff6c0', 0.5], ['#ffe07aa0', 0.66], '#ffb03a00') });
  s.circle(128, 128, 74, { fill: s.round([0.5, 0.42, 0.6], '#ffffff', ['#fff3b0', 0.55], '#ffd24a') });
  return s.circle(128, 128, 66, { stroke: '#ffffff', line: 2.5, opacity: 0.8 });
}

/** Rays around the middle of the picture. */
function rays(): Sketch {
  const s = new Sketch(256, 256);
  const fill = s.round([0.5, 0.5, 0.5], ['#fff6c0e0', 0.2], '#ffe07a00');
  const ray = (i: number) => {
    const at = (turn: number) => `${n(128 + Math.cos(turn) * 128)},${n(128 + Math.sin(turn) * 128)}`;
    const [turn, half] = [(i / 14) * Math.PI * 2, i % 2 ? 0.05 : 0.12];
    return `M128,128 L${at(turn - half)} L${at(turn + half)}Z`;
  };
  // The circle keeps the radial light centred on the picture.
  const d = Array.from({ length: 14 }, (_, i) => ray(i)).join('');
  return s.circle(128, 128, 128, { fill, clip: s.clip(`<path d="${d}"/>`) });
}

/** The sun with the darkness before it. */
function eclipse(): Sketch {
  const s = new Sketch(256, 256);
  s.circle(128, 128, 128, { fill: s.round([0.5, 0.5, 0.5], ['#ffd0ff', 0.46], ['#c03ae0b0', 0.54], ['#5a1a9a50', 0.72], '#1a083000') });
  s.circle(128, 128, 62, { fill: '#05020c' });
  s.path('M66,128 a62,62 0 0 1 62,-62', { stroke: '#ffffff', line: 4 });
  return s.circle(84, 84, 15, { fill: s.round([0.5, 0.5, 0.5], '#ffffff', ['#ffc0ff90', 0.4], '#ff8aff00') });
}

function stars(): Sketch {
  const s = new Sketch(360, 300);
  return s.draw(
    many(110, 77, (random) => {
      const r = 0.4 + 1.5 * random() ** 4;
      const colour = random() < 0.25 ? '#ffb0f0' : '#ffffff';
      return `<circle cx="${n(random(0, 360))}" cy="${n(random(0, 300))}" r="${n(r)}" fill="${colour}" opacity="${n(random(0.35, 1))}"/>`;
    }),
  );
}

/** The pictures of all scenes, by key. */
export const scenePictures: Readonly<Record<string, Sketch>> = {
  sk_sea_sky_png: fade('#0a1f5a', '#1f5aa8', '#6ac8e8', '#e0fbff'),
  sk_sea_floor_png: fade('#8ae8f0', ['#2a9ac8', 0.12], ['#135a9c', 0.5], '#07204e'),
  sk_sea_surf_png: cut(surf()),
  sk_sea_glints_png: cut(glints('#d0fbff', 9)),
  sk_embers_sky_png: fade('#14040c', '#4a0c18', '#b02a14', '#ff8a2a'),
  sk_embers_floor_png: fade('#7a2a1a', ['#3a1418', 0.14], ['#24101a', 0.6], '#0c0408'),
  sk_embers_peaks_png: cut(volcanoes()),
  sk_embers_cracks_png: cut(cracks()),
  sk_embers_sparks_png: motes('#ff8a2a', 12, 36),
  sk_clouds_sky_png: fade('#1f7a98', '#4ab8b8', '#a8ecd0', '#fbfff0'),
  sk_clouds_floor_png: fade('#e8fff0', ['#a4dcd0', 0.2], ['#68b4b4', 0.6], '#2a7488'),
  sk_clouds_bank_png: cut(billows('#ffffff', '#a8dcd4', '#ffffff', 3)),
  sk_storm_sky_png: fade('#0c0a24', '#241f52', '#4a4288', '#8a80c0'),
  sk_storm_floor_png: fade('#5a548c', ['#2e2a58', 0.15], ['#1a1838', 0.6], '#08081a'),
  sk_storm_bank_png: cut(billows('#3c386e', '#17143a', '#5a5498', 8)),
  sk_storm_bolt_png: cut(bolt()),
  sk_storm_rain_png: rain(),
  sk_sun_sky_png: fade('#a83a0c', '#e8862a', '#ffc85a', '#fff6c8'),
  sk_sun_floor_png: fade('#fff0b0', ['#eeb048', 0.12], ['#b8702a', 0.55], '#5a2a14'),
  sk_sun_disc_png: sun(),
  sk_sun_rays_png: rays(),
  sk_sun_motes_png: motes('#fff0a0', 21, 26),
  sk_night_sky_png: fade('#020108', '#0a0420', '#240c48', '#6a1f8a'),
  sk_night_floor_png: fade('#5a1f7a', ['#1f0c3c', 0.1], ['#0d061f', 0.5], '#020106'),
  sk_night_disc_png: eclipse(),
  sk_night_stars_png: stars(),
};
