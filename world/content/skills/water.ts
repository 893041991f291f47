/*
 * Lists three skills as courses, which map a moment to the steps that begin then, and draws the
 * pictures those steps show. A step names its picture by a tag, and waterEffects at the end leads
 * from that tag to a clip. A clip's function gets share, the progress through the clip, and
 * returns the SVG text of that one frame. Nothing is remembered between frames: positions are
 * worked out from share, and the random generator is made again with the same number, so draws
 * must keep their count and order in every frame or the shapes would jump about.
 */
import type { ClipSource } from '../../anim/clipFiles';
import { chance } from '../art/chance';
import { clamp, clip, disc, glow, group, n, pulse, ramp } from './light';
import { CAST, shake } from './moves';
import { type Course, step } from './Show';

/** The own skills of the rarest heroes of water. */
export const water: Readonly<Record<number, Course>> = {
  /** Isolde grows with her winter. Frost runs over the ground, everybody stands still in ice, and a wave of her staff breaks it. */
  1061: {
    0: [
      step.castWnd(),
      step.mapBlack({ fade: 320, stay: 1500, colour: 0x0c2c58, from: 0.6 }),
      step.action({ action: CAST.action }),
      step.scale({ scale: 1.6, time: 460, hold: 880, back: 260 }),
    ],
    430: step.mapEffect({ tag: 'sk_frost', camp: 0, x: 350, y: 340, scale: 2, back: true }),
    720: step.effect({ tag: 'sk_frozen', at: 1, front: true, scale: 0.92 }),
    1020: step.action({ action: 'attack' }),
    1340: [step.effect({ tag: 'sk_shatter', at: 1, front: true }), step.hit(), step.shake({ x: 7, y: 7, period: 60, time: 300 })],
    1620: step.wait({ time: 60 }),
  },

  /** Maris goes back to where the water draws back to. Then it turns, and he rides in on it. */
  1062: {
    0: [
      step.castWnd(),
      step.mapBlack({ fade: 300, stay: 1450, colour: 0x04303c, from: 0.5 }),
      step.mapEffect({ tag: 'sk_ebb', camp: 0, x: 190, y: 350, scale: 2.6, back: true }),
      step.atkPosB_Fix({ time: 260, bend: 0.5, rise: -130, x: 62, y: 868 }),
    ],
    10: step.action({ action: CAST.action }),
    250: [90, 250, 410].map((y, i) =>
      step.mapEffect({ tag: 'sk_tide', camp: 0, x: -260 + 14 * i, y, scale: 1.2, back: i < 2, front: i === 2, move: [1020, 0, 1200] }),
    ),
    400: step.atkPosB({ distance: 92, bend: 0.5, rise: -270, time: 430 }),
    410: [
      step.hit2({ rate: 100, interval: 55 }),
      step.effect2({ tag: 'sk_splash', interval: 55, front: true }),
      step.hitBack2({ distance: 60, time: 130, hold: 160, back: 260, interval: 55, forwards: true }),
      shake(10, 360),
    ],
    900: step.wait({ time: 60 }),
  },

  /** Yuki leaps like a fox that has heard something under the snow, dives in, and comes up at her own place without a track. */
  1063: {
    0: [step.castWnd(), step.mapBlack({ fade: 500, stay: 1400, colour: 0x5a6cae, from: 0.6 }), step.action({ action: 'attack1' })],
    160: [
      step.rotate({ degrees: 172, time: 430, hold: 120, back: 20 }),
      step.atkPosB_Fix({ time: 460, bend: 0.5, rise: -420, x: 330, y: 730 }),
    ],
    170: [
      step.effect({ tag: 'sk_powder', y: 104, y2: 104, front: true, scale: 1.5 }),
      step.scale({ scale: 0.02, time: 40, hold: 560, back: 130 }),
    ],
    190: step.runBack({ speed: 30 }),
    200: [step.effect2({ tag: 'sk_snowfall', interval: 40, front: true }), step.hit2({ rate: 100, interval: 40 })],
    720: step.effect({ tag: 'sk_powder', front: true, scale: 0.6 }),
    1150: step.wait({ time: 60 }),
  },
};

/**
 * Three strokes through the middle make six arms, 60 degrees apart. The slanted ones end at 7.8
 * and 4.5, which is again 9 from the middle, so the arms are equally long.
 */
const FLAKE = '<path d="M0,-9 V9 M-7.8,-4.5 L7.8,4.5 M-7.8,4.5 L7.8,-4.5" stroke="#ffffff" stroke-width="2.6" stroke-linecap="round"/>';

// ---- Queen's Winter

/** The ground freezes over, from the left to the right. It is shown twice as large. */
const frost = clip(
  13,
  [-95, -130, 95, 130],
  (share) => {
    const random = chance(21);
    // The range begins below 0, so that some ice is there in the first frame already. The edge
    // arrives at about a third of the clip, and the rest of the time belongs to the stars and the
    // fading.
    const front = ramp(share, -0.12, 0.34);
    // The sheet is round, and its edge has thorns.
    const edge = Array.from({ length: 21 }, (_, i) => {
      const y = -126 + i * 12.6;
      // The radius is 129 although y ends at 126, which keeps the root above zero. The first and
      // last points still have a half width of about 19, so the sheet has no needle at its ends.
      const half = 88 * Math.sqrt(1 - (y / 129) ** 2);
      // With front at 0 the point lies on the left rim, at 0.5 in the middle and at 1 on the right
      // rim. The odd points are pulled back by 5 to 15, and this makes the thorns.
      return `${n(-half + 2 * half * front - (i % 2 ? random(5, 15) : 0))},${n(y)}`;
    });
    // The edge was listed from top to bottom, so the left rim goes from bottom to top. In the
    // other order the outline would cross itself.
    const back = [100, 60, 0, -60, -100].map((y) => `${n(-86 * Math.sqrt(1 - (y / 129) ** 2) - random(0, 6))},${y}`);
    const stars = Array.from({ length: 12 }, () => {
      const [x, y, r, turn] = [random(-62, 66), random(-100, 100), random(9, 19), random(0, 60)];
      // A star starts later the further right it lies, so that it follows the edge: at x = -62 it
      // grows from 0.04 on, at x = 66 from 0.35 on, and it takes 0.2 of the clip.
      const grown = r * ramp(share, (x + 80) / 420, (x + 80) / 420 + 0.2);
      return [0, 60, 120].map((d) => {
        // The height is pressed to 0.6, so that the stars lie flat on the ground.
        const [dx, dy] = [Math.cos(((d + turn) * Math.PI) / 180) * grown, Math.sin(((d + turn) * Math.PI) / 180) * grown * 0.6];
        // A stroke with round ends shows a dot even when it has no length, so stars that have not
        // begun yet are left out.
        return grown < 1 ? '' : `M${n(x - dx)},${n(y - dy)} L${n(x + dx)},${n(y + dy)} `;
      });
    });
    return (
      '<linearGradient id="f"><stop offset="0" stop-color="#e8f8ff" stop-opacity="0.75"/><stop offset="1" stop-color="#8ad0f8" stop-opacity="0.7"/></linearGradient>' +
      group(
        1 - ramp(share, 0.82, 1),
        `<path d="M${edge.join(' L')} L${back.join(' L')}Z" fill="url(#f)" stroke="#ffffff" stroke-width="2.5" stroke-linejoin="round"/><path d="${stars.flat().join('')}" stroke="#ffffff" stroke-width="1.8" stroke-linecap="round"/>`,
      )
    );
  },
  12,
);

/**
 * This outline is filled and also serves as a clip path. It reaches from -62 to 60 and from -168
 * to 24, which leaves room for half of its stroke of 4 inside the box of the clip.
 */
const BLOCK = 'M-50,16 L-62,-52 L-44,-132 L-6,-168 L40,-140 L60,-62 L50,16 L0,24Z';

/** Ice that closes around somebody from the feet up, and gets its first cracks. */
const frozen = clip(15, [-66, -174, 66, 28], (share) => {
  // The ice begins at 28, the bottom of the box, and ends at 28 - 202 = -174, its top. The
  // rectangle that uncovers it is 210 high, so it still reaches below the feet when it is at the
  // top.
  const top = 28 - 202 * ramp(share, -0.05, 0.2);
  const edges = 'M-50,16 L-20,-40 L-44,-132 M-20,-40 L24,-66 L40,-140 M24,-66 L50,16 M-20,-40 L0,24 M-6,-168 L24,-66 L60,-62';
  // The band of light starts wholly to the left of the block and ends wholly to the right of it,
  // so it needs no fading.
  const glint = -120 + 300 * ramp(share, 0.25, 0.6);
  const cracks = 'M8,-150 L-4,-112 L14,-84 L-10,-52 L6,-20 L-6,14 M14,-84 L44,-70 M-10,-52 L-46,-34 M-4,-112 L-34,-104';
  // The longest crack is about 185 long, so one dash of 240 covers it. The offset shrinks with
  // this value: at 0.25 it is 180, and the first 60 of a crack are visible.
  const cracked = ramp(share, 0.72, 0.98);
  // All frames share one sheet, so what differs between them needs names of its own.
  const above = `t${Math.round(share * 100)}`;
  // The outer clip lets the ice show up to the height it has reached, and the inner one keeps the
  // glint and the cracks within the block. The names c and i may be the same in all frames because
  // their content does not change.
  return (
    `<clipPath id="c"><path d="${BLOCK}"/></clipPath><clipPath id="${above}"><rect x="-70" y="${n(top)}" width="140" height="210"/></clipPath>` +
    '<linearGradient id="i" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#e8faff" stop-opacity="0.82"/><stop offset="0.5" stop-color="#7ac8f8" stop-opacity="0.52"/><stop offset="1" stop-color="#3a8ae0" stop-opacity="0.78"/></linearGradient>' +
    `<g clip-path="url(#${above})"><path d="${BLOCK}" fill="url(#i)" stroke="#ffffff" stroke-width="4" stroke-linejoin="round"/><path d="${edges}" fill="none" stroke="#ffffff" stroke-width="2.5" opacity="0.6"/>` +
    `<g clip-path="url(#c)"><path d="M${n(glint - 26)},30 l70,-210 h26 l-70,210Z" fill="#ffffff" opacity="0.6"/><path d="${cracks}" fill="none" stroke="#ffffff" stroke-width="4" stroke-dasharray="240" stroke-dashoffset="${n(240 * (1 - cracked))}" opacity="${cracked > 0 ? 1 : 0}"/></g></g>`
  );
});

/** The same ice when it flies apart. */
const shatter = clip(10, [-120, -190, 120, 50], (share) => {
  const random = chance(31);
  // The shards are fast at first and then slow down: at half the time they have gone 0.81 of the
  // way.
  const far = 1 - (1 - share) ** 2.4;
  const shards = Array.from({ length: 17 }, (_, i) => {
    const [x, y, size] = [random(-42, 42), random(-150, 4), random(10, 25)];
    // Sideways a shard ends at 2.5 times its distance from the middle, give or take 14. Its height
    // spreads away from -70, and the square adds a fall of 70 that hardly shows at the beginning.
    const [px, py] = [x + (x * 1.5 + random(-14, 14)) * far, y + (y + 70) * 0.35 * far + 70 * share ** 2];
    const corner = (a: number, r: number) => `${n(Math.cos(a) * r)},${n(Math.sin(a) * r)}`;
    // The angles are in radians and increase around the circle, while the distances differ. This
    // gives an uneven splinter whose sides do not cross.
    const shape = `M${corner(0, size)} L${corner(2, size * 0.6)} L${corner(3.4, size * 0.9)} L${corner(4.9, size * 0.5)}Z`;
    return `<path d="${shape}" transform="translate(${n(px)} ${n(py)}) rotate(${n(random(0, 360) + 260 * share)}) scale(${n(1 - 0.5 * share)})" fill="${i % 3 ? '#a8e4ff' : '#ffffff'}" stroke="#ffffff" stroke-width="1.5"/>`;
  }).join('');
  return glow('g', '#a8e4ff') + disc(0, -70, 110 * (1 - share) ** 1.5, 'url(#g)', 0.9) + group(clamp((1 - share) * 2.4), shards);
});

// ---- Turn of the Tide

/** Water that draws back to the left over the ground, with its foam. It is shown 2.6 times as large. */
const ebb = clip(
  10,
  [-130, -95, 130, 95],
  (share) => {
    const random = chance(41);
    const edge = 120 - 190 * ramp(share, 0, 1);
    // Nine points, 22.5 apart, run from -90 to 90. The sine moves slowly with share and makes the
    // foam line sway, while the random part stays the same for a point.
    const points = Array.from({ length: 9 }, (_, i) => [edge + Math.sin(i * 2.1 + share * 3) * 11 + random(-5, 5), -90 + i * 22.5]);
    const line = points.map(([x, y], i) => (i ? `Q${n(x + 9)},${n(y - 11)} ${n(x)},${n(y)}` : `M${n(x)},${n(y)}`)).join(' ');
    // The foam line runs downwards, so the sheet is closed along the left side from the bottom up.
    const sheet = `${line} L-128,90 L-128,-90Z`;
    const ripples = [22, 44, 70]
      .map((back, i) => `<path d="${line}" transform="translate(${-back} 0)" stroke-width="${2.2 - i * 0.5}" opacity="${0.6 - i * 0.15}"/>`)
      .join('');
    // The mask fades the upper and lower fifth of the water, which would otherwise end in a
    // straight cut.
    return (
      '<linearGradient id="w"><stop offset="0" stop-color="#2ab0c8" stop-opacity="0"/><stop offset="0.5" stop-color="#2ab0c8" stop-opacity="0.5"/><stop offset="1" stop-color="#8af0f0" stop-opacity="0.6"/></linearGradient>' +
      '<linearGradient id="v" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#000000"/><stop offset="0.2" stop-color="#ffffff"/><stop offset="0.8" stop-color="#ffffff"/><stop offset="1" stop-color="#000000"/></linearGradient>' +
      '<mask id="m"><rect x="-130" y="-95" width="260" height="190" fill="url(#v)"/></mask>' +
      group(
        pulse(share, 0.15, 0.3),
        `<g mask="url(#m)"><path d="${sheet}" fill="url(#w)"/><g fill="none" stroke="#ffffff" stroke-linecap="round"><path d="${line}" stroke-width="4"/>${ripples}</g></g>`,
      )
    );
  },
  16,
);

/** The side of a breaking wave that rolls to the right. */
const roller = (x: number, y: number, size: number, dark: boolean) => {
  // The body is filled with a gradient named d or w, which is not defined here. Whoever calls this
  // has to put both into the same picture, as tide does.
  const body = 'M-112,0 C-70,-14 -54,-98 6,-126 C52,-146 104,-118 98,-74 C96,-50 66,-48 62,-70 C58,-88 34,-82 30,-54 C28,-26 46,-8 84,0Z';
  const foam = 'M-78,-26 C-56,-62 -36,-108 6,-126 C52,-146 104,-118 98,-74';
  const drops = [
    [98, -62, 11],
    [84, -50, 9],
    [106, -84, 9],
    [70, -58, 8],
    [94, -106, 10],
    [70, -128, 8],
  ];
  return `<g transform="translate(${n(x)} ${n(y)}) scale(${n(size * 100) / 100})"><path d="${body}" fill="url(#${dark ? 'd' : 'w'})"/><path d="M-60,-8 C-30,-30 -26,-84 12,-100 M-24,-6 C-6,-24 -8,-62 18,-78" stroke="#a8f8f4" stroke-width="5" fill="none" opacity="0.55" stroke-linecap="round"/><path d="${foam}" stroke="#ffffff" stroke-width="11" fill="none" stroke-linecap="round"/>${drops.map(([dx, dy, r]) => disc(dx, dy, r, '#ffffff')).join('')}</g>`;
};

/** A piece of a wave as deep as one row of fighters. It lies below its position. */
const tide = clip(
  12,
  [-125, -122, 125, 122],
  (share) => {
    const tint = (id: string, top: string, foot: string) =>
      `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${top}"/><stop offset="1" stop-color="${foot}" stop-opacity="0.9"/></linearGradient>`;
    const size = 0.35 + 0.65 * ramp(share, -0.05, 0.2);
    // The row at 36 is the dark one and is drawn first, so the brighter row at 108 covers its
    // foot. The 1.7 in the sway keeps the two from rocking in step.
    const rows = [36, 108].map((y, i) => {
      const sway = Math.sin(share * 14 + i * 1.7);
      return roller(sway * 7 - 6 + i * 5, y, size * (0.97 + 0.05 * sway), i === 0);
    });
    return tint('w', '#4ad8e0', '#0a6a96') + tint('d', '#2ab4d0', '#08588a') + group(1 - ramp(share, 0.85, 1), rows.join(''));
  },
  10,
);

/** Water that bursts upwards where the wave meets somebody. */
const splash = clip(11, [-100, -170, 100, 36], (share) => {
  const random = chance(51);
  const drops = Array.from({ length: 24 }, (_, i) => {
    const [aside, rise, size] = [random(-88, 88), random(90, 200), random(6, 15)];
    // A drop is highest at 0.6 of the clip, at 0.63 of its rise, and ends at 0.35 of it. With a
    // rise of 200 that is 126 up, then 70.
    const y = -rise * share * 2.1 + rise * 1.75 * share ** 2;
    return disc(aside * share ** 0.7, y, size * (1 - share * 0.7), i % 3 ? '#8af0f0' : '#ffffff', 0.95);
  }).join('');
  const tongue = (x: number, height: number) => {
    // A tongue is highest at a share of about 0.38 and is gone at 0.77. Without the clamp the sine
    // would turn negative after that, and the tongues would hang down into the ground.
    const h = height * Math.sin(Math.PI * clamp(share * 1.3));
    const [tip, r] = [x * 1.8, 5 + h * 0.07];
    return `<path d="M${x - 24},14 Q${n(x * 1.1 - 4)},${n(-h * 0.4)} ${n(tip - r)},${n(-h)} A${n(r)},${n(r)} 0 0 1 ${n(tip + r)},${n(-h)} Q${n(x * 1.1 + 6)},${n(-h * 0.4)} ${x + 24},14Z" fill="#4ad0e4" opacity="0.8"/>${disc(tip, -h, r * 0.6, '#e8ffff')}`;
  };
  const ring = `<ellipse cy="12" rx="${n(30 + 66 * share)}" ry="${n(8 + 15 * share)}" fill="none" stroke="#ffffff" stroke-width="${n(8 * (1 - share))}"/>`;
  return group(clamp((1 - share) * 2.5), ring + tongue(-34, 110) + tongue(34, 118) + tongue(0, 150) + drops);
});

// ---- Fresh Snow

/** Powder snow into which somebody has dived. */
const powder = clip(12, [-120, -140, 120, 40], (share) => {
  const random = chance(61);
  // The factor 0.86 gives the cloud a head start: in the first frame it has already gone about a
  // third of its way.
  const far = 1 - (0.86 - 0.86 * share) ** 2.6;
  const puffs = Array.from({ length: 19 }, () => {
    // In SVG y grows downwards, so angles between one and two times pi point up. The small margin
    // keeps the puffs from flying off quite level.
    const [a, reach, size] = [random(Math.PI * 1.02, Math.PI * 1.98), random(30, 108), random(14, 30)];
    return disc(
      Math.cos(a) * reach * far,
      Math.sin(a) * reach * far * 0.9 + 34 * share ** 2,
      size * (0.5 + far * 0.6),
      'url(#g)',
      (1 - share) ** 0.7,
    );
  }).join('');
  const bits = Array.from({ length: 16 }, () => {
    const [a, reach] = [random(Math.PI, Math.PI * 2), random(60, 130)];
    // The bits fall by 80 where the puffs sink by 34, so they drop out of the cloud as heavier
    // grains.
    return disc(Math.cos(a) * reach * far, Math.sin(a) * reach * far + 80 * share ** 2, random(3, 6), '#ffffff', 1 - share);
  }).join('');
  return (
    glow('g', '#f0f8ff') +
    `<ellipse cy="8" rx="${n(100 * far)}" ry="${n(22 * far)}" fill="#ffffff" opacity="${n(0.7 * (1 - share))}"/>${puffs}${bits}`
  );
});

/** Flakes that sink onto somebody and lie around the feet. */
const snowfall = clip(
  18,
  [-76, -190, 76, 30],
  (share) => {
    const random = chance(71);
    const flakes = Array.from({ length: 13 }, () => {
      const [x, begin, size, sway] = [random(-58, 58), random(0, 0.42), random(0.7, 1.35), random(0, 6)];
      // The last flake begins at 0.42 at the latest and needs 0.55, so it is down by 0.97, before
      // the clip ends.
      const t = clamp((share - begin) / 0.55);
      const at = `translate(${n(x + Math.sin(t * 5 + sway) * 11)} ${n(-178 + 186 * t)}) rotate(${n(t * 120)}) scale(${n(size * 10) / 10})`;
      // The four draws above are made even for a flake that is not shown, or the others would
      // change places. A visible flake has its full strength from a sixth to five sixths of its
      // fall.
      return t > 0 && t < 1 ? group(Math.min(1, Math.sin(Math.PI * t) * 2), FLAKE, at) : '';
    }).join('');
    const cover = ramp(share, 0.25, 0.65) * (1 - ramp(share, 0.85, 1));
    return (
      glow('g', '#d8f0ff') +
      `<ellipse cy="8" rx="${n(40 + 30 * cover)}" ry="${n(10 + 9 * cover)}" fill="#ffffff" opacity="${n(cover * 9) / 10}"/>` +
      disc(0, -60, 74, 'url(#g)', 0.5 * cover) +
      flakes
    );
  },
  18,
);

/**
 * The keys have to match the tags in the courses letter by letter. They are plain strings, so the
 * compiler does not notice a wrong one.
 */
export const waterEffects: Readonly<Record<string, ClipSource>> = {
  sk_frost: frost,
  sk_frozen: frozen,
  sk_shatter: shatter,
  sk_ebb: ebb,
  sk_tide: tide,
  sk_splash: splash,
  sk_powder: powder,
  sk_snowfall: snowfall,
};
