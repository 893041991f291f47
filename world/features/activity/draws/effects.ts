import type { ClipSource } from '#world/anim/clipFiles';
import { hitBurst, shine } from '#world/content/kit';

/** A longer burst, for pages that wait until it ends. */
export const slowBurst = (colour: string): ClipSource => ({ ...hitBurst(colour), frameRate: 20, frames: 16 });

/** A faint shine that can cover a picture. */
export function glimmer(colour: string): ClipSource {
  const bright = shine(colour);
  const draw = (share: number) => {
    const { box, svg } = bright.draw(share);
    return { box, svg: `<g opacity="0.35">${svg}</g>` };
  };
  return { ...bright, draw };
}
