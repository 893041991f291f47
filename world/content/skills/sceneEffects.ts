/** What the god kings call up. Effects for half a battlefield are drawn at half their size, and shown at twice the scale. */

import type { ClipSource } from '../../anim/clipFiles';
import { chance } from '../art/chance';
import { clamp, clip, crescent, crystals, disc, glow, group, n, pulse, ramp, streak } from './light';

/**
 * Draws battlefield effects as SVG markup and gathers them in one exported table, keyed by the
 * tags that skill steps use. Each clip pairs a box with a function that receives `share`, the
 * progress through the clip, and returns the markup of that moment. Nothing is remembered between
 * moments, so shape, place and opacity all follow from `share`. Later markup covers earlier
 * markup, which makes the order of joined strings matter. This small helper gives one full swing
 * between -1 and 1 per turn: `wave(share * 2)` swings twice during a clip.
 */
const wave = (turns: number) => Math.sin(turns * Math.PI * 2);

// ---- water

/** A river that winds through all three rows of a camp. */
const river: ClipSource = clip(
  15,
  [-104, -190, 112, 190],
  (share) => {
    // Head and tail are percentages of the course. The head arrives at 0.5 and the tail sets off
    // at 0.62, so the whole river is visible in between.
    const [head, tail] = [100 * ramp(share, 0, 0.5), 100 * ramp(share, 0.62, 1)];
    const course =
      'M92,-178 C40,-176 -76,-160 -80,-118 C-84,-78 78,-96 84,-46 C88,-4 -72,-18 -78,26 C-84,66 70,44 80,88 C86,128 10,130 -40,172';
    // One dash as long as the visible water, then a gap of 300. The gap exceeds the path length of
    // 100, so no second piece can appear. The negative offset pushes the dash forward to the tail.
    const line = (width: number, colour: string, opacity: number, dash = `${n(head - tail)} 300`) =>
      `<path d="${course}" pathLength="100" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-dasharray="${dash}" stroke-dashoffset="${n(-tail)}" opacity="${opacity}"/>`;
    // Round caps would still paint a blot at either end of the course when the dash has almost no
    // length.
    if (head - tail < 0.5) return '';
    // Four strokes on one course, widest first: each narrower one leaves the edges of the last
    // visible as a bank.
    return line(36, '#e8fdff', 0.55) + line(30, '#1f8ae0', 1) + line(18, '#4ac8f8', 1) + line(5, '#e8fdff', 0.9);
  },
  17,
);

/** A spring that leaps out of the ground. */
const spring: ClipSource = clip(15, [-66, -178, 66, 34], (share) => {
  // Starting from the same number in each call keeps a jet's height steady from one moment to the
  // next. This relies on the order of the draws: jets first, then drops.
  const random = chance(14);
  // The clamp matters: at share 1 the sine of 1.1 half turns is negative, and a negative number to
  // the power 0.6 is NaN. The jets peak near share 0.45 and are down again near 0.91.
  const high = Math.sin(Math.PI * clamp(share * 1.1)) ** 0.6;
  const jets = Array.from({ length: 9 }, (_, i) => {
    // The outermost jets have at most 0.52 of the middle one's height, and their lean grows from
    // 22 to 66.
    const [lean, tall] = [(i - 4) * 11 * (0.5 + share), random(0.62, 1) * (1 - Math.abs(i - 4) * 0.12)];
    return streak((i - 4) * 5, 14, lean, 14 - 172 * tall * high, 15 * high, i % 2 ? '#b8f4ff' : '#3ab0f0');
  }).join('');
  const drops = Array.from({ length: 16 }, () => {
    const [x, up, r] = [random(-60, 60), random(80, 200), random(2, 5.5)];
    // A throw with gravity: the linear part lifts, the squared part pulls down. With `up` at 200
    // the drop turns near share 0.85, at about y -176, just inside the box.
    return disc(x * share, 10 - up * share * 2.2 + 260 * share ** 2, r * (1 - share * 0.6), '#e8fdff');
  }).join('');
  const ring = `<ellipse cy="14" rx="${n(24 + 40 * share)}" ry="${n(8 + 11 * share)}" fill="#3ab0f0" fill-opacity="0.5" stroke="#e8fdff" stroke-width="4"/>`;
  return group(pulse(share, 0.05, 0.35), ring + jets + drops);
});

// ---- fire

const tongue = (x: number, wide: number, high: number, lean: number, fill: string) =>
  `<path d="M${n(x - wide)},12 C${n(x - wide * 1.5)},${n(-high * 0.45)} ${n(x + lean * 0.2)},${n(-high * 0.5)} ${n(x + lean)},${n(-high)} C${n(x + lean + wide * 0.3)},${n(-high * 0.6)} ${n(x + wide * 1.7)},${n(-high * 0.4)} ${n(x + wide)},12Z" fill="${fill}"/>`;

/** A flame that is torn out of somebody. */
const stolenFlame: ClipSource = clip(11, [-50, -96, 50, 36], (share) => {
  const lean = 16 * wave(share * 2);
  const size = ramp(share, 0, 0.3);
  // The inner tongues are shorter and bend less, so they stay within the outer one while all three
  // share the same foot.
  const flame = tongue(0, 20, 86, lean, '#ff4a1a') + tongue(0, 14, 62, lean * 0.7, '#ffa02a') + tongue(0, 8, 36, lean * 0.4, '#fff6b0');
  // `glow` defines the gradient that the disc refers to as `url(#g)`, so both must be in the same
  // markup.
  return glow('g', '#ff7a2a') + group(pulse(share, 0.08, 0.16), disc(0, -14, 48, 'url(#g)', 0.7) + flame, `scale(${n(0.4 + 0.6 * size)})`);
});

/** A wall of flames that shoots up around whoever has landed. */
const pyre: ClipSource = clip(15, [-110, -172, 110, 40], (share) => {
  const random = chance(23);
  const high = ramp(share, 0, 0.22) * (1 - ramp(share, 0.45, 1));
  // Four layers from back to front with 7, 6, 5 and 4 tongues, each layer narrower and lower than
  // the one behind it.
  const flames = ['#e0301a', '#ff7a1a', '#ffc83a', '#fff6c0'].map((colour, layer) =>
    Array.from({ length: 7 - layer }, (_, i) => {
      // Centres the row around 0. An even number of tongues falls on half steps, so each layer
      // stands in the gaps of its neighbour. The outermost of seven moves from 45 to 82.5 as the
      // ring spreads.
      const x = (i - (6 - layer) / 2) * 25 * (0.6 + 0.5 * share);
      const tall = (1 - layer * 0.2) * random(0.68, 1) * (1 - Math.abs(x) / 190);
      // `high` scales the width as well as the height, otherwise wide flat stumps would remain
      // when the fire dies. The 0.3 of a turn between neighbours keeps them from swaying in step.
      return tongue(x, (17 - layer * 3) * high, 166 * tall * high, 12 * wave(share * 2 + i * 0.3), colour);
    }).join(''),
  );
  const ring = `<ellipse cy="14" rx="${n(106 * ramp(share, 0, 0.5))}" ry="${n(26 * ramp(share, 0, 0.5))}" fill="none" stroke="#ffe07a" stroke-width="${n(10 * (1 - share))}"/>`;
  return group(1 - ramp(share, 0.8, 1), ring + flames.join(''));
});

// ---- wind

/** A bag with a knot that comes loose. */
const windBag: ClipSource = clip(16, [-60, -84, 60, 44], (share) => {
  const open = ramp(share, 0.35, 0.55);
  const tremble = share < 0.4 ? 5 * wave(share * 9) : 0;
  // The bag swells to 1.16 of its width while it is shut, then sinks to 0.76 as the wind leaves.
  const fat = 1 + 0.16 * ramp(share, 0, 0.35) - 0.4 * ramp(share, 0.45, 0.9);
  const breath = Array.from({ length: 5 }, (_, i) => {
    // Each breath starts 0.05 after the one before and lasts 0.4. The fifth runs from 0.56 to
    // 0.96, so it is over before the clip ends.
    const t = clamp((share - 0.36 - i * 0.05) / 0.4);
    const x = (i - 2) * 20;
    return t > 0 && t < 1
      ? `<path d="M${n(x * 0.3)},-16 q${n(x)},${n(-20 - 26 * t)} ${n(x * 1.6 * t)},${n(-62 * t)}" fill="none" stroke="#f4fff8" stroke-width="${n(7 * Math.sin(Math.PI * t))}" stroke-linecap="round"/>`
      : '';
  }).join('');
  const line = 'stroke="#3a2a18" stroke-width="3.5" stroke-linejoin="round"';
  const sack = `<path d="M-9,-14 C-42,0 -38,40 0,40 C38,40 42,0 9,-14Z" fill="#c89a58" ${line}/><path d="M-24,10 C-24,26 -12,32 -2,33" fill="none" stroke="#f0d098" stroke-width="5" stroke-linecap="round"/>`;
  const neck = `<path d="M-8,-12 L${n(-12 - 10 * open)},-28 Q0,${n(-22 - 4 * open)} ${n(12 + 10 * open)},-28 L8,-12Z" fill="#a87a40" ${line}/>`;
  const knot = `<path d="M-13,-13 H13 M0,-13 l-15,11 M0,-13 l15,11" stroke="#2ac890" stroke-width="6" stroke-linecap="round" fill="none"/>`;
  // The breath comes first and so rises from behind the bag. The knot goes once the mouth is 0.3
  // open. Rounding ten times the scale and dividing again keeps a finer step than rounding the
  // scale itself.
  return group(
    pulse(share, 0.1, 0.2),
    `${breath}<g transform="rotate(${n(tremble)}) scale(${n(fat * 10) / 10} 1)">${sack}${neck}${open < 0.3 ? knot : ''}</g>`,
  );
});

/** A wind with a curl at its head, which blows towards the right. */
const gust = (colour: string): ClipSource =>
  clip(11, [-120, -50, 120, 50], (share) => {
    const line = (d: string, delay: number, width: number) => {
      // With the longest delay, 0.2, the tail arrives exactly at share 1. A longer delay would
      // leave a piece of the line hanging at the end.
      const [head, tail] = [100 * ramp(share, delay, delay + 0.5), 100 * ramp(share, delay + 0.3, delay + 0.8)];
      // These parameters hide the outer `colour` and `width`, so one path can be drawn twice: in
      // the given colour, and in white at 0.4 of the width.
      const stroke = (colour: string, width: number) =>
        `<path d="${d}" pathLength="100" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-dasharray="${n(Math.max(0.1, head - tail))} 300" stroke-dashoffset="${n(-tail)}"/>`;
      return head - tail > 1 ? stroke(colour, width) + stroke('#ffffff', width * 0.4) : '';
    };
    return (
      line('M-110,8 C-50,-14 10,24 66,4 C100,-10 92,-42 68,-38 C52,-34 54,-18 68,-18', 0, 12) +
      line('M-90,-18 C-50,-34 -10,-6 26,-20', 0.1, 8) +
      line('M-96,32 C-40,14 20,44 56,30 C78,22 92,30 84,40', 0.2, 9)
    );
  });

/** A whirlwind, from its foot up to its mouth. */
const tornado: ClipSource = clip(20, [-92, -196, 92, 26], (share) => {
  const size = ramp(share, 0, 0.16) * (1 - ramp(share, 0.84, 1));
  const rings = Array.from({ length: 11 }, (_, i) => {
    const [y, wide] = [8 - i * 18, 12 + i * 6.4];
    // The higher rings swing wider, from 3 to 12, and lag behind the foot by up to 0.9 of a turn,
    // which bends the column.
    const x = (3 + i * 0.9) * wave(share * 3 - i * 0.09);
    // The ellipses have a path length of 360, so offsets are in degrees. Both dash patterns add up
    // to 360 and therefore close without a seam. Each ring is 37 degrees ahead of the one below.
    const turn = n(-share * 500 - i * 37);
    const at = `cx="${n(x)}" cy="${n(y)}" rx="${n(wide)}" ry="${n(wide * 0.3 + 3)}"`;
    return `<ellipse ${at} fill="#d8fff0" opacity="0.3"/><ellipse ${at} pathLength="360" fill="none" stroke="#ffffff" stroke-width="6" stroke-dasharray="120 60 40 140" stroke-dashoffset="${turn}" stroke-linecap="round" opacity="0.95"/><ellipse ${at} pathLength="360" fill="none" stroke="#4ac8a0" stroke-width="4" stroke-dasharray="70 290" stroke-dashoffset="${n(-share * 500 - i * 37 + 150)}" stroke-linecap="round"/>`;
  }).join('');
  return group(Math.min(1, size * 1.5), rings, `scale(${n(size * 100) / 100} ${n((0.6 + 0.4 * size) * 100) / 100})`);
});

// ---- thunder

/** A voice that one can see. It sounds upwards, and is turned towards those who must hear it. */
const shout: ClipSource = clip(15, [-130, -186, 130, 8], (share) => {
  const arc = (r: number, jag: number) =>
    Array.from({ length: 17 }, (_, i) => {
      // Runs from -0.74 to 0.74 radians, with the ninth of the 17 points straight up. A `jag` of 0
      // gives a smooth arc.
      const a = (i / 8 - 1) * 0.74;
      const far = r + (i % 2 ? jag : -jag);
      return `${i ? 'L' : 'M'}${n(Math.sin(a) * far)},${n(-Math.cos(a) * far)}`;
    }).join(' ');
  const rings = [0, 0.1, 0.2, 0.3, 0.4].map((delay, i) => {
    // Five rings follow each other. The last starts at 0.4 and is over at 0.98, so none is cut
    // off.
    const t = clamp((share - delay) / 0.58);
    if (t <= 0 || t >= 1) return '';
    // Only the second and fourth rings are jagged, and more so as they grow. The radius stays
    // below 174, or 181 with the jag, inside the box's 186.
    const d = arc(14 + 160 * t, i % 2 ? 7 * t : 0);
    const line = (colour: string, wide: number) =>
      `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${n(wide * (0.4 + t))}" stroke-linecap="round" stroke-linejoin="round"/>`;
    return group(Math.min(1, (1 - t) * 2.4), line(i % 2 ? '#ffd82a' : '#8a5aff', 9) + line('#ffffff', 3.4));
  });
  return rings.join('');
});

// ---- light

/** The sun, small enough to be lifted. */
const smallSun: ClipSource = clip(13, [-92, -92, 92, 92], (share) => {
  const points = (count: number, r: number, long: number, turn: number, fill: string) =>
    Array.from({ length: count }, (_, i) => {
      // Each point breathes by a fifth of its length at its own time. For the long ones the reach
      // goes from 60.8 to 71.2.
      const reach = r + long * (1 + 0.2 * wave(share * 2 + i * 0.37));
      return `<path d="M-11,${-r} Q0,${n(-reach * 0.9)} 3,${n(-reach)} Q8,${n(-reach * 0.8)} 11,${-r}Z" fill="${fill}" transform="rotate(${n((i * 360) / count + turn)})"/>`;
    }).join('');
  return (
    glow('g', '#ffb02a', '#ffe07a') +
    `<radialGradient id="d" cx="0.42" cy="0.36"><stop offset="0" stop-color="#ffffff"/><stop offset="0.6" stop-color="#fff0a0"/><stop offset="1" stop-color="#ffc02a"/></radialGradient>` +
    disc(0, 0, 90, 'url(#g)', 0.8) +
    points(12, 40, 26, share * 60, '#ff8a1a') +
    points(12, 38, 16, 15 + share * 60, '#ffd84a') +
    `<circle r="44" fill="url(#d)" stroke="#ff9a1a" stroke-width="3"/>`
  );
});

/** The sun comes down: everything is white for a moment, and rays go out. */
const dawn: ClipSource = clip(15, [-150, -130, 150, 130], (share) => {
  const grown = 1 - (1 - share) ** 3;
  const random = chance(41);
  const rays = Array.from({ length: 22 }, () => {
    const [a, reach] = [random(0, Math.PI * 2), random(90, 150)];
    // At share 1 both ends equal `reach`: the inner end catches up with the outer one, and the ray
    // is used up.
    const [from, to] = [reach * grown * share ** 0.7, reach * (0.4 + 0.6 * grown)];
    const at = (r: number) => [Math.cos(a) * r, Math.sin(a) * r * 0.84] as const;
    return streak(...at(from), ...at(to), random(5, 12) * (1 - share), '#fffbe0');
  }).join('');
  const ring = `<ellipse rx="${n(138 * grown)}" ry="${n(114 * grown)}" fill="none" stroke="#ffa02a" stroke-width="${n(30 * (1 - share) ** 1.6)}"/>`;
  return (
    glow('g', '#ffe07a') +
    group(pulse(share, 0.02, 0.5), disc(0, 0, 128, 'url(#g)') + ring + rays + disc(0, 0, 70 * (1 - share) ** 2, '#ffffff'))
  );
});

// ---- darkness

/** A pool of darkness, out of which something comes. */
const pool: ClipSource = clip(16, [-92, -70, 92, 34], (share) => {
  const size = ramp(share, 0, 0.25) * (1 - ramp(share, 0.7, 1));
  const arms = Array.from({ length: 9 }, (_, i) => {
    const x = (i - 4) * 17 * size;
    const high = (22 + 34 * Math.abs(wave(i * 0.31 + share))) * size;
    return `<path d="M${n(x - 8)},6 Q${n(x - 2 + 8 * wave(share * 2 + i * 0.2))},${n(-high * 0.6)} ${n(x + 12 * wave(share + i * 0.3))},${n(-high)} Q${n(x + 8)},${n(-high * 0.4)} ${n(x + 8)},6Z" fill="#0a0414" stroke="#a02ae0" stroke-width="1.6"/>`;
  }).join('');
  const oval = (grow: number, fill: string) => `<ellipse cy="6" rx="${n(84 * size * grow)}" ry="${n(22 * size * grow)}" fill="${fill}"/>`;
  // The feet of the arms stay 16 wide at any size, so without this limit slivers would remain when
  // the pool is closed. The slightly larger oval beneath shows as a rim.
  return size > 0.02 ? oval(1.06, '#c03aff') + oval(1, '#0a0414') + arms : '';
});

// ---- the crowns of the joint attacks

/** A crown that is large enough for a whole camp. `spike` draws one of its points, which goes up from 0, 0. */
const crown = (light: string, deep: string, spike: (share: number, i: number) => string): ClipSource =>
  clip(18, [-96, -96, 96, 36], (share) => {
    const points = (count: number, side: 1 | -1, size: number) =>
      Array.from({ length: count }, (_, i) => {
        // Spreads the points from -1 to 1. It needs at least two, since a count of one would
        // divide by zero.
        const at = (i / (count - 1)) * 2 - 1;
        // The points grow from left to right, 0.06 apart; the fifth is complete at 0.44. The
        // middle one is largest: 1.25 times `size`, against 0.9 at the ends.
        const grown = size * ramp(share, 0.06 * i, 0.06 * i + 0.2) * (1.25 - 0.35 * Math.abs(at));
        // Places the points on half an ellipse: `side` 1 is the near half, -1 the far one.
        const [x, y] = [72 * Math.sin(at * 1.45), side * 17 * Math.cos(at * 1.45) - 6];
        return `<g transform="translate(${n(x)} ${n(y)}) rotate(${n(at * 20)}) scale(${n(grown * 100) / 100})">${spike(share, i)}</g>`;
      }).join('');
    const ring = (y: number, colour: string, width: number) =>
      `<path d="M-74,${y - 4} A74,18 0 0 0 74,${y - 4}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round"/>`;
    const back = `<ellipse cy="-4" rx="74" ry="18" fill="${deep}" opacity="0.6" stroke="${deep}" stroke-width="7"/>`;
    const band = ring(4, deep, 22) + ring(4, light, 13) + ring(0, '#ffffff', 3);
    // From back to front: faint far points, the inside, near points, and the band that hides their
    // feet.
    return group(pulse(share, 0.1, 0.2), group(0.75, points(4, -1, 1.2)) + back + points(5, 1, 1.75) + band);
  });

/**
 * Inside a crown the outline is scaled too: a width of 2 becomes almost 4.4 on the middle front
 * point.
 */
const edged = (d: string, fill: string, edge: string, width = 2) =>
  `<path d="${d}" fill="${fill}" stroke="${edge}" stroke-width="${width}" stroke-linejoin="round"/>`;

/** The effects of the god kings, by the names that their skills use. */
export const godsEffects: Readonly<Record<string, ClipSource>> = {
  sk_river: river,
  sk_spring: spring,
  sk_stolen_flame: stolenFlame,
  sk_pyre: pyre,
  sk_wind_bag: windBag,
  sk_gust: gust('#5ad8b0'),
  sk_tornado: tornado,
  sk_shout: shout,
  sk_small_sun: smallSun,
  sk_dawn: dawn,
  sk_pool: pool,
  sk_reap: crescent('#c02aff', -24),
  sk_thorns: crystals('#8a3ad8', '#1c0a34'),
  sk_crown_light: crown('#ffe88a', '#b86a10', () => edged('M-10,2 L-5,-12 L0,-38 L5,-12 L10,2Z', '#fffbe0', '#ffc83a')),
  sk_crown_tides: crown('#5ac8f8', '#0e4a9a', () => edged('M-13,2 C-14,-18 -2,-32 15,-28 C4,-24 4,-10 13,2Z', '#3ab4f0', '#e8fdff')),
  sk_crown_flames: crown('#ffa02a', '#a01c10', (share, i) => {
    // The other points of a crown ask for the same lean with their own `i`, so the flames sway one
    // after another.
    const lean = 7 * wave(share * 3 + i * 0.27);
    return tongue(0, 10, 34, lean, '#ff5a1a') + tongue(0, 5, 20, lean * 0.6, '#ffe07a');
  }),
  sk_crown_gales: crown('#b8f8dc', '#1f8a6a', () => edged('M-15,2 Q-8,-22 24,-26 Q6,-12 11,2Z', '#ffffff', '#4ac8a0')),
  sk_crown_storms: crown('#ffd82a', '#3a2a9a', (share, i) =>
    Math.floor(share * 18 + i * 1.7) % 3
      ? edged('M-8,2 L-9,-16 L0,-13 L-3,-36 L11,-12 L3,-14 L8,2Z', '#fffbd0', '#8a5aff')
      : edged('M-7,2 L0,-20 L7,2Z', '#8a5aff', '#fffbd0'),
  ),
  sk_crown_night: crown('#5a1a90', '#0a0414', () => edged('M-12,2 Q-7,-16 0,-36 Q5,-16 12,2Z', '#120620', '#c03aff')),
};
