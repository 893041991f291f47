/** Beasts on four legs. They look to the right; each part is drawn around its joint. */

import { type Colours, dot, LINE, type Part, shade, shape, stroke, tint, type Wear } from '../../anim/body/parts';
import { beasts, nothing, SKULL, shining } from './wardrobe';

/** The level back of the rig, by which the drawing of the trunk is turned back. */
const LEVEL = 81;

const trunk = (more: (c: Colours) => string = () => ''): Part => ({
  box: [-43, -73, 33, 27],
  draw: (c) =>
    `<g transform="rotate(${-LEVEL})">${
      shape('M-22,4 Q-26,-24 4,-26 Q28,-24 44,-36 Q66,-38 69,-10 Q68,16 46,21 Q22,14 4,21 Q-18,24 -22,4Z', c.skin) +
      tint('M-8,16 Q14,6 40,12 Q58,8 66,-8 Q67,14 46,19 Q22,12 4,19 Q-4,20 -8,16Z', shade(c.skin, 0.7), 0.45) +
      tint('M-14,-14 Q-4,-23 10,-22 Q26,-20 40,-30 Q24,-12 6,-14 Q-8,-14 -14,-14Z', '#ffffff', 0.28) +
      more(c)
    }</g>`,
});

const upperLeg = (light: number): Part => ({
  box: [-14, -14, 14, 32],
  draw: ({ skin }) => shape('M-11,-4 Q-10,-12 0,-12 Q11,-12 10,-2 L6,25 Q0,30 -7,25Z', shade(skin, light)),
});

/** Ends at the ground, 30 below the joint of a foreleg and 22 below that of a hind leg. */
const paw = (light: number, length: number): Part => ({
  box: [-12, -8, 20, length + 3],
  draw: ({ skin, metal }) =>
    shape(
      `M-7,-4 Q0,-8 7,-4 L7,${length - 10} Q16,${length - 9} 16,${length - 2} Q14,${length} 8,${length} L-5,${length} Q-9,${length} -8,${length - 6}Z`,
      shade(skin, light),
    ) + [5, 10, 15].map((x) => shape(`M${x - 2},${length - 3} l4,0 l0.5,4.4Z`, shade(metal, 1.4), 1.2)).join(''),
});
const hoof = (light: number, length: number): Part => ({
  box: [-11, -8, 13, length + 3],
  draw: ({ skin, metal }) =>
    shape(`M-6,-4 Q0,-8 6,-4 L5,${length - 8} L-5,${length - 8}Z`, shade(skin, light)) +
    shape(`M-6,${length - 9} L6,${length - 9} L10,${length} L-7,${length}Z`, shade(metal, 0.6 * light)),
});

const legs = (foot: (light: number, length: number) => Part): Wear => ({
  armFront: upperLeg(1),
  armBack: upperLeg(0.78),
  legFront: upperLeg(1),
  legBack: upperLeg(0.78),
  handFront: foot(1, 30),
  handBack: foot(0.78, 34),
  footFront: foot(1, 22),
  footBack: foot(0.78, 20),
});

/** A tail grows from the rump, over which the thigh lies. */
const tail = (box: Part['box'], draw: Part['draw']): Wear => ({
  skirt: {
    box: [Math.min(box[0], -24), Math.min(box[1], -24), Math.max(box[2], 22), Math.max(box[3], 22)],
    draw: (c) =>
      draw(c) +
      tint('M-19,2 Q-20,-18 -2,-18 Q16,-16 14,4 Q12,16 0,18 Q-16,18 -19,2Z', c.skin) +
      stroke('M-8,-17 Q14,-18 14,2 Q12,14 2,18', LINE, 1.8),
  },
});

const scales = ({ trim }: Colours) =>
  [-14, 0, 14, 28].map((x, i) => shape(`M${x - 6},${-22 - i * 2} L${x - 3},${-38 - i * 2} L${x + 7},${-24 - i * 2}Z`, trim, 1.8)).join('');
const belly = ({ metal }: Colours) =>
  tint('M0,18 Q20,6 44,10 Q60,4 66,-12 Q70,12 46,20 Q22,13 4,20Z', metal) +
  stroke('M16,15 L18,10 M28,14 L29,9 M40,17 L40,11 M52,15 L50,9', shade(metal, 0.6), 1.6);
const dragonTail = tail(
  [-74, -54, 0, 22],
  ({ skin, trim }) =>
    shape('M-10,-14 Q-34,-12 -42,-24 Q-50,-34 -44,-44 Q-66,-34 -58,-14 Q-46,10 -8,12Z', skin) +
    shape('M-44,-44 L-68,-52 L-62,-32 L-72,-20 L-52,-26Z', trim),
);
const bushyTail = tail(
  [-78, -54, 0, 22],
  ({ skin, hair }) =>
    shape('M-8,-14 Q-30,-10 -38,-28 Q-42,-46 -60,-52 Q-58,-44 -70,-40 Q-64,-34 -74,-26 Q-66,-20 -70,-10 Q-46,14 -8,10Z', skin) +
    shape('M-38,-28 Q-42,-46 -60,-52 Q-58,-44 -70,-40 Q-64,-34 -74,-26 Q-66,-20 -70,-10 L-58,-16 L-56,-26 L-46,-24Z', hair, 1.6),
);
const tuftedTail = tail(
  [-72, -58, 0, 22],
  ({ skin, hair }) =>
    stroke('M-14,-4 Q-44,6 -50,-16 Q-52,-32 -58,-40', LINE, 10) +
    stroke('M-14,-4 Q-44,6 -50,-16 Q-52,-32 -58,-40', skin, 6) +
    shape('M-54,-34 Q-72,-36 -66,-56 Q-58,-52 -54,-56 Q-44,-44 -54,-34Z', hair),
);
const shortTail = tail([-36, -34, 0, 22], ({ skin }) => shape('M-12,-10 Q-22,-14 -30,-32 Q-36,-16 -28,-4 Q-20,4 -12,4Z', skin));

const muzzle = (colour: string) => shape('M8,-28 Q32,-32 48,-18 Q52,-8 44,-4 Q26,3 8,0 Q-2,-12 8,-28Z', colour);

/** A mane around the neck, behind the head. */
const mane = ({ hair }: Colours) =>
  shape('M-24,-50 L-42,-48 L-36,-34 L-50,-26 L-38,-16 L-46,-2 L-32,2 L-34,16 L-18,14 L-12,28 L0,18 L12,26 L18,10 L28,4 L20,-30Z', hair) +
  stroke('M-34,-26 L-26,-24 M-30,-8 L-22,-10 M-18,6 L-14,0 M0,12 L0,4', shade(hair, 0.7), 1.8);

export const animals = {
  dragon: { ...beasts.dragon, ...legs(paw), ...dragonTail, torso: trunk((c) => scales(c) + belly(c)), weapon: nothing },
  wolf: {
    ...beasts.wolf,
    ...legs(paw),
    ...bushyTail,
    hairBack: nothing,
    head: { box: [-54, -70, 64, 32], draw: (c) => mane(c) + beasts.wolf.head.draw(c) },
    torso: trunk(),
    weapon: nothing,
  },
  /** Its antlers are branches in leaf. */
  stag: {
    ...shining('#fff07a'),
    ...legs(hoof),
    ...shortTail,
    hairBack: nothing,
    head: {
      box: [-60, -68, 54, 32],
      draw: (c) =>
        mane({ ...c, hair: shade(c.skin, 1.35) }) +
        shape('M-24,-40 Q-50,-54 -58,-40 Q-46,-24 -24,-26Z', c.skin) +
        shape(SKULL, c.skin) +
        muzzle(shade(c.skin, 1.5)) +
        dot(45, -17, 6, 4.6, LINE) +
        stroke('M18,-6 Q30,-4 42,-9', LINE, 2),
    },
    hairFront: {
      box: [-74, -142, 80, -44],
      draw: ({ hair: h, skin }) => {
        const wood =
          'M-10,-58 Q-18,-84 -44,-96 M-22,-78 Q-18,-100 -28,-116 M-36,-90 Q-52,-88 -56,-78 M18,-60 Q26,-86 50,-98 M30,-80 Q26,-102 34,-118 M42,-92 Q58,-90 62,-80';
        const leaves = [
          [-46, -98, 15],
          [-26, -118, 16],
          [-56, -80, 12],
          [52, -100, 15],
          [34, -120, 16],
          [62, -82, 12],
          [4, -66, 12],
        ];
        return (
          stroke(wood, LINE, 9) +
          stroke(wood, shade(skin, 0.62), 5.4) +
          leaves
            .map(([x, y, r]) =>
              shape(
                `M${x - r},${y} Q${x - r},${y - r} ${x - r / 3},${y - r * 0.8} Q${x + r * 0.4},${y - r * 1.3} ${x + r * 0.8},${y - r * 0.5} Q${x + r * 1.3},${y + r * 0.3} ${x + r * 0.4},${y + r * 0.6} Q${x - r * 0.4},${y + r} ${x - r},${y}Z`,
                h,
                1.8,
              ),
            )
            .join('')
        );
      },
    },
    torso: trunk(({ glow }) =>
      [
        [4, -12],
        [16, -8],
        [28, -16],
        [-8, -4],
      ]
        .map(([x, y]) => dot(x, y, 3.4, 2.8, glow))
        .join(''),
    ),
    weapon: nothing,
  },
  griffin: {
    ...shining('#8af0ff'),
    ...legs(paw),
    ...tuftedTail,
    hairBack: nothing,
    head: {
      box: [-54, -68, 64, 32],
      draw: (c) =>
        mane(c) +
        shape(SKULL, shade(c.hair, 1.4)) +
        shape('M12,-20 Q40,-32 56,-14 Q62,0 54,8 Q50,-5 38,-5 L12,-2 Q4,-10 12,-20Z', c.trim) +
        stroke('M14,-9 Q32,-13 48,-6', LINE, 2) +
        dot(38, -19, 2.4, 1.8, LINE),
    },
    hairFront: {
      box: [-60, -106, 24, -34],
      draw: ({ hair: h, glow }) =>
        shape('M14,-62 Q-4,-74 -14,-102 Q-22,-84 -34,-88 Q-32,-74 -54,-72 Q-44,-60 -28,-44 Q-14,-58 14,-62Z', h) +
        stroke('M-12,-92 Q-8,-76 2,-68 M-34,-78 Q-22,-68 -10,-62', glow, 2.6),
    },
    torso: trunk(({ glow }) => stroke('M-8,-20 L0,-8 L-4,-6 L4,6 M14,-20 L20,-10 L16,-8 L22,2', glow, 2.8)),
    weapon: nothing,
  },
  cat: {
    ...shining('#ffe45a', 1.15),
    ...legs(paw),
    ...tuftedTail,
    hairBack: nothing,
    head: {
      box: [-36, -68, 50, 8],
      draw: ({ skin, hair: h }) =>
        shape(SKULL, skin) +
        shape('M4,-14 Q14,-22 26,-14 Q32,-4 20,1 Q8,3 4,-14Z', shade(skin, 1.45), 1.6) +
        shape('M12,-15 L19,-15 L15.5,-11Z', h, 1.4) +
        stroke('M15.5,-11 L15.5,-7 M10,-6 Q13,-3 15.5,-7 Q18,-3 21,-6', LINE, 1.8) +
        stroke('M30,-10 L46,-14 M30,-6 L46,-4', '#ffffff', 1.4),
    },
    hairFront: {
      box: [-44, -106, 46, -38],
      draw: ({ skin, hair: h, trim }) =>
        shape('M-28,-44 L-40,-100 L0,-66Z', skin) +
        tint('M-26,-56 L-34,-88 L-10,-66Z', h) +
        shape('M8,-66 L36,-102 L35,-44Z', skin) +
        tint('M16,-64 L32,-90 L31,-56Z', h) +
        shape('M6,-62 Q-2,-50 10,-43 Q22,-42 24,-53 Q14,-46 9,-52 Q6,-56 6,-62Z', trim, 1.6),
    },
    torso: trunk(({ trim }) =>
      [
        [0, -10],
        [16, -14],
        [30, -12],
      ]
        .map(([x, y]) =>
          tint(
            `M${x},${y - 6} L${x + 1.6},${y - 1.6} L${x + 6},${y} L${x + 1.6},${y + 1.6} L${x},${y + 6} L${x - 1.6},${y + 1.6} L${x - 6},${y} L${x - 1.6},${y - 1.6}Z`,
            trim,
          ),
        )
        .join(''),
    ),
    weapon: nothing,
  },
} satisfies Record<string, Wear>;

const limb = (light: number): Part => ({
  box: [-10, -10, 10, 30],
  draw: ({ skin }) => shape('M-7,-3 Q0,-10 7,-3 L6,24 Q0,29 -6,24Z', shade(skin, light)),
});
const hand = (light: number): Part => ({
  box: [-11, -7, 12, 24],
  draw: ({ skin }) => shape('M-5,-4 Q-10,8 -9,14 Q-7,21 0,21 Q9,21 9,13 Q9,6 5,-4 Q0,-7 -5,-4Z', shade(skin, light)),
});
const sole = (light: number): Part => ({
  box: [-13, -7, 21, 35],
  draw: ({ skin }) => shape('M-7,-4 L-9,22 Q-12,32 -3,32 L13,32 Q20,30 16,23 Q12,18 7,18 L7,-4Z', shade(skin, light)),
});

/** The round body of a creature that walks upright and wears nothing. */
export const bare: Wear = {
  torso: {
    box: [-36, -48, 36, 32],
    draw: ({ skin }) =>
      shape('M-13,-42 Q2,-47 16,-41 Q36,-10 28,16 Q20,29 1,29 Q-20,29 -27,16 Q-34,-12 -13,-42Z', skin) +
      tint('M0,-28 Q14,-34 19,-22 Q28,0 20,16 Q12,24 2,22 Q-8,20 -10,2 Q-10,-18 0,-28Z', shade(skin, 1.45), 0.75) +
      tint('M-24,14 Q-30,-8 -18,-32 Q-22,-6 -12,18 Q-4,26 6,28 Q-18,30 -24,14Z', shade(skin, 0.7), 0.4),
  },
  skirt: nothing,
  armFront: limb(1),
  armBack: limb(0.8),
  handFront: hand(1),
  handBack: hand(0.8),
  legFront: limb(1),
  legBack: limb(0.8),
  footFront: sole(1),
  footBack: sole(0.8),
  weapon: nothing,
};
