/** Hair, and what is worn on it. All is drawn around the joint of the head; the face lies between -28 and 33, the crown at -65. */

import { type Colours, dot, LINE, type Part, shade, shape, stroke, tint, type Wear } from '../../anim/body/parts';
import { nothing } from './wardrobe';

/** The joint of the hair behind the head, seen from the joint of the head. */
const [BACK_X, BACK_Y] = [-20, -36];

/** Draws something behind the head, in the coordinates of the head. */
const behind = ([left, top, right, bottom]: Part['box'], draw: Part['draw']): Part => ({
  box: [left - BACK_X, top - BACK_Y, right - BACK_X, bottom - BACK_Y],
  // The part hangs on its own joint at -20, -36, so the drawing is moved by +20, +36 to land where
  // the head's coordinates say. The box above is moved by the same amount: [-54, -72, 40, 70]
  // becomes [-34, -36, 60, 106]. Both shifts have to stay equal, or the box no longer surrounds
  // what is drawn.
  draw: (c) => `<g transform="translate(${-BACK_X} ${-BACK_Y})">${draw(c)}</g>`,
});

/**
 * Both layers are required. If a cut left out `hairBack`, the default hair would show behind the
 * head, so cuts without back hair say `nothing` explicitly.
 */
type Cut = Record<'hairBack' | 'hairFront', Part>;
/**
 * A hat may touch just one layer: those made by `front` have no `hairBack`, and the veil has no
 * `hairFront`. For a layer that is missing, `over` hands back the lower part unchanged.
 */
type Hat = Partial<Cut>;

/** Puts one drawing over another. */
const over = (low: Part, high?: Part): Part =>
  high
    ? {
        box: [0, 1, 2, 3].map((i) => Math[i < 2 ? 'min' : 'max'](low.box[i], high.box[i])) as unknown as Part['box'],
        // SVG paints later elements on top, so `low` has to come first. The box grows to hold both
        // drawings, the smaller of left and top and the larger of right and bottom: the short
        // fringe [-40, -84, 44, 0] under the fox ears [-48, -104, 52, -50] gives [-48, -104, 52,
        // 0].
        draw: (c) => low.draw(c) + high.draw(c),
      }
    : low;

/** Hair with things on it: `worn(hair.long, hats.crown)`. */
export const worn = (cut: Cut, ...all: readonly Hat[]): Wear =>
  all.reduce<Cut>((below, hat) => ({ hairBack: over(below.hairBack, hat.hairBack), hairFront: over(below.hairFront, hat.hairFront) }), cut);

/** Light on the crown of the head. */
const gloss = (opacity = 0.32) => tint('M-26,-46 Q-19,-66 3,-68 Q20,-68 28,-57 Q14,-62 2,-60 Q-13,-58 -21,-40Z', '#ffffff', opacity);

/**
 * Long straight hair down to about 63 below the joint, shared by the cuts `long` and `parted`. It
 * is darkened to 0.75 so that it stands apart from the front hair, which has the plain colour. The
 * white patch lights one strand on the left.
 */
const curtain = behind(
  [-54, -72, 40, 70],
  ({ hair }) =>
    shape(
      'M30,-42 Q32,-68 2,-69 Q-32,-68 -38,-34 Q-50,10 -42,54 Q-34,46 -29,60 Q-20,48 -12,63 Q-5,48 4,56 Q18,22 24,-8 Q32,-24 30,-42Z',
      shade(hair, 0.75),
    ) + tint('M-28,-32 Q-38,10 -32,46 Q-22,8 -14,-26Z', '#ffffff', 0.16),
);

/**
 * Wider than the curtain on the right, up to 66 instead of 40, so locks show on both sides of the
 * face. The strokes are shaded to 0.5, darker than the fill at 0.75, because they would vanish in
 * it otherwise.
 */
const waves = behind(
  [-62, -72, 66, 74],
  ({ hair }) =>
    shape(
      'M38,-44 Q34,-70 2,-70 Q-34,-68 -40,-34 Q-42,-18 -52,-10 Q-60,2 -50,14 Q-60,26 -52,40 Q-56,54 -44,66 Q-40,54 -32,58 Q-26,70 -16,62 Q-10,48 -2,54 L20,56 Q28,66 38,58 Q44,66 54,54 Q52,40 56,30 Q62,16 52,6 Q56,-10 46,-20 Q42,-30 38,-44Z',
      shade(hair, 0.75),
    ) + stroke('M-40,-10 Q-48,4 -40,16 Q-48,30 -42,46 M44,-4 Q50,8 44,20 Q50,32 44,46', shade(hair, 0.5), 1.8),
);

/**
 * Lies behind `curls` and reaches further up and to the sides, so it shows as a darker rim around
 * them. This layer is the whole difference between the cuts `afro` and `curls`.
 */
const cloud = behind([-62, -104, 62, 12], ({ hair }) =>
  shape(
    'M-24,0 Q-44,6 -45,-12 Q-60,-22 -50,-40 Q-58,-62 -40,-70 Q-36,-92 -14,-88 Q2,-104 20,-90 Q40,-94 44,-74 Q60,-66 53,-48 Q61,-28 49,-18 Q50,2 34,0Z',
    shade(hair, 0.78),
  ),
);

/**
 * Hangs on the left alone, since the head looks to the right. The tie is drawn last because it
 * covers the place where the tail begins, around -12, -46.
 */
const tail = behind(
  [-66, -60, 6, 50],
  ({ hair, trim }) =>
    shape('M-12,-46 Q-40,-58 -50,-28 Q-62,8 -48,44 Q-42,30 -36,36 Q-38,10 -26,-10 Q-14,-22 -10,-34Z', shade(hair, 0.85)) +
    tint('M-36,-30 Q-50,0 -44,24 Q-40,-2 -26,-22Z', '#ffffff', 0.18) +
    shape('M-18,-46 L-6,-42 L-10,-28 L-22,-32Z', trim),
);

/**
 * The right tail is on the side that is farther away and is therefore a little darker, 0.78
 * against 0.85. The ties come after the tails to hide their roots. Each is a disc of radius 5.2 on
 * a dark one of radius 7, which leaves a rim of 1.8.
 */
const twinTails = behind(
  [-66, -70, 72, 44],
  ({ hair, trim }) =>
    shape('M-22,-56 Q-52,-70 -58,-34 Q-64,4 -46,38 Q-42,24 -34,30 Q-38,2 -28,-18 Q-20,-32 -20,-44Z', shade(hair, 0.85)) +
    shape('M26,-56 Q56,-70 62,-36 Q70,0 54,36 Q50,22 42,28 Q46,0 36,-20 Q28,-32 26,-44Z', shade(hair, 0.78)) +
    dot(-27, -53, 7, 7, LINE) +
    dot(-27, -53, 5.2, 5.2, trim) +
    dot(33, -53, 7, 7, LINE) +
    dot(33, -53, 5.2, 5.2, trim),
);

/**
 * Five locks given by centre and size, shrinking from top to bottom. The order matters, as each
 * lock covers the end of the one above: the first reaches down to -34 + 13 = -21, while the second
 * starts at -18 - 12.5 * 0.8 = -28. The last ends at 32 + 9 = 41, just under the band that starts
 * at 40, and the loose tip follows below the band. Moving a lock means checking these overlaps
 * again.
 */
const braid = behind(
  [-58, -50, 0, 66],
  ({ hair, trim }) =>
    [
      [-26, -34, 13],
      [-36, -18, 12.5],
      [-43, -1, 11.5],
      [-45, 16, 10.5],
      [-43, 32, 9],
    ]
      .map(([x, y, r]) =>
        shape(
          `M${x - r},${y} Q${x - r},${y - r} ${x},${y - r * 0.8} Q${x + r},${y - r} ${x + r},${y} Q${x + 3},${y + r * 1.1} ${x},${y + r} Q${x - r},${y + r} ${x - r},${y}Z`,
          shade(hair, 0.84),
        ),
      )
      .join('') +
    shape('M-48,40 L-37,40 L-36,46 L-49,46Z', trim) +
    shape('M-48,46 Q-52,58 -42,63 Q-36,56 -37,46Z', shade(hair, 0.84)),
);

/**
 * The strands over the face end at about -36. The tallest eyes, those of `faces.gentle`, reach up
 * to -24 - 9.6 = -33.6, so they stay free.
 */
const fringe: Part = {
  box: [-42, -82, 46, 12],
  // The strokes between the strands come after the gloss, since its white layer would pale them
  // where they cross.
  draw: ({ hair: h }) =>
    shape(
      'M-26,6 Q-40,-10 -36,-40 Q-30,-74 4,-76 Q36,-74 40,-42 Q42,-22 36,4 Q30,-4 33,-22 Q32,-36 25,-50 Q22,-40 15,-36 Q17,-46 12,-56 Q6,-42 -6,-37 Q-17,-32 -20,-22 Q-19,-8 -26,6Z',
      h,
    ) +
    gloss(0.34) +
    stroke('M-20,-26 Q-16,-40 -6,-50 M15,-37 Q18,-46 14,-56', shade(h, 0.6), 1.4),
};

/** Falls to both sides and leaves the forehead free. */
const parting: Part = {
  box: [-44, -84, 48, 14],
  // The two sides separate at 12, -62. The first stroke draws the parting from there up to the
  // crown, and the other two follow the hair down to the left and right, so all of them have to
  // move along with that point.
  draw: ({ hair: h }) =>
    shape(
      'M-28,8 Q-43,-8 -38,-42 Q-32,-76 4,-78 Q40,-76 43,-44 Q45,-18 37,8 Q31,-2 34,-20 Q34,-46 12,-62 Q-12,-56 -20,-32 Q-20,-8 -28,8Z',
      h,
    ) +
    gloss() +
    stroke('M12,-62 Q8,-70 4,-77 M-14,-44 Q-6,-56 6,-62 M30,-40 Q26,-52 16,-60', shade(h, 0.6), 1.5),
};

/**
 * Shared by the cuts `short`, `braid`, `tail` and `twins`, so a change here alters all four. It
 * ends above the joint of the head and leaves the neck to the layer behind.
 */
const shortFringe: Part = {
  box: [-40, -84, 44, 0],
  // Painted in the plain hair colour, while the braid and the tails behind it are shaded to 0.85
  // or less. That step in brightness is what parts the two layers.
  draw: ({ hair: h }) =>
    shape(
      'M-30,-12 Q-40,-44 -24,-62 Q-8,-80 14,-74 Q38,-68 38,-40 Q39,-22 34,-8 Q32,-26 28,-36 Q20,-40 12,-52 Q10,-40 -2,-36 Q-12,-34 -18,-42 Q-18,-24 -24,-20 Q-28,-20 -30,-12Z',
      h,
    ) + gloss(0.34),
};

/** Cut straight above the brows and at the chin. */
const bob: Part = {
  box: [-48, -84, 52, 14],
  // The sides hang down in this front layer, to about 10 below the joint, and so the cut needs no
  // back hair. Their inner edges run near -20 and 33, which leaves the face between them
  // uncovered. The four strokes draw two strands in the fringe and one along each side.
  draw: ({ hair: h }) =>
    shape(
      'M-20,8 Q-44,14 -44,-6 Q-42,-22 -40,-44 Q-32,-78 4,-79 Q40,-78 44,-44 Q46,-20 48,-4 Q46,10 32,6 Q36,-12 33,-38 Q20,-47 6,-45 Q-8,-44 -19,-37 Q-22,-12 -20,8Z',
      h,
    ) +
    gloss() +
    stroke('M-2,-45 Q-2,-54 2,-62 M16,-45 Q16,-54 12,-62 M-32,-2 Q-32,-20 -29,-34 M40,-4 Q40,-20 38,-34', shade(h, 0.6), 1.5),
};

/**
 * Used by both `curls` and `afro`. The lower edge runs between about -35 and -44 over the
 * forehead, above the eyes.
 */
const curls: Part = {
  box: [-50, -92, 50, -8],
  // The arcs in the darker tone round off single curls inside the one outline. The light is a
  // patch of its own at the upper left instead of `gloss`, whose strip follows a smooth crown.
  draw: ({ hair: h }) =>
    shape(
      'M-26,-14 Q-40,-16 -37,-29 Q-48,-36 -39,-48 Q-46,-63 -31,-67 Q-28,-82 -13,-79 Q-2,-90 11,-81 Q27,-87 32,-72 Q46,-68 41,-53 Q48,-41 38,-33 Q38,-22 33,-20 Q34,-36 27,-43 Q19,-36 12,-44 Q4,-36 -3,-43 Q-10,-35 -17,-39 Q-15,-24 -23,-22 Q-23,-16 -26,-14Z',
      h,
    ) +
    stroke('M-26,-52 Q-22,-62 -12,-60 M0,-66 Q8,-74 16,-66 M22,-56 Q32,-60 33,-50', shade(h, 0.62), 1.8) +
    tint('M-28,-58 Q-20,-74 -6,-72 Q-18,-64 -22,-52Z', '#ffffff', 0.3),
};

/**
 * Each cut names both layers, and `satisfies` checks this while keeping the exact names for
 * `hair.long` and the like. Several cuts share a front or a back. The colours need not be those of
 * hair: `hood` is made of `cloth` and `helmet` of `metal` and `trim`, so there the `hair` colour
 * shows little or not at all. A cut can be spread straight into what a figure wears; with a hat on
 * it, it has to pass through `worn`.
 */
export const hair = {
  long: { hairBack: curtain, hairFront: fringe },
  parted: { hairBack: curtain, hairFront: parting },
  waves: { hairBack: waves, hairFront: parting },
  braid: { hairBack: braid, hairFront: shortFringe },
  tail: { hairBack: tail, hairFront: shortFringe },
  twins: { hairBack: twinTails, hairFront: shortFringe },
  short: { hairBack: nothing, hairFront: shortFringe },
  bob: { hairBack: nothing, hairFront: bob },
  swept: {
    hairBack: nothing,
    hairFront: {
      box: [-48, -92, 46, -8],
      // The tips at -46, -46, at -42, -72 and at -16, -88 point backwards, against the direction
      // in which the head looks. The lower edge rises to about -52 over the forehead and leaves it
      // free.
      draw: ({ hair: h }) =>
        shape(
          'M-28,-14 Q-32,-30 -30,-40 Q-42,-38 -46,-46 Q-34,-48 -32,-56 Q-42,-62 -42,-72 Q-30,-66 -22,-70 Q-24,-82 -16,-88 Q-10,-76 2,-78 Q16,-88 34,-80 Q28,-74 32,-66 Q42,-54 37,-34 Q32,-46 22,-52 Q8,-56 -4,-46 Q-14,-40 -17,-30 Q-18,-20 -24,-18Z',
          h,
        ) + gloss(),
    },
  },
  /** Stands up as if struck by lightning. */
  spikes: {
    hairBack: nothing,
    hairFront: {
      box: [-56, -108, 56, -6],
      // Made of straight lines alone, so the corners stay sharp. The outermost points, -52, 54 and
      // -104, keep 2 to 4 units from the edges of the box, which is the room left for the outline.
      // A longer spike needs a larger box.
      draw: ({ hair: h }) =>
        shape(
          'M-28,-10 L-38,-28 L-34,-36 L-52,-46 L-36,-54 L-50,-76 L-28,-70 L-26,-96 L-8,-78 L4,-104 L16,-79 L38,-96 L34,-70 L54,-68 L40,-50 L46,-38 L36,-22 L32,-44 L22,-36 L14,-50 L4,-36 L-4,-48 L-14,-34 L-20,-36 L-21,-18Z',
          h,
        ) + tint('M-28,-50 L-18,-66 L-17,-80 L-8,-70 L4,-90 L10,-70 L-8,-60 L-16,-46Z', '#ffffff', 0.32),
    },
  },
  curls: { hairBack: nothing, hairFront: curls },
  afro: { hairBack: cloud, hairFront: curls },
  flames: {
    hairBack: behind([-56, -80, 20, 30], ({ hair: h }) =>
      shape('M-10,-60 Q-44,-66 -50,-30 Q-40,-34 -38,-28 Q-52,-10 -44,22 Q-36,8 -28,10 Q-30,-8 -16,-16Z', shade(h, 0.75)),
    ),
    hairFront: {
      box: [-50, -112, 54, -6],
      // A second, smaller flame in the glow colour lies inside the first. Its tips at -74, -90 and
      // -82 stay below the outer ones at -98, -109 and -106, so a border of the hair colour
      // remains. At an opacity of 0.85 some of the hair still shines through.
      draw: ({ hair: h, glow }) =>
        shape(
          'M-28,-10 Q-42,-26 -35,-44 Q-47,-50 -45,-68 Q-35,-60 -30,-64 Q-37,-84 -22,-98 Q-21,-82 -10,-80 Q-9,-100 10,-109 Q6,-92 16,-84 Q27,-92 27,-106 Q41,-88 34,-72 Q45,-74 47,-84 Q52,-60 39,-48 Q41,-28 33,-8 Q35,-34 27,-46 Q20,-38 12,-36 Q14,-48 8,-54 Q2,-40 -8,-38 Q-16,-36 -19,-24 Q-20,-14 -28,-10Z',
          h,
        ) +
        tint(
          'M-24,-48 Q-28,-62 -18,-74 Q-14,-64 -4,-66 Q-2,-82 8,-90 Q8,-76 18,-70 Q26,-76 30,-82 Q32,-66 26,-56 Q14,-64 2,-60 Q-14,-58 -24,-48Z',
          glow,
          0.85,
        ),
    },
  },
  hood: {
    hairBack: behind([-50, -50, 26, 10], ({ cloth }) =>
      shape('M20,-44 Q-30,-50 -36,-26 Q-44,-2 -30,4 Q-4,-2 22,2 Q26,-24 20,-44Z', shade(cloth, 0.55)),
    ),
    hairFront: {
      box: [-46, -90, 46, 14],
      // The strip of hair goes first, so that the cloth covers its upper edge and it seems to come
      // out from under the hood. The path of the cloth runs around the outside and back along the
      // opening, which keeps the face free. The trim follows that opening and has to be changed
      // together with it.
      draw: ({ cloth, trim, hair: h }) =>
        tint('M-20,-34 Q0,-52 26,-46 Q24,-38 14,-36 Q-2,-38 -20,-24Z', h) +
        shape(
          'M-30,8 Q-46,-16 -38,-48 Q-30,-82 8,-84 Q42,-78 42,-40 Q42,-12 32,8 Q36,-14 33,-32 Q26,-54 2,-54 Q-18,-52 -21,-30 Q-24,-8 -14,6 Q-22,12 -30,8Z',
          cloth,
        ) +
        stroke('M33,-2 Q37,-16 34,-32 Q27,-56 2,-56 Q-20,-54 -23,-30 Q-26,-10 -18,4', trim, 3) +
        tint('M-30,-48 Q-22,-74 6,-76 Q-10,-64 -22,-40 Q-30,-20 -28,-8 Q-36,-26 -30,-48Z', '#ffffff', 0.2),
    },
  },
  /** A helmet with a crest. */
  helmet: {
    hairBack: behind(
      [-66, -82, -8, 16],
      ({ trim }) =>
        shape('M-12,-72 Q-40,-78 -50,-52 Q-64,-22 -50,10 Q-44,-2 -40,2 Q-42,-22 -28,-38 Q-16,-50 -12,-72Z', trim) +
        tint('M-32,-62 Q-52,-38 -48,-10 Q-42,-34 -26,-52Z', '#ffffff', 0.25),
    ),
    hairFront: {
      box: [-42, -92, 48, 6],
      // The colour of the hair is not read here, so under a helmet it appears in the brows and in
      // a beard, if one is worn. The shell comes down to the cheek on the left and stops near -30
      // on the right, where the face looks out. Band, crest and stone lie on the shell and are
      // drawn after it.
      draw: ({ metal, trim, glow }) =>
        shape('M-32,-2 Q-42,-42 -26,-62 Q-8,-80 14,-74 Q40,-66 40,-34 L38,-30 L8,-40 L-6,-38 L-8,-8 Q-18,6 -32,-2Z', metal) +
        shape('M-6,-38 L8,-40 L39,-32 L40,-42 L10,-51 L-10,-47Z', trim) +
        shape('M6,-78 Q16,-92 30,-88 Q26,-78 18,-72Z', trim) +
        dot(12, -58, 5, 5, glow) +
        tint('M-26,-44 Q-18,-66 4,-68 Q-10,-56 -16,-34 Q-20,-16 -24,-14 Q-30,-28 -26,-44Z', '#ffffff', 0.4),
    },
  },
} satisfies Record<string, Cut>;

// ---- what is worn on the hair

const front = (box: Part['box'], draw: Part['draw']): Hat => ({ hairFront: { box, draw } });
/**
 * The leaf is drawn upright with its tip at 0, -16 and is turned around its own origin before it
 * is moved. With the two transforms swapped, it would swing around the joint of the head instead.
 * The first leaf of the wreath, at -34, -44 and turned by -58, has its tip at about -47.6, -52.5,
 * just inside the left edge of -50.
 */
const leafAt = (x: number, y: number, turn: number, colour: string) =>
  `<g transform="translate(${x} ${y}) rotate(${turn})">${shape('M0,4 Q-8,-4 0,-16 Q8,-4 0,4Z', colour, 1.8)}</g>`;
/**
 * Takes the colour of the inside and returns the function that draws both ears. The outside
 * follows the figure's hair, while the inside is the same for every figure that wears these ears.
 * Each inside is drawn right after its ear and lets a little of the hair colour through.
 */
const ear = (inner: string) => (c: Colours) =>
  shape('M-30,-54 Q-44,-78 -38,-100 Q-16,-92 -8,-70Z', c.hair) +
  tint('M-28,-62 Q-36,-78 -33,-91 Q-20,-84 -14,-70Z', inner, 0.85) +
  shape('M18,-70 Q26,-94 43,-98 Q48,-74 36,-56Z', c.hair) +
  tint('M24,-70 Q30,-84 39,-89 Q41,-74 32,-62Z', inner, 0.85);

/**
 * Hats are laid over the hair in the order in which `worn` gets them, so the order of the
 * arguments is part of the look: with `worn(hair.short, hats.horns, hats.cap, hats.beard)` the cap
 * covers the feet of the horns. Beard, eye patch and fins count as hats too, because they belong
 * to the same front layer. The boxes add up: `parted` with beard and wizard hat spans [-56, -128,
 * 62, 44]. A box must hold its drawing, which the test of the cast measures for the figures that
 * wear it.
 */
export const hats = {
  crown: front(
    [-24, -100, 32, -62],
    ({ trim, glow }) =>
      shape('M-18,-66 L-22,-88 L-8,-78 L4,-96 L16,-79 L30,-88 L27,-65 Q4,-76 -18,-66Z', trim) +
      dot(4, -77, 4.4, 4.4, glow) +
      tint('M-15,-69 L-18,-82 L-9,-75 L-7,-71Z', '#ffffff', 0.5),
  ),
  /** A crown of icicles. */
  icicles: front(
    [-34, -112, 42, -58],
    ({ glow, trim }) =>
      shape('M-22,-62 L-30,-90 L-15,-78 L-9,-104 L3,-81 L13,-110 L21,-80 L38,-94 L31,-60 Q4,-74 -22,-62Z', shade(glow, 1.35)) +
      tint('M-9,-104 L-6,-76 L-14,-72Z M13,-110 L15,-76 L6,-76Z M38,-94 L28,-68 L22,-72Z', shade(glow, 0.8)) +
      shape('M-23,-61 Q4,-75 32,-59 L31,-53 Q4,-68 -22,-55Z', trim),
  ),
  circlet: front(
    [-34, -72, 44, -38],
    ({ trim, glow }) =>
      stroke('M-33,-44 Q2,-62 40,-46', LINE, 7.4) +
      stroke('M-33,-44 Q2,-62 40,-46', trim, 4) +
      shape('M11,-68 L18,-57 L11,-44 L4,-57Z', glow, 2),
  ),
  wreath: front([-50, -90, 55, -36], ({ glow }) =>
    [
      [-34, -44, -58],
      [-27, -57, -36],
      [-14, -67, -20],
      [2, -72, 2],
      [18, -69, 20],
      [31, -59, 40],
      [39, -46, 62],
    ]
      .map(([x, y, turn]) => leafAt(x, y, turn, shade(glow, 0.8)))
      .join(''),
  ),
  flowers: front([-42, -86, 48, -38], ({ glow, trim }) =>
    [
      [-31, -48, 7],
      [-18, -64, 8],
      [2, -72, 9],
      [22, -66, 8],
      [36, -50, 7],
    ]
      .map(
        ([x, y, r], i) => dot(x, y, r + 1.6, r + 1.6, LINE) + dot(x, y, r, r, i % 2 ? trim : glow) + dot(x, y, r * 0.4, r * 0.4, '#ffd23c'),
      )
      .join(''),
  ),
  bow: front(
    [-48, -104, 26, -54],
    ({ trim, glow }) =>
      shape('M-12,-72 Q-34,-102 -44,-88 Q-50,-66 -12,-72Z', glow) +
      shape('M-12,-72 Q2,-106 18,-96 Q28,-78 -12,-72Z', glow) +
      shape('M-14,-70 Q-28,-62 -28,-52 L-18,-56 L-12,-68Z', shade(glow, 0.8)) +
      dot(-12, -73, 7, 7, LINE) +
      dot(-12, -73, 5, 5, trim),
  ),
  bun: front(
    [-30, -106, 20, -66],
    ({ hair, trim }) =>
      shape('M-26,-84 Q-27,-103 -6,-103 Q15,-103 14,-84 Q13,-70 -6,-70 Q-25,-70 -26,-84Z', hair) +
      stroke('M-18,-92 Q-8,-98 4,-92', '#ffffff80', 3) +
      stroke('M-20,-72 Q-6,-66 9,-72', trim, 5),
  ),
  foxEars: front([-48, -104, 52, -50], ear('#ffd0b8')),
  /** Curved upwards. */
  horns: front(
    [-56, -112, 60, -48],
    ({ metal }) =>
      shape('M-24,-52 Q-52,-60 -50,-106 Q-36,-78 -10,-68Z', metal) +
      shape('M18,-70 Q44,-78 54,-108 Q60,-62 33,-52Z', metal) +
      stroke('M-42,-80 L-32,-74 M-38,-68 L-26,-66 M48,-82 L38,-76 M43,-69 L32,-66', shade(metal, 0.6), 2),
  ),
  antlers: front([-62, -116, 66, -52], ({ metal }) => {
    // Three curves for each side, a beam and two tines that start on it. The right side mirrors
    // the left around x = 2, so -20 pairs with 24 and -56 with 60; a change on one side needs its
    // counterpart on the other.
    const d =
      'M-20,-60 Q-28,-84 -46,-92 M-28,-78 Q-24,-96 -30,-108 M-38,-88 Q-52,-86 -56,-74 M24,-60 Q32,-84 50,-92 M32,-78 Q28,-96 34,-108 M42,-88 Q56,-86 60,-74';
    // The same path twice, first dark and 9 wide, then metal and 5 wide, which leaves a rim of 2
    // on both sides. As the whole dark path lies below the whole metal one, no dark line crosses
    // where a tine meets its beam. The wide stroke reaches 4.5 beyond the tips at -56 and 60,
    // within the 6 units that the box leaves there.
    return stroke(d, LINE, 9) + stroke(d, metal, 5);
  }),
  /** A broad brim and a bent tip. */
  wizardHat: front(
    [-56, -128, 62, -36],
    ({ cloth, trim, glow }) =>
      shape('M-26,-54 Q-14,-92 -36,-122 Q10,-118 34,-56 Q4,-68 -26,-54Z', cloth) +
      tint('M-18,-62 Q-8,-92 -24,-114 Q-2,-102 2,-66Z', '#ffffff', 0.2) +
      shape('M-52,-48 Q-30,-64 4,-66 Q40,-64 58,-46 Q34,-46 4,-52 Q-28,-50 -52,-48Z', cloth) +
      shape('M-27,-58 Q4,-74 35,-57 L31,-69 Q4,-84 -23,-69Z', trim) +
      shape('M4,-84 L9,-73 L4,-62 L-1,-73Z', glow, 1.8),
  ),
  /** A captain's hat. */
  tricorne: front(
    [-56, -104, 64, -42],
    ({ cloth, trim, glow }) =>
      shape('M-24,-58 Q-20,-92 6,-92 Q32,-90 34,-58Z', shade(cloth, 0.8)) +
      shape('M-52,-62 Q-30,-60 -18,-84 Q6,-60 30,-86 Q40,-62 60,-58 Q40,-40 4,-50 Q-32,-42 -52,-62Z', cloth) +
      stroke('M-50,-62 Q-29,-60 -18,-82 Q6,-59 30,-84 Q41,-61 57,-58', trim, 3) +
      dot(6, -62, 5, 5, glow),
  ),
  /** A smith's cap. */
  cap: front(
    [-38, -78, 42, -26],
    ({ metal, trim }) =>
      shape('M-33,-40 Q-32,-72 2,-74 Q36,-72 38,-40 Q4,-50 -33,-40Z', metal) +
      shape('M-35,-41 Q2,-53 40,-41 L38,-33 Q2,-45 -33,-33Z', trim) +
      tint('M-24,-48 Q-20,-64 0,-67 Q-10,-58 -12,-50Z', '#ffffff', 0.4),
  ),
  /** The wings of a helmet. */
  wings: front(
    [-72, -108, 10, -38],
    () =>
      shape('M-6,-46 Q-22,-50 -34,-62 Q-54,-76 -66,-104 Q-40,-100 -24,-86 Q-6,-72 -6,-46Z', '#fbfaff') +
      stroke('M-14,-54 Q-34,-70 -54,-96 M-10,-60 Q-24,-76 -38,-92', '#b8bcd8', 1.8),
  ),
  beard: front(
    [-32, -26, 42, 44],
    ({ hair }) =>
      shape('M-26,-26 Q-28,10 -10,26 Q4,42 18,26 Q36,10 35,-22 Q30,-8 22,-11 Q10,-5 0,-11 Q-14,-8 -26,-26Z', hair) +
      stroke('M-10,6 Q-6,18 2,26 M8,2 Q8,18 6,32 M22,2 Q20,14 14,22', shade(hair, 0.65), 1.6) +
      shape('M-4,-13 Q8,-20 13,-12 Q20,-20 31,-13 Q24,-3 13,-7 Q4,-2 -4,-13Z', shade(hair, 1.2)),
  ),
  eyePatch: front(
    [-30, -58, 38, -12],
    () => stroke('M-27,-34 L34,-46', LINE, 2.6) + shape('M13,-33 Q22,-38 30,-32 Q30,-17 21,-16 Q13,-18 13,-33Z', '#2a2238', 1.6),
  ),
  /** Fins instead of ears. */
  fins: front(
    [-66, -62, 72, -4],
    ({ trim, glow }) =>
      shape('M-28,-40 L-60,-58 L-54,-42 L-62,-32 L-50,-26 L-52,-12 L-26,-20Z', glow) +
      stroke('M-30,-36 L-52,-48 M-30,-31 L-52,-32 M-29,-26 L-46,-18', trim, 2) +
      shape('M36,-40 L64,-56 L60,-42 L68,-32 L57,-26 L58,-14 L36,-22Z', glow) +
      stroke('M39,-36 L57,-47 M39,-31 L58,-32 M38,-27 L52,-19', trim, 2),
  ),
  veil: {
    hairBack: behind([-52, -78, 30, 60], ({ trim }) =>
      tint('M24,-60 Q-10,-84 -34,-52 Q-54,0 -44,54 Q-10,46 8,52 L24,-20Z', shade(trim, 1.5), 0.75),
    ),
  },
} satisfies Record<string, Hat>;
