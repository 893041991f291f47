/** The colours of a fighter, as "#rrggbb". */
export interface Colours {
  skin: string;
  hair: string;
  eyes: string;
  cloth: string;
  trim: string;
  metal: string;
  /** The colour of gems and magic. */
  glow: string;
}

/** The drawing of a part of the body. The joint at which it turns is the point 0, 0. */
export interface Part {
  /** Left, top, right, bottom. */
  box: readonly [number, number, number, number];
  /**
   * Returns SVG elements in the coordinates of `box`, the later ones painted over the earlier
   * ones. `heroFiles` derives the pivot from the box: a left of -13 and a top of -11 become 26 and
   * 22 at double size. The box must therefore enclose the whole drawing, including the half of
   * each outline that lies outside its path.
   */
  draw(c: Colours): string;
}

export const LINE = '#2a2030';

/** Makes a colour lighter with a factor above 1, and darker with one below. */
export function shade(colour: string, factor: number): string {
  // Reads the red, green and blue pairs at fixed places, so only the long form `#rrggbb` works. A
  // short form or a colour name would give NaN.
  const mixed = [1, 3, 5].map((at) => {
    const value = Number.parseInt(colour.slice(at, at + 2), 16);
    // Above 1, the factor covers part of the way to white; below 1, it scales towards black. For
    // 128, a factor of 1.5 gives 192 and 0.5 gives 64. Factors have to stay between 0 and 2, since
    // beyond them a value leaves the range 0 to 255.
    return Math.round(factor > 1 ? value + (255 - value) * (factor - 1) : value * factor);
  });
  // Without the padding, a value below 16 would yield one digit and shift the rest of the colour.
  return `#${mixed.map((value) => value.toString(16).padStart(2, '0')).join('')}`;
}

/** A shape with the outline that all parts share. */
export const shape = (d: string, fill: string, line = 2) =>
  `<path d="${d}" fill="${fill}" stroke="${LINE}" stroke-width="${line}" stroke-linejoin="round" stroke-linecap="round"/>`;
/** A light or a shadow on a shape, without an outline. */
export const tint = (d: string, fill: string, opacity = 1) => `<path d="${d}" fill="${fill}" fill-opacity="${opacity}"/>`;
export const stroke = (d: string, colour = LINE, width = 1.6) =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
export const dot = (x: number, y: number, rx: number, ry: number, fill: string) =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}"/>`;

/**
 * `light` multiplies the brightness of the limb: 1 for the near side, 0.8 for the far side. Both
 * arms thus share one drawing, and the far one recedes.
 */
const upperArm = (light: number): Part => ({
  box: [-13, -11, 13, 29],
  draw: ({ cloth, metal }) =>
    shape('M-6,-2 L-5,24 Q0,28 5,24 L6,-2Z', shade(cloth, light)) +
    shape('M-11,4 Q-11,-9 0,-9 Q11,-9 11,4 Q5,9 0,8 Q-5,9 -11,4Z', shade(metal, light)) +
    tint('M-8,0 Q-7,-6 0,-7 Q3,-7 4,-5 Q-3,-4 -5,3Z', '#ffffff', 0.35),
});

const foreArm = (light: number): Part => ({
  box: [-11, -6, 12, 29],
  // The cuff comes last because it covers the seam where the sleeve ends and the hand begins. The
  // factors multiply, so the far sleeve gets 0.8 × 0.8 = 0.64.
  draw: ({ cloth, trim, skin }) =>
    shape('M-5,-3 L-6,14 L6,14 L5,-3 Q0,-6 -5,-3Z', shade(cloth, 0.8 * light)) +
    shape('M-6,16 Q-7,26 1,27 Q9,26 7,16Z', shade(skin, light)) +
    shape('M-8,9 L8,9 L7,17 L-7,17Z', shade(trim, light)),
});

const thigh = (light: number): Part => ({
  box: [-11, -8, 11, 33],
  draw: ({ cloth }) =>
    shape('M-8,-4 Q-9,14 -6,28 Q0,32 6,28 Q9,14 8,-4 Q0,-9 -8,-4Z', shade(cloth, 0.62 * light)) +
    tint('M-5,-2 L-2,-3 L-2,24 L-4,24Z', '#ffffff', 0.12),
});

const boot = (light: number): Part => ({
  box: [-12, -7, 21, 35],
  // The toe reaches to the right, as the fighter faces that way, which is why the box is wider on
  // that side.
  draw: ({ trim, metal }) =>
    shape('M-7,-2 L-8,22 Q-9,32 -4,32 L15,32 Q18,32 17,27 Q13,21 7,20 L7,-2 Q0,-6 -7,-2Z', shade(metal, 0.62 * light)) +
    shape('M-9,-1 Q0,-8 9,-1 L8,7 L-8,7Z', shade(trim, light)) +
    tint('M-5,9 L-2,9 L-3,26 L-5,26Z', '#ffffff', 0.2),
});

/** A head with ears and cheeks, without eyes and mouth. */
export const bareHead = ({ skin }: Colours) =>
  shape('M-6,-6 L-5,5 L9,5 L9,-6Z', shade(skin, 0.82)) +
  shape('M-28,-36 C-30,-10 -14,3 6,3 C23,3 33,-10 33,-31 C33,-54 18,-65 2,-65 C-16,-65 -28,-54 -28,-36Z', skin) +
  tint('M-24,-22 C-20,-6 -8,0 6,0 C18,0 26,-6 30,-18 C22,-8 12,-6 4,-6 C-8,-6 -18,-12 -24,-22Z', shade(skin, 0.7), 0.35) +
  shape('M-22,-30 Q-32,-32 -30,-22 Q-27,-15 -20,-18Z', skin, 1.8) +
  dot(-5, -15, 5, 3, 'rgba(240,90,90,0.35)') +
  dot(27, -15, 3.6, 2.8, 'rgba(240,90,90,0.35)');

/**
 * The head is turned to the right, so the eye further away, at 21, is narrower. Both eye pictures
 * use these places and thus stay aligned.
 */
const eyesAt = [
  { x: 4, width: 4.6 },
  { x: 21, width: 3.8 },
];

export const parts = {
  cape: {
    box: [-42, -5, 16, 74],
    // The folds are translucent black instead of a shade of `trim`, so they darken whatever colour
    // lies below.
    draw: ({ trim }) =>
      shape('M-8,0 L12,-1 Q10,36 2,66 Q-6,60 -12,69 Q-19,62 -25,68 Q-31,62 -38,64 Q-22,34 -8,0Z', shade(trim, 0.8)) +
      tint('M-2,4 Q-8,38 -14,64 L-19,62 Q-10,32 -6,4Z', '#000000', 0.18) +
      tint('M6,4 Q6,36 0,60 L-3,60 Q2,34 3,4Z', '#000000', 0.12),
  },
  hairBack: {
    box: [-30, -14, 20, 52],
    draw: ({ hair }) =>
      shape('M10,-8 Q-16,-14 -22,8 Q-28,30 -18,48 Q-14,38 -9,42 Q-8,32 -2,34 Q8,20 14,4Z', shade(hair, 0.78)) +
      tint('M-14,2 Q-20,20 -16,36 Q-12,18 -6,6Z', '#ffffff', 0.14),
  },
  armBack: upperArm(0.8),
  handBack: foreArm(0.8),
  legBack: thigh(0.8),
  footBack: boot(0.8),
  legFront: thigh(1),
  footFront: boot(1),
  torso: {
    box: [-25, -46, 25, 12],
    draw: ({ cloth, trim, metal, glow }) =>
      shape('M-17,-41 Q2,-47 19,-40 Q22,-20 15,8 Q0,13 -14,8 Q-23,-20 -17,-41Z', cloth) +
      shape('M-17,-41 Q2,-47 19,-40 Q21,-28 18,-17 Q8,-8 2,-9 Q-10,-9 -19,-18 Q-20,-31 -17,-41Z', metal) +
      tint('M-13,-37 Q-4,-41 4,-40 Q-6,-33 -10,-18 L-15,-21 Q-16,-30 -13,-37Z', '#ffffff', 0.35) +
      shape('M3,-32 L9,-25 L3,-16 L-3,-25Z', glow, 1.6) +
      tint('M3,-30 L6,-25 L3,-24 L0,-25Z', '#ffffff', 0.6) +
      shape('M-17,0 Q0,5 17,0 L16,8 Q0,13 -15,8Z', trim),
  },
  skirt: {
    box: [-24, -6, 26, 27],
    draw: ({ cloth, trim }) =>
      shape('M-16,-3 Q0,2 16,-3 L22,17 L12,14 L6,24 L-2,15 L-11,22 L-20,14Z', cloth) +
      stroke('M20,13 L12,10 L6,20 L-2,11 L-11,18 L-18,10', trim, 2.4) +
      tint('M-12,0 L-6,1 L-11,17 L-16,12Z', '#ffffff', 0.15),
  },
  head: {
    box: [-34, -68, 38, 8],
    // The eyes are parts of their own, so that an action can exchange them while the head stays as
    // it is.
    draw: (c) => bareHead(c) + stroke('M10,-9 Q15,-6 19,-9', '#7a3038', 1.8),
  },
  eyesOpen: {
    box: [-6, -44, 30, -12],
    // Built up from the back: dark rim, iris, lighter lower part, highlight and brow. The ellipses
    // shrink with `width`; for 4.6 their radii are 5.6, 4.2 and 2.6. A width of 2 or less would
    // leave nothing for the third.
    draw: ({ eyes, hair }) =>
      eyesAt
        .map(
          ({ x, width }) =>
            dot(x, -25, width + 1, 8.6, LINE) +
            dot(x + 0.3, -23.4, width - 0.4, 6.2, eyes) +
            dot(x + 0.6, -22, width - 2, 3.4, shade(eyes, 1.5)) +
            dot(x - 1.2, -28, 1.7, 2.4, '#ffffff') +
            stroke(`M${x - width - 1},-37 Q${x},-41 ${x + width + 1},-38`, shade(hair, 0.5), 2.2),
        )
        .join(''),
  },
  eyesClosed: {
    box: [-6, -44, 30, -12],
    // Has the same box as `eyesOpen`, so both get the same pivot and a blink does not shift the
    // eyes.
    draw: ({ hair }) =>
      eyesAt
        .map(
          ({ x, width }) =>
            stroke(`M${x - width},-24 Q${x},-19 ${x + width},-24`, LINE, 2.4) +
            stroke(`M${x - width - 1},-35 Q${x},-38 ${x + width + 1},-36`, shade(hair, 0.5), 2.2),
        )
        .join(''),
  },
  hairFront: {
    box: [-40, -86, 42, -8],
    draw: ({ hair }) =>
      shape(
        'M-31,-14 Q-38,-34 -33,-52 Q-36,-56 -38,-62 Q-28,-62 -24,-66 Q-22,-76 -14,-82 Q-12,-76 -6,-74 Q6,-84 18,-82 Q14,-76 18,-72 Q32,-66 36,-50 Q38,-42 36,-32 Q32,-44 25,-47 Q26,-40 22,-36 Q18,-46 10,-49 Q10,-42 3,-37 Q1,-46 -4,-49 Q-8,-38 -16,-34 Q-18,-24 -24,-20 Q-27,-22 -31,-14Z',
        hair,
      ) +
      tint('M-24,-52 Q-16,-68 2,-70 Q18,-71 26,-60 Q14,-66 2,-64 Q-14,-62 -20,-46Z', '#ffffff', 0.32) +
      stroke('M-16,-34 Q-14,-44 -8,-52 M3,-37 Q4,-46 0,-54 M22,-36 Q22,-46 16,-54', shade(hair, 0.6), 1.4),
  },
  weapon: {
    box: [-15, -88, 15, 16],
    // The point 0, 0 lies in the grip just below the guard, and the blade points up to -85, so
    // turning the bone swings the blade around the hand.
    draw: ({ metal, trim, glow }) =>
      shape('M-2.5,0 L-2.5,10 L2.5,10 L2.5,0Z', '#5a3a2a', 1.8) +
      shape('M-6,-8 L-7,-68 L0,-85 L7,-68 L6,-8Z', shade(metal, 1.35)) +
      tint('M0,-82 L6,-68 L5,-9 L0,-9Z', shade(metal, 0.75), 0.75) +
      stroke('M0,-14 L0,-70', shade(metal, 0.6), 1.4) +
      shape('M-13,-10 Q0,-5 13,-10 L11,-3 Q0,1 -11,-3Z', trim, 1.8) +
      dot(0, -6, 3, 3, glow) +
      shape('M-3.5,10 Q0,17 3.5,10Z', trim, 1.8),
  },
  armFront: upperArm(1),
  handFront: foreArm(1),
} satisfies Record<string, Part>;

/**
 * Follows from the keys of `parts`. This needs the `satisfies` above: with a type annotation of
 * `Record<string, Part>` the names would widen to `string`, and a misspelt part in a `Wear` would
 * go unnoticed.
 */
export type PartName = keyof typeof parts;

/** Drawings that replace some parts of the common body. */
export type Wear = Partial<Record<PartName, Part>>;
