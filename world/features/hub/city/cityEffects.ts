/** What moves in the city: pigeons, an airship, a dragon, and lights on houses where something is going on. */

import { type Clips, clip, glow, twinkle, wave } from '#world/content/art/controlEffects';
import { gold } from '#world/content/art/palette';
import { spark } from '#world/content/art/theme';

/**
 * Rounds to one decimal, which keeps the drawings short: 12.345 becomes 12.3.
 */
const n = (value: number) => Math.round(value * 10) / 10;

const LINE = '#33203a';
/**
 * Set on a group, it is inherited by the shapes inside unless they bring their own stroke, as the
 * pale lines on the dragon's head do.
 */
const drawn = `stroke="${LINE}" stroke-width="2" stroke-linejoin="round" stroke-linecap="round"`;
/**
 * The move is written before the extra transform, so a scale(-1 1) mirrors the drawing about its
 * own origin and not about the scene's.
 */
const at = (x: number, y: number, svg: string, more = '') => `<g transform="translate(${n(x)} ${n(y)}) ${more}">${svg}</g>`;
/** Rises from 0 to 1 and falls back between two moments of the clip. */
const hump = (share: number, from: number, to: number) =>
  share > from && share < to ? Math.sin(((share - from) / (to - from)) * Math.PI) : 0;

// ---- pigeons

/** It looks to the right and stands on its origin. With `bow` it picks at the ground. */
const pigeon = (bow: number, wing = '#a9b8dc'): string =>
  `<path d="M-3,-4 V0 M3,-4 V0" stroke="#e8743a" stroke-width="2"/><g ${drawn} transform="rotate(${n(bow * 38)} 0 -6)">` +
  `<path d="M-21,-9 L-10,-15 Q1,-20 9,-12 Q9,-2 -2,-2 Q-11,-2 -21,-9Z" fill="#ffffff"/><path d="M-17,-9 Q-5,-17 4,-10 Q-3,-3 -17,-9Z" fill="${wing}"/>` +
  '<path d="M13,-20 L20,-17 L13,-15Z" fill="#f0a040"/><circle cx="9" cy="-18" r="5.5" fill="#ffffff"/></g>' +
  `<circle cx="${n(11 + bow * 9)}" cy="${n(-19 + bow * 10)}" r="1.3" fill="${LINE}"/>`;

/** It flies to the right; `beat` from -1 to 1 lifts its wings. */
const flier = (beat: number): string => {
  // The y axis points down, so a beat of 1 puts the wing tip at -23, above the body, and a beat of
  // -1 at 11, below it.
  const tip = n(-6 - 17 * beat);
  const wing = (x: number, fill: string) =>
    `<path d="M${x - 7},-4 Q${x - 12},${tip} ${x - 5},${n(tip - 3)} Q${x + 5},${n(tip / 2 - 3)} ${x + 6},-4Z" fill="${fill}"/>`;
  return (
    `<g ${drawn}>${wing(3, '#a9b8dc')}<path d="M-21,-3 L-9,-6 Q4,-10 13,-4 Q6,4 -6,2Z" fill="#ffffff"/>` +
    `<path d="M17,-7 L23,-4 L17,-3Z" fill="#f0a040"/><circle cx="13" cy="-6" r="4.6" fill="#ffffff"/>${wing(-2, '#ffffff')}</g><circle cx="14.5" cy="-7" r="1.2" fill="${LINE}"/>`
  );
};

/** Two that sit side by side. One picks, the other hops for joy. */
const pair = (side: 1 | -1) =>
  clip(
    36,
    [-52, -46, 52, 4],
    (share) => {
      // The hop lasts from 0.62 to 0.78 of the clip and peaks at 0.7, where the bird is 20 above
      // the ground. Outside it the value is 0 and the bird stands.
      const hop = hump(share, 0.62, 0.78);
      const second = hop ? at(24, -14 * hop - 6, flier(wave(share * 12)), 'scale(-1 1)') : at(24, 0, pigeon(0, '#d8b8a0'), 'scale(-1 1)');
      // The two pecks do not overlap, so their sum stays at 1 or below. A side of -1 mirrors the
      // whole scene.
      return at(0, 0, at(-22, 0, pigeon(hump(share, 0.05, 0.2) + hump(share, 0.22, 0.37))) + second, `scale(${side} 1)`);
    },
    12,
  );

/**
 * An entry holds x, y and a phase. Different phases keep the birds from beating in step, and the
 * extra 0.25 sets the rise and fall off from the wing beat.
 */
const flock = clip(
  8,
  [-104, -62, 104, 62],
  (share) =>
    [
      [76, -18, 0],
      [30, -38, 0.2],
      [26, 12, 0.55],
      [-24, -22, 0.75],
      [-34, 40, 0.35],
      [-78, 10, 0.1],
    ]
      .map(([x, y, phase]) => at(x, y + 3 * wave(share, phase + 0.25), flier(wave(share, phase))))
      .join(''),
  16,
);

/** A well where they bathe. */
const well = clip(
  16,
  [-66, -78, 66, 20],
  (share) => {
    const drops = Array.from({ length: 14 }, (_, i) => {
      // Drops start at different moments and begin again at 1, so the last moment of the clip
      // joins the first.
      const own = (share + i * 0.37) % 1;
      const x = (i % 2 ? 1 : -1) * (16 + (i % 5) * 5) * own;
      // A drop starts at -62, rises to about -66 and ends at -10, just above the water at -8.
      return `<ellipse cx="${n(x)}" cy="${n(-62 - 40 * own + 92 * own * own)}" rx="2" ry="3.4" fill="#ffffff" opacity="0.9"/>`;
    });
    // A ring widens from 12 to 48, the half-width of the water, and fades out on the way. Two of
    // them run half a clip apart.
    const ripple = (phase: number) => {
      const own = (share + phase) % 1;
      return `<ellipse cy="-8" rx="${n(12 + 36 * own)}" ry="${n(3 + 8 * own)}" fill="none" stroke="#ffffff" stroke-width="2" opacity="${n(1 - own)}"/>`;
    };
    // The bird on the left flaps while this is above 0.3, from about 0.45 to 0.85 of the clip.
    const bath = hump(share, 0.4, 0.9);
    return (
      `<ellipse cy="10" rx="62" ry="9" fill="#0a0f28" opacity="0.25"/><g ${drawn}><path d="M-56,-8 Q-50,14 -30,14 H30 Q50,14 56,-8Z" fill="#aab0c4"/>` +
      `<ellipse cy="-8" rx="56" ry="14" fill="#d8dce8"/><ellipse cy="-8" rx="48" ry="10" fill="#5ab4ec"/></g>${ripple(0)}${ripple(0.5)}` +
      `<g ${drawn}><path d="M-6,-8 L-4,-40 H4 L6,-8Z" fill="#d8dce8"/><path d="M-20,-46 H20 Q14,-36 0,-36 Q-14,-36 -20,-46Z" fill="#aab0c4"/></g>` +
      `<path d="M-3,-46 Q0,${n(-72 - 4 * wave(share))} 3,-46Z" fill="#d8f2ff"/>${drops.join('')}` +
      at(-34, -8, bath > 0.3 ? flier(wave(share * 10)) : pigeon(0)) +
      at(42, -14, pigeon(hump(share, 0.1, 0.3)), 'scale(-1 1)')
    );
  },
  9,
);

// ---- in the air

const airship = clip(
  12,
  [-96, -62, 96, 62],
  (share) => {
    const lift = 2 * wave(share);
    // The propeller's half-height swings between 2 and 19, four times in a clip. The added 2 keeps
    // it visible at its narrowest.
    const blade = Math.abs(Math.cos(share * Math.PI * 4)) * 17 + 2;
    // A negative bend bulges the stripe to the left, a positive one to the right. The clip path
    // cuts off what reaches past the hull.
    const stripe = (x: number, bend: number) =>
      `<path d="M${x},-50 Q${x + bend},-18 ${x},12 L${x + 20},12 Q${x + 20 + bend * 1.6},-18 ${x + 20},-50Z" fill="#e0524a"/>`;
    // The hull's outline is drawn a second time after the stripes, which would otherwise cover its
    // inner half.
    return at(
      0,
      lift,
      `<clipPath id="hull"><ellipse cy="-20" rx="74" ry="33"/></clipPath><g ${drawn}>` +
        `<path d="M-62,-34 L-90,-50 L-84,-20 L-90,8 L-62,-8Z" fill="#3f6fc8"/><path d="M-34,6 L-22,32 M34,6 L22,32" stroke-width="2.4"/>` +
        `<ellipse cy="-20" rx="74" ry="33" fill="#fff2d8"/></g><g clip-path="url(#hull)">${stripe(-56, -14)}${stripe(-10, 0)}${stripe(36, 14)}` +
        `<ellipse cx="-8" cy="-42" rx="52" ry="8" fill="#ffffff" opacity="0.45"/></g><ellipse cy="-20" rx="74" ry="33" fill="none" ${drawn}/>` +
        `<g ${drawn}><path d="M-32,28 H32 L26,46 Q0,52 -26,46Z" fill="#b07a48"/><path d="M-34,24 H34 V31 H-34Z" fill="${gold.base}"/>` +
        `<circle cx="-13" cy="38" r="3.6" fill="#ffe86a"/><circle cy="38" r="3.6" fill="#ffe86a"/><circle cx="13" cy="38" r="3.6" fill="#ffe86a"/>` +
        `<path d="M-32,36 H-44" stroke-width="3"/><ellipse cx="-45" cy="36" rx="3" ry="${n(blade)}" fill="#e8ecf8"/></g>`,
    );
  },
  16,
);

/** It winds through the air behind its pearl. */
const dragon = clip(
  18,
  [-104, -58, 112, 50],
  (share) => {
    const joints = Array.from({ length: 44 }, (_, i) => {
      // Dividing by 43 lets t run from 0 at the tail to 1 at the neck. The wave in y turns once
      // per clip, so the end joins the start, and the limit of 0.62 keeps the neck at a radius of
      // about 11.
      const t = i / 43;
      return {
        x: -88 + 138 * t,
        y: 20 * Math.sin(t * 8 - share * Math.PI * 2) * (0.45 + 0.55 * Math.sin(Math.PI * (0.15 + 0.7 * t))),
        r: 2.5 + 9.5 * Math.sin(Math.PI * Math.min(0.62, 0.08 + t * 0.7)),
      };
    });
    // At the tail, a radius of 4.9 less 4 would leave 0.9, which is raised to 1. The shift is a
    // share of the radius, so -0.25 moves the light layer up.
    const dots = (more: number, fill: (i: number) => string, shift = 0) =>
      joints
        .map(({ x, y, r }, i) => `<circle cx="${n(x)}" cy="${n(y + shift * r)}" r="${n(Math.max(1, r + more))}" fill="${fill(i)}"/>`)
        .join('');
    const crest = joints
      .filter((_, i) => i % 5 === 3)
      .map(
        ({ x, y, r }) =>
          `<path d="M${n(x - 5)},${n(y - r + 2)} L${n(x - 5)},${n(y - r - 9)} L${n(x + 5)},${n(y - r + 2)}Z" fill="#e8503a" ${drawn}/>`,
      );
    const feet = [14, 33].map((i) => {
      const { x, y, r } = joints[i];
      return `<path d="M${n(x)},${n(y + r - 2)} l-7,10 m0,0 l-5,1 m5,-1 l1,5 m-1,-5 l5,3" fill="none" stroke="${gold.line}" stroke-width="4" stroke-linecap="round"/>`;
    });
    // Index 43 is the last of the 44 joints and has to change with their number.
    const neck = joints[43];
    const head =
      `<g ${drawn}><path d="M-12,-9 Q-26,-22 -36,-20 M-10,-11 Q-20,-30 -30,-32" fill="none" stroke-width="5"/><path d="M-12,-9 Q-26,-22 -36,-20 M-10,-11 Q-20,-30 -30,-32" fill="none" stroke="#fff2d8" stroke-width="2"/>` +
      `<path d="M-14,-10 Q0,-20 14,-10 L30,-7 Q36,-1 30,3 L12,4 L26,9 Q14,16 -2,12 Q-16,10 -14,-10Z" fill="${gold.base}"/><path d="M-18,-6 L-30,2 L-18,4 L-26,14 L-8,10Z" fill="#e8503a"/></g>` +
      `<circle cx="9" cy="-7" r="3.4" fill="#ffffff"/><circle cx="10" cy="-7" r="1.8" fill="${LINE}"/><path d="M28,-3 Q42,${n(-10 + 5 * wave(share))} 46,${n(-20 + 6 * wave(share, 0.2))}" fill="none" stroke="#e8503a" stroke-width="2.4" stroke-linecap="round"/>`;
    const pearl = `<circle r="20" fill="url(#g)"/><circle r="8" fill="#ffffff" stroke="#7ac8ff" stroke-width="2.4"/>${twinkle(3, -4, 9 + 4 * wave(share), 1)}`;
    // Order is depth here: feet and crest lie behind the body, the dark dots are 2 wider and leave
    // a rim, and every fourth gold dot is darker.
    return (
      glow('#7ad8ff') +
      feet.join('') +
      crest.join('') +
      dots(2, () => LINE) +
      dots(0, (i) => (i % 4 ? gold.base : gold.dark)) +
      dots(-4, () => gold.light, -0.25) +
      at(neck.x + 4, neck.y, head) +
      at(96, -20 + 5 * wave(share, 0.1), pearl)
    );
  },
  10,
);

// ---- lights

/** Signs wander around the hall of recruitment. Behind it they cannot be seen. */
const summons = clip(
  16,
  [-118, -46, 118, 46],
  (share) => {
    const signs = Array.from({ length: 10 }, (_, i) => {
      // In one clip a sign moves a fifth of the way round, which is two places out of ten. It ends
      // where a sign of the same size and colour began, so the loop has no jump.
      const angle = ((share / 5 + i / 10) % 1) * Math.PI * 2;
      const near = Math.sin(angle);
      const [x, y] = [Math.cos(angle) * 102, near * 24];
      const size = (i % 2 ? 13 : 9) * (0.75 + 0.25 * near);
      // Opacity is 0 at -0.1 and reaches 1 at about 0.23, so signs fade out before they are
      // dropped at the back.
      return near > -0.1
        ? `<path d="${spark(n(size), 0.22)}" transform="translate(${n(x)} ${n(y)})" fill="${i % 2 ? '#ffffff' : '#ffd23c'}" stroke="#8450c0" stroke-width="1.6" opacity="${n(Math.min(1, near * 3 + 0.3))}"/>`
        : '';
    });
    const arc = (width: number, colour: string, opacity: number) =>
      `<path d="M-102,0 A102,24 0 0 0 102,0" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" opacity="${opacity}"/>`;
    return arc(15, '#c88aff', n(0.3 + 0.1 * wave(share))) + arc(6, '#e0b8ff', 0.7) + arc(2, '#ffffff', 0.9) + signs.join('');
  },
  10,
);

/** Gold that sparkles over a house where something is for sale. */
const bids = clip(
  24,
  [-90, -84, 90, 76],
  (share) =>
    Array.from({ length: 9 }, (_, i) => {
      const own = (share + i * 0.31) % 1;
      const [x, y] = [-72 + ((i * 61) % 145), 52 - ((i * 37) % 84) - 34 * own];
      const coin = `<ellipse rx="${n(1.5 + 6.5 * Math.abs(wave(own * 1.5)))}" ry="8" fill="${gold.light}" stroke="${gold.line}" stroke-width="2"/>`;
      // The scale is 0 at both ends of the rise, which hides the jump back to the start.
      return at(x, y, i % 2 ? coin : `<path d="${spark(13, 0.16)}" fill="#fff6cf"/>`, `scale(${n(Math.sin(own * Math.PI))})`);
    }).join(''),
  15,
);

/** Coloured lamps around the entrance to a festival. */
const lamps = clip(
  12,
  [-64, -64, 64, 64],
  (share) =>
    Array.from({ length: 12 }, (_, i) => {
      const colour = ['#ff5a6a', '#ffd23c', '#5ad88a', '#5ab4ff'][i % 4];
      // The phase moves on by a third per lamp, so neighbours light up in turn. The negative half
      // is cut to 0, where the lamp rests.
      const lit = Math.max(0, wave(share, i / 3));
      const angle = (i / 12) * Math.PI * 2;
      return at(
        Math.cos(angle) * 51,
        Math.sin(angle) * 51,
        `<circle r="${n(5 + 6 * lit)}" fill="${colour}" opacity="0.35"/><circle r="4.6" fill="${colour}" stroke="${LINE}" stroke-width="1.6"/><circle cx="-1.3" cy="-1.5" r="1.6" fill="#ffffff" opacity="${n(0.4 + 0.6 * lit)}"/>`,
      );
    }).join(''),
  8,
);

/** By the names and actions with which the city plays them. */
export const cityEffects: Readonly<Record<string, Clips>> = {
  gezichi: { ani: well },
  lgezi: { ani: pair(1) },
  rgezi: { ani: pair(-1) },
  shenlongcifu: { ani: dragon },
  feiting: { ani: airship },
  gezifc: { ani: flock },
  zhaomuquan: { ani: summons },
  pmgx: { show: bids },
  sdrk: { d_show: lamps },
};
