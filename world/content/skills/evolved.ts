/*
 * Describes three evolved skills as timed courses and draws the clip that is the centrepiece of
 * each. A course joins the shared solemn and call parts with steps of its own, most of them placed
 * relative to CAST.lands and CAST.ends, so they move along when the cast is retimed. The steps
 * name their clips by tag, and the table at the end ties those tags to the drawings.
 */
import type { ClipSource } from '../../anim/clipFiles';
import { clamp, clip, disc, flying, glow, group, n, pulse, ramp, streak, tail } from './light';
import { CAST, call, shake, solemn } from './moves';
import { type Course, step, together } from './Show';

/**
 * One step object serves all three courses at time 0, so a change to it reaches every one of them.
 */
const readies = step.client({ kind: 5 });

/** The evolved power skills of eudemons. Each takes the place of a skill that may strike enemies or heal friends. */
export const evolved: Readonly<Record<number, Course>> = {
  /** The sun rises above those whom it shines on. */
  888001: together(solemn(1900, 0x2a1600), call('sk_seal_gold', 'sk_gather_fire'), {
    0: readies,
    [CAST.lands - 260]: step.effect({ tag: 'sk_risen_sun', at: 1, front: true, height: 1.35, scale: 0.55 }),
    [CAST.lands + 120]: [step.effect2({ tag: 'sk_pillar_gold', interval: 60, front: true }), shake(9, 420)],
    [CAST.lands + 200]: step.hit2({ rate: 100, effect: 'sk_impact', interval: 60 }),
    [CAST.ends + 420]: step.wait({ time: 80 }),
  }),
  /** The moon cuts through them, one after another. */
  888002: together(solemn(1900, 0x04081e), call('sk_seal', 'sk_gather'), {
    0: readies,
    [CAST.lands]: step.effect2({ tag: 'sk_moon_blade', interval: 110, front: true, height: 0.5, mirror: true }),
    [CAST.lands + 130]: [step.hit2({ rate: 100, effect: 'sk_impact_blue', interval: 110 }), shake(6, 520)],
    [CAST.ends + 380]: step.wait({ time: 80 }),
  }),
  /** A star falls on each. */
  888003: together(solemn(2000, 0x10042a), call('sk_seal_red', 'sk_gather'), {
    0: readies,
    [CAST.lands]: step.skyItem({
      rate: 100,
      tag: 'sk_star',
      time: 380,
      delay: 70,
      height: 0.3,
      effect: 'sk_impact_dark',
      effectScale: 1.1,
    }),
    [CAST.lands + 380]: step.shake({ x: 4, y: 8, period: 90, time: 560 }),
  }),
};

/** A sun that grows, burns and goes out. */
const sun: ClipSource = clip(18, [-120, -120, 120, 120], (share) => {
  // The sun grows to 58 and then breathes by 5 percent. Halo, rays and disc are all multiples of
  // this size, so they keep their proportions.
  const size = 58 * ramp(share, 0, 0.3) * (1 + 0.05 * Math.sin(share * 22));
  // The rays begin at 0.7 of the size, just inside the disc of 0.72 that is drawn later, which
  // hides their blunt ends. Their tips alternate between 1.55 and 1.95.
  const rays = Array.from({ length: 12 }, (_, i) => {
    const a = (i / 12) * Math.PI * 2 + share * 1.4;
    const reach = size * (i % 2 ? 1.95 : 1.55);
    return streak(Math.cos(a) * size * 0.7, Math.sin(a) * size * 0.7, Math.cos(a) * reach, Math.sin(a) * reach, 9, '#ffd24a');
  }).join('');
  return glow('g', '#ffb43a') + group(pulse(share, 0.1, 0.3), disc(0, 0, size * 2, 'url(#g)') + rays + disc(0, 0, size * 0.72, '#fff6c8'));
});

/** A crescent moon that turns once through whoever stands there. */
const moon: ClipSource = clip(14, [-120, -120, 120, 120], (share) => {
  // The turn goes from -130 to 130 degrees and is over at 0.75. For the rest of the clip the moon
  // stands still while it fades.
  const turn = n(-130 + 260 * ramp(share, 0, 0.75));
  const size = n(0.6 + 0.5 * ramp(share, 0, 0.4));
  const body =
    '<path d="M0,-92 A92,92 0 1 1 0,92 A70,92 0 1 0 0,-92Z" fill="#a8d0ff"/><path d="M8,-84 A84,84 0 1 1 8,84 A72,88 0 1 0 8,-84Z" fill="#ffffff"/>';
  // The clamp holds the halo at its full 0.5 for the first half. Then it sinks evenly, to 0.25 at
  // share 0.75 and to nothing at the end.
  return (
    glow('g', '#8ab8ff') +
    disc(0, 0, 110, 'url(#g)', 0.5 * clamp(2 - 2 * share)) +
    group(pulse(share, 0.1, 0.35), body, `rotate(${turn}) scale(${size})`)
  );
});

/** A star with a long tail. */
const star: ClipSource = flying([-60, -60, 60, 210], (wave) => {
  // Ten corners alternate between radius 42 and 17, which gives five points. Subtracting a quarter
  // turn makes the first one point upwards.
  const points = Array.from({ length: 10 }, (_, i) => {
    const [a, r] = [(i / 10) * Math.PI * 2 - Math.PI / 2, i % 2 ? 17 : 42];
    return `${n(Math.cos(a) * r)},${n(Math.sin(a) * r)}`;
  });
  return (
    glow('g', '#c88aff') +
    group(0.5, tail('#a04aff', 205, 34, wave * 11)) +
    tail('#ffe0ff', 130, 14, -wave * 7) +
    disc(0, 0, 58, 'url(#g)', 0.9) +
    `<polygon points="${points.join(' ')}" fill="#ffffff"/>`
  );
});

export const evolvedEffects: Readonly<Record<string, ClipSource>> = { sk_risen_sun: sun, sk_moon_blade: moon, sk_star: star };
