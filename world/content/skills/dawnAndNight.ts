/** The effects of the rarest heroes of light and dark: a sunrise with its wall, a bow of stars, the night that looks down, and the dead. */

import type { ClipSource } from '../../anim/clipFiles';
import { chance } from '../art/chance';
import { clamp, clip, disc, flying, glow, group, n, pulse, ramp, streak, tail } from './light';

/**
 * Draws a star with four points. The control point of each curve is the centre itself, so the
 * sides bend inwards and leave thin tips. At a radius of 0.5 or less it gives an empty string, so
 * callers may let a star shrink to nothing without a test of their own.
 */
const sparkle = (x: number, y: number, r: number, fill = '#ffffff') =>
  r > 0.5
    ? `<path d="M${n(x)},${n(y - r)} Q${n(x)},${n(y)} ${n(x + r)},${n(y)} Q${n(x)},${n(y)} ${n(x)},${n(y + r)} Q${n(x)},${n(y)} ${n(x - r)},${n(y)} Q${n(x)},${n(y)} ${n(x)},${n(y - r)}Z" fill="${fill}"/>`
    : '';

/** Shows only what is above the ground. */
const aboveGround = (svg: string, ground: number) =>
  `<clipPath id="ground"><path d="M-200,-300 H200 V${ground} H-200Z"/></clipPath><g clip-path="url(#ground)">${svg}</g>`;

/** A linear gradient from above to below. */
const fall = (id: string, ...stops: readonly [offset: number, colour: string, opacity: number][]) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1">${stops.map(([at, colour, o]) => `<stop offset="${at}" stop-color="${colour}" stop-opacity="${o}"/>`).join('')}</linearGradient>`;

// ---- Solenne

/** The sun comes up behind the horizon, which is the lower edge. */
const sunrise: ClipSource = clip(
  18,
  [-150, -162, 150, 2],
  (share) => {
    // The square makes the sun rise quickly and then slow down: when the ramp stands at 0.5, up is
    // already 0.75 and y is 7. At up 0 the disc of radius 56 has its centre at 70 and its top at
    // 14, below the ground line at 0, so the clip hides it completely.
    const up = 1 - (1 - ramp(share, 0, 0.45)) ** 2;
    const y = 70 - 84 * up;
    // Angles from a half turn onwards point upwards, because y grows downwards. The rays begin 52
    // from the centre, inside the disc of 56 that is drawn over them, so no gap shows, and rays
    // that are still too short stay hidden behind it.
    const rays = Array.from({ length: 13 }, (_, i) => {
      const a = Math.PI * (1 + (i + 0.5) / 13) + share * 0.22;
      const reach = (i % 2 ? 108 : 146) * up;
      return streak(Math.cos(a) * 52, y + Math.sin(a) * 52, Math.cos(a) * reach, y + Math.sin(a) * reach, 15, '#ffe6a0');
    }).join('');
    return (
      glow('g', '#ff9a7a', '#ffe0a0') +
      fall('s', [0, '#fff6c8', 1], [1, '#ffa04a', 1]) +
      aboveGround(group(1 - ramp(share, 0.8, 1), disc(0, y, 146, 'url(#g)', 0.9) + group(0.75, rays) + disc(0, y, 56, 'url(#s)')), 0)
    );
  },
  13,
);

/** A stone of the wall: a tall shield of light that is planted in the ground. */
const rampart: ClipSource = clip(
  16,
  [-56, -176, 56, 28],
  (share) => {
    const planted = ramp(share, -0.05, 0.14);
    // The band of light slides down from -170 to 80. At both ends it lies outside the shield, so
    // the clip path hides it before 0.2 and after 0.6, and no fade is needed.
    const gleam = -170 + 250 * ramp(share, 0.2, 0.6);
    const shape = 'M-40,-128 Q-20,-136 0,-152 Q20,-136 40,-128 V-46 Q38,-10 0,16 Q-38,-10 -40,-46Z';
    const sun =
      '<circle cy="-82" r="13"/>' +
      Array.from({ length: 8 }, (_, i) => `<path d="M-4,-100 L0,-114 L4,-100Z" transform="rotate(${i * 45} 0 -82)"/>`).join('');
    const shield =
      `<path d="${shape}" fill="url(#s)" stroke="#fff6d0" stroke-width="6" stroke-linejoin="round"/>` +
      `<path d="${shape}" fill="none" stroke="#f09a3a" stroke-width="2.4" transform="translate(0 -12) scale(0.8 0.82)"/><g fill="#fffbe8">${sun}</g>` +
      `<clipPath id="c"><path d="${shape}"/></clipPath><g clip-path="url(#c)"><path d="M-60,${n(gleam)} L60,${n(gleam - 50)} V${n(gleam - 18)} L-60,${n(gleam + 32)}Z" fill="#ffffff" opacity="0.75"/></g>`;
    // This light on the ground stays outside the group below. It therefore neither drops the last
    // 22 units with the shield nor takes part in its fading.
    const light = pulse(share, 0.14, 0.6);
    return (
      glow('g', '#ffc04a') +
      fall('s', [0, '#fff2b0', 0.85], [0.6, '#ffb45a', 0.62], [1, '#ff8a7a', 0.7]) +
      `<ellipse cy="14" rx="54" ry="12" fill="url(#g)" opacity="${n(light)}"/>` +
      group(planted * (1 - ramp(share, 0.8, 1)), shield, `translate(0 ${n(-22 * (1 - planted))})`)
    );
  },
  18,
);

// ---- Celeste

/** A bow of stars that points upwards. Its stars light up, its string is drawn, and it is let go. */
const bow: ClipSource = clip(19, [-140, -112, 140, 112], (share) => {
  // The first ramp draws the string over 0.42 of the clip, and the second lets it go within 0.04.
  // In between, the full 74 is held, which puts the middle of the string at y 96.
  const drawn = 74 * ramp(share, 0.36, 0.78) * (1 - ramp(share, 0.82, 0.86));
  // Each entry is x, y and radius. The string below repeats the place of the two ends, 118 to
  // either side at y 22, so moving the first or last star means changing it too.
  const stars = [
    [-118, 22, 13],
    [-92, -24, 9],
    [-52, -54, 11],
    [0, -66, 17],
    [52, -54, 11],
    [92, -24, 9],
    [118, 22, 13],
  ];
  // The stars light up from left to right, 0.03 apart. The last one, with i at 6, runs from 0.14
  // to 0.28, so the bow is complete before its string is drawn at 0.36.
  const lit = (i: number) => ramp(share, 0.03 * i - 0.04, 0.03 * i + 0.1);
  const link = (x1: number, y1: number, x2: number, y2: number, o: number, width = 3.4) =>
    `<path d="M${n(x1)},${n(y1)} L${n(x2)},${n(y2)}" stroke="#b8c8ff" stroke-width="${width}" opacity="${n(o)}" stroke-linecap="round"/>`;
  // Because slice drops the first star, i here counts from the second one: stars[i] is the star
  // before x, y, and lit(i + 1) belongs to x, y. A line thus appears together with the star that
  // it leads to.
  const links = stars.slice(1).map(([x, y], i) => link(stars[i][0], stars[i][1], x, y, lit(i + 1)));
  const string = [-118, 118].map((x) => link(x, 22, 0, 22 + drawn, lit(6), 2.4));
  // Both ends move with drawn, so the arrow keeps its length of 114 while it is pulled back. It
  // disappears at 0.84, in the middle of the release, before the string is back at rest.
  const arrow =
    share < 0.84 ? link(0, 22 + drawn, 0, drawn - 92, ramp(share, 0.3, 0.42), 6) + sparkle(0, drawn - 90, 20 * ramp(share, 0.3, 0.5)) : '';
  const lights = stars.map(
    ([x, y, r], i) => disc(x, y, r * 1.9 * lit(i), 'url(#g)') + sparkle(x, y, r * lit(i) * (1 + 0.25 * Math.sin(share * 30 + i))),
  );
  return glow('g', '#8a9aff') + group(1 - ramp(share, 0.86, 1), links.join('') + string.join('') + arrow + lights.join(''));
});

/** The arrow is a star with all the way that it has come. */
const starArrow: ClipSource = flying([-40, -44, 40, 250], (wave, share) => {
  // The generator is made anew with the same number for every picture. The motion relies on its
  // giving the same values in the same order, so an added or moved call would place the sparkles
  // differently.
  const random = chance(8);
  const left = Array.from({ length: 9 }, () => {
    // The remainder lets a sparkle start again at the top of the tail. A random value of 0.7 at
    // share 0.5 gives t 0.2, hence y 80 and radius 7.2. Share 0 and share 1 give the same t, so
    // the clip can repeat without a jump.
    const t = (random() + share) % 1;
    return sparkle(random(-22, 22), 40 + t * 200, 9 * (1 - t), '#fff4c0');
  }).join('');
  return (
    glow('g', '#8a9aff') +
    group(0.6, tail('#8a9aff', 246, 19, wave * 4)) +
    tail('#fff0b0', 190, 8, -wave * 3) +
    disc(0, 0, 40, 'url(#g)') +
    sparkle(0, 0, 40) +
    left
  );
});

/** Where a star has struck, small ones fly apart and go out. */
const starFall: ClipSource = clip(12, [-110, -110, 110, 114], (share) => {
  const random = chance(12);
  // Most of the way is covered early: at share 0.5 the small stars have flown 0.875 of their
  // reach. After that they mainly sink and shrink.
  const flown = 1 - (1 - share) ** 3;
  const small = Array.from({ length: 13 }, (_, i) => {
    const [a, reach, r] = [(i / 13) * Math.PI * 2, random(56, 104), random(10, 20)];
    return sparkle(
      Math.cos(a) * reach * flown,
      Math.sin(a) * reach * flown + 26 * share * share,
      r * (1 - share),
      i % 2 ? '#fff0b0' : '#c8d4ff',
    );
  }).join('');
  // The large star begins at half its size, is full at share 0.125, and starts to shrink at 0.25.
  // The minimum keeps the growing term from going beyond 108.
  const size = 108 * Math.min(1, 0.5 + share * 4) * (1 - ramp(share, 0.25, 0.8));
  return (
    glow('g', '#8a9aff') + disc(0, 0, 92 * (1 - share), 'url(#g)') + sparkle(0, 0, size) + sparkle(0, 0, size * 0.6, '#fff0b0') + small
  );
});

// ---- Nyx

/** Two eyes open in the dark, look down, and close. */
const eyes: ClipSource = clip(
  16,
  [-150, -56, 150, 66],
  (share) => {
    // Three factors are multiplied: the eyes open, close at the end, and narrow by 35 percent
    // between 0.5 and 0.62, just as the look has gone down. They then stay at 0.65 until they
    // close.
    const open = ramp(share, -0.08, 0.24) * (1 - ramp(share, 0.82, 0.98)) * (1 - 0.35 * ramp(share, 0.5, 0.62));
    const look = 9 * ramp(share, 0.4, 0.55);
    const lid = n(40 * open);
    // The tag is left open on purpose. It is finished once as the clip path and once as the
    // outline, so both follow the same lid. The outline is drawn outside the clip and keeps its
    // whole width.
    const eye = `<path d="M-58,-6 Q-14,${-lid} 52,16 Q-4,${n(lid * 0.8 + 8)} -58,-6Z"`;
    const one = `<clipPath id="c${lid}">${eye}/></clipPath><g clip-path="url(#c${lid})"><rect x="-60" y="-50" width="120" height="100" fill="url(#s)"/><ellipse cx="-2" cy="${n(2 + look)}" rx="${n(8 - 2 * open)}" ry="30" fill="#14061f"/><circle cx="-12" cy="${n(-8 + look * 0.6)}" r="5" fill="#ffffff"/></g>${eye} fill="none" stroke="#2a0a4a" stroke-width="5"/>`;
    return open < 0.05
      ? ''
      : glow('g', '#c04aff', '#ffd24a') +
          fall('s', [0, '#ffb02a', 1], [0.5, '#fff0a0', 1], [1, '#ff9a2a', 1]) +
          [-1, 1]
            .map((side) => `<g transform="translate(${side * 76} 0) scale(${-side} 1)">${disc(0, 4, 70, 'url(#g)', 0.6 * open)}${one}</g>`)
            .join('');
  },
  18,
);

/** The moon is a scythe. The night hangs on it, and comes down with it. */
const moon: ClipSource = clip(10, [-190, -190, 190, 78], (share) => {
  const random = chance(4);
  const strength = pulse(share + 0.06, 0.16, 0.3);
  // Every star takes its x, y and radius from the generator in this order. Stars far from the
  // middle are lifted, by 30 at x 150, as the lower edge of the veil also rises towards its sides.
  const stars = Array.from({ length: 22 }, (_, i) => {
    const x = random(-150, 150);
    return sparkle(
      x,
      random(-170, 10) - Math.abs(x) * 0.2,
      random(4, 10) * (0.7 + 0.3 * Math.sin(share * 20 + i)),
      i % 3 ? '#d8c8ff' : '#fff0b0',
    );
  }).join('');
  const veil = '<path d="M-182,-20 Q-150,-150 -120,-186 H120 Q150,-150 182,-20 Q100,66 0,66 Q-100,66 -182,-20Z" fill="url(#s)"/>';
  // Another tag left open: it is finished first with a wide violet stroke, and then with a pale
  // fill that covers the middle of it.
  const blade = '<path d="M-184,-34 Q-110,72 0,72 Q110,72 184,-34 Q96,30 0,30 Q-96,30 -184,-34Z"';
  return (
    fall('s', [0, '#1a0a3a', 0], [0.6, '#1a0a3a', 0.75], [1, '#3a1470', 0.95]) +
    group(
      strength,
      `${veil}${stars}${blade} fill="#c08aff" stroke="#c08aff" stroke-width="9" stroke-linejoin="round" opacity="0.6"/>${blade} fill="#fff4c8"/>`,
    )
  );
});

// ---- Morwen

/** Somebody who has been called. He rises out of the ground, closes his arms, and goes up as light. */
const shade: ClipSource = clip(
  20,
  [-104, -242, 104, 26],
  (share) => {
    // The three phases do not overlap: he has risen by 0.24, closes his arms from 0.36 to 0.5, and
    // dissolves from 0.62. The pauses between them are what lets the gesture be seen.
    const risen = ramp(share, -0.04, 0.24);
    const closed = ramp(share, 0.36, 0.5);
    const gone = ramp(share, 0.62, 1);
    const sway = 5 * Math.sin(share * 9);
    const line = 'fill="url(#s)" stroke="#fff0f4" stroke-width="2.6" stroke-linejoin="round"';
    // Wide sleeves hang from arms that are first open, and then crossed.
    const [hx, hy] = [94 - 82 * closed, -182 + 76 * closed];
    const arm = (side: number) =>
      `<path d="M${side * 18},-158 Q${n(side * (56 - 8 * closed))},${n(-176 + 26 * closed)} ${n(side * hx)},${n(hy)} Q${n(side * (hx + 12))},${n(hy + 30)} ${n(side * (hx - 4))},${n(hy + 66)} Q${n(side * (52 - 6 * closed))},-92 ${side * 28},-104Z" ${line}/><circle cx="${n(side * (hx + 2))}" cy="${n(hy + 6)}" r="7" fill="#ffffff"/>`;
    const robe = `<path d="M0,-224 Q30,-218 30,-184 Q30,-166 22,-158 Q40,-146 34,-100 Q40,-40 ${n(70 + sway)},10 Q44,0 ${n(26 + sway)},16 Q4,2 ${n(-18 + sway)},16 Q-40,0 ${n(-70 + sway)},10 Q-40,-40 -34,-100 Q-40,-146 -22,-158 Q-30,-166 -30,-184 Q-30,-218 0,-224Z" ${line}/>`;
    const face =
      '<path d="M0,-208 Q22,-204 21,-182 Q16,-164 0,-162 Q-16,-164 -21,-182 Q-22,-204 0,-208Z" fill="#5a1234" opacity="0.8"/><path d="M-14,-184 Q-9,-178 -4,-184 M4,-184 Q9,-178 14,-184" fill="none" stroke="#ffe0e8" stroke-width="3" stroke-linecap="round"/>';
    const random = chance(6);
    const motes = Array.from({ length: 16 }, () => {
      const [x, y, r] = [random(-50, 50), random(-190, 0), random(3, 7)];
      // Each mote has its own delay of up to 0.3, and the factor 1.3 makes up for the longest one,
      // so all reach 1 when gone does. There the sine brings their radius back to zero. The random
      // values are taken before the test, so skipped motes do not shift the others.
      const t = clamp(gone * 1.3 - random(0, 0.3));
      return t ? disc(x * (1 + t * 0.5), Math.max(-218, y - 90 * t), r * Math.sin(Math.PI * t), '#ffe0e8') : '';
    }).join('');
    return (
      glow('g', '#ff5a8a') +
      fall('s', [0, '#ffffff', 0.82], [0.5, '#ffb0c8', 0.62], [1, '#c03a6a', 0.08]) +
      `<ellipse cy="8" rx="${n(86 * risen)}" ry="16" fill="url(#g)" opacity="${n(1 - gone)}"/>` +
      aboveGround(
        group(
          risen * (1 - gone),
          robe + face + arm(-1) + arm(1),
          `translate(0 ${n(90 * (1 - risen) - 18 * gone)}) scale(1 ${n(100 * (0.55 + 0.45 * risen)) / 100})`,
        ),
        20,
      ) +
      motes
    );
  },
  20,
);

/** A life that is lent to somebody. */
const life: ClipSource = clip(12, [-44, -52, 44, 40], (share) => {
  const wave = Math.sin(share * 12) * 5;
  const flame = (size: number, fill: string) =>
    `<path d="M${n(wave)},${n(-46 * size)} Q${n(30 * size)},${n(-6 * size)} ${n(17 * size)},${n(17 * size)} Q0,${n(34 * size)} ${n(-17 * size)},${n(17 * size)} Q${n(-30 * size)},${n(-6 * size)} ${n(wave)},${n(-46 * size)}Z" fill="${fill}"/>`;
  return (
    glow('g', '#ff5a8a') +
    group(pulse(share + 0.06, 0.15, 0.25), disc(0, 0, 40, 'url(#g)') + flame(0.8, '#ff7aa0') + flame(0.48, '#ffffff'))
  );
});

/**
 * The pattern in effects.ts picks glowing effects by the beginning of their names. Of these, the
 * bow, the star fall and the life match it through sk_light, but the star arrow does not, so a new
 * name can change how a clip is drawn.
 */
export const dawnAndNight: Readonly<Record<string, ClipSource>> = {
  sk_sunrise: sunrise,
  sk_rampart: rampart,
  sk_light_bow: bow,
  sk_star_arrow: starArrow,
  sk_light_star_fall: starFall,
  sk_eyes: eyes,
  sk_moon: moon,
  sk_shade: shade,
  sk_light_life: life,
};
