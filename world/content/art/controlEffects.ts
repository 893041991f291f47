/** Lights on the controls of windows and over the heads of fighters. */

import type { ClipSource } from '../../anim/clipFiles';
import { shine, whiteLight } from '../../anim/effects';
import { gold, hueOf, qualities } from './palette';
import { spark, star } from './theme';

const n = (value: number) => Math.round(value * 10) / 10;
export const wave = (share: number, phase = 0) => Math.sin((share + phase) * Math.PI * 2);

export type Clips = Readonly<Record<string, ClipSource>>;
type Box = readonly [left: number, top: number, right: number, bottom: number];

export const clip = (frames: number, box: Box, svg: (share: number) => string, frameRate = 20): ClipSource => ({
  frameRate,
  frames,
  draw: (share) => ({ box, svg: svg(share) }),
});

export const glow = (colour: string) =>
  `<radialGradient id="g"><stop offset="0" stop-color="${colour}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>`;
export const twinkle = (x: number, y: number, reach: number, opacity: number) =>
  reach > 0 && opacity > 0
    ? `<path d="${spark(n(reach), 0.14)}" transform="translate(${n(x)} ${n(y)})" opacity="${n(opacity)}" fill="#ffffff"/>`
    : '';

/** A light runs around the frame of a slot: the better the item, the more of them. */
function slotGlow(quality: number): Clips {
  const [light, base] = hueOf(quality);
  const lights = quality < 7 ? 1 : 2;
  // Around a box of 98 with round corners.
  const way = 4 * 98 - 8 * 15 + 2 * Math.PI * 15;
  const part = way / lights;
  const run = (share: number, width: number, length: number, colour: string, opacity: number) =>
    `<rect x="-49" y="-49" width="98" height="98" rx="15" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" opacity="${opacity}" stroke-dasharray="${n(length)} ${n(part - length)}" stroke-dashoffset="${n(-share * part)}"/>`;
  return {
    show: clip(
      20,
      [-58, -58, 58, 58],
      (share) => run(share, 10, 70, base, 0.4) + run(share + 0.04, 6, 46, light, 0.8) + run(share + 0.08, 3, 24, '#ffffff', 1),
    ),
  };
}

/** Stars that glitter at one side of a head. */
const headStars = (colour: string): ClipSource =>
  clip(24, [-22, -52, 22, 52], (share) =>
    [-34, -8, 20, 40]
      .map((y, i) => {
        const own = (share + i * 0.29) % 1;
        const size = Math.sin(own * Math.PI);
        return `<path d="${spark(n(15 * size), 0.2)}" transform="translate(${n(6 * wave(i / 4))} ${n(y - own * 10)})" fill="#ffffff" stroke="${colour}" stroke-width="2"/>`;
      })
      .join(''),
  );

/** The place in a ranking. */
function place(rank: number): ClipSource {
  const [light, base, dark] = [qualities[7], qualities[9], qualities[4], qualities[2], qualities[2], qualities[2]][rank - 1];
  const laurels = [-1, 1].map((side) =>
    [0, 1, 2, 3]
      .map(
        (i) =>
          `<ellipse rx="4" ry="9" transform="scale(${side} 1) rotate(${32 + i * 30}) translate(0 27) rotate(70)" fill="${base}" stroke="${dark}" stroke-width="1.6"/>`,
      )
      .join(''),
  );
  return clip(
    16,
    [-40, -40, 40, 40],
    (share) =>
      `${laurels.join('')}<circle r="21" fill="${dark}"/><circle r="18" fill="${base}"/><path d="M-13,-8 A16,16 0 0 1 13,-8 Q0,-2 -13,-8Z" fill="${light}"/>` +
      `<text y="9" font-family="Lilita One" font-size="25" text-anchor="middle" fill="#ffffff" stroke="${dark}" stroke-width="5" paint-order="stroke">${rank}</text>` +
      twinkle(-15 + 34 * share, -12 + 20 * share, 10 * Math.sin(share * Math.PI), 0.9),
  );
}

/** Light that is thrown out of a point. */
export const flash = (colour: string, reach: number, frames = 12): ClipSource =>
  clip(frames, [-reach, -reach, reach, reach], (share) => {
    const grown = 1 - (1 - share) ** 3;
    const rays = Array.from({ length: 8 }, (_, i) => {
      const far = reach * 0.9 * grown;
      return twinkle(Math.cos((i * Math.PI) / 4) * far, Math.sin((i * Math.PI) / 4) * far, reach * 0.22 * (1 - share), 1);
    });
    return `${glow(colour)}<circle r="${n(reach * (0.35 + 0.6 * grown))}" fill="url(#g)" opacity="${n(1 - share)}"/>${rays.join('')}${whiteLight(reach * 0.4 * (1 - grown))}`;
  });

/** Fire that licks around a point. */
const fire = (reach: number): ClipSource =>
  clip(12, [-reach, -reach * 1.5, reach, reach], (share) => {
    const tongue = (size: number, colour: string, phase: number) => {
      const [w, h, lean] = [reach * size, reach * size * (1.3 + 0.25 * wave(share, phase)), reach * 0.25 * wave(share, phase + 0.3)];
      return `<path d="M${n(-w)},${n(w * 0.3)} Q${n(-w)},${n(-w * 0.5)} ${n(lean)},${n(-h)} Q${n(w)},${n(-w * 0.5)} ${n(w)},${n(w * 0.3)} A${n(w)},${n(w)} 0 0 1 ${n(-w)},${n(w * 0.3)}Z" fill="${colour}"/>`;
    };
    return `<g opacity="0.75">${tongue(0.85, '#ff5a1a', 0)}${tongue(0.6, '#ffb43a', 0.35)}</g>`;
  });

/** A ball of light, and its sparks. */
const comet = (colour: string): ClipSource =>
  clip(10, [-46, -46, 46, 46], (share) => {
    const sparks = [0, 1, 2, 3].map((i) => {
      const angle = (share + i / 4) * Math.PI * 2;
      return twinkle(Math.cos(angle) * 27, Math.sin(angle) * 27, 9, 0.9);
    });
    return `${glow(colour)}<circle r="44" fill="url(#g)"/><circle r="${n(15 + 2 * wave(share))}" fill="#ffffff"/>${sparks.join('')}`;
  });

/** Stones that wander around a ring of gold. */
const movingFrame = clip(24, [-70, -70, 70, 70], (share) => {
  const stones = Array.from({ length: 8 }, (_, i) => {
    const angle = n((share / 8 + i / 8) * 360);
    const fill = i % 2 ? '#7ad8ff' : '#ff7ac8';
    return `<g transform="rotate(${angle}) translate(0 -58)"><path d="M0,-9 L7,0 L0,9 L-7,0Z" fill="${fill}" stroke="${gold.line}" stroke-width="2"/><path d="M0,-6 L3,-1 L-3,-1Z" fill="#ffffff"/></g>`;
  });
  const ring = (width: number, colour: string) => `<circle r="58" fill="none" stroke="${colour}" stroke-width="${width}"/>`;
  return (
    ring(13, gold.line) +
    ring(9, gold.base) +
    ring(2, gold.shine) +
    stones.join('') +
    twinkle(40 * wave(share), 40 * wave(share, 0.25), 12, 1)
  );
});

/** Something is here: an arrow that nods. */
const pointer = clip(
  12,
  [-30, -86, 30, 6],
  (share) =>
    `<path d="M-20,-34 L0,-8 L20,-34 L9,-34 L9,-56 L-9,-56 L-9,-34Z" transform="translate(0 ${n(-10 - 10 * wave(share))})" fill="${gold.base}" stroke="${gold.line}" stroke-width="4" stroke-linejoin="round"/>`,
);

/** A glance of light now and then. */
const glint = (colour: string): ClipSource =>
  clip(30, [-24, -24, 24, 24], (share) => {
    const size = Math.max(0, Math.sin(share * Math.PI * 2.5));
    return share < 0.4
      ? `<path d="${spark(n(17 * size + 0.1), 0.16)}" transform="translate(8 -8) rotate(${n(share * 90)})" fill="${colour}"/>`
      : '';
  });

const starGlow = clip(
  20,
  [-34, -34, 34, 34],
  (share) =>
    `${glow('#ff9ad8')}<circle r="${n(27 + 5 * wave(share))}" fill="url(#g)"/><path d="${star(15)}" fill="#ffe0f4" stroke="#96195d" stroke-width="2.5"/>${twinkle(8, -9, 9 + 5 * wave(share, 0.3), 1)}`,
);

/** Sparks that wander around a round button, and leave its sign free. */
export const orbit = (colour: string, radius: number): ClipSource =>
  clip(20, [-radius - 14, -radius - 14, radius + 14, radius + 14], (share) => {
    const sparks = [0, 1, 2].map((i) => {
      const angle = ((share + i) / 3) * Math.PI * 2;
      return twinkle(Math.cos(angle) * radius, Math.sin(angle) * radius, 11 + 2 * wave(share), 1);
    });
    const ring = (width: number, opacity: number) =>
      `<circle r="${radius}" fill="none" stroke="${colour}" stroke-width="${width}" opacity="${n(opacity)}"/>`;
    return ring(10, 0.35 + 0.15 * wave(share)) + ring(3, 0.9) + sparks.join('');
  });

/** At both ends of a small button, clear of its words. */
export const sparksAtEnds = clip(20, [-84, -40, 84, 40], (share) =>
  [-1, 1].map((side) => twinkle(side * 64, side * 20, 11 + 7 * wave(share, side / 4), 1)).join(''),
);

const seven = [5, 6, 7, 8, 9, 10, 11];
const six = [1, 2, 3, 4, 5, 6];
const sides = ['#e8a020', '#e03a9a', '#2ab8a8', '#7d5cff', '#ff7a2e'];

export const controlEffects: Readonly<Record<string, Clips>> = {
  // Around the slots of good items, and beside the heads of good heroes.
  ...Object.fromEntries(seven.map((quality) => [`ui_wpk${String(quality).padStart(2, '0')}`, slotGlow(quality)])),
  ...Object.fromEntries(sides.map((colour, i) => [`ui_jbxx0${i + 1}`, { [`ui_jbxx0${i + 1}`]: headStars(colour) }])),

  HeadFrame_60128: { d_show: movingFrame },
  ui_xx2: { show: starGlow },
  sqpz: Object.fromEntries(qualities.map((_, quality) => [`ani${quality}`, shine(hueOf(quality)[1])])),

  // Over fighters: places, rage, the points and the power of eudemons.
  paiming: Object.fromEntries(six.map((rank) => [`ani_${rank}`, place(rank)])),
  sqbd: { ani1: flash('#ffb43a', 26), ani2: fire(9) },
  hsjn: { d_show: flash('#ff5a3a', 34) },
  ui_nlc: { show: flash('#ffd23c', 52) },

  // Around what is on offer, and over a battle: the next speed, the bond of a line-up, the skill of god kings.
  ui_scty: { show: orbit('#ffd23c', 36) },
  sdgx: { show: orbit('#7ad8ff', 38) },
  ui_czjihuo: { show: flash('#ffe07a', 64) },
  ui_hbzw: { show: orbit('#ffe07a', 31) },
  ui_swjn02: { ui_swjn02: orbit('#ffd23c', 30) },

  // Prizes on their way, and bars that fill.
  ui_gd: { show: comet('#ffc83a') },
  ui_xyzp01: { show: flash('#ffe07a', 84, 14) },
  yxmb_1: { d_show: comet('#b45aff') },
  yxmb_2: { d_show: flash('#d89aff', 84, 14) },
  tmsj: { show: comet('#7ad8ff') },
  tmsj1: { show: flash('#7ad8ff', 70) },
  ui_dtzd: { show: pointer },

  // Gold and diamonds glint, gifts are drawn, power grows.
  ui_jjb: { show: glint('#fff6c8') },
  ui_jzs: { show: glint('#e0f4ff') },
  zlphq: { d_show: flash('#ffe07a', 130, 18) },
  kelingqu: { show: sparksAtEnds },
  ui_zdl: { show: glint('#fff6c8') },
  ui_zdlts: { show: flash('#ffd23c', 100, 14) },
};
