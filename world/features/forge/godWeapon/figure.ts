import type { ClipSource } from '#world/anim/clipFiles';
import { signPicture } from '#world/content/art/signs';

const SIZE = 230;

/** A weapon that floats in its light. Each rank adds three sparks. */
export function weaponFigure(name: string, colour: string, rank: number): ClipSource {
  const blade = signPicture(name, SIZE).inside('w');
  const glow = `<radialGradient id="g"><stop offset="0" stop-color="${colour}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>`;
  const count = 3 * rank;
  return {
    frameRate: 6,
    frames: 6,
    draw(share) {
      const lift = Math.round(4 * Math.sin(2 * Math.PI * share));
      const sparks = Array.from(
        { length: count },
        (_, i) => `<circle cy="-128" r="5" fill="#fff6cf" transform="rotate(${Math.round((360 * (i + share)) / count)})"/>`,
      );
      return {
        box: [-140, -140, 140, 140],
        svg: `${glow}<circle r="138" fill="url(#g)"/>${sparks.join('')}<g transform="translate(${-SIZE / 2} ${lift - SIZE / 2})">${blade}</g>`,
      };
    },
  };
}
