/** Replacements for the common parts of the body. All are drawn around their joint, and look to the right. */

import { dot, LINE, type Part, shade, shape, stroke, tint, type Wear } from '../../anim/body/parts';

/** Replaces a part that the figure doesn't have. */
export const nothing: Part = { box: [-1, -1, 1, 1], draw: () => '' };

// ---- weapons, from the hand upwards

const shaft = (from: number, to: number, colour = '#6b4226') => shape(`M-2.6,${from} L-2.6,${to} L2.6,${to} L2.6,${from}Z`, colour, 1.8);

/**
 * Each weapon is drawn with the hand at 0,0 and negative y pointing up, and its `box` gives left,
 * top, right and bottom around that point. A `draw` joins its pieces into one string, so a later
 * piece is painted over an earlier one; changing the order uncovers joins. `satisfies` checks
 * every entry as a `Part` but keeps the exact keys for callers.
 */
export const weapons = {
  staff: {
    box: [-22, -112, 22, 42],
    // The shaft stops at -80, inside the fork, which spans about -74 to -88 in the middle, so its
    // end stays covered. The orb is two discs: 10.5 in `LINE` under 8.8 in `glow` leaves a rim of
    // 1.7.
    draw: ({ trim, glow }) =>
      shaft(38, -80) +
      shape('M-4,-74 Q-20,-84 -15,-102 Q-10,-90 0,-88 Q10,-90 15,-102 Q20,-84 4,-74Z', trim) +
      dot(0, -99, 10.5, 10.5, LINE) +
      dot(0, -99, 8.8, 8.8, glow) +
      dot(-3, -102, 3, 2.4, '#ffffff'),
  },
  wand: {
    box: [-18, -72, 18, 16],
    // The star comes after the shaft because the shaft runs up to -46, past the star's lower notch
    // at -42.
    draw: ({ trim, glow }) =>
      shaft(12, -46, '#f0e8ff') +
      shape('M0,-70 L5,-58 L17,-56 L8,-47 L11,-35 L0,-42 L-11,-35 L-8,-47 L-17,-56 L-5,-58Z', glow) +
      shape('M-5,-4 L5,-4 L4,2 L-4,2Z', trim),
  },
  bow: {
    box: [-12, -66, 34, 66],
    // The string goes first and ends at -60 and 60, just short of the tips at -62 and 62, so that
    // the limbs cover its ends.
    draw: ({ trim, glow, metal }) =>
      stroke('M-4,-60 L-4,60', '#f4f4ff', 1.4) +
      shape('M-4,-62 Q34,-44 22,-8 L22,8 Q34,44 -4,62 Q22,38 14,6 L14,-6 Q22,-38 -4,-62Z', trim) +
      shape('M12,-9 L26,-9 L26,9 L12,9Z', metal) +
      dot(19, 0, 4, 4, glow),
  },
  axe: {
    box: [-34, -88, 34, 34],
    // The two blades start at x 2 and -2. The band of trim from -6 to 6 is painted after them and
    // hides both inner edges, so a wider gap between the blades needs a wider band.
    draw: ({ metal, trim, glow }) =>
      shaft(30, -80) +
      shape('M2,-76 Q26,-88 32,-56 Q30,-34 2,-42Z', shade(metal, 1.2)) +
      shape('M-2,-74 Q-18,-80 -22,-58 Q-20,-44 -2,-46Z', metal) +
      tint('M8,-74 Q22,-80 27,-57 Q25,-44 14,-42 Q24,-56 8,-74Z', '#ffffff', 0.5) +
      shape('M-6,-78 L6,-78 L6,-40 L-6,-40Z', trim) +
      dot(0, -59, 4, 4, glow),
  },
  spear: {
    box: [-14, -132, 14, 58],
    // The tint covers only the right half of the point, from x 0 outwards, which gives the flat
    // shape a ridge along its middle.
    draw: ({ metal, trim, glow }) =>
      shaft(54, -96) +
      shape('M0,-130 L10,-104 L0,-90 L-10,-104Z', shade(metal, 1.3)) +
      tint('M0,-126 L7,-104 L0,-94Z', shade(metal, 0.7), 0.7) +
      shape('M-9,-92 Q0,-84 9,-92 L7,-82 L-7,-82Z', trim) +
      dot(0, -86, 3, 3, glow),
  },
  greatsword: {
    box: [-20, -122, 20, 26],
    // This one has a short grip of its own instead of `shaft`, from the hand down to 18. The guard
    // has to follow the blade, whose straight base at -10 it covers, and the pommel comes last to
    // close the grip.
    draw: ({ metal, trim, glow }) =>
      shape('M-3,0 L-3,18 L3,18 L3,0Z', '#5a3a2a', 1.8) +
      shape('M-11,-10 L-13,-96 L0,-118 L13,-96 L11,-10Z', shade(metal, 1.3)) +
      tint('M0,-114 L11,-95 L9,-11 L0,-11Z', shade(metal, 0.7), 0.7) +
      stroke('M0,-20 L0,-96', glow, 3) +
      shape('M-19,-14 Q0,-6 19,-14 L15,-2 Q0,4 -15,-2Z', trim) +
      dot(0, -6, 4, 4, glow) +
      shape('M-5,17 Q0,26 5,17Z', trim),
  },
  dagger: {
    box: [-14, -56, 14, 16],
    draw: ({ metal, trim, glow }) =>
      shape('M-2.5,0 L-2.5,10 L2.5,10 L2.5,0Z', '#3a2a3a', 1.8) +
      shape('M-5,-8 Q-12,-32 2,-54 Q9,-32 5,-8Z', shade(metal, 1.3)) +
      stroke('M1,-14 Q-3,-32 2,-46', glow, 2) +
      shape('M-10,-9 Q0,-4 10,-9 L8,-3 L-8,-3Z', trim),
  },
  hammer: {
    box: [-30, -84, 30, 34],
    // The shaft ends at -60, within the head that spans -80 to -50. The band reaches from -82 to
    // -48, two units beyond the head on both sides, so it looks wrapped around it.
    draw: ({ metal, trim, glow }) =>
      shaft(30, -60) +
      shape('M-26,-80 L26,-80 L28,-50 L-28,-50Z', metal) +
      tint('M-22,-76 L22,-76 L22,-70 L-22,-70Z', '#ffffff', 0.45) +
      shape('M-9,-82 L9,-82 L9,-48 L-9,-48Z', trim) +
      dot(0, -65, 5, 5, glow),
  },
  scythe: {
    box: [-14, -106, 66, 50],
    // The blade reaches only to the right, so the box is lopsided: -14 on one side and 66 on the
    // other. The sleeve of trim is painted last, over the place where blade and shaft meet.
    draw: ({ metal, trim, glow }) =>
      shaft(46, -96, '#3a2a3a') +
      shape('M-4,-100 Q40,-106 62,-62 Q34,-86 -2,-82Z', shade(metal, 1.25)) +
      stroke('M4,-90 Q34,-92 52,-72', glow, 2) +
      shape('M-7,-102 L7,-102 L6,-78 L-6,-78Z', trim),
  },
  club: {
    box: [-18, -76, 18, 16],
    // It takes nothing from the palette, so it looks the same on every figure. The three spikes
    // alternate sides: index 0 and 2 start at x 4, index 1 at x -8. `join('')` keeps the commas of
    // the array out of the markup.
    draw: () =>
      shape('M-4,10 L-12,-56 Q-12,-72 0,-73 Q13,-72 12,-56 L4,10Z', '#8a5a34') +
      tint('M-6,-20 L-9,-56 Q-8,-66 -2,-68 L-1,-20Z', '#ffffff', 0.2) +
      [-58, -40, -22].map((y, i) => shape(`M${i % 2 ? -8 : 4},${y} l4,-5 l4,5Z`, '#e8e0d0', 1.4)).join(''),
  },
  none: nothing,
} satisfies Record<string, Part>;

// ---- clothes

const sleeve = (light: number): Part => ({
  box: [-13, -13, 13, 29],
  // `light` scales both colours, so one drawing serves both arms: 1 in front, and 0.8 for the arm
  // behind, which sets it apart from the near one.
  draw: ({ cloth, trim }) =>
    shape('M-9,-5 Q0,-12 9,-5 L9,25 Q0,29 -9,25Z', shade(cloth, light)) + shape('M-10,-6 Q0,-14 10,-6 L9,3 Q0,0 -9,3Z', shade(trim, light)),
});
/**
 * The toes point right for both feet, since the figure is seen from the side; only `light` tells
 * them apart.
 */
const bareFoot = (light: number): Part => ({
  box: [-10, -8, 14, 24],
  draw: ({ skin, trim }) =>
    shape('M-5,-6 L-4,8 Q-5,18 3,21 Q10,21 8,15 Q4,12 5,6 L5,-6Z', shade(skin, light)) +
    shape('M-6,-1 L6,-1 L6,4 L-6,4Z', shade(trim, light), 1.6),
});
/**
 * A wide lower sleeve together with the hand that comes out of it, so whoever wears it needs no
 * separate hand.
 */
const cuff = (light: number): Part => ({
  box: [-15, -6, 15, 29],
  // The hand is painted first and starts at 14, above the hem at about 17 to 19.5, so no gap shows
  // between them. The cloth gets a further 0.9, which makes 0.72 for the back arm and keeps it
  // distinct from the upper sleeve at 0.8.
  draw: ({ cloth, trim, skin }) =>
    shape('M-5,14 Q-6,26 1,27 Q8,26 6,14Z', shade(skin, light)) +
    shape('M-7,-3 L-12,17 Q0,22 12,17 L7,-3 Q0,-6 -7,-3Z', shade(cloth, 0.9 * light)) +
    stroke('M-12,16 Q0,21 12,16', shade(trim, light), 2.6),
});

/**
 * An outfit names only the parts it replaces: `wind` has no torso and `dress` has no arms. The
 * robe doesn't set the legs to `nothing`, as the ghost below does, but depends on its long skirt
 * to hide them, so shortening that skirt would bring them into view.
 */
export const clothes = {
  /** Reaches the ground, and hides the legs. */
  robe: {
    torso: {
      box: [-25, -46, 25, 12],
      // Collar and belt come after the light middle panel, because they cover its upper and lower
      // ends; the gem then lies on top of the collar's edge.
      draw: ({ cloth, trim, glow }) =>
        shape('M-16,-41 Q2,-47 18,-40 Q20,-20 14,8 Q0,13 -13,8 Q-22,-20 -16,-41Z', cloth) +
        shape('M-7,-43 L2,-20 L11,-42 L5,10 L-3,10Z', shade(cloth, 1.35)) +
        shape('M-14,-42 Q2,-34 17,-41 L15,-32 Q2,-26 -14,-33Z', trim) +
        shape('M2,-33 L7,-27 L2,-20 L-3,-27Z', glow, 1.6) +
        shape('M-15,0 Q0,5 15,0 L14,8 Q0,12 -13,8Z', trim),
    },
    skirt: {
      box: [-34, -8, 36, 62],
      // It widens from 30 at the waist to 62 at the hem. The trim runs about four units above the
      // hem, so it has to move along when the length changes.
      draw: ({ cloth, trim }) =>
        shape('M-15,-4 Q0,1 15,-4 Q24,26 32,54 Q2,62 -30,54 Q-22,26 -15,-4Z', cloth) +
        shape('M-5,-2 L6,-2 L12,57 Q2,59 -9,57Z', shade(cloth, 1.35), 1.6) +
        stroke('M-29,50 Q2,58 31,50', trim, 4) +
        tint('M-12,0 L-8,0 L-18,48 L-25,47Z', '#000000', 0.14),
    },
    armFront: sleeve(1),
    armBack: sleeve(0.8),
    handFront: cuff(1),
    handBack: cuff(0.8),
  },
  /** For somebody who floats: it ends above bare feet, and a whirl of air carries him. */
  wind: {
    skirt: {
      box: [-46, -8, 46, 64],
      // The trim repeats the points of the ragged hem, pulled in slightly at both ends, so the two
      // paths must be edited together. The last stroke holds three separate curves, the whirl, and
      // lies below the hem between about 43 and 63.
      draw: ({ cloth, trim, glow }) =>
        shape('M-15,-4 Q0,1 15,-4 Q20,14 28,26 Q18,26 12,34 Q4,28 -4,36 Q-12,30 -20,38 Q-26,32 -40,36 Q-24,20 -15,-4Z', cloth) +
        shape('M-5,-2 L6,-2 L9,29 L3,31 L-3,35Z', shade(cloth, 1.35), 1.6) +
        stroke('M27,26 Q18,26 12,34 Q4,28 -4,36 Q-12,30 -20,38 Q-26,32 -38,36', trim, 3) +
        stroke('M-30,50 Q0,64 32,50 Q40,44 28,43 M-18,57 Q2,63 20,57 M-38,44 Q-42,50 -34,54', shade(glow, 1.5), 3.4),
    },
    footFront: bareFoot(1),
    footBack: bareFoot(0.85),
  },
  /** Light, with bare shoulders. */
  dress: {
    torso: {
      box: [-25, -46, 25, 12],
      // The skin reaches down to -24 while the neckline dips only to about -27.5, so the cloth
      // overlaps it and no hole opens between them.
      draw: ({ cloth, trim, skin, glow }) =>
        shape('M-14,-41 Q2,-47 16,-40 L14,-24 L-14,-24Z', skin) +
        shape('M-16,-32 Q-6,-24 2,-30 Q10,-24 17,-32 Q18,-14 11,8 Q0,13 -11,8 Q-19,-14 -16,-32Z', cloth) +
        stroke('M-16,-31 Q-6,-23 2,-29 Q10,-23 17,-31', trim, 2.6) +
        dot(2, -25, 3.4, 3.4, glow) +
        shape('M-12,-1 Q0,4 12,-1 L13,8 Q0,12 -13,8Z', trim),
    },
    skirt: {
      box: [-36, -8, 38, 40],
      // The trim follows the scallops of the hem, mostly two units higher: the point 21,35 becomes
      // 21,33. A change to one path needs the same change in the other.
      draw: ({ cloth, trim }) =>
        shape('M-13,-4 Q0,1 13,-4 Q26,12 34,30 Q26,30 21,35 Q13,30 7,37 Q0,30 -8,36 Q-15,30 -22,34 Q-27,29 -32,29 Q-24,12 -13,-4Z', cloth) +
        stroke('M33,28 Q26,28 21,33 Q13,28 7,35 Q0,28 -8,34 Q-15,28 -22,32 Q-27,27 -31,28', trim, 2.2) +
        tint('M-10,0 L-4,1 L-12,28 L-22,26Z', '#ffffff', 0.2),
    },
  },
  /** Heavy plates. */
  plate: {
    torso: {
      box: [-28, -48, 28, 14],
      // The strip of trim at the top starts with the same curve as the plate, so their edges
      // coincide. The smaller diamond in `glow` sits inside the larger one and leaves a frame of
      // trim around it.
      draw: ({ metal, trim, glow }) =>
        shape('M-20,-42 Q2,-50 22,-41 Q26,-18 16,10 Q0,15 -15,10 Q-26,-18 -20,-42Z', metal) +
        shape('M-20,-42 Q2,-50 22,-41 L19,-33 Q2,-40 -18,-34Z', trim) +
        shape('M2,-34 L12,-23 L2,-6 L-8,-23Z', trim) +
        shape('M2,-29 L8,-22 L2,-12 L-4,-22Z', glow, 1.4) +
        tint('M-16,-32 Q-19,-16 -12,4 L-8,4 Q-14,-14 -10,-33Z', '#ffffff', 0.4) +
        shape('M-17,1 Q0,7 17,1 L16,10 Q0,15 -15,10Z', shade(metal, 0.7)),
    },
    skirt: {
      box: [-26, -8, 28, 28],
      // The two thin lines run from the waist towards the low points at x -9 and 13, and so divide
      // the metal into three plates.
      draw: ({ metal, trim }) =>
        shape('M-17,-4 Q0,2 17,-4 L23,16 L13,22 L2,16 L-9,22 L-21,16Z', shade(metal, 0.85)) +
        stroke('M22,14 L13,20 L2,14 L-9,20 L-20,14', trim, 2.6) +
        stroke('M-6,0 L-9,18 M8,0 L13,18', LINE, 1.4),
    },
    armFront: {
      box: [-20, -18, 20, 29],
      // The cloth sleeve starts at -2, under the shoulder plate, which is painted afterwards and
      // reaches down to about 10. That overlap hides the top of the sleeve.
      draw: ({ metal, trim, cloth }) =>
        shape('M-6,-2 L-5,24 Q0,28 5,24 L6,-2Z', cloth) +
        shape('M-17,6 Q-18,-14 0,-15 Q17,-14 17,6 Q9,12 0,10 Q-9,12 -17,6Z', metal) +
        stroke('M-16,5 Q-8,11 0,9 Q8,11 16,5', trim, 2.6) +
        tint('M-13,1 Q-12,-10 0,-11 Q-6,-6 -8,3Z', '#ffffff', 0.5),
    },
  },
} satisfies Record<string, Wear>;

// ---- what is worn on the back

const feather = (c: string) =>
  shape('M-4,4 Q-22,-34 -62,-46 Q-58,-38 -64,-34 Q-56,-28 -60,-22 Q-50,-18 -53,-10 Q-42,-8 -44,0 Q-32,0 -32,8 Q-18,10 -4,4Z', c) +
  stroke('M-10,0 Q-28,-22 -54,-36 M-12,3 Q-30,-12 -52,-22 M-14,5 Q-28,-2 -44,-9', shade(c, 0.75), 1.6);
/**
 * Each of the four ribs ends next to a corner of the outline, for example at -58,-54 beside the
 * corner -60,-56. If the outline moves, the ribs have to follow.
 */
const leather = (c: string) =>
  shape('M-2,4 Q-18,-40 -60,-56 Q-52,-40 -62,-28 Q-50,-26 -52,-10 Q-40,-14 -36,2 Q-26,-6 -18,10Z', c) +
  stroke('M-4,0 Q-24,-34 -58,-54 M-6,2 Q-30,-22 -61,-29 M-8,5 Q-30,-8 -52,-11 M-10,7 Q-24,2 -36,1', shade(c, 0.6), 2);

/** Lies to the left; its tip is white. */
const foxTail = (c: string) =>
  shape('M0,-4 Q-34,-26 -66,-16 Q-86,-8 -98,4 Q-74,20 -50,16 Q-24,14 0,5Z', c) +
  shape('M-72,-14 Q-86,-8 -98,4 Q-82,14 -66,15 L-70,6 L-78,4 L-70,-3Z', '#fffaf0', 1.4);

/**
 * Everything here fills the one `cape` slot, so two of them can't be worn together: the later one
 * would replace the earlier. `none` fills the slot with an empty part, which is not the same as
 * leaving the key out.
 */
export const backs = {
  none: { cape: nothing },
  wings: { cape: { box: [-70, -52, 16, 16], draw: () => feather('#f6f4ff') } },
  darkWings: { cape: { box: [-70, -62, 16, 16], draw: ({ trim }) => leather(trim) } },
  /** The nine tails of a fox. They grow from the waist. */
  tails: {
    cape: {
      box: [-97, -67, 28, 71],
      // Turns one tail that lies to the left into a fan, in steps of 13 degrees from 90 (straight
      // up) to -14 (slightly downwards). The tip at -98,4 lands at about 0,-64 for the first and
      // -90,62 for the last, so the box must grow with the angles or the length. The lower tails
      // overlap the upper ones.
      draw: ({ hair }) =>
        [90, 77, 64, 51, 38, 25, 12, -1, -14].map((turn) => `<g transform="translate(4 34) rotate(${turn})">${foxTail(hair)}</g>`).join(''),
    },
  },
  quiver: {
    cape: {
      box: [-34, -30, 20, 44],
      // The arrows go first, since the quiver has to cover their lower ends. Each leans five units
      // left: for x -24 the shaft runs to -29,-24, and the tip has its point at -29,-28 and its
      // base from -33 to -25.
      draw: ({ trim, glow }) =>
        [-24, -17, -10]
          .map((x) => stroke(`M${x},-4 L${x - 5},-24`, '#e8dcc0', 2) + shape(`M${x - 5},-28 l4,8 l-8,0Z`, glow, 1.4))
          .join('') +
        shape('M-28,-6 L-6,-10 L6,34 L-10,38Z', '#7a4a2a') +
        shape('M-28,-6 L-6,-10 L-4,-2 L-26,2Z', trim),
    },
  },
} satisfies Record<string, Wear>;

// ---- heads of creatures, which replace the whole face

/** Two shining eyes. Closed eyes are drawn as lines. */
export const shining = (colour: string, size = 1): Wear => ({
  eyesOpen: {
    box: [-10, -46, 34, -8],
    // Each pair is the x of an eye and its radius; the right one is smaller because the face is
    // turned that way. At size 1 the left eye is 5.4 by 4.59 on a dark oval of 6.8 by 6, which
    // leaves an even rim of about 1.4. The white spark doesn't grow with `size`.
    draw: () =>
      [
        [4, 5.4],
        [22, 4.6],
      ]
        .map(
          ([x, r]) =>
            dot(x, -26, (r + 1.4) * size, (r + 0.6) * size, LINE) +
            dot(x, -26, r * size, r * 0.85 * size, colour) +
            dot(x + 1, -27, 1.6, 1.6, '#ffffff'),
        )
        .join(''),
  },
  eyesClosed: { box: [-10, -46, 34, -8], draw: () => stroke('M-1,-25 L9,-25 M18,-25 L27,-25', LINE, 2.6) },
});

/**
 * The outline of a head around the neck joint, from about 3 below it to 65 above. The wolf and the
 * dragon both build on it and place their snouts against it, so a change here moves both.
 */
export const SKULL = 'M-28,-36 C-30,-10 -14,3 6,3 C23,3 33,-10 33,-31 C33,-54 18,-65 2,-65 C-16,-65 -28,-54 -28,-36Z';

/**
 * The hair slots serve as layers rather than as hair: ears, horns, noses, caps and hoods are drawn
 * in `hairFront`, and the `hair` colour may paint leaves or fur. Creatures without a `head` of
 * their own leave that slot unreplaced. `shining` is spread first, so a key written after it would
 * win over its eyes.
 */
export const beasts = {
  goblin: {
    ...shining('#ffd23c'),
    hairBack: nothing,
    hairFront: {
      box: [-74, -86, 66, 0],
      // The ear and nose use the `skin` colour so that they match the head, which isn't replaced
      // here.
      draw: ({ skin, trim }) =>
        shape('M-24,-34 Q-50,-48 -70,-40 Q-56,-20 -24,-18Z', skin) +
        tint('M-30,-32 Q-48,-42 -60,-38 Q-48,-24 -30,-22Z', shade(skin, 0.65), 0.6) +
        shape('M-26,-48 Q-4,-76 30,-52 Q18,-50 2,-54 Q-12,-52 -26,-48Z', trim) +
        shape('M12,-22 Q22,-20 20,-13 Q14,-10 9,-14Z', shade(skin, 0.85)) +
        shape('M0,-7 L4,-16 L8,-7Z', '#fff8e0', 1.4) +
        shape('M19,-7 L22,-15 L25,-8Z', '#fff8e0', 1.4),
    },
  },
  skull: {
    eyesOpen: {
      box: [-10, -46, 34, -2],
      // The sockets are repeated with the same numbers in `eyesClosed`, so a blink puts out only
      // the two glowing points. Move them in both places, or the skull jumps when it blinks.
      draw: ({ glow }) => dot(3, -28, 8, 9, LINE) + dot(22, -28, 6.4, 8.4, LINE) + dot(4, -27, 3, 3.4, glow) + dot(22, -27, 2.6, 3.2, glow),
    },
    eyesClosed: { box: [-10, -46, 34, -2], draw: () => dot(3, -28, 8, 9, LINE) + dot(22, -28, 6.4, 8.4, LINE) },
    hairBack: nothing,
    head: {
      box: [-34, -70, 40, 12],
      // The jaw starts at -12 and the cranium, painted over it, ends at -8. These four units of
      // overlap keep the two joined.
      draw: ({ skin }) =>
        shape('M-10,-12 L-6,8 L24,8 L26,-12Z', shade(skin, 0.88)) +
        shape('M-28,-36 C-30,-14 -16,-8 0,-8 L22,-8 C30,-10 33,-20 33,-34 C33,-54 18,-66 2,-66 C-16,-66 -28,-54 -28,-36Z', skin) +
        stroke('M-1,-3 L-1,8 M6,-3 L6,8 M13,-3 L13,8 M19,-3 L19,8', LINE, 1.6) +
        shape('M11,-18 L14,-11 L8,-11Z', LINE, 1) +
        tint('M-20,-44 Q-12,-60 4,-61 Q-8,-52 -12,-38Z', '#ffffff', 0.6),
    },
    hairFront: nothing,
  },
  imp: {
    ...shining('#fff07a'),
    hairBack: nothing,
    hairFront: {
      box: [-46, -104, 52, 4],
      // The fangs come after the mouth and start close to its line, so they seem to hang from it.
      draw: ({ hair: h, skin }) =>
        shape('M-22,-54 Q-44,-70 -36,-100 Q-26,-80 -6,-66Z', h) +
        shape('M14,-66 Q30,-80 44,-98 Q48,-70 28,-52Z', h) +
        stroke('M-32,-82 L-22,-78 M-30,-70 L-18,-70 M40,-82 L30,-78', shade(h, 1.4), 2) +
        shape('M-22,-30 Q-40,-40 -44,-30 Q-36,-18 -20,-20Z', skin) +
        stroke('M2,-8 Q12,0 24,-9', LINE, 2.2) +
        shape('M5,-6 L8,1 L11,-4Z', '#ffffff', 1.2) +
        shape('M17,-5 L20,1 L22,-6Z', '#ffffff', 1.2),
    },
  },
  treant: {
    ...shining('#d8ff5a'),
    hairBack: {
      box: [-34, -50, 60, 30],
      draw: ({ hair: h }) => shape('M50,-10 Q56,-44 22,-46 Q-14,-48 -22,-18 Q-32,10 -12,22 Q20,28 44,18Z', shade(h, 0.7)),
    },
    head: {
      box: [-34, -70, 40, 10],
      // The flat top at -58 lies behind the leaves of `hairFront`, whose lower edge runs between
      // about -44 and -54. Raising the leaves would expose it.
      draw: ({ skin }) =>
        shape('M-24,-58 L28,-58 Q34,-30 26,4 L14,0 L6,7 L-4,1 L-16,6 Q-30,-26 -24,-58Z', skin) +
        stroke('M-14,-52 Q-20,-26 -12,-4 M26,-50 Q30,-30 24,-12 M-2,-54 L-2,-42', shade(skin, 0.6), 2) +
        shape('M4,-13 Q14,-18 22,-12 Q14,-4 4,-13Z', '#2a1a12'),
    },
    hairFront: {
      box: [-44, -100, 50, -36],
      draw: ({ hair: h }) =>
        shape(
          'M-30,-44 Q-46,-56 -34,-70 Q-36,-86 -18,-86 Q-8,-100 8,-92 Q26,-98 32,-82 Q48,-76 40,-60 Q44,-46 30,-46 Q20,-54 10,-46 Q0,-54 -10,-44 Q-20,-52 -30,-44Z',
          h,
        ) + tint('M-24,-64 Q-20,-80 -4,-82 Q10,-88 20,-78 Q4,-78 -6,-70 Q-16,-66 -24,-64Z', '#ffffff', 0.3),
    },
  },
  golem: {
    ...shining('#7affff', 1.15),
    hairBack: nothing,
    head: {
      box: [-36, -70, 42, 10],
      // The cracks take the `glow` of the palette, but the eyes have a fixed colour, so a figure
      // with another glow gets eyes that differ from its cracks.
      draw: ({ skin, glow }) =>
        shape('M-28,-46 L-14,-66 L22,-64 L36,-44 L33,-8 L16,5 L-12,4 L-30,-12Z', skin) +
        tint('M-22,-44 L-11,-60 L10,-60 L-8,-46 L-14,-18 L-24,-16Z', '#ffffff', 0.3) +
        stroke('M16,-64 L12,-50 L20,-44 M-28,-24 L-16,-18', glow, 2.4) +
        stroke('M2,-8 L22,-8', LINE, 3),
    },
    hairFront: nothing,
  },
  wolf: {
    ...shining('#ffe45a'),
    hairBack: {
      box: [-34, -20, 48, 54],
      draw: ({ hair: h }) => shape('M40,-10 Q-8,-18 -16,8 L-28,18 L-17,24 L-24,38 L-10,38 L-8,50 L8,42 L22,50 L36,34Z', shade(h, 0.8)),
    },
    head: {
      box: [-34, -68, 64, 10],
      // The snout reaches to about 58, far beyond the skull's edge at 33, which is why this box is
      // wider on the right. It covers part of the skull and must follow it.
      draw: ({ skin }) =>
        shape(SKULL, skin) +
        shape('M8,-28 Q34,-34 56,-20 Q60,-12 52,-8 Q30,2 8,0 Q-2,-12 8,-28Z', shade(skin, 1.5)) +
        dot(53, -20, 6, 4.6, LINE) +
        stroke('M20,-6 Q36,-4 50,-10', LINE, 2) +
        shape('M34,-6 L37,2 L40,-7Z', '#ffffff', 1.2),
    },
    hairFront: {
      box: [-40, -104, 40, -20],
      // The fringe is painted last because it covers the bases of both ears; its zigzag lower edge
      // forms the tufts over the brow.
      draw: ({ hair: h }) =>
        shape('M-26,-50 L-34,-100 L-2,-70Z', h) +
        tint('M-23,-58 L-29,-88 L-10,-70Z', '#ffb0a0', 0.7) +
        shape('M8,-70 L28,-102 L34,-52Z', h) +
        shape('M-30,-28 Q-34,-64 2,-70 Q36,-68 34,-46 L22,-44 L14,-52 L8,-42 L-4,-52 L-12,-38 L-20,-44Z', h),
    },
  },
  mushroom: {
    ...shining('#3a2030', 0.9),
    hairBack: nothing,
    hairFront: {
      box: [-64, -106, 68, -22],
      // The rim of the cap comes down to -38 at the sides, and the eyes at size 0.9 begin at about
      // -31, so they stay clear of it. The highlight lies over the spots as well as the cap.
      draw: ({ hair: h }) =>
        shape('M-58,-38 Q-62,-88 2,-102 Q66,-90 64,-38 Q34,-50 2,-46 Q-30,-50 -58,-38Z', h) +
        [
          [-26, -66, 11, 9],
          [10, -84, 12, 9],
          [38, -62, 10, 9],
          [4, -58, 7, 5],
        ]
          .map(([x, y, rx, ry]) => dot(x, y, rx, ry, '#fff6e0'))
          .join('') +
        tint('M-50,-46 Q-50,-76 -14,-90 Q-34,-74 -36,-50Z', '#ffffff', 0.3),
    },
  },
  ghost: {
    ...shining('#8affff', 1.2),
    hairBack: nothing,
    hairFront: {
      box: [-46, -86, 48, 20],
      // A single outline goes up the outside of the hood and back along the inside, which leaves
      // the face open. The enlarged eyes just fit: the right one ends at about x 29, and the inner
      // edge is near 32.
      draw: ({ cloth }) =>
        shape(
          'M-32,14 Q-44,-20 -36,-48 Q-26,-80 6,-80 Q42,-76 42,-38 Q42,-8 34,14 Q36,-14 32,-34 Q24,-52 2,-52 Q-20,-50 -22,-30 Q-26,-6 -18,14 L-24,8Z',
          cloth,
        ) + tint('M-30,-46 Q-20,-70 6,-72 Q-10,-60 -20,-38Z', '#ffffff', 0.5),
    },
    legFront: nothing,
    legBack: nothing,
    footFront: nothing,
    footBack: nothing,
    skirt: {
      box: [-30, -8, 32, 60],
      // The legs and feet are `nothing`, so the ragged hem, with tips as low as 54, is the lower
      // end of the figure.
      draw: ({ cloth }) =>
        shape('M-16,-4 Q0,1 16,-4 Q26,18 18,40 Q12,30 6,44 Q0,34 -6,54 Q-12,38 -18,46 Q-26,18 -16,-4Z', cloth) +
        tint('M-12,0 Q-18,20 -14,36 Q-8,18 -6,2Z', '#ffffff', 0.4),
    },
  },
  dragon: {
    ...shining('#ffe45a'),
    hairBack: {
      box: [-40, -30, 20, 40],
      draw: ({ trim }) => shape('M8,-22 L-16,-26 L-8,-12 L-32,-8 L-14,2 L-34,14 L-12,14 L-26,32 L4,22Z', trim),
    },
    head: {
      box: [-36, -70, 70, 12],
      // The snout has the same colour as the skull, unlike the wolf's, so only its outline
      // separates them. The tint marks the lower jaw, and the mouth line goes over its upper edge.
      draw: ({ skin }) =>
        shape(SKULL, skin) +
        shape('M6,-30 Q36,-40 62,-24 Q66,-14 58,-6 Q32,6 8,2 Q-4,-12 6,-30Z', skin) +
        tint('M10,-6 Q34,-2 58,-12 Q58,-4 50,-2 Q30,6 10,0Z', shade(skin, 1.6), 0.9) +
        dot(55, -23, 2.6, 2, LINE) +
        stroke('M16,-8 Q36,-4 59,-12', LINE, 2) +
        shape('M28,-6 L31,2 L34,-6Z', '#ffffff', 1.2) +
        shape('M44,-7 L47,0 L50,-9Z', '#ffffff', 1.2),
    },
    hairFront: {
      box: [-50, -110, 40, -30],
      // The crest between the horns is painted last and covers their inner base corners at x -2
      // and 10.
      draw: ({ trim, metal }) =>
        shape('M-18,-56 Q-40,-70 -44,-106 Q-20,-92 -2,-64Z', metal) +
        shape('M10,-64 Q16,-88 4,-108 Q34,-92 28,-58Z', metal) +
        shape('M-6,-62 L0,-78 L8,-64 L16,-74 L20,-58 Q8,-66 -6,-62Z', trim),
    },
  },
} satisfies Record<string, Wear>;
