import { gold } from '#world/content/art/palette';
import type { ClipSource } from '../../../anim/clipFiles';

/** A small knight who swings his sword. */
export const challengerFigure: ClipSource = {
  frameRate: 10,
  frames: 10,
  draw: (share) => ({
    box: [-48, -72, 56, 68],
    svg: `<ellipse cy="58" rx="28" ry="7" fill="#000000" opacity="0.3"/>
      <g stroke="#2a1a2e" stroke-width="3" stroke-linejoin="round">
        <path d="M-14 46v11h10v-11M4 46v11h10v-11" fill="#66709a"/>
        <path d="M-16 10L-22 48H22L16 10Z" fill="#c8322c"/><path d="M-19 33H19" stroke="${gold.base}" stroke-width="5"/>
        <path d="M-3 -22q2 -22 20 -16q-10 4 -10 16Z" fill="#c8322c"/>
        <circle cy="-4" r="20" fill="#c9d2e8"/><rect x="-13" y="-8" width="26" height="16" rx="6" fill="#ffd9b0" stroke-width="2"/>
        <path d="M-5 -3v4M5 -3v4" stroke-width="2.5" stroke-linecap="round"/>
        <path d="M-38 14h26v16q0 12 -13 17q-13 -5 -13 -17Z" fill="${gold.light}"/>
        <g transform="translate(25 24) rotate(${Math.round(10 + 12 * Math.sin(2 * Math.PI * share))})">
          <path d="M-4 -8V-52L0 -60L4 -52V-8Z" fill="#f2f6ff"/><path d="M-11 -11h22v6h-22Z" fill="${gold.base}"/><circle r="6" fill="#ffd9b0"/>
        </g>
      </g>`,
  }),
};
