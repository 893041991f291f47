/** The effects of skills, drawn frame by frame. The point 0, 0 is the effect's position. Whatever flies points upwards. */

import type { ClipSource } from '../../anim/clipFiles';
import { chance } from '../art/chance';

/**
 * Edges in drawing units around the effect's position. Because y grows downwards, top is the
 * smaller number, as in -150 to 150.
 */
export type Box = readonly [left: number, top: number, right: number, bottom: number];

/**
 * Keeps one decimal, which shortens the SVG text. That is too coarse for scales, so callers write
 * n(size * 100) / 100 to keep three: 0.5537 becomes 0.554, where n alone would give 0.6.
 */
export const n = (value: number) => Math.round(value * 10) / 10;
/**
 * Also guards the fractional powers further down, which would give NaN for a negative base.
 */
export const clamp = (value: number) => Math.max(0, Math.min(1, value));
/** Rises smoothly from 0 at `from` to 1 at `to`. */
export const ramp = (share: number, from: number, to: number) => {
  // The two bounds must differ, otherwise this divides by zero, and 0 / 0 passes through clamp as
  // NaN.
  const t = clamp((share - from) / (to - from));
  // The curve is flat at both ends, so movements start and stop softly: t = 0.25 gives 0.16, t =
  // 0.5 gives 0.5.
  return t * t * (3 - 2 * t);
};
/** Rises from 0 to 1 in the first part of the clip, and falls to 0 in the last. */
export const pulse = (share: number, come = 0.12, go = 0.5) => clamp(share / come) * clamp((1 - share) / go);

/** A light that fades outwards. */
export const glow = (id: string, colour: string, core = '#ffffff') =>
  `<radialGradient id="${id}"><stop offset="0" stop-color="${core}"/><stop offset="0.22" stop-color="${colour}" stop-opacity="0.85"/>` +
  `<stop offset="0.6" stop-color="${colour}" stop-opacity="0.22"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>`;

/**
 * A radius of 0.5 or less yields an empty string, so callers can let discs shrink to nothing, or
 * below zero, without checking. Opacity keeps two decimals, since the single one of n would make
 * fades jump.
 */
export const disc = (x: number, y: number, r: number, fill: string, opacity = 1) =>
  r > 0.5 ? `<circle cx="${n(x)}" cy="${n(y)}" r="${n(r)}" fill="${fill}" opacity="${Math.round(opacity * 100) / 100}"/>` : '';

/**
 * Opacity may leave the range from 0 to 1, because it is clamped here. An empty `at` leaves the
 * transform attribute out altogether.
 */
export const group = (opacity: number, svg: string, at = '') =>
  `<g opacity="${Math.round(clamp(opacity) * 100) / 100}"${at && ` transform="${at}"`}>${svg}</g>`;

/** A pointed streak of light from one point to another. */
export const streak = (x1: number, y1: number, x2: number, y2: number, width: number, fill: string) => {
  // Points that coincide have length 0. Dividing by 1 instead gives a path without area rather
  // than NaN, which `cuts` relies on before a cut has begun to grow.
  const length = Math.hypot(x2 - x1, y2 - y1) || 1;
  // The vector at right angles to the streak, `width` long. From 0,0 to 0,-100 with width 10 it is
  // 10,0.
  const [sx, sy] = [(-(y2 - y1) / length) * width, ((x2 - x1) / length) * width];
  // The bulge sits 30% along the way, so the order of the end points matters: the streak is
  // thicker near the first.
  const [mx, my] = [x1 + (x2 - x1) * 0.3, y1 + (y2 - y1) * 0.3];
  // A quadratic curve only gets halfway to its control point, so two controls, each `width` off
  // the axis, make a streak about `width` thick in all.
  return `<path d="M${n(x1)},${n(y1)} Q${n(mx + sx)},${n(my + sy)} ${n(x2)},${n(y2)} Q${n(mx - sx)},${n(my - sy)} ${n(x1)},${n(y1)}Z" fill="${fill}"/>`;
};

/**
 * Gives every frame the same box, so a drawing must fit into it at its largest. `share` is the
 * progress through the clip, from 0 towards 1.
 */
export const clip = (frames: number, box: Box, draw: (share: number) => string, frameRate = 24): ClipSource => ({
  frames,
  frameRate,
  draw: (share) => ({ box, svg: draw(share) }),
});

// ---- blows

/** A crescent that sweeps from above to below, in front of whoever swings. */
export const crescent = (colour: string, tilt = 0): ClipSource =>
  clip(9, [-150, -150, 150, 150], (share) => {
    // Degrees run clockwise, as y points down: from -100, just past the top, to 115, just past the
    // bottom. The head arrives at half time.
    const head = -100 + 215 * ramp(share, -0.1, 0.5);
    // The tail covers the same arc later and catches up at 0.95, so the crescent first lengthens
    // and then closes up at the lower end.
    const tail = -100 + 215 * ramp(share, 0.12, 0.95);
    const at = (degrees: number, r: number) => {
      const a = (degrees * Math.PI) / 180;
      return `${n(Math.cos(a) * r * 1.05)},${n(Math.sin(a) * r * 0.86)}`;
    };
    // Builds a closed outline: the rim runs from tail to head at the outer radius, the back
    // returns from head to tail.
    const blade = (outer: number, inner: number) => {
      const steps = Array.from({ length: 13 }, (_, i) => i / 12);
      const rim = steps.map((t) => at(tail + (head - tail) * t, outer));
      // The sine makes the blade thickest near its middle and about a third as thick at both ends.
      // With radii 142 and 74 that is 68 in the middle and some 21 at the head.
      const back = steps.map((t) =>
        at(head - (head - tail) * t, outer - (outer - inner) * Math.sin(Math.PI * (0.12 + 0.88 * (1 - t)) * 0.9)),
      );
      return `M${rim.join(' L')} L${back.join(' L')}Z`;
    };
    // Three blades lie on top of each other, from wide and faint to narrow and white, which looks
    // like a glowing edge.
    return group(
      pulse(share, 0.08, 0.4),
      `<path d="${blade(142, 74)}" fill="${colour}" opacity="0.4"/><path d="${blade(136, 96)}" fill="${colour}"/><path d="${blade(132, 114)}" fill="#ffffff"/>`,
      `rotate(${tilt})`,
    );
  });

/** A hard blow: a cross of light, a ring and sparks. */
export const impact = (colour: string, seed = 3): ClipSource =>
  clip(10, [-120, -120, 120, 120], (share) => {
    // The generator is made anew from the same seed in each frame, so a spark keeps its direction
    // and reach while it moves. Adding or reordering draws changes the look of all sparks after
    // them.
    const random = chance(seed);
    // Fast at first, then slowing down: at half time 0.875 of the way is done.
    const grown = 1 - (1 - share) ** 3;
    const sparks = Array.from({ length: 14 }, () => {
      const [a, reach, width] = [random(0, Math.PI * 2), random(55, 112), random(3, 7)];
      // The inner end starts at the centre and ends at 0.85 of the reach, the outer one goes from
      // 0.25 to the full reach. The sparks thus become shorter as they fly out.
      const [from, to] = [reach * grown ** 1.6 * 0.85, reach * (0.25 + 0.75 * grown)];
      return streak(Math.cos(a) * from, Math.sin(a) * from, Math.cos(a) * to, Math.sin(a) * to, width * (1 - share), '#fff4d0');
    }).join('');
    // Two crosses turned by 45 degrees against each other: 28 and 118 are the long arms, 73 and
    // 163 the short ones.
    const star = [28, 118, 73, 163].map((d, i) => {
      const r = (i < 2 ? 118 : 62) * (0.4 + 0.6 * grown);
      const a = (d * Math.PI) / 180;
      // Runs through the centre from one side to the other, so four angles make eight points.
      return streak(-Math.cos(a) * r, -Math.sin(a) * r, Math.cos(a) * r, Math.sin(a) * r, 15 * (1 - share) ** 1.5, '#ffffff');
    });
    // The ring widens while its line thins to nothing, and it is a little flatter than a circle.
    const ring = `<ellipse rx="${n(30 + 78 * grown)}" ry="${n(26 + 66 * grown)}" fill="none" stroke="${colour}" stroke-width="${n(13 * (1 - share) ** 1.4)}" opacity="0.8"/>`;
    return (
      glow('g', colour) + group(pulse(share, 0.05, 0.45), disc(0, 0, 50 + 58 * grown, 'url(#g)', 1 - share) + ring + sparks + star.join(''))
    );
  });

/** Claws, or three cuts at once. */
export const cuts = (colour: string): ClipSource =>
  clip(9, [-110, -110, 110, 110], (share) => {
    // `offset` moves a cut sideways and slightly down, `delay` is the share at which it begins. It
    // grows from its upper left end.
    const cut = (offset: number, delay: number) => {
      const grown = ramp(share, delay, delay + 0.3);
      const [x1, y1] = [-78 + offset, -84 + offset * 0.35];
      const [x2, y2] = [x1 + 150 * grown, y1 + 164 * grown];
      // Thinning begins just before the cut has its full length, and lasts until the end of the
      // clip.
      const width = 16 * (1 - ramp(share, delay + 0.25, 1));
      return streak(x1, y1, x2, y2, width * 1.7, colour) + streak(x1, y1, x2, y2, width * 0.8, '#ffffff');
    };
    // The delays let the cuts follow one another from left to right, though closely enough to read
    // as one swipe.
    return group(pulse(share, 0.02, 0.3), cut(-30, 0) + cut(0, 0.08) + cut(30, 0.16));
  });

/** An explosion of fire and smoke. */
export const blast = (colour: string, hot: string, seed = 5): ClipSource =>
  clip(13, [-170, -180, 170, 140], (share) => {
    const random = chance(seed);
    const grown = 1 - (1 - share) ** 3;
    // The balls are spread evenly around the circle, and the random angle of up to 0.2 only breaks
    // the regularity.
    const balls = Array.from({ length: 16 }, (_, i) => {
      const [a, reach, size] = [(i / 16) * Math.PI * 2 + random(-0.2, 0.2), random(46, 122), random(24, 48)];
      // Swells until a third of the clip and is gone at about 0.89. Without the clamp the sine
      // would then turn negative, and its fractional power would be NaN.
      const r = size * Math.sin(Math.PI * clamp(0.2 + share * 0.9)) ** 0.8;
      return disc(
        Math.cos(a) * reach * grown,
        Math.sin(a) * reach * 0.82 * grown - 34 * share ** 1.5,
        r,
        i % 3 ? 'url(#g)' : 'url(#h)',
        1 - share ** 2,
      );
    }).join('');
    // These draws continue the sequence that the balls began, so changing the number of balls also
    // moves the embers.
    const embers = Array.from({ length: 18 }, () => {
      const [a, reach] = [random(0, Math.PI * 2), random(70, 164)];
      // Embers fall with the square of the time, while the balls above drift upwards with the
      // smoke.
      return disc(Math.cos(a) * reach * grown, Math.sin(a) * reach * 0.8 * grown + 46 * share ** 2, random(2, 5) * (1 - share), '#fff2b0');
    }).join('');
    // Lies below the centre and is much wider than high, so that it reads as a shock wave on the
    // ground.
    const ring = `<ellipse cy="42" rx="${n(160 * grown)}" ry="${n(52 * grown)}" fill="none" stroke="${hot}" stroke-width="${n(16 * (1 - share) ** 2)}" opacity="0.7"/>`;
    // Collapses quickly: the radius is 120 at first and 30 at half time.
    const flash = disc(0, 0, 120 * (1 - share) ** 2, 'url(#f)');
    return glow('g', colour, hot) + glow('h', hot) + glow('f', hot) + group(pulse(share, 0.04, 0.35), ring + balls + flash + embers);
  });

// ---- out of the sky, and out of the ground

/** A bolt of lightning from far above that ends at the feet. */
export const thunder = (colour: string, seed = 11): ClipSource =>
  clip(10, [-90, -560, 90, 50], (share) => {
    // The seed changes with every fifth of the clip, so the bolt holds its shape briefly and then
    // jumps to another one.
    const random = chance(seed + Math.floor(share * 5));
    const points: [number, number][] = [[random(-50, 50), -556]];
    // The sideways spread narrows towards the ground, from about 32 at y = -500 to 15 at y = -36,
    // which leads the bolt to its fixed end.
    for (let y = -500; y < 0; y += 58) points.push([random(-34, 34) * (0.4 - y / 900), y + random(-14, 14)]);
    points.push([0, 8]);
    const line = `M${points.map(([x, y]) => `${n(x)},${n(y)}`).join(' L')}`;
    // The loop adds nine points between the first and the last, so index 4 exists. It lies near y
    // = -326, in the upper half.
    const [bx, by] = points[4];
    const branch = `M${n(bx)},${n(by)} l${n(random(24, 46))},52 l-14,26 l26,44`;
    // A factor for all lines: full until 0.35, then down to 0, so halo and core thin together.
    const width = Math.max(0, 1 - ramp(share, 0.35, 1));
    const stroke = (d: string, w: number, c: string, o: number) =>
      `<path d="${d}" fill="none" stroke="${c}" stroke-width="${n(w * width)}" stroke-linejoin="round" stroke-linecap="round" opacity="${o}"/>`;
    // Painted from the wide, faint halo to the white core. The branch is thinner than the trunk in
    // both of its layers.
    const bolt =
      stroke(line, 40, colour, 0.25) +
      stroke(line, 19, colour, 0.8) +
      stroke(line, 8, '#ffffff', 1) +
      stroke(branch, 7, colour, 0.9) +
      stroke(branch, 3, '#ffffff', 1);
    const floor = `<ellipse cy="8" rx="${n(30 + 58 * share)}" ry="${n(12 + 20 * share)}" fill="url(#g)"/>${disc(0, -10, 74 * width, 'url(#g)')}`;
    // Starts at about half strength, then jumps to full brightness, as a flash flickers. From half
    // time on it fades evenly.
    return glow('g', colour) + group(share < 0.12 ? 0.55 : pulse(share, 0.01, 0.5), bolt + floor);
  });

/** Crystals that break out of the ground. */
export const crystals = (light: string, dark: string): ClipSource =>
  clip(15, [-120, -170, 120, 40], (share) => {
    // Each row holds the foot's x, the height, the lean of the tip and half the width at the foot.
    // The tallest comes last, so it is painted in front of the others.
    const spikes = [
      [-74, 74, -24, 17],
      [66, 84, 20, 18],
      [-38, 118, -12, 22],
      [36, 106, 9, 21],
      [-2, 156, 0, 27],
    ];
    // Everything stays until 0.85 and then fades as a whole; the crystals do not sink back.
    const out = ramp(share, 0.85, 1);
    const body = spikes
      .map(([x, height, lean, width], i) => {
        // Each crystal starts 0.03 later than the one before and takes a little longer. The sine
        // lets the height waver by up to 8%, so the tallest reaches about 168, and its tip stays
        // inside the box.
        const h = height * ramp(share, i * 0.03, 0.14 + i * 0.04) * (1 + 0.08 * Math.sin(share * 9));
        const top = `${n(x + lean)},${n(14 - h)}`;
        const [l, r] = [`${x - width},14`, `${x + width},14`];
        // The dark shape is the whole crystal, the light one covers its left face, and the white
        // sliver is a reflection.
        return `<path d="M${l} L${n(x + lean - width * 0.5)},${n(20 - h * 0.74)} L${top} L${n(x + lean + width * 0.6)},${n(20 - h * 0.66)} L${r}Z" fill="${dark}"/><path d="M${l} L${n(x + lean - width * 0.5)},${n(20 - h * 0.74)} L${top} L${n(x - width * 0.1)},14Z" fill="${light}"/><path d="M${n(x - width * 0.4)},8 L${top} L${n(x - width * 0.15)},8Z" fill="#ffffff" opacity="0.75"/>`;
      })
      .join('');
    const random = chance(8);
    const bits = Array.from({ length: 14 }, () => {
      // Angles from half a turn to a full one point upwards, because y grows downwards.
      const [a, reach] = [random(Math.PI, Math.PI * 2), random(50, 118)];
      const t = ramp(share, 0.04, 0.7);
      // Splinters are thrown up and pulled down again by the square of t, shrinking to nothing as
      // they go.
      return disc(Math.cos(a) * reach * t, Math.sin(a) * reach * t * 1.1 + 60 * t * t, random(2, 5) * (1 - t), '#ffffff');
    }).join('');
    return glow('g', light) + group(1 - out, `<ellipse cy="14" rx="112" ry="26" fill="url(#g)" opacity="0.8"/>${body}${bits}`);
  });

/** A pillar of light with rings that rise in it. */
export const pillar = (colour: string, seed = 2): ClipSource =>
  clip(18, [-100, -330, 100, 50], (share) => {
    // Opens in the first quarter and closes from 0.6 on. The two ramps do not overlap, so the full
    // width is reached in between.
    const width = 62 * ramp(share, 0, 0.25) * (1 - ramp(share, 0.6, 1));
    const random = chance(seed);
    const motes = Array.from({ length: 20 }, () => {
      // The latest start is 0.55 and a mote lives for 0.45 of the clip, so none is cut off at the
      // end. All three numbers are drawn before the test below, which keeps the sequence equal in
      // every frame.
      const [x, begin, size] = [random(-60, 60), random(0, 0.55), random(3, 8)];
      const t = clamp((share - begin) / 0.45);
      return t > 0 && t < 1 ? disc(x + Math.sin(t * 6 + x) * 7, 10 - t * 260, size * Math.sin(Math.PI * t), '#ffffff', 0.9) : '';
    }).join('');
    const rings = [0, 0.3]
      .map((delay) => {
        // The second ring follows 0.3 later and is done at 0.9. Its line has no width at t = 0 and
        // t = 1, so a ring that waits or has finished is invisible.
        const t = clamp((share - delay) / 0.6);
        return `<ellipse cy="${n(6 - 190 * t)}" rx="${n(80 - 14 * t)}" ry="${n(22 - 4 * t)}" fill="none" stroke="${colour}" stroke-width="${n(6 * Math.sin(Math.PI * t))}"/>`;
      })
      .join('');
    // Straight sides with a rounded foot. The added 0.1 keeps the radii of the arc above zero when
    // the pillar is shut.
    const beam = (w: number, fill: string, o: number) =>
      `<path d="M${n(-w)},-330 H${n(w)} V6 A${n(w + 0.1)} ${n(w * 0.3 + 0.1)} 0 0 1 ${n(-w)},6Z" fill="${fill}" opacity="${o}"/>`;
    // The pillar is faint, because the light of nine pillars adds up.
    const fades = `<linearGradient id="b" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${colour}" stop-opacity="0"/><stop offset="0.75" stop-color="${colour}" stop-opacity="0.34"/><stop offset="1" stop-color="${colour}" stop-opacity="0.26"/></linearGradient>`;
    // A second beam of 0.45 the width lies in the first, which makes the middle brighter than the
    // sides.
    return (
      glow('g', colour) +
      fades +
      group(
        1 - ramp(share, 0.8, 1),
        `<ellipse cy="10" rx="96" ry="30" fill="url(#g)" opacity="${n(0.7 * ramp(share, 0, 0.2))}"/>${beam(width, 'url(#b)', 0.35)}${beam(width * 0.45, 'url(#b)', 0.5)}${rings}${motes}`,
      )
    );
  });

// ---- magic that gathers

/** A circle of signs on the ground. */
export const seal = (colour: string): ClipSource =>
  clip(24, [-150, -66, 150, 66], (share) => {
    // A quarter turn carries the eight signs, 45 degrees apart, onto each other's places, and the
    // squares onto themselves.
    const turn = share * 90;
    const size = 0.55 + 0.45 * ramp(share, 0, 0.25);
    const signs = Array.from(
      { length: 8 },
      (_, i) => `<g transform="rotate(${n(i * 45 + turn)}) translate(0 -112)"><path d="M0,-11 L6,0 L0,11 L-6,0Z" fill="#ffffff"/></g>`,
    ).join('');
    // The squares turn against the signs. Their corners reach about 105 from the centre, just
    // beyond the inner circle.
    const square = (by: number) => `<rect x="-74" y="-74" width="148" height="148" transform="rotate(${n(by)})"/>`;
    const lines = `<g fill="none" stroke="${colour}" stroke-width="5"><circle r="136"/><circle r="100" stroke-width="3.5"/><g stroke="#ffffff" stroke-width="3">${square(-turn)}${square(45 - turn)}</g></g>`;
    // The height is scaled by 0.42 of the width, which lays the circle on the ground: at full size
    // the factors are 1 and 0.42. The turning happens inside this scale, so the signs follow the
    // flattened ellipse.
    return (
      glow('g', colour, colour) +
      group(
        ramp(share, 0, 0.15) * (1 - ramp(share, 0.75, 1)),
        `<circle r="146" fill="url(#g)" opacity="0.55"/>${lines}${signs}`,
        `scale(${n(size * 100) / 100} ${n(size * 42) / 100})`,
      )
    );
  });

/** Light that gathers from all sides. */
export const gather = (colour: string, seed = 4): ClipSource =>
  clip(16, [-120, -120, 120, 120], (share) => {
    const random = chance(seed);
    const lines = Array.from({ length: 22 }, () => {
      const [a, begin, reach] = [random(0, Math.PI * 2), random(0, 0.55), random(70, 118)];
      const t = clamp((share - begin) / 0.4);
      // Leaves only after the random numbers are drawn. An earlier exit would shift the numbers of
      // all later lines from frame to frame.
      if (t <= 0 || t >= 1) return '';
      // The inner end leads and the outer one waits until t = 0.25. With a reach of 100 the line
      // spans 38 to 71 at t = 0.5, so it stretches as it is drawn in.
      const [from, to] = [reach * (1 - t) ** 1.4, reach * (1 - clamp(t - 0.25)) ** 1.2];
      return streak(Math.cos(a) * from, Math.sin(a) * from, Math.cos(a) * to, Math.sin(a) * to, 6 * Math.sin(Math.PI * t), '#ffffff');
    }).join('');
    // The core swells as the lines arrive, from 14 to 58, and its outer disc stays within the box
    // at 1.7 times that.
    const core = 14 + 44 * ramp(share, 0.1, 0.9);
    return (
      glow('g', colour) +
      group(1 - ramp(share, 0.88, 1), disc(0, 0, core * 1.7, 'url(#g)', 0.7) + disc(0, 0, core * 0.6, 'url(#g)') + lines)
    );
  });

/** A shell of light that closes around somebody. */
export const shell = (colour: string): ClipSource =>
  clip(18, [-115, -125, 115, 125], (share) => {
    // Closes in to 0.82 in the first quarter, then trembles by 0.03.
    const size = 0.55 + 0.27 * ramp(share, 0, 0.25) + 0.03 * Math.sin(share * 14);
    const cells = Array.from({ length: 19 }, (_, i) => {
      const [column, row] = [(i % 5) - 2, Math.floor(i / 5) - 1.5];
      // Every other row is moved by half a column, as in a honeycomb.
      const [x, y] = [column * 42 + (Math.floor(i / 5) % 2 ? 21 : 0), row * 46];
      // A band of light crosses the shell diagonally from the upper left. Where x + y is 0 it is
      // brightest at a share of about 0.35, because 0.35 * 2.6 - 0.4 is about 0.5.
      const lit = clamp(1 - Math.abs(share * 2.6 - 0.4 - (x + y + 150) / 300) * 2.4);
      const hex = Array.from(
        { length: 6 },
        (_, k) => `${n(x + Math.sin((k * Math.PI) / 3) * 23)},${n(y + Math.cos((k * Math.PI) / 3) * 23)}`,
      ).join(' ');
      // Cells whose centre lies too near the rim, or outside it, are left out, so the grid follows
      // the oval.
      return Math.hypot(x / 92, y / 104) < 0.92
        ? `<polygon points="${hex}" fill="#ffffff" fill-opacity="${n(lit * 0.5)}" stroke="${colour}" stroke-width="2.4" stroke-opacity="0.6"/>`
        : '';
    }).join('');
    // Almost clear in the middle and dense at the edge, so whoever stands inside remains visible.
    const rim = `<radialGradient id="r"><stop offset="0.55" stop-color="${colour}" stop-opacity="0.06"/><stop offset="0.9" stop-color="${colour}" stop-opacity="0.7"/><stop offset="1" stop-color="#ffffff" stop-opacity="0.9"/></radialGradient>`;
    return (
      rim +
      group(
        ramp(share, 0, 0.12) * (1 - ramp(share, 0.72, 1)),
        `<ellipse rx="98" ry="110" fill="url(#r)"/>${cells}`,
        `scale(${n(size * 100) / 100})`,
      )
    );
  });

/** A gate that opens on the ground and turns. */
export const vortex = (colour: string, dark: string, frames = 24): ClipSource =>
  clip(frames, [-170, -170, 170, 170], (share) => {
    // Scales the whole gate up from nothing and back to nothing, so it needs no fading.
    const size = ramp(share, 0, 0.15) * (1 - ramp(share, 0.86, 1));
    const arms = Array.from({ length: 7 }, (_, i) => {
      const points = Array.from({ length: 16 }, (_, k) => {
        const t = k / 15;
        // Three parts: the arm's place among seven, a twist of about two thirds of a turn from
        // centre to tip, and the rotation, about 1.75 turns in a clip whatever its number of
        // frames.
        const a = (i / 7) * Math.PI * 2 + t * 4.2 - share * 11;
        return [Math.cos(a) * 150 * t, Math.sin(a) * 150 * t];
      });
      const d = `M${points.map(([x, y]) => `${n(x)},${n(y)}`).join(' L')}`;
      // Wide coloured arms alternate with thin white ones.
      return `<path d="${d}" fill="none" stroke="${i % 2 ? colour : '#ffffff'}" stroke-width="${i % 2 ? 13 : 5}" stroke-linecap="round" opacity="${i % 2 ? 0.55 : 0.75}"/>`;
    }).join('');
    // The dark disc is painted last and hides the point where all arms meet.
    return glow('g', colour, dark) + group(1, disc(0, 0, 164, 'url(#g)') + arms + disc(0, 0, 34, dark), `scale(${n(size * 100) / 100})`);
  });

// ---- missiles, which point upwards

/** A drop that grows thinner and fainter downwards. */
export const tail = (colour: string, length: number, width: number, wave: number) => {
  // The id depends on the length alone. Tails within one drawing therefore need different lengths,
  // or they would share a gradient and with it a colour.
  const id = `t${length}`;
  const fade = `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1"><stop offset="0.1" stop-color="${colour}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></linearGradient>`;
  const side = (sign: number) => `${n(sign * width * 0.85 + wave)},${n(length * 0.5)}`;
  // A half circle of radius `width` around 0,0 forms the head, and both sides run to a tip at
  // `length`. `wave` moves the tip sideways while the head stays in place.
  return `${fade}<path d="M${-width},0 A${width},${width} 0 0 1 ${width},0 Q${side(1)} ${n(wave)},${length} Q${side(-1)} ${-width},0Z" fill="url(#${id})"/>`;
};

/**
 * One full sine in eight frames: the sway returns to where it began, so the clip repeats without a
 * jump.
 */
export const flying = (box: Box, draw: (wave: number, share: number) => string): ClipSource =>
  clip(8, box, (share) => draw(Math.sin(share * Math.PI * 2), share));

export const bullet = (colour: string): ClipSource =>
  flying([-56, -56, 56, 150], (wave) => {
    // Nested from long and faint to short and white. The middle tail swings against the other two,
    // which makes the flame flicker.
    const tails =
      group(0.45, tail(colour, 144, 34, wave * 9)) + group(0.85, tail(colour, 104, 21, -wave * 7)) + tail('#ffffff', 70, 10, wave * 5);
    return glow('g', colour) + disc(0, 0, 54, 'url(#g)', 0.9) + tails + disc(0, 0, 23, '#ffffff', 0.95);
  });

export const arrow: ClipSource = flying([-22, -64, 22, 150], (wave) => {
  // The arrow itself is the same in all frames; only the trail behind it moves.
  const shaft =
    '<g stroke="#2a1c10" stroke-width="2.4" stroke-linejoin="round"><path d="M-3,-34 H3 V58 H-3Z" fill="#c8904a"/><path d="M0,-61 L11,-30 L0,-37 L-11,-30Z" fill="#ffffff"/><path d="M0,34 L10,48 V64 L0,52 L-10,64 V48Z" fill="#5ad83a"/></g>';
  return group(0.55, `<g transform="translate(0 44)">${tail('#5ad83a', 100, 11, wave * 5)}</g>`) + shaft;
});

/** The edge of light that a swing sends ahead. */
export const wave: ClipSource = flying([-74, -40, 74, 64], (sway) => {
  // Both curves share their ends. Since they reach halfway to their controls, the middle is about
  // half of `depth` thick: 36 for a depth of 72.
  const edge = (rise: number, depth: number, fill: string, opacity: number) =>
    `<path d="M-66,26 Q0,${n(-rise + sway * 3)} 66,26 Q0,${n(depth - rise)} -66,26Z" fill="${fill}" opacity="${opacity}"/>`;
  return (
    glow('g', '#7ac8ff') +
    disc(0, 4, 60, 'url(#g)', 0.35) +
    edge(66, 72, '#7ac8ff', 0.5) +
    edge(62, 44, '#a8e0ff', 0.9) +
    edge(58, 20, '#ffffff', 1)
  );
});

/** A blade that spins. */
export const disk = (colour: string): ClipSource =>
  clip(8, [-70, -70, 70, 70], (share) => {
    // The blades stand 120 degrees apart and turn by 120 in a clip, so at the end each is where
    // the next one began.
    const blades = [0, 120, 240]
      .map((d) => `<path d="M0,0 Q14,-46 56,-34 Q30,-14 0,0Z" transform="rotate(${n(d + share * 120)})" fill="#ffffff"/>`)
      .join('');
    return (
      glow('g', colour) +
      disc(0, 0, 68, 'url(#g)', 0.8) +
      `<circle r="50" fill="none" stroke="${colour}" stroke-width="7" opacity="0.7"/>${blades}${disc(0, 0, 11, colour)}`
    );
  });

/** A rock on fire. */
export const meteor: ClipSource = flying([-66, -66, 66, 230], (wave) => {
  // The longest tail ends at 226, just inside the box, whose lower edge is 230.
  const fire =
    group(0.4, tail('#ff5a1a', 226, 60, wave * 14)) + group(0.8, tail('#ff8a2a', 168, 44, -wave * 12)) + tail('#ffe07a', 118, 26, wave * 9);
  const rock =
    '<path d="M-30,-14 L-12,-38 L18,-36 L36,-10 L28,22 L-4,34 L-30,16Z" fill="#7a3a1a"/><path d="M-12,-38 L18,-36 L12,-12 L-14,-10Z" fill="#ffb45a"/><path d="M-30,-14 L-14,-10 L-8,14 L-30,16Z" fill="#b85a2a"/>';
  return glow('g', '#ff7a2a') + disc(0, 0, 66, 'url(#g)') + fire + rock;
});

/** A ray from the hand to the target. It is 200 high, and is stretched to the distance between them. */
export const beam = (colour: string): ClipSource =>
  clip(12, [-60, -204, 60, 40], (share) => {
    const width = ramp(share, 0, 0.15) * (1 - ramp(share, 0.55, 1));
    // About six quick wavers of up to 16% in a clip. The half width then peaks near 53, within the
    // 60 of the box.
    const wobble = 1 + 0.16 * Math.sin(share * 40);
    const half = 46 * width * wobble;
    const across = [0, 0.28, 0.42, 0.58, 0.72, 1].map((at, i) => {
      // Pairs with the offsets above by index, so both lists must stay equally long. The outer
      // stops are transparent and the two middle ones solid.
      const solid = [0, 0.55, 1, 1, 0.55, 0][i];
      return `<stop offset="${at}" stop-color="${i === 2 || i === 3 ? '#ffffff' : colour}" stop-opacity="${solid}"/>`;
    });
    const ray = `<rect x="${n(-half)}" y="-200" width="${n(2 * half)}" height="202" fill="url(#b)"/>`;
    // A ray of hardly any width is left out, while the light at the hand shrinks by itself through
    // `disc`.
    return `${glow('g', colour)}<linearGradient id="b">${across.join('')}</linearGradient>${half > 0.5 ? ray : ''}${disc(0, 0, 58 * width, 'url(#g)')}`;
  });

// ---- buffs and small things

export const rising = (colour: string, sign: string, seed = 7): ClipSource =>
  clip(18, [-90, -190, 90, 40], (share) => {
    const random = chance(seed);
    const signs = Array.from({ length: 12 }, () => {
      // With a start of at most 0.5 and a life of 0.5, every sign finishes its rise within the
      // clip.
      const [x, begin, size] = [random(-58, 58), random(0, 0.5), random(0.7, 1.4)];
      const t = clamp((share - begin) / 0.5);
      // The scale is applied before the move, so a sign grows around its own 0,0 and must be drawn
      // around that point.
      return t > 0 && t < 1 ? group(Math.sin(Math.PI * t), sign, `translate(${n(x)} ${n(10 - t * 165)}) scale(${n(size)})`) : '';
    }).join('');
    return glow('g', colour) + group(1, `<ellipse cy="14" rx="84" ry="24" fill="url(#g)" opacity="${n(pulse(share, 0.2, 0.4))}"/>${signs}`);
  });

export const cross = '<path d="M-4,-13 H4 V-4 H13 V4 H4 V13 H-4 V4 H-13 V-4 H-4Z" fill="#f4ffe0"/>';
export const chevron = '<path d="M0,-14 L15,2 V12 L0,-3 L-15,12 V2Z" fill="#fff6d0"/>';
export const skull =
  '<path d="M-11,-4 A11,11 0 1 1 11,-4 L7,5 V11 H-7 V5Z" fill="#e0c8ff"/><circle cx="-4" cy="-3" r="3" fill="#3a1060"/><circle cx="4" cy="-3" r="3" fill="#3a1060"/>';

/** A target mark that falls onto somebody and stays for a moment. */
export const mark = (colour: string): ClipSource =>
  clip(20, [-104, -104, 104, 104], (share) => {
    // Shrinking from 1.4 to 0.9 looks like falling from above. At 1.4 the arms reach 101, which
    // still fits the box of 104.
    const size = 1.4 - 0.5 * ramp(share, 0, 0.28);
    const sight = `<g fill="none" stroke="${colour}" stroke-width="10"><circle r="44"/><path d="M0,-72 V-28 M0,72 V28 M-72,0 H-28 M72,0 H28"/></g><g fill="none" stroke="#ffffff" stroke-width="3"><circle r="44"/><circle r="10"/></g>`;
    // Starts a quarter turn away and comes to rest upright at 0.3, shortly after the shrinking
    // ends.
    return group(
      ramp(share, 0, 0.15) * (1 - ramp(share, 0.75, 1)),
      sight,
      `rotate(${n(90 * (1 - ramp(share, 0, 0.3)))}) scale(${n(size * 100) / 100})`,
    );
  });

/** The dust that feet kick up. */
export const dust: ClipSource = clip(10, [-90, -50, 90, 30], (share) => {
  const random = chance(6);
  const puffs = Array.from({ length: 11 }, () => {
    const [x, size, lift] = [random(-76, 76), random(9, 20), random(4, 26)];
    // Puffs begin close together, then spread, rise and swell while they fade, so the cloud thins
    // out without shrinking.
    return disc(x * (0.35 + 0.65 * share), 8 - lift * share, size * (0.5 + 0.6 * share), 'url(#g)', 0.55 * (1 - share));
  }).join('');
  return glow('g', '#c8a878', '#d8c0a0') + puffs;
});
