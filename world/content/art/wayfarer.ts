/** The player's little figure on the way through a chapter, with what happens around it. Its feet are at 0, 0. */

import type { ClipSource } from '../../anim/clipFiles';
import { star } from './theme';

const n = (value: number) => Math.round(value * 10) / 10;
const wave = (share: number) => Math.sin(share * Math.PI * 2);

const dark = '#1c2448';

/** `stride` from -1 to 1, `lift` in pixels. */
function figure(stride: number, lift: number): string {
  const leg = (x: number, swing: number) =>
    `<path d="M${x},-15 L${n(x + swing * 7)},-2" stroke="${dark}" stroke-width="9" stroke-linecap="round"/><path d="M${x},-15 L${n(x + swing * 7)},-2" stroke="#4a5a9a" stroke-width="5" stroke-linecap="round"/>`;
  const cape = `<path d="M-5,-34 Q${n(-24 - 4 * stride)},-24 ${n(-22 - 5 * Math.abs(stride))},-6 Q-10,-12 4,-12 L6,-34Z" fill="#d8382e" stroke="${dark}" stroke-width="3" stroke-linejoin="round"/>`;
  const coat = `<path d="M-10,-36 H9 L12,-12 H-11Z" fill="#3f6fe0" stroke="${dark}" stroke-width="3" stroke-linejoin="round"/><path d="M-11,-18 H11" stroke="#f0b843" stroke-width="4"/>`;
  const head = `<circle cx="2" cy="-48" r="15" fill="#f6cfa8" stroke="${dark}" stroke-width="3"/><path d="M-14,-46 Q-17,-68 4,-67 Q22,-65 17,-50 Q10,-59 0,-56 Q-8,-54 -8,-42Z" fill="#f0b23a" stroke="${dark}" stroke-width="3" stroke-linejoin="round"/><circle cx="8" cy="-47" r="2.2" fill="${dark}"/><path d="M-4,-42 Q3,-38 10,-42" fill="none" stroke="${dark}" stroke-width="0"/>`;
  const arm = `<path d="M2,-31 L${n(9 + 5 * stride)},-20" stroke="${dark}" stroke-width="8" stroke-linecap="round"/><path d="M2,-31 L${n(9 + 5 * stride)},-20" stroke="#f6cfa8" stroke-width="4.4" stroke-linecap="round"/>`;
  return `<ellipse rx="17" ry="4.5" fill="#0a0f28" opacity="0.35"/>${leg(-5, -stride)}${leg(5, stride)}<g transform="translate(0 ${n(-lift)})">${cape}${coat}${head}${arm}</g>`;
}

const walk = (frameRate: number, frames: number, draw: (share: number) => string): ClipSource => ({
  frameRate,
  frames,
  draw: (share) => ({ box: [-34, -76, 30, 8], svg: draw(share) }),
});

const swords = (turn: number) =>
  [1, -1]
    .map(
      (side) =>
        `<g transform="scale(${side} 1) rotate(${n(38 + turn)})"><path d="M-3,6 L-3,-30 L0,-37 L3,-30 L3,6Z" fill="#eaf2ff" stroke="${dark}" stroke-width="2.4"/><path d="M-10,6 H10 V11 H-10Z M-2.6,11 H2.6 V22 H-2.6Z" fill="#f0b843" stroke="${dark}" stroke-width="2.2"/></g>`,
    )
    .join('');

/** A ring that opens, with stars. */
const welcome = (colour: string): ClipSource => ({
  frameRate: 24,
  frames: 14,
  draw(share) {
    const grown = 1 - (1 - share) ** 3;
    const alpha = n(Math.min(1, (1 - share) * 2));
    const stars = Array.from({ length: 8 }, (_, i) => {
      const a = (i / 8) * Math.PI * 2 + share;
      return `<path d="${star(9 * (1 - share * 0.5))}" transform="translate(${n(Math.cos(a) * 74 * grown)} ${n(Math.sin(a) * 74 * grown)})"/>`;
    }).join('');
    return {
      box: [-90, -90, 90, 90],
      svg: `<g opacity="${alpha}"><circle r="${n(16 + 50 * grown)}" fill="none" stroke="${colour}" stroke-width="${n(12 * (1 - share) + 1)}"/><g fill="#fff6c8" stroke="${colour}" stroke-width="2.4">${stars}</g></g>`,
    };
  },
});

export const wayfarer: Readonly<Record<string, Readonly<Record<string, ClipSource>>>> = {
  xiaoren: {
    d_show: walk(8, 8, (share) => figure(0, 1.2 + 1.2 * wave(share))),
    d_run: walk(16, 8, (share) => figure(wave(share), 3 * Math.abs(wave(share)))),
  },
  ui_zhandouzi: {
    show: {
      frameRate: 14,
      frames: 10,
      draw: (share) => ({
        box: [-40, -50, 40, 30],
        svg: `<g transform="scale(${n(10 + wave(share)) / 10})">${swords(6 * wave(share))}</g>`,
      }),
    },
  },
  ui_guangxiaojian: {
    show: {
      frameRate: 14,
      frames: 10,
      draw: (share) => ({
        box: [-44, -44, 44, 44],
        svg: `<circle r="${n(24 + 14 * share)}" fill="none" stroke="#ffe07a" stroke-width="${n(6 * (1 - share))}" opacity="${n(1 - share)}"/>`,
      }),
    },
  },
  ui_dianqq01: { show: welcome('#ffd24a') },
  xindidian: { ani: welcome('#7ad0ff') },
};
