/** Simple effects of a few shapes and one colour. They are samples, and used where nothing has an effect of its own. */

import type { ClipSource } from './clipFiles';

const fade = (share: number) => Math.min(1, (1 - share) * 2.2);
const ray = (angle: number, from: number, to: number, width: number) => {
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
  const [sideX, sideY] = [-sin * width, cos * width];
  return `M${cos * from + sideX},${sin * from + sideY} L${cos * to},${sin * to} L${cos * from - sideX},${sin * from - sideY}Z`;
};
const round = (value: number) => Math.round(value * 100) / 100;

/** White light with a soft edge. */
export const whiteLight = (radius: number): string =>
  '<radialGradient id="light"><stop offset="0.3" stop-color="#ffffff"/><stop offset="1" stop-color="#ffffff" stop-opacity="0"/></radialGradient>' +
  `<circle r="${round(radius)}" fill="url(#light)"/>`;

/** The moment of a blow: a flash that throws sparks. */
export const hitBurst = (colour: string): ClipSource => ({
  frameRate: 24,
  frames: 9,
  draw(share) {
    const grown = 1 - (1 - share) ** 3;
    const sparks = Array.from({ length: 11 }, (_, i) => {
      const reach = [1, 0.62, 0.84][i % 3];
      return ray((i / 11) * Math.PI * 2 + 0.4, 78 * grown ** 2 * reach, (30 + 58 * grown) * reach, 10 * (1 - share));
    }).join('');
    const flash = `<circle r="${round(10 + 40 * grown)}" fill="${colour}" opacity="${round((1 - share) ** 2)}"/>`;
    const core = whiteLight(40 * (1 - grown));
    return {
      box: [-90, -90, 90, 90],
      svg: `<g opacity="${round(fade(share))}">${flash}<path d="${sparks}" fill="#fff6d8" stroke="${colour}" stroke-width="3" stroke-linejoin="round"/>${core}</g>`,
    };
  },
});

/** The arc that a blade leaves behind, from above to the front. */
export const slash = (colour: string): ClipSource => ({
  frameRate: 24,
  frames: 8,
  draw(share) {
    const head = -2.2 + 3.2 * Math.min(1, 0.25 + share * 1.8);
    const tail = -2.2 + 3.2 * Math.max(0, share * 1.5 - 0.4);
    const at = (angle: number, radius: number) => `${round(Math.cos(angle) * radius)},${round(Math.sin(angle) * radius)}`;
    const arc = (inner: number) => `M${at(tail, 84)} A84,84 0 0 1 ${at(head, 84)} A${inner},${inner} 0 0 0 ${at(tail, 84)}Z`;
    return {
      box: [-90, -90, 90, 90],
      svg: `<g opacity="${round(fade(share))}"><path d="${arc(190)}" fill="${colour}"/><path d="${arc(116)}" fill="#ffffff" opacity="0.85"/></g>`,
    };
  },
});

/** A slow glow around something that the player can claim. */
export const shine = (colour: string): ClipSource => ({
  frameRate: 15,
  frames: 24,
  draw(share) {
    const turn = (share * Math.PI) / 2;
    const rays = Array.from({ length: 8 }, (_, i) => ray(turn + (i / 8) * Math.PI * 2, 0, i % 2 ? 58 : 78, 11)).join('');
    const breath = 0.75 + 0.25 * Math.cos(share * Math.PI * 2);
    return {
      box: [-80, -80, 80, 80],
      svg:
        `<radialGradient id="g"><stop offset="0" stop-color="${colour}" stop-opacity="0.9"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>` +
        `<path d="${rays}" fill="url(#g)" opacity="${round(breath)}"/><circle r="60" fill="url(#g)" opacity="${round(0.5 * breath)}"/>`,
    };
  },
});
