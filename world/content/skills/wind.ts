/*
 * Lists three skills as courses of timed steps, and draws the moon, the whirlwinds, the flower and
 * the puppy that these steps name by tag. windEffects leads from a tag to its clip, and
 * windMissiles adds the values for the tag that is shot as an arrow. Clips are drawn frame by
 * frame from share alone, with a random generator that starts again from the same number in each
 * frame. Some moments within a clip have to agree with moments in a course, so change the frame
 * counts, speeds and shares together with them.
 */
import type { ClipSource } from '../../anim/clipFiles';
import { chance } from '../art/chance';
import { clamp, clip, disc, glow, group, n, ramp, streak } from './light';
import { CAST, shake } from './moves';
import type { Missile } from './objects';
import { type Course, step } from './Show';

/** The own skills of the rarest heroes of wind. */
export const wind: Readonly<Record<number, Course>> = {
  /** Sylva steps out, aims straight up and shoots at the moon, and pieces of it fall on her enemies. */
  1067: {
    0: [
      step.castWnd(),
      step.mapBlack({ fade: 320, stay: 1700, colour: 0x060c34, from: 0.72 }),
      step.atkPosS_Fix({ speed: 17, x: 322, y: 850, run: true }),
    ],
    10: [step.mapEffect({ tag: 'sk_fullmoon', camp: 0, x: 142, y: -18, scale: 1.35, back: true }), step.action({ action: CAST.action })],
    260: step.rotate({ degrees: -26, time: 160, hold: 240, back: 160 }),
    560: step.effect({ tag: 'sk_moonshot', height: 0.9, front: true, move: [0, -250, 170] }),
    790: [step.arrow({ rate: 100, tag: 'sk_moonfall', kind: 1, delay: 80, hitDelay: 250 }), shake(4, 160)],
    1060: step.shake({ x: 3, y: 9, period: 80, time: 380 }),
    1200: step.wait({ time: 60 }),
  },

  /** Zephyr turns into a gust, races around the field, and stands in the calm middle of the storm that lifts his enemies. */
  1068: {
    0: [
      step.castWnd(),
      step.mapBlack({ fade: 300, stay: 1600, colour: 0x0a4258, from: 0.55 }),
      step.effect({ tag: 'sk_zephyr', follow: true, front: true, times: 3 }),
      step.scale({ scale: 0.03, time: 110, hold: 620, back: 140 }),
    ],
    110: step.fly({ speed: 13 }),
    120: step.atkPosB_Fix({ time: 150, x: 556, y: 860 }),
    130: [
      step.action({ action: CAST.action }),
      step.effect({ tag: 'sk_galeeye', front: true, scale: 2 }),
      step.blackHole({ moveIn: 210, hold: 430, x: 552, y: 700, radius: 76, back: 160, actions: [3, 3, 3] }),
    ],
    900: [step.hit(), step.effect({ tag: 'sk_dust', at: 1, front: true, scale: 1.2 }), shake(12, 340)],
    1200: step.wait({ time: 40 }),
  },

  /** Elowen walks along before her friends, and flowers open as she passes. Spring runs after her like a dog. */
  1069: {
    0: [
      step.castWnd(),
      step.mapBlack({ fade: 400, stay: 950, colour: 0xc0ff9a, from: 0.4 }),
      step.atkPosB_Fix({ time: 260, bend: 0.5, rise: -130, x: 326, y: 600 }),
    ],
    10: [
      step.effect({ tag: 'sk_pup', follow: true, mirror: true, front: true, x: -66, x2: 66, y: -8, y2: -6, times: 2, scale: 1.4 }),
      step.effect2({ tag: 'sk_bloom', interval: 75, front: true }),
      step.hit2({ rate: 100, interval: 75 }),
      step.atkPosS({ speed: 6, y: 400, run: true }),
    ],
    700: step.wait({ time: 60 }),
  },
};

// ---- Shot at the Moon

const CRATERS = [
  [-34, -22, 17],
  [22, -40, 11],
  [38, 12, 15],
  [-16, 34, 21],
  [-52, 18, 9],
];

/** A moon that rises, is hit after 640 ms, and has a dark spot from then on. */
const moon = clip(
  19,
  [-112, -112, 112, 112],
  (share) => {
    // This stays 0 up to the hit and then runs to 1. The hit comes at 0.42 of 19 frames, and at
    // 12.5 frames a second that is 638 ms.
    const struck = clamp((share - 0.42) / 0.58);
    // The moon is first knocked upwards, as the arrow comes from below, and then trembles less and
    // less. At struck = 0.098 the sine is at its peak and the moon is about 6.6 higher.
    const jolt = struck ? -9 * Math.sin(struck * 16) * (1 - struck) ** 3 : 0;
    // The lighter disc is smaller and a little lower to the right, so a darker rim remains at the
    // upper left of a crater.
    const craters = CRATERS.map(([x, y, r]) => disc(x, y, r, '#c8d0ec') + disc(x + 2, y + 3, r * 0.8, '#dce2f6')).join('');
    const hole = struck
      ? '<path d="M2,-20 L14,-12 L26,-16 L22,-2 L32,8 L16,10 L8,22 L0,10 L-14,8 L-6,-4Z" fill="#28305e"/><path d="M22,-2 L58,-14 M8,22 L16,58 M-14,8 L-50,22 M2,-20 L-8,-60" stroke="#5a6496" stroke-width="3.5" fill="none"/>'
      : '';
    const random = chance(81);
    const chips = Array.from({ length: 15 }, () => {
      // The draws are made before the hit too, so they do not depend on whether the chips are
      // shown. The angle goes up to 6.3, about one full turn.
      const [a, r, size] = [random(0, 6.3), random(50, 118), random(3, 8)];
      return struck
        ? disc(6 + Math.cos(a) * r * struck ** 0.5, Math.sin(a) * r * struck ** 0.5 + 40 * struck ** 2, size * (1 - struck), '#ffffff')
        : '';
    }).join('');
    // The last disc is the flash of the hit. Its radius is 105 as long as struck is 0, so it has
    // to be without colour until then; afterwards it shrinks quickly.
    return (
      glow('g', '#b8c8ff', '#e8ecff') +
      group(
        ramp(share, -0.02, 0.16) * (1 - ramp(share, 0.86, 1)),
        disc(0, 0, 111, 'url(#g)', 0.75) +
          disc(0, 0, 76, '#f2f4ff') +
          craters +
          hole +
          chips +
          disc(6, -2, 105 * (1 - struck) ** 3, struck ? 'url(#g)' : 'none'),
        `translate(0 ${n(24 * (1 - ramp(share, 0, 0.2)) + jolt)})`,
      )
    );
  },
  12.5,
);

/** An arrow of light that flies straight up. */
const moonshot = clip(5, [-20, -60, 20, 170], (share) => {
  // The width swings once between 10 and 16 during the clip and is back at 13 at its end.
  const width = 13 + 3 * Math.sin(share * Math.PI * 2);
  return `${streak(0, 166, 0, -20, width, '#7aff8a')}${streak(0, 120, 0, -30, 6, '#ffffff')}<path d="M0,-58 L15,-18 L0,-28 L-15,-18Z" fill="#ffffff" stroke="#5ae07a" stroke-width="3"/>`;
});

/** A piece of the moon that falls onto somebody. It lands after 250 ms. */
const moonfall = clip(14, [-80, -330, 80, 40], (share) => {
  // The fall takes 0.43 of 14 frames, about 6 frames. The arrow step of Sylva has a hitDelay of
  // 250, the same moment as the landing, so neither should be moved alone.
  const fallen = clamp(share / 0.43);
  const burst = clamp((share - 0.43) / 0.57);
  // The piece falls from -300 to -10 and gets faster: at half the time it has only come down to
  // about -204.
  const y = -300 + 290 * fallen ** 1.6;
  const rock = `<g transform="translate(0 ${n(y)}) rotate(${n(fallen * 200)})"><path d="M-27,-8 L-12,-27 L14,-25 L29,-4 L20,22 L-6,28 L-25,14Z" fill="#f2f4ff" stroke="#8a9ad8" stroke-width="3"/><circle cx="6" cy="-6" r="7" fill="#c0c8ea"/><circle cx="-9" cy="10" r="5" fill="#c0c8ea"/></g>`;
  // The tail would begin at -490 in the first frame. The limits keep it inside the box, whose top
  // is at -330.
  const trail = streak(0, Math.max(-326, y - 190), 0, y, 24, '#a8b8ff') + streak(0, Math.max(-320, y - 120), 0, y, 12, '#ffffff');
  const random = chance(83);
  const bits = Array.from({ length: 13 }, () => {
    const [x, rise, size] = [random(-76, 76), random(50, 120), random(4, 10)];
    // A splinter is highest a little after half of the burst, at about 0.53 of its rise, and ends
    // at a tenth of it. With a rise of 120 that is 63 up, then 12.
    return disc(x * burst ** 0.7, -rise * 2 * burst + rise * 1.9 * burst ** 2, size * (1 - burst * 0.7), '#e0e6ff');
  }).join('');
  const ring = `<ellipse cy="8" rx="${n(74 * burst ** 0.5)}" ry="${n(20 * burst ** 0.5)}" fill="none" stroke="#ffffff" stroke-width="${n(10 * (1 - burst))}"/>`;
  // The falling piece and the burst are never drawn in the same frame. The burst is at full
  // strength for its first half and then fades.
  return (
    glow('g', '#a8b8ff') +
    (burst ? group(clamp((1 - burst) * 2), disc(0, -10, 78 * (1 - burst) ** 0.6, 'url(#g)') + ring + bits) : trail + rock)
  );
});

// ---- Eye of the Gale

/** Rings of wind around a line that leans and grows wider upwards. */
const funnel = (share: number, rings: number, height: number, foot: number, top: number, width: number): string =>
  Array.from({ length: rings }, (_, i) => {
    // The lowest ring has 0 and the highest 1. At least two rings are needed, since a single one
    // would divide zero by zero.
    const t = i / (rings - 1);
    const r = foot + (top - foot) * t ** 1.3;
    // The lean grows with the height, so the foot stays where it is. A full turn of share brings
    // the sine back to its start, and the picture can repeat without a jump.
    const x = Math.sin(share * Math.PI * 2 + t * 3) * 7 * t;
    const around = 2 * Math.PI * r * 0.8;
    // While share goes from 0 to 1 the dashes move by exactly one round, and 0.36 + 0.64 is one
    // round as well, so the end fits the beginning. The 37 for each ring keeps the bright arcs
    // from standing above one another.
    const turn = -share * around - i * 37;
    const ellipse = (w: number, colour: string, more: string) =>
      `<ellipse cx="${n(x)}" cy="${n(-height * t)}" rx="${n(r)}" ry="${n(r * 0.26 + 2)}" fill="none" stroke="${colour}" stroke-width="${n(w)}" ${more}/>`;
    // The wide, pale ring goes all the way round and lies below. The bright one covers 0.36 of the
    // round, and its movement is what makes the wind seem to turn.
    return (
      ellipse(width * 1.5, '#3ac0a0', 'opacity="0.3"') +
      ellipse(
        width * (0.6 + 0.4 * t),
        '#e8fff4',
        `opacity="0.9" stroke-linecap="round" stroke-dasharray="${n(around * 0.36)} ${n(around * 0.64)}" stroke-dashoffset="${n(turn)}"`,
      )
    );
  }).join('');

/** A small whirlwind in which somebody travels. */
const gust = clip(
  8,
  [-64, -130, 64, 24],
  (share) => glow('g', '#8affd0') + disc(0, -62, 62, 'url(#g)', 0.5) + funnel(share, 7, 112, 12, 50, 6),
  24,
);

/** A whirlwind with a calm middle. It is shown twice as large. */
const tornado = clip(
  14,
  [-92, -196, 92, 22],
  (share) => {
    const random = chance(91);
    const leaves = Array.from({ length: 12 }, () => {
      const [t, begin, size] = [random(0.1, 1), random(0, 6.3), random(2.5, 5)];
      // A leaf circles about two and a half times during the clip. Its distance grows from 34 to
      // 80 with the height, much like that of the rings.
      const [a, r] = [begin + share * 16, 34 + 46 * t];
      // Where the sine is positive the leaf is on the near side, as y grows downwards, and gets
      // the bright green. The far side is dark, because the leaves are all drawn over the rings.
      return `<ellipse cx="${n(Math.cos(a) * r)}" cy="${n(-170 * t + Math.sin(a) * r * 0.26)}" rx="${n(size)}" ry="${n(size * 0.5)}" transform="rotate(${n(a * 50)} ${n(Math.cos(a) * r)} ${n(-170 * t)})" fill="${Math.sin(a) > 0 ? '#b8ff9a' : '#4aa06a'}"/>`;
    }).join('');
    // Three times the share gives three whole turns of the rings in one clip.
    return group(ramp(share, -0.05, 0.14) * (1 - ramp(share, 0.8, 1)), funnel(share * 3, 10, 172, 34, 84, 5) + leaves);
  },
  16,
);

// ---- Spring Walks Along

const petal = (angle: number, length: number, width: number, fill: string) =>
  `<path d="M0,0 C${-width},${n(-length * 0.35)} ${n(-width * 0.8)},${n(-length * 0.8)} 0,${-length} C${n(width * 0.8)},${n(-length * 0.8)} ${width},${n(-length * 0.35)} 0,0Z" transform="rotate(${n(angle)})" fill="${fill}" stroke="#d85a9a" stroke-width="1.6"/>`;

/** A flower that opens around somebody's feet, and its petals that rise. */
const bloom = clip(
  18,
  [-82, -160, 82, 34],
  (share) => {
    // The flower opens a little too far and then settles: at 0.28 the value is about 1.05, and
    // from 0.3125 on the clamp holds the sine at the end of its half wave, which leaves 1.
    const open = ramp(share, 0, 0.28) * (1 + 0.16 * Math.sin(clamp(share * 3.2) * Math.PI));
    const closing = 1 - ramp(share, 0.82, 1);
    const leaves = [-1, 1]
      .map(
        (side) =>
          `<path d="M0,12 Q${side * 44},-6 ${side * 78},14 Q${side * 42},28 0,12Z" fill="#5ac04a" stroke="#2a7a2a" stroke-width="2"/>`,
      )
      .join('');
    // Closed petals all point straight up, and opening fans them out to their own angles. The
    // outermost pair comes first, so the shorter inner ones lie over it.
    const petals = [-84, 84, -62, 62, -40, 40]
      .map((angle, i) => petal(angle * open, 62 - i * 3, 17, i < 2 ? '#ff9ac8' : i < 4 ? '#ffb8d8' : '#ffd8ea'))
      .join('');
    const random = chance(97);
    const rising = Array.from({ length: 11 }, (_, i) => {
      const [x, begin, turn] = [random(-56, 56), random(0.14, 0.5), random(0, 360)];
      // A petal starts at 0.5 at the latest and rises for 0.48 of the clip, so it is gone by 0.98.
      const t = clamp((share - begin) / 0.48);
      const at = `translate(${n(x + 12 * Math.sin(t * 6 + x))} ${n(4 - 146 * t)}) rotate(${n(turn + 220 * t)})`;
      return t > 0 && t < 1
        ? group(
            Math.min(1, Math.sin(Math.PI * t) * 2),
            `<path d="M0,-8 C7,-5 6,5 0,8 C-6,5 -7,-5 0,-8Z" fill="${i % 3 ? '#ffc0de' : '#c8ff9a'}"/>`,
            at,
          )
        : '';
    }).join('');
    // The scale stops at 1, so the overshoot shows in the spread of the petals and not in the size
    // of the flower. The rising petals are outside the closing group and fade on their own.
    return (
      glow('g', '#ffb0d8', '#fff4c0') +
      group(
        closing,
        `<g transform="scale(${n(Math.min(1, open) * 100) / 100})">${leaves}<g transform="translate(0 16) scale(1 0.74)">${petals}</g></g>`,
      ) +
      disc(0, 6, 52 * open * closing, 'url(#g)', 0.4) +
      rising
    );
  },
  18,
);

/** A puppy with leaves for ears, and blossoms where it was patted. It runs to the right. */
const pup = clip(
  8,
  [-60, -70, 54, 10],
  (share) => {
    // One full wave per clip, so the last frame leads back into the first and the puppy can run
    // on.
    const beat = Math.sin(share * Math.PI * 2);
    const leg = (x: number, swing: number) =>
      `<path d="M${x},-20 L${n(x + swing * 13)},0" stroke="#e0a840" stroke-width="8" stroke-linecap="round"/>`;
    const flower = (x: number, y: number, r: number) =>
      [0, 72, 144, 216, 288]
        .map((d) => disc(x + Math.cos((d * Math.PI) / 180) * r, y + Math.sin((d * Math.PI) / 180) * r, r * 0.72, '#ffb0d4'))
        .join('') + disc(x, y, r * 0.6, '#ffe06a');
    // Two legs are drawn before the body and two after it, which puts them on the far and the near
    // side. The legs of a side swing against each other, and the body is highest when they are
    // stretched furthest, twice in a clip.
    return (
      `<g transform="translate(0 ${n(-5 * Math.abs(beat))}) rotate(${n(4 * beat)})">${leg(-20, -beat)}${leg(20, beat)}` +
      `<path d="M-28,-30 Q-46,-38 ${n(-42 + 5 * beat)},-54" stroke="#5ab04a" stroke-width="7" fill="none" stroke-linecap="round"/>${flower(-42 + 5 * beat, -54, 5)}` +
      `<ellipse cx="-2" cy="-28" rx="30" ry="15" fill="#f8c860" stroke="#8a5a1a" stroke-width="2.5"/>${leg(-12, beat)}${leg(14, -beat)}` +
      `<circle cx="28" cy="-42" r="15" fill="#fcd47a" stroke="#8a5a1a" stroke-width="2.5"/><ellipse cx="42" cy="-37" rx="8" ry="6" fill="#fff0c8"/><circle cx="48" cy="-39" r="3" fill="#3a2a2a"/><circle cx="33" cy="-45" r="2.8" fill="#3a2a2a"/>` +
      `<path d="M20,-54 Q${n(4 - 4 * beat)},-58 ${n(8 - 4 * beat)},${n(-38 - 5 * beat)} Q18,-40 22,-50Z" fill="#4aa03a"/>${flower(-6, -40, 4)}</g>`
    );
  },
  16,
);

export const windEffects: Readonly<Record<string, ClipSource>> = {
  sk_fullmoon: moon,
  sk_moonshot: moonshot,
  sk_moonfall: moonfall,
  sk_zephyr: gust,
  sk_galeeye: tornado,
  sk_bloom: bloom,
  sk_pup: pup,
};

/**
 * The tag sk_moonfall is in both tables: the clip above is its picture, and these values belong to
 * the same arrow. If it is renamed, the arrow step and both tables have to follow.
 */
export const windMissiles: Readonly<Record<string, Missile>> = {
  sk_moonfall: { hitBack: 16, hitBackT: 60, hitBackHT: 80, hitBackRT: 160 },
};
