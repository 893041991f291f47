/** The effects of the rarest heroes of thunder. Merrow and the storm write the same hand, and Raiko's cuts hang in the air. */

import type { ClipSource } from '../../anim/clipFiles';
import { type Chance, chance } from '../art/chance';
import { clip, disc, flying, glow, group, n, ramp, streak, tail } from './light';

type Point = readonly [x: number, y: number];

const path = (points: readonly Point[]) => `M${points.map(([x, y]) => `${n(x)},${n(y)}`).join(' L')}`;

/** A line of light: a wide glow, a coloured line and a white core. */
function wire(d: string, colour: string, width: number, opacity = 1): string {
  const line = (stroke: string, by: number, o: number) =>
    `<path d="${d}" stroke="${stroke}" stroke-width="${n(width * by)}" opacity="${o}"/>`;
  const lines = line(colour, 4.2, 0.25) + line(colour, 2, 0.85) + line('#ffffff', 0.8, 1);
  return group(opacity, `<g fill="none" stroke-linejoin="round" stroke-linecap="round">${lines}</g>`);
}

/** A way that lightning takes from one point to another. */
const jagged = (random: Chance, [x1, y1]: Point, [x2, y2]: Point, bends: number, reach: number): Point[] =>
  Array.from({ length: bends + 1 }, (_, i) => {
    const t = i / bends;
    const off = reach * Math.sin(Math.PI * t) ** 0.5;
    return [x1 + (x2 - x1) * t + random(-off, off), y1 + (y2 - y1) * t + random(-off, off)];
  });

/** The heights of joined letters. */
const WORD = [1, 0.5, 0.46, 0.9, 0.5, 0.56, 1, 0.45];

const ANSWER = [1, 0.5, 1, 0.5, 0.6];

/** A line of joined letters, as far as the pen has come: `written` goes from 0 to 1. */
function handwriting(width: number, height: number, written: number, word = WORD): Point[] {
  const loop = (2.7 * width) / (2 * Math.PI * word.length);
  const steps = Math.round(word.length * 14 * written);
  return Array.from({ length: steps + 1 }, (_, i) => {
    const at = i / 14;
    const turn = at * 2 * Math.PI;
    const tall = word[Math.min(word.length - 1, Math.floor(at))] * height;
    return [(at / word.length - 0.5) * width + loop * Math.sin(turn), (-tall * (1 - Math.cos(turn))) / 2];
  });
}

/** A letter in the air, which writes itself and is folded. */
const letter: ClipSource = clip(18, [-92, -78, 92, 78], (share) => {
  const open = ramp(share, -0.05, 0.14) * (1 - 0.86 * ramp(share, 0.84, 1));
  const lines = [0, 1, 2]
    .map((i) => {
      const written = ramp(share, 0.1 + i * 0.21, 0.36 + i * 0.21);
      if (!written) return '';
      const ink = handwriting(i === 2 ? 70 : 112, 17, written, i % 2 ? [...WORD].reverse() : WORD);
      const [x, y] = ink[ink.length - 1];
      const nib = written < 1 ? disc(x, y, 20, 'url(#g)') + disc(x, y, 5, '#ffffff') : '';
      return `<g transform="translate(${i === 2 ? -20 : 0} ${-18 + i * 26})"><path d="${path(ink)}" fill="none" stroke="#4a2ab0" stroke-width="3.6" stroke-linejoin="round"/>${nib}</g>`;
    })
    .join('');
  const sheet =
    '<path d="M-72,-50 Q0,-58 72,-50 Q68,0 74,48 Q0,56 -74,48 Q-68,0 -72,-50Z" fill="#fff6dc" stroke="#3a2a7a" stroke-width="5" stroke-linejoin="round"/><path d="M-68,36 Q0,46 68,36 L70,45 Q0,52 -70,45Z" fill="#e4d0a8"/>';
  return (
    glow('g', '#8a6aff') +
    disc(0, 0, 76, 'url(#g)', 0.8 * ramp(share, 0, 0.2)) +
    group(1, sheet + lines, `rotate(-7) scale(1 ${n(open * 100) / 100})`)
  );
});

/** The same letter, folded to a bird that flies up. */
const bird: ClipSource = flying([-44, -50, 44, 130], (wave) => {
  const flap = n(34 + wave * 7);
  return (
    glow('g', '#8a6aff') +
    tail('#9a7aff', 120, 16, wave * 6) +
    disc(0, 0, 42, 'url(#g)', 0.8) +
    `<g stroke="#3a2a7a" stroke-width="4" stroke-linejoin="round"><path d="M0,-44 L${flap},30 L0,14Z" fill="#e4d0b0"/><path d="M0,-44 L${-flap},30 L0,14Z" fill="#fff6dc"/></g>`
  );
});

/** A line of the storm's answer: lightning in the same hand. It is mirrored, because that is how it is shown over the other side. */
const answer: ClipSource = clip(13, [-160, -104, 160, 40], (share) => {
  const written = ramp(share, -0.06, 0.42);
  const random = chance(3 + Math.floor(share * 13));
  const line = handwriting(236, 74, written, ANSWER).map(([x, y]): Point => [-x + random(-1.6, 1.6), y + random(-1.6, 1.6)]);
  const [x, y] = line[line.length - 1];
  const strength = 1 - ramp(share, 0.62, 1);
  const nib = written < 1 ? disc(x, y, 40, 'url(#g)') + disc(x, y, 12, '#ffffff') : '';
  return glow('g', '#8a7aff') + wire(path(line), '#8a7aff', 2.6 + 3 * strength, strength) + nib;
});

/** The way that somebody has gone who was too fast to be seen. It points at where he came from, at the height of his belt. */
const flash: ClipSource = clip(8, [14, -470, 138, 10], (share) => {
  const random = chance(21 + Math.floor(share * 4));
  const left = 1 - ramp(share, 0.2, 1);
  const blade = streak(76, -468 * left ** 0.4, 76, 0, 30 * left, '#b07aff') + streak(76, -460 * left ** 0.4, 76, 0, 15 * left, '#ffffff');
  return blade + wire(path(jagged(random, [76, 0], [76, -440], 9, 34)), '#c89aff', 4 * left, left);
});

/** Two cuts that nobody has seen happen. They hang in the air until the thunder comes. */
const cut = (share: number, from: number, turn: number) => {
  const grown = ramp(share, from, from + 0.09);
  const width = 4 + 13 * (1 - ramp(share, from + 0.05, from + 0.2)) + 16 * ramp(share, 0.86, 0.94);
  const half = 136 * grown;
  const line = (w: number, fill: string) => streak(0, -half, 0, half, w, fill) + streak(0, half, 0, -half, w, fill);
  return grown ? `<g transform="rotate(${turn})">${line(width * 1.8, '#a05aff')}${line(width, '#ffffff')}</g>` : '';
};
const cuts: ClipSource = clip(20, [-136, -136, 136, 136], (share) =>
  group(1 - ramp(share, 0.92, 1), cut(share, -0.04, 58) + cut(share, 0.2, -52)),
);

/** The parts of the anvil's time at which it is struck. */
const ANVIL_BLOWS = [0.18, 0.4, 0.84];

/** An anvil of storm clouds' iron. It glows from each blow. */
const anvil: ClipSource = clip(
  13,
  [-84, -112, 84, 30],
  (share) => {
    const heat = ANVIL_BLOWS.reduce((most, blow) => Math.max(most, share < blow ? 0 : 1 - (share - blow) * 5), 0.2);
    const body =
      '<path d="M-76,-62 H50 Q78,-62 80,-50 Q50,-44 34,-28 L24,-10 L44,12 V20 H-44 V12 L-24,-10 L-32,-30 Q-66,-36 -76,-62Z" fill="#3a3a6a" stroke="#16163a" stroke-width="5" stroke-linejoin="round"/><path d="M-44,12 L-24,-10 L-30,-28 L-10,-28 L-4,12Z" fill="#5a5a96"/>';
    return (
      glow('g', '#6ab8ff') +
      `<ellipse cy="16" rx="82" ry="14" fill="#0a0a2a" opacity="0.4"/>` +
      body +
      `<path d="M-72,-60 H50 Q72,-60 76,-52 L-68,-50Z" fill="#c8f0ff" opacity="${n(heat)}"/>` +
      disc(0, -58, 60 * heat, 'url(#g)', 0.7 * heat)
    );
  },
  8,
);

/** What flies off an anvil. */
const sparks: ClipSource = clip(9, [-140, -130, 140, 84], (share) => {
  const random = chance(17);
  const flown = 1 - (1 - share) ** 2;
  const rays = Array.from({ length: 20 }, () => {
    const [a, reach] = [random(Math.PI * 1.04, Math.PI * 1.96), random(70, 150)];
    const at = (t: number): Point => [Math.cos(a) * reach * t, Math.sin(a) * reach * t + 76 * t * t];
    const [[x1, y1], [x2, y2]] = [at(Math.max(0, flown - 0.3)), at(flown)];
    return streak(x2, y2, x1, y1, 8 * (1 - share), '#ffffff');
  }).join('');
  return glow('g', '#6ab8ff') + disc(0, 0, 90 * (1 - share), 'url(#g)') + rays;
});

/** Lightning from a hammer to whom it means. It is 200 high, and is stretched to the distance. */
const arc: ClipSource = clip(10, [-50, -214, 50, 14], (share) => {
  const strength = 1 - ramp(share, 0.45, 1);
  const bolt = (seed: number, reach: number) => path(jagged(chance(seed + Math.floor(share * 5)), [0, 0], [0, -200], 7, reach));
  return group(strength, wire(bolt(5, 22), '#6ab8ff', 5 * strength + 1) + wire(bolt(31, 36), '#8a9aff', 2.4 * strength));
});

export const storms: Readonly<Record<string, ClipSource>> = {
  sk_letter: letter,
  sk_letter_bird: bird,
  sk_light_answer: answer,
  sk_light_flash: flash,
  sk_light_cuts: cuts,
  sk_anvil: anvil,
  sk_light_sparks: sparks,
  sk_light_arc: arc,
};
