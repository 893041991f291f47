/** The effects of the bosses. They are drawn small and shown large. */

import type { ClipSource } from '../../anim/clipFiles';
import { chance } from '../art/chance';
import { clamp, clip, disc, flying, glow, group, n, pulse, ramp, streak } from './light';

// ---- Night Wyrm

/** What is left of a star: somebody has bitten into it. */
const eatenStar: ClipSource = flying([-88, -88, 88, 88], (_wave, share) => {
  const turn = share * 60;
  const rim = Array.from({ length: 48 }, (_, i) => {
    const a = (i / 48) * Math.PI * 2;
    const aside = Math.abs(((a + Math.PI * 1.25) % (Math.PI * 2)) - Math.PI);
    const bite = aside < 0.85 ? 26 * Math.cos((aside / 0.85) * (Math.PI / 2)) + 7 * Math.abs(Math.sin(aside * 6.5)) : 0;
    return `${n(Math.cos(a) * (52 - bite))},${n(Math.sin(a) * (52 - bite))}`;
  });
  const flames = Array.from({ length: 12 }, (_, i) => {
    const [a, reach] = [(i / 12) * Math.PI * 2 + share * 0.52, i % 2 ? 72 : 84];
    return streak(Math.cos(a) * 40, Math.sin(a) * 40, Math.cos(a) * reach, Math.sin(a) * reach, 12, i % 2 ? '#ffb43a' : '#ff7a2a');
  }).join('');
  return (
    glow('g', '#ffb43a') +
    disc(0, 0, 88, 'url(#g)') +
    group(0.9, flames) +
    `<path d="M${rim.join(' L')}Z" fill="#fff2b0" stroke="#ff8a2a" stroke-width="6" stroke-linejoin="round" transform="rotate(${n(turn)})"/>`
  );
});

/** A star ends. */
const nova: ClipSource = clip(14, [-140, -120, 140, 120], (passed) => {
  const share = 0.06 + 0.94 * passed;
  const random = chance(23);
  const grown = 1 - (1 - share) ** 3;
  const rays = Array.from({ length: 26 }, () => {
    const [a, reach, width] = [random(0, Math.PI * 2), random(70, 138), random(4, 10)];
    const [from, to] = [reach * grown * ramp(share, 0.1, 0.9), reach * (0.3 + 0.7 * grown)];
    return streak(Math.cos(a) * from, Math.sin(a) * from * 0.85, Math.cos(a) * to, Math.sin(a) * to * 0.85, width * (1 - share), '#fff0c0');
  }).join('');
  const ring = (r: number, width: number, colour: string) =>
    `<ellipse rx="${n(r * grown)}" ry="${n(r * 0.8 * grown)}" fill="none" stroke="${colour}" stroke-width="${n(width * (1 - share) ** 1.3)}"/>`;
  return (
    glow('g', '#ff9a3a') +
    glow('h', '#b06aff', '#ffd0a0') +
    group(
      pulse(share, 0.03, 0.4),
      disc(0, 0, 116 * grown, 'url(#h)', 1 - share) +
        disc(0, 0, 120 * (1 - share) ** 1.4, 'url(#g)') +
        ring(132, 16, '#ffd07a') +
        ring(92, 9, '#c88aff') +
        rays,
    )
  );
});

// ---- Lich King

/** The throne of a king whom nobody has told. */
const throne: ClipSource = clip(
  16,
  [-106, -240, 106, 16],
  (share) => {
    const up = ramp(share, -0.07, 0.12);
    const fire = (x: number, seed: number) => {
      const wave = Math.sin(share * 40 + seed) * 5;
      const flame = (size: number, fill: string) =>
        `<path d="M${n(x + wave)},${n(-172 - 44 * size)} Q${n(x + 20 * size)},-180 ${n(x + 12 * size)},-166 H${n(x - 12 * size)} Q${n(x - 20 * size)},-180 ${n(x + wave)},${n(-172 - 44 * size)}Z" fill="${fill}"/>`;
      return disc(x, -184, 34, 'url(#g)') + flame(1, '#3ad07a') + flame(0.6, '#d8ffe0');
    };
    const line = 'stroke="#0a1a18" stroke-width="5" stroke-linejoin="round"';
    const chair =
      `<path d="M-58,8 V-178 L-40,-196 L0,-212 L40,-196 L58,-178 V8Z" fill="#2a4440" ${line}/>` +
      '<path d="M-42,-20 V-164 L0,-190 L42,-164 V-20Z" fill="#6a1a3a"/><path d="M-42,-20 V-164 L0,-190 V-20Z" fill="#8a2a4a"/>' +
      `<path d="M-82,10 V-66 H-56 V10Z M56,10 V-66 H82 V10Z" fill="#3a5a54" ${line}/><path d="M-88,-62 H-50 V-76 H-88Z M50,-62 H88 V-76 H50Z" fill="#d0a83a" ${line}/>` +
      `<path d="M-18,-206 A18,18 0 1 1 18,-206 L11,-192 V-184 H-11 V-192Z" fill="#e8e4c8" ${line}/><circle cx="-7" cy="-206" r="5" fill="#1a7a4a"/><circle cx="7" cy="-206" r="5" fill="#1a7a4a"/>`;
    const lamps = `${fire(-70, 0)}${fire(70, 2)}<path d="M-62,-158 h-16 v10 h16Z M62,-158 h16 v10 h-16Z" fill="#d0a83a"/>`;
    const risen = group(up * (1 - ramp(share, 0.86, 1)), lamps + chair, `translate(0 ${n(60 * (1 - up))})`);
    return `${glow('g', '#4aff9a')}<clipPath id="c"><path d="M-106,-240 H106 V14 H-106Z"/></clipPath><g clip-path="url(#c)">${risen}</g>`;
  },
  10,
);

/** A crowned skull. */
const CREST =
  '<path fill-rule="evenodd" d="M-44,-2 A44,44 0 1 1 44,-2 L28,22 V46 H-28 V22Z M-28,-4 A12,12 0 1 0 -4,-4 A12,12 0 1 0 -28,-4Z M4,-4 A12,12 0 1 0 28,-4 A12,12 0 1 0 4,-4Z"/>';

/** The king's seal comes down on those whom it concerns, and leaves its print. */
const stamp: ClipSource = clip(
  18,
  [-108, -262, 108, 50],
  (share) => {
    const y = -170 * (1 - ramp(share, 0, 0.22) ** 2) - 150 * ramp(share, 0.46, 0.72);
    const seen = ramp(share, -0.05, 0.06) * (1 - ramp(share, 0.5, 0.7));
    const printed = share < 0.2 ? 0 : 1 - ramp(share, 0.72, 1);
    const burst = ramp(share, 0.2, 0.5);
    const line = 'stroke="#0a2a1a" stroke-width="4" stroke-linejoin="round"';
    const seal =
      `<path d="M-13,-66 L-9,-24 H9 L13,-66Z" fill="#d0a83a" ${line}/><circle cy="-72" r="17" fill="#f0d06a" ${line}/>` +
      `<path d="M-84,-14 Q-84,-40 0,-40 Q84,-40 84,-14 V8 Q84,36 0,36 Q-84,36 -84,8Z" fill="#a8802a" ${line}/><ellipse cy="-12" rx="83" ry="27" fill="#e8c45a" ${line}/><ellipse cy="-13" rx="66" ry="20" fill="#8a5a1a"/><g transform="translate(0 -14) scale(0.7 0.24)" fill="#ffe9a8">${CREST}</g>`;
    const print = `<g transform="scale(1 0.46)"><circle r="86" fill="#0a3a24" opacity="0.6"/><circle r="86" fill="none" stroke="#6affa8" stroke-width="9"/><circle r="70" fill="none" stroke="#6affa8" stroke-width="3"/><g fill="#c8ffdc" transform="translate(0 2)">${CREST}</g></g>`;
    const ring = `<ellipse rx="${n(60 + 46 * burst)}" ry="${n(24 + 24 * burst)}" fill="none" stroke="#c8ffdc" stroke-width="${n(share < 0.2 ? 0 : 14 * (1 - burst))}"/>`;
    return group(printed, print) + ring + group(seen, seal, `translate(0 ${n(y)})`);
  },
  22,
);

// ---- Magma Titan

/** The ground breaks in the direction of whom he means. */
const crack: ClipSource = clip(
  16,
  [-46, -372, 46, 12],
  (share) => {
    const run = ramp(share, 0, 0.26);
    const random = chance(9);
    const bends: [number, number][] = Array.from({ length: 12 }, (_, i) => [i ? random(-22, 22) : 0, -i * 33]);
    const seen = bends.slice(0, 1 + Math.round(run * 11));
    const side = (sign: number) => seen.map(([x, y], i) => `${n(x + sign * (13 * (1 - i / 12) + 3))},${n(y)}`);
    const line = `M${side(1).join(' L')} L${side(-1).reverse().join(' L')}Z`;
    const heat = 1 - ramp(share, 0.6, 1);
    return group(
      1 - ramp(share, 0.85, 1),
      `<path d="${line}" fill="#2a0e08" stroke="#2a0e08" stroke-width="11" stroke-linejoin="round"/>` +
        group(heat, `<path d="${line}" fill="#ffe07a" stroke="#ff5a1a" stroke-width="5" stroke-linejoin="round"/>`),
    );
  },
  16,
);

/** The mountain wakes under somebody: fire and rocks break out of the ground. */
const eruption: ClipSource = clip(15, [-90, -226, 90, 40], (share) => {
  const random = chance(27);
  const up = 1 - (1 - ramp(share, 0, 0.34)) ** 2;
  const strength = 1 - ramp(share, 0.5, 1);
  const jet = (width: number, height: number, fill: string) => {
    const [w, h] = [width * (0.4 + 0.6 * strength), height * up * (0.55 + 0.45 * strength)];
    const wave = Math.sin(share * 26) * 6;
    return `<path d="M${n(-w)},8 Q${n(-w * 0.5)},${n(-h * 0.5)} ${n(-w * 0.9 + wave)},${n(-h * 0.9)} Q${n(-w * 0.2)},${n(-h * 0.8)} ${n(wave)},${n(-h)} Q${n(w * 0.3)},${n(-h * 0.78)} ${n(w * 0.9 + wave)},${n(-h * 0.86)} Q${n(w * 0.5)},${n(-h * 0.5)} ${n(w)},8Z" fill="${fill}"/>`;
  };
  const rocks = Array.from({ length: 8 }, () => {
    const [x, height, size, turn] = [random(-76, 76), random(110, 210), random(7, 15), random(0, 300)];
    const t = clamp(share * 1.25);
    const y = -height * 4 * t * (1 - t);
    return t < 1
      ? `<path d="M${-size},${n(-size * 0.4)} L${n(size * 0.2)},${-n(size)} L${n(size)},${n(size * 0.2)} L${n(-size * 0.2)},${n(size)}Z" fill="#6a3a2a" stroke="#2a0e08" stroke-width="3" transform="translate(${n(x * (0.25 + 0.75 * Math.sqrt(t)))} ${n(y)}) rotate(${n(turn * (1 + t))})"/>`
      : '';
  }).join('');
  return (
    glow('g', '#ff7a2a') +
    `<ellipse cy="10" rx="${n(78 * up)}" ry="17" fill="#2a0e08" opacity="${n(0.8 * (1 - ramp(share, 0.8, 1)))}"/>` +
    group(strength, disc(0, -40, 84 * up, 'url(#g)') + jet(46, 214, '#e03a10') + jet(32, 186, '#ff8a2a') + jet(16, 146, '#ffe88a')) +
    rocks
  );
});

/** The effects that only the bosses' skills have. */
export const bossesEffects: Readonly<Record<string, ClipSource>> = {
  sk_eaten_star: eatenStar,
  sk_light_nova: nova,
  sk_throne: throne,
  sk_decree: stamp,
  sk_lava_crack: crack,
  sk_eruption: eruption,
};
