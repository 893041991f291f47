/** Miens and what marks a face. The head looks to the right; the middle of the face is at 12, -24. */

import { bareHead, type Colours, dot, LINE, type Part, shade, shape, stroke, tint } from '../../anim/body/parts';

interface Mien {
  /** Half the height of the eyes. */
  tall: number;
  /** How much of the eyes the lids cover at the side of the nose and at the side of the ear, from 0 to 1. */
  lids: readonly [inner: number, outer: number];
  /** How far the ends of the brows lie above their usual place. */
  brows: readonly [inner: number, outer: number];
  /** The thickness of the brows. */
  bushy?: number;
  hasLashes?: boolean;
  mouth: string;
}

/** The eye that is farther away is narrower. `inner` is the direction of the nose. */
const eyesAt = [
  { x: 3.5, w: 5.4, inner: 1 },
  { x: 21.5, w: 4.4, inner: -1 },
];
const LIPS = '#7a2a38';

const line = (d: string) => stroke(d, LIPS, 2.2);
/** An open mouth with teeth or a tongue in it. */
const open = (d: string, inside: string, colour = '#ffffff') => shape(d, '#6a1c2c', 1.8) + tint(inside, colour);

function brow({ brows: [inner, outer], bushy = 3 }: Mien, { x, w, inner: side }: (typeof eyesAt)[number], hair: string): string {
  const [left, right] = side > 0 ? [outer, inner] : [inner, outer];
  const [from, to] = side > 0 ? [x - w - 2.5, x + w + 0.5] : [x - w - 0.5, x + w + 2.5];
  return stroke(`M${from},${-38 - left} Q${x},${-41 - (left + right) / 2} ${to},${-38 - right}`, shade(hair, 0.45), bushy);
}

function eye(mien: Mien, at: (typeof eyesAt)[number], { eyes, skin }: Colours): string {
  const { tall, lids, hasLashes } = mien;
  const { x, w, inner } = at;
  const top = -24 - tall;
  const [left, right] = (inner > 0 ? [lids[1], lids[0]] : lids).map((part) => top + 2 * tall * part);
  const reach = w + 1.6;
  const lid = `M${x - reach},${left + 1} Q${x},${(left + right) / 2 - 3} ${x + reach},${right + 1}`;
  const outer = inner > 0 ? [x - reach, left] : [x + reach, right];
  return (
    dot(x, -24, w + 0.8, tall, LINE) +
    dot(x, -23, w - 0.6, tall - 1.8, eyes) +
    dot(x + 0.4, -23.4, w * 0.42, tall * 0.5, shade(eyes, 0.35)) +
    dot(x + 0.4, -24 + tall * 0.58, w * 0.55, tall * 0.24, shade(eyes, 1.6)) +
    tint(`${lid} V${top - 3} H${x - reach}Z`, skin) +
    dot(x - w * 0.3, Math.max(-24 - tall * 0.34, (left + right) / 2 + 1.6), w * 0.36, tall * 0.24, '#ffffff') +
    stroke(lid, LINE, 3) +
    (hasLashes ? stroke(`M${outer[0]},${outer[1] + 1} l${-inner * 3.6},-3.4 m${inner * 0.6},5.6 l${-inner * 3.6},-1.2`, LINE, 2) : '')
  );
}

type Face = Record<'head' | 'eyesOpen' | 'eyesClosed', Part>;
const BOX = [-12, -46, 37, -12] as const;

const face = (mien: Mien): Face => ({
  head: { box: [-34, -68, 38, 8], draw: (c) => bareHead(c) + mien.mouth },
  eyesOpen: { box: BOX, draw: (c) => eyesAt.map((at) => eye(mien, at, c) + brow(mien, at, c.hair)).join('') },
  eyesClosed: {
    box: BOX,
    draw: ({ hair }) =>
      eyesAt.map((at) => stroke(`M${at.x - at.w},-23 Q${at.x},-18 ${at.x + at.w},-23`, LINE, 2.6) + brow(mien, at, hair)).join(''),
  },
});

export const faces = {
  bold: face({
    tall: 8.6,
    lids: [0.14, 0.06],
    brows: [-2.5, 1],
    bushy: 3.4,
    mouth: open('M8,-11 Q15,-9 22,-12 Q20,-3 14,-3 Q9,-4 8,-11Z', 'M10,-9.5 Q15,-8 20.5,-10.3 L20,-7.5 Q15,-6 10.5,-7.2Z'),
  }),
  merry: face({
    tall: 9.4,
    lids: [0, 0],
    brows: [2, 2.5],
    mouth: open('M7,-12 Q15,-9 23,-12 Q22,0 14,0 Q8,-1 7,-12Z', 'M10,-4 Q15,-7 19.5,-4 Q17,-1 14,-1 Q11,-1.4 10,-4Z', '#f08a8a'),
  }),
  gentle: face({
    tall: 9.6,
    lids: [0.02, 0.06],
    brows: [2.5, -0.5],
    bushy: 2.2,
    hasLashes: true,
    mouth: line('M10,-8.5 Q14.5,-4.5 19,-8.5'),
  }),
  dreamy: face({ tall: 8.8, lids: [0.36, 0.42], brows: [3, 0], bushy: 2.2, mouth: line('M11,-7.5 Q15,-5.5 19,-8') }),
  stern: face({ tall: 7.4, lids: [0.34, 0.22], brows: [-5, -0.5], bushy: 3.8, mouth: line('M10,-7 L19.5,-7.5') }),
  sly: face({ tall: 7.8, lids: [0.44, 0.3], brows: [-3.5, 3], mouth: line('M9,-7.5 Q17,-5 22.5,-11.5') }),
  fierce: face({
    tall: 8,
    lids: [0.46, 0.04],
    brows: [-7, 3],
    bushy: 4.2,
    mouth: open('M7,-11 Q15,-13 23,-11 Q22,-2 15,-2 Q8,-2 7,-11Z', 'M8.5,-10.6 Q15,-12 21.5,-10.6 L20,-6 L17.5,-8.6 L12.5,-8.6 L10.5,-6Z'),
  }),
  cold: face({ tall: 7.6, lids: [0.4, 0.2], brows: [-1, 3.5], bushy: 2.4, hasLashes: true, mouth: line('M11.5,-6.5 Q15,-8.2 18.5,-6.8') }),
  wise: face({ tall: 6, lids: [0.3, 0.42], brows: [0, -2.5], bushy: 6, mouth: line('M10,-8 Q15,-5.5 20,-8.5') }),
} satisfies Record<string, Face>;

/** The sun behind the head. */
export const haloed = (wear: Face): Face => ({
  ...wear,
  head: {
    box: [-58, -106, 66, 8],
    draw: (c) => {
      const ray = (i: number) =>
        `<g transform="translate(4 -44) rotate(${i * 24})">${shape(`M-6,-42 L0,${i % 2 ? -52 : -60} L6,-42Z`, c.trim, 1.8)}</g>`;
      const disc = dot(4, -44, 47, 47, LINE) + dot(4, -44, 45, 45, c.trim) + dot(4, -44, 39, 39, c.glow);
      return [-5, -4, -3, -2, -1, 0, 1, 2, 3, 4, 5].map(ray).join('') + disc + wear.head.draw(c);
    },
  },
});

// ---- what marks a face

/** Adds a mark to the head, below the eyes and the hair. */
export const marked = (wear: Face, ...all: readonly (keyof typeof marks)[]): Face => ({
  ...wear,
  head: { ...wear.head, draw: (c) => wear.head.draw(c) + all.map((mark) => marks[mark](c)).join('') },
});

const marks = {
  freckles: ({ skin }: Colours) =>
    [
      [-8, -13],
      [-3, -11],
      [-4, -16],
      [24, -14],
      [28, -15],
      [27, -11],
    ]
      .map(([x, y]) => dot(x, y, 1.3, 1.2, shade(skin, 0.62)))
      .join(''),
  scar: ({ skin }: Colours) => stroke('M-8,-44 L-4,-12 M-10,-18 L-2,-20', shade(skin, 0.6), 2.2),
  stripes: ({ glow }: Colours) => stroke('M-15,-19 L-3,-14 M-13,-13 L-4,-9 M31,-19 L25,-14 M29,-12 L24,-9', glow, 2.8),
  stubble: ({ hair }: Colours) =>
    tint('M-26,-22 C-20,-3 -8,2 6,2 C20,2 28,-6 32,-20 C27,-14 21,-16 14,-15 C5,-15 -14,-10 -26,-22Z', hair, 0.5),
  tear: ({ glow }: Colours) => tint('M4,-12 l3,5 l-3,5 l-3,-5Z', glow),
  /** A scarf over the mouth. */
  scarf: ({ trim }: Colours) =>
    shape('M-27,-16 Q4,-10 32,-18 Q30,0 14,6 Q-10,8 -24,-4Z', trim) + stroke('M-22,-6 Q4,0 28,-8 M-16,2 Q4,5 20,0', shade(trim, 0.6), 1.6),
};
