/** Pictures that the wheels and boards of draws share. */
import type { ItemContent } from '#world/content/FeatureContent';
import { Page, Sketch } from '#world/content/kit';
import { FORTUNE_STALL } from './things';

const RIM = '#eeb243';

/**
 * A wheel with one field for each face, clockwise from the top. `size` is its width. The faces are `reach` pixels from the middle, with
 * their tops outwards.
 */
export function wheelPicture(size: number, colours: readonly string[], faces: readonly Sketch[], reach: number): Sketch {
  const wheel = new Sketch(size, size);
  const [middle, radius, half] = [size / 2, size / 2 - 16, Math.PI / faces.length];
  const [across, up] = [radius * Math.sin(half), radius * Math.cos(half)];
  wheel.circle(middle, middle, middle - 2, { fill: wheel.down('#ffe9a0', RIM, '#a8681a'), stroke: '#5a3408', line: 3 });
  for (const [n, face] of faces.entries()) {
    wheel.draw(`<g transform="translate(${middle} ${middle}) rotate(${(360 * n) / faces.length})">`);
    wheel.path(`M0 0L${-across} ${-up}A${radius} ${radius} 0 0 1 ${across} ${-up}Z`, {
      fill: colours[n % colours.length],
      stroke: RIM,
      line: 3,
    });
    wheel.circle(across, -up - 4, 6, { fill: '#fffbe6' });
    wheel.place(face, -face.width / 2, -reach - face.height / 2).draw('</g>');
  }
  return wheel;
}

/** A round stepping stone. */
export function steppingStone(top: string, side: string): Sketch {
  const stone = new Sketch(120, 80);
  stone.oval(60, 48, 56, 29, { fill: side, stroke: '#1d1a30', line: 3 });
  return stone.oval(60, 35, 56, 29, { fill: stone.down('#ffffff', [top, 0.35], top), stroke: '#1d1a30', line: 3 });
}

export const toolOfDraws = (name: string, icon: string, desc: string, to: number, quality = 4): ItemContent => ({
  name,
  quality,
  page: Page.things,
  icon,
  desc,
  from: [100_000_000 + FORTUNE_STALL],
  to,
});
