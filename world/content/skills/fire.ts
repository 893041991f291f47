/*
 * Stages the skills of three fire heroes and draws the clips that belong to them. A course lists
 * steps under the time at which they start, and its steps name clips by tag; the table at the end
 * supplies most of these, while sk_blast and sk_cuts come from the common table in effects.ts.
 * Each drawing function turns the share of the clip that has passed into SVG, and keeps nothing
 * between pictures. Hits and clips are tied together only by their numbers, so changing the pace
 * of a drawing may require new times in its course.
 */
import type { ClipSource } from '../../anim/clipFiles';
import { chance } from '../art/chance';
import { clamp, clip, disc, glow, group, n, pulse, ramp, streak } from './light';
import { ATTACK, CAST, LEAP, shake } from './moves';
import { type Course, step } from './Show';

/** The own skills of the rarest heroes of fire. */
export const fire: Readonly<Record<number, Course>> = {
  /** Kaede spreads her tails. Everybody else vanishes, and she strikes from the front, from behind, and with all nine at once. */
  1064: {
    0: [
      step.castWnd(),
      step.mapBlack({ fade: 260, stay: 1500, colour: 0x2a0a26, from: 0.72 }),
      step.focuseTarget({ out: 160, stay: 1300, in: 240, kind: 2 }),
      step.effect({ tag: 'sk_tails', follow: [true, true], times: 1 }),
    ],
    220: step.action({ action: ATTACK.action }),
    430: [step.atkPosB_Row({ time: 110, xs: [112, 112, 112], addOwn: true, addTarget: true, toTarget: true })],
    440: [
      step.hit({ rate: 30 }),
      step.effect({ tag: 'sk_foxcut', at: 1, height: 0.5, front: true, mirror: true }),
      step.action({ action: ATTACK.action }),
    ],
    640: step.atkPos({ distance: 104, speed: 26 }),
    650: [
      step.hit({ rate: 30 }),
      step.effect({ tag: 'sk_foxcut', at: 1, height: 0.6, front: true, mirror: true, scale: 1.15 }),
      // She looks the other way now, and so do her tails.
      step.effect({ tag: 'sk_tails', follow: [true, true], times: 1 }),
      step.action({ action: ATTACK.action }),
    ],
    700: step.effect({ tag: 'sk_foxfire', at: 1, height: 0.5, front: true }),
    1090: [step.hit({ rate: 40 }), step.hitBack({ distance: -30, time: 80, hold: 160, back: 220 }), shake(12, 320)],
    1400: step.wait({ time: 40 }),
  },

  /** Ignis raises a palace behind her enemies, sets it on fire, and cheers when it comes down on them. */
  1065: {
    0: [
      step.castWnd(),
      step.mapBlack({ fade: 300, stay: 1750, colour: 0x200408, from: 0.7 }),
      step.mapEffect({ tag: 'sk_palace', camp: 0, x: 350, y: 262, scale: 1.75, back: true }),
      step.action({ action: CAST.action }),
    ],
    1180: [
      step.hit2({ rate: 100, interval: 90, group: 1 }),
      step.effect2({ tag: 'sk_flames', interval: 30, front: true }),
      step.shake({ x: 4, y: 12, period: 80, time: 520 }),
    ],
    1300: step.actionTime({ action: 'show', time: 620 }),
    1330: step.wait({ time: 40 }),
  },

  /** Drakon leaps out of sight. The shadow of a dragon crosses the ground, and then he comes down in its shape. */
  1066: {
    0: [step.castWnd(), step.mapBlack({ fade: 260, stay: 1600, colour: 0x1c0606, from: 0.55 }), step.action({ action: LEAP.action })],
    190: [step.effect({ tag: 'sk_blast', front: false, scale: 0.6 }), step.atkPosB_Fix({ time: 260, x: 110, y: -40 })],
    // Out of sight he already swings his sword, so that the blow lands with him.
    200: [
      step.mapEffect({ tag: 'sk_dragonshadow', camp: 0, x: -140, y: 350, scale: 2, back: true, move: [640, 0, 600] }),
      step.action({ action: LEAP.action }),
    ],
    590: [step.effect({ tag: 'sk_dragonfire', follow: [true, true], times: 1, scale: 1.35 }), step.atkPosB({ distance: 66, time: 260 })],
    600: [
      step.hit({ effect: 'sk_cuts', scale: 1.1 }),
      step.effect({ tag: 'sk_blast', scale: 1.5, front: true, x: -50, x2: 50 }),
      step.hitBack({ distance: 54, time: 90, hold: 220, back: 240 }),
      shake(18, 460),
    ],
    1050: step.wait({ time: 40 }),
  },
};

/** A flame that stands on x, y. */
const flame = (x: number, y: number, height: number, width: number, sway: number, fill: string): string =>
  height < 2
    ? ''
    : `<path d="M${n(x - width)},${n(y)} C${n(x - width * 1.3)},${n(y - height * 0.45)} ${n(x + sway - width * 0.2)},${n(y - height * 0.6)} ${n(x + sway)},${n(y - height)} C${n(x + sway * 0.4 + width * 0.9)},${n(y - height * 0.62)} ${n(x + width * 1.4)},${n(y - height * 0.34)} ${n(x + width)},${n(y)} Q${n(x)},${n(y + width * 0.5)} ${n(x - width)},${n(y)}Z" fill="${fill}"/>`;

/** Three flames within each other. */
const fires = (x: number, y: number, height: number, width: number, sway: number): string =>
  flame(x, y, height, width, sway, '#f0401a') +
  flame(x, y, height * 0.72, width * 0.7, sway * 0.6, '#ff9a2a') +
  flame(x, y, height * 0.42, width * 0.42, sway * 0.3, '#ffe88a');

// ---- Nine Tails

/** Nine tails of fire that spread behind a fox, who looks to the right. */
const tails = clip(
  12,
  [-165, -200, 95, 30],
  (share) => {
    // The sine adds up to 12 percent and is back at zero from share 0.294 on, where the clamp
    // holds. The fan therefore spreads slightly too far and settles. Length and glow use at most 1
    // of it, so only the angles overshoot.
    const open = ramp(share, -0.06, 0.26) * (1 + 0.12 * Math.sin(clamp(share * 3.4) * Math.PI));
    const fan = Array.from({ length: 9 }, (_, i) => {
      const sway = Math.sin(share * 13 + i * 0.9);
      // Closed, all tails lie at about -52 degrees, up and to the left. Fully open, they reach
      // from -128 to 24 before the sway is added, which keeps them behind a fox who looks to the
      // right.
      const angle = -52 + (i - 4) * 19 * open + sway * 3;
      const length = (128 + (i % 2) * 16) * (0.35 + 0.65 * Math.min(1, open));
      const [w, bend] = [19, 16 * sway + 10];
      // The factor s narrows a tail but leaves its bend alone, so the pale inner tail, drawn with
      // 0.5, follows the same curve as the outer one with 1.25.
      const shape = (h: number, s: number) =>
        `M-5,0 C${n(-w * s - bend)},${n(-h * 0.42)} ${n(-w * s + bend)},${n(-h * 0.76)} ${n(bend * 0.8)},${n(-h)} C${n(w * s + bend)},${n(-h * 0.74)} ${n(w * s - bend)},${n(-h * 0.4)} 5,0Z`;
      return `<g transform="translate(-8 -58) rotate(${n(angle)})"><path d="${shape(length, 1.25)}" fill="url(#o)" stroke="#8a1c10" stroke-width="2.5"/><path d="${shape(length * 0.9, 0.5)}" fill="#ffd88a" opacity="0.75"/></g>`;
    });
    return (
      glow('g', '#ff7a2a') +
      '<linearGradient id="o" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff8e0"/><stop offset="0.28" stop-color="#ffb04a"/><stop offset="1" stop-color="#e8481a"/></linearGradient>' +
      group(1 - ramp(share, 0.86, 1), disc(-36, -86, 92 * Math.min(1, open), 'url(#g)', 0.55) + fan.join(''))
    );
  },
  16,
);

/** The line that remains where somebody has run to the left, blade first. */
const foxcut = clip(8, [-170, -46, 170, 46], (share) => {
  // The front end runs from share -0.2 to 0.3 and the rear end follows from 0.25 to 1. The line is
  // thus already partly there at the start, is longest shortly before 0.3, and shrinks towards its
  // front until both ends meet at 160.
  const [from, to] = [-160 + 320 * ramp(share, 0.25, 1), -160 + 320 * ramp(share, -0.2, 0.3)];
  const width = 20 * (1 - share) ** 0.8;
  // Two curves between the same ends make a blade that is pointed on both sides. Their control
  // points lie 2w apart, and a curve goes half of the way to its control point, so the line is w
  // thick in the middle.
  const line = (w: number, colour: string) =>
    `<path d="M${n(from)},14 Q${n((from + to) / 2)},${n(4 - w)} ${n(to)},-14 Q${n((from + to) / 2)},${n(4 + w)} ${n(from)},14Z" fill="${colour}"/>`;
  const random = chance(13);
  const sparks = Array.from({ length: 10 }, () => {
    const [x, y] = [random(-70, 70), random(-40, 40)];
    // The outer end moves faster than the inner one: from 0.7 to 2.1 times x, against 0.4 to 1.4.
    // The sparks get longer as they fly, and thinner until they are gone.
    return streak(x * (0.4 + share), y * share, x * (0.7 + 1.4 * share), y * (0.3 + share), 4 * (1 - share), '#ffd06a');
  }).join('');
  // All of it is drawn from left to right and mirrored here, which makes the cut run to the left.
  return `<g transform="scale(-1 1)">${line(width * 1.8, '#ff6a1a')}${line(width, '#ffc04a')}${line(width * 0.5, '#ffffff')}${sparks}</g>`;
});

/** Nine flames that circle somebody, close in and burst. The burst comes after 390 ms. */
const foxfire = clip(17, [-130, -130, 130, 130], (share) => {
  const met = ramp(share, 0, 0.55);
  // This stays at 0 until the flames have met at 0.55. The course of 1064 starts the clip at 700
  // and strikes at 1090, which are those 390 ms, so moving this point means moving the hit as
  // well.
  const burst = clamp((share - 0.55) / 0.45);
  const random = chance(17);
  const circling = Array.from({ length: 9 }, (_, i) => {
    const a = (i / 9) * Math.PI * 2 + share * 6;
    // The power keeps the circle wide at first and closes it fast at the end: with met at 0.5 the
    // radius is still about 88 of 112.
    const r = 112 * (1 - met ** 2.2);
    const size = 0.6 + 0.5 * ramp(share, 0, 0.2);
    // A flame points upwards by itself. Turned by its angle plus 180 degrees it points along the
    // circle: the one to the right of the centre points down, which is where it is going.
    return `<g transform="translate(${n(Math.cos(a) * r)} ${n(Math.sin(a) * r * 0.86 + 10)}) rotate(${n((a * 180) / Math.PI + 180)}) scale(${n(size * 10) / 10})">${fires(0, 0, 50, 12, 8)}</g>`;
  }).join('');
  const petals = Array.from({ length: 9 }, (_, i) => {
    const a = (i / 9) * Math.PI * 2 + 0.4;
    // The outer end of a petal rushes ahead and the inner one catches up. At burst 0.5 the streak
    // reaches from about 41, after the factor 0.8 below, to 110.
    const [from, to] = [126 * burst ** 1.3, 126 * (1 - (1 - burst) ** 3)];
    return streak(
      Math.cos(a) * from * 0.8,
      Math.sin(a) * from * 0.8,
      Math.cos(a) * to,
      Math.sin(a) * to,
      26 * (1 - burst),
      i % 2 ? '#ff8a2a' : '#ffe08a',
    );
  }).join('');
  const embers = Array.from({ length: 12 }, () => {
    const [a, r] = [random(0, 6.3), random(50, 125)];
    return disc(Math.cos(a) * r * burst, Math.sin(a) * r * burst + 30 * burst ** 2, 5 * (1 - burst), '#fff0b0');
  }).join('');
  // Burst also works as the switch: at exactly 0 only the circling flames are shown, and above it
  // only the burst. Its disc starts at almost full size, as a flash, and shrinks from there.
  return glow('g', '#ff7a2a') + (burst ? disc(0, 0, 120 * (1 - burst) ** 0.7, 'url(#g)') + petals + embers : circling);
});

// ---- Burning Palace

const WALL = '#5a1a22';
const ROOF = '#a83a20';
/**
 * A window with a round top. x is its middle and y its lower edge; the arch adds w to the height,
 * so the door of the hall, 26 high and 13 to each side, ends at -35.
 */
const lit = (x: number, y: number, w: number, h: number) =>
  `<path d="M${x - w},${y} V${y - h} A${w},${w} 0 0 1 ${x + w},${y - h} V${y}Z" fill="#ffc84a"/>`;
/** A tower on the ground, with its roof and windows. */
const tower = (x: number, width: number, height: number) => {
  // The top is negative because y grows downwards and the ground is at 0. The walls go on to 6, a
  // little below the ground line.
  const [l, r, top] = [x - width, x + width, -height];
  const roof = `M${l - 9},${top + 3} Q${x - width * 0.5},${top - 12} ${x},${top - width * 1.9} Q${x + width * 0.5},${top - 12} ${r + 9},${top + 3}Z`;
  return `<path d="M${l},6 V${top} H${r} V6Z" fill="${WALL}" stroke="#ff8a3a" stroke-width="1.6"/><path d="${roof}" fill="${ROOF}" stroke="#ffb45a" stroke-width="1.6"/>${lit(x, top + 26, width * 0.28, 9)}${height > 90 ? lit(x, top + 56, width * 0.28, 9) : ''}`;
};
/** The hall between the towers, with two roofs above each other. */
const hall =
  `<path d="M-52,6 V-62 H52 V6Z" fill="${WALL}" stroke="#ff8a3a" stroke-width="1.6"/><path d="M-68,-60 Q-44,-70 -34,-92 H34 Q44,-70 68,-60Z" fill="${ROOF}" stroke="#ffb45a" stroke-width="1.6"/>` +
  `<path d="M-28,-90 V-112 H28 V-90Z" fill="${WALL}"/><path d="M-46,-110 Q-18,-124 0,-158 Q18,-124 46,-110Z" fill="${ROOF}" stroke="#ffb45a" stroke-width="1.6"/>${lit(0, 4, 13, 26)}${lit(-34, -24, 6, 12)}${lit(34, -24, 6, 12)}${lit(0, -95, 5, 6)}`;

/** A palace that rises, burns and falls down. It is shown nearly twice as large. */
const palace = clip(
  24,
  [-115, -180, 115, 22],
  (share) => {
    // Flames, smoke and embers share this generator in that order. One more call in an earlier
    // part would change the places of everything after it, so the calls are made even for embers
    // that are not shown.
    const random = chance(27);
    const rise = 190 * (1 - ramp(share, -0.02, 0.2));
    // The collapse runs from 0.56 to 0.8 and gathers speed: at 0.68, half of that time, only a
    // quarter is done. The clamp has to come before the square, which would turn negative values
    // into a fall before its time.
    const fall = clamp((share - 0.56) / 0.24) ** 2;
    // The rotation is applied first, around the foot of the piece at x on the ground, and then the
    // piece is moved down. The same shift serves the rise at the beginning, when 190 puts even the
    // peak of the hall below the visible edge.
    const part = (svg: string, x: number, lean: number, down: number) =>
      `<g transform="translate(0 ${n(rise + down * fall)}) rotate(${n(lean * fall)} ${x} 0)">${svg}</g>`;
    // Later pieces cover earlier ones, so the hall stands in front. The outer towers tip outwards
    // by 24 degrees and the inner ones inwards by 9, while the hall sinks by 170, more than its
    // height of 158.
    const walls =
      part(tower(-84, 15, 104), -84, -24, 120) +
      part(tower(84, 15, 104), 84, 24, 120) +
      part(tower(-50, 13, 74), -50, 9, 100) +
      part(tower(50, 13, 74), 50, -9, 100) +
      part(hall, 0, 3, 170);
    const heat = ramp(share, 0.18, 0.5) * (1 - ramp(share, 0.84, 1));
    const burning = Array.from({ length: 13 }, (_, i) => {
      // The flames stand 16 apart from -96 to 96, at random heights on the walls. As the palace
      // falls, their feet come down with it, and at the end all of them burn at y 6.
      const [x, up, high] = [-96 + i * 16, random(0, 78), random(44, 82)];
      return fires(
        x,
        6 - up * (1 - fall),
        high * heat * (0.8 + 0.3 * Math.sin(share * 40 + i * 2)),
        11 * (0.7 + heat * 0.4),
        9 * Math.sin(share * 30 + i),
      );
    }).join('');
    const smoke = Array.from({ length: 11 }, () => {
      const [x, size] = [random(-92, 92), random(22, 40)];
      return disc(x * (1 + 0.15 * fall), 2 - 46 * fall * random(0.3, 1), size * fall, 'url(#s)', 0.9 * (1 - ramp(share, 0.82, 1)));
    }).join('');
    const embers = Array.from({ length: 16 }, () => {
      const [x, begin, size] = [random(-100, 100), random(0.2, 0.75), random(1.5, 3.5)];
      // An ember lives for a quarter of the clip. As it begins at 0.75 at the latest, the last one
      // is out when the clip ends. One that begins at 0.4 has t 0.4 at share 0.5 and has risen to
      // y -80.
      const t = clamp((share - begin) / 0.25);
      return t > 0 && t < 1 ? disc(x + 8 * Math.sin(t * 7 + x), -20 - 150 * t, size, '#ffe08a', 1 - t) : '';
    }).join('');
    // The clip path cuts off the building at y 10, so that it seems to come out of the ground and
    // sink back. Fire, smoke and embers are drawn outside it and remain after the walls are left
    // out.
    return (
      glow('g', '#ff5a1a') +
      glow('s', '#d8401a', '#ffb04a') +
      '<clipPath id="e"><rect x="-115" y="-180" width="230" height="190"/></clipPath>' +
      `<ellipse cy="6" rx="112" ry="15" fill="url(#g)" opacity="${n(10 * pulse(share, 0.1, 0.2)) / 10}"/><g clip-path="url(#e)">${fall < 1 ? walls : ''}</g>${burning}${smoke}${embers}`
    );
  },
  14,
);

/** Fire that comes out of the ground around somebody. */
const flames = clip(13, [-74, -150, 74, 30], (share) => {
  // The offset of 0.12 lets the fire start at about 0.45 of its height instead of from nothing. It
  // is highest at share 0.4. Without the clamp the sine would become negative near the end, and a
  // fractional power of that is NaN, which would break the paths.
  const high = Math.sin(Math.PI * clamp(0.12 + share * 0.95)) ** 0.8;
  // Listed from the back to the front: the small outer flames first, the tallest in the middle
  // last. Larger ones also stand a little lower, which makes them look nearer.
  const tongues = [
    [-40, 0.62],
    [40, 0.66],
    [-20, 0.86],
    [22, 0.9],
    [0, 1.05],
  ].map(([x, size], i) =>
    fires(
      x,
      12 + size * 6,
      122 * size * high * (0.86 + 0.14 * Math.sin(share * 34 + i * 2)),
      17 * size * (0.5 + 0.5 * high),
      12 * Math.sin(share * 22 + i),
    ),
  );
  return glow('g', '#ff5a1a') + group(clamp((1 - share) * 3), `<ellipse cy="12" rx="72" ry="17" fill="url(#g)"/>${tongues.join('')}`);
});

// ---- Dragons' Son

/** The shadow of a dragon that flies to the right, high above. */
const dragonshadow = clip(
  9,
  [-150, -80, 150, 80],
  (share) => {
    // Two full wing beats fit into the clip. The value goes between 1 and 0.48, and starts and
    // ends at 1.
    const beat = 0.74 + 0.26 * Math.cos(share * Math.PI * 4);
    // Only heights that pass through here shrink with the beat. The two points at the shoulder are
    // written as fixed numbers, so the wings stay attached to the body.
    const w = (y: number) => n(-y * beat);
    const wing = `M36,-6 L58,${w(30)} Q44,${w(58)} -8,${w(78)} Q2,${w(60)} -14,${w(50)} L-48,${w(62)} Q-32,${w(44)} -40,${w(32)} L-76,${w(36)} Q-50,${w(16)} -36,-5Z`;
    const body =
      'M146,0 L122,-10 L112,-18 L112,-8 C84,-8 60,-12 30,-12 C-30,-12 -70,-5 -120,-4 L-134,-13 L-146,0 L-134,13 L-120,4 C-70,5 -30,12 30,12 C60,12 84,8 112,8 L112,18 L122,10Z';
    return group(pulse(share, 0.2, 0.25) * 0.62, `<path d="${wing}"/><path d="${wing}" transform="scale(1 -1)"/><path d="${body}"/>`);
  },
  16,
);

/** A dragon of fire that dives to the right, around whoever is in it. */
const dragonfire = clip(8, [-190, -270, 110, 70], (share) => {
  // One whole wave per clip, so share 0 and share 1 give the same picture and the dragon can be
  // repeated without a jump.
  const wave = Math.sin(share * Math.PI * 2);
  const beat = 8 * wave;
  // The tail streams upwards from the head, and its tip sways 1.6 times as far as the value given.
  // The three tails below sway in turn to opposite sides, which makes the fire flicker.
  const tailOf = (width: number, length: number, colour: string, sway: number) =>
    `<path d="M${-width},0 C${-width * 1.2},${n(-length * 0.4)} ${n(-width * 0.2 + sway)},${n(-length * 0.6)} ${n(sway * 1.6)},${-length} C${n(width * 0.6 + sway)},${n(-length * 0.6)} ${n(width * 1.3)},${n(-length * 0.4)} ${width},0Z" fill="${colour}"/>`;
  const wing = (side: number) =>
    `<path d="M${side * 22},-40 C${side * 60},${n(-70 + beat)} ${side * 92},${n(-84 + beat)} ${side * 118},${n(-138 + beat)} C${side * 98},${n(-122 + beat)} ${side * 88},${n(-130 + beat)} ${side * 80},${n(-152 + beat)} C${side * 70},${n(-126 + beat)} ${side * 56},-128 ${side * 48},-146 C${side * 44},-118 ${side * 30},-104 ${side * 14},-104Z" fill="#f0441a" stroke="#ffb04a" stroke-width="3"/>`;
  const head =
    '<path d="M-26,-8 L-44,-52 L-18,-30 L18,-30 L44,-52 L26,-8 L20,26 L8,58 L0,46 L-8,58 L-20,26Z" fill="#ff7a1a" stroke="#8a1408" stroke-width="4" stroke-linejoin="round"/><path d="M-17,0 L-5,10 L-16,12Z M17,0 L5,10 L16,12Z" fill="#fffbe0"/>';
  // The dragon is drawn diving straight down. Turning it by -28 degrees points the head down to
  // the right and sends the tail up to the left, which is why the box reaches farther on those two
  // sides.
  return (
    glow('g', '#ff5a1a') +
    disc(0, -30, 106, 'url(#g)', 0.8) +
    `<g transform="rotate(-28)">${tailOf(52, 236, '#d8301a', 16 * wave)}${wing(-1)}${wing(1)}${tailOf(36, 190, '#ff8a2a', -12 * wave)}${tailOf(20, 140, '#ffe08a', 8 * wave)}${head}</g>`
  );
});

/**
 * None of these names matches the pattern for glowing effects in effects.ts, so this fire is not
 * listed there as pure light.
 */
export const fireEffects: Readonly<Record<string, ClipSource>> = {
  sk_tails: tails,
  sk_foxcut: foxcut,
  sk_foxfire: foxfire,
  sk_palace: palace,
  sk_flames: flames,
  sk_dragonshadow: dragonshadow,
  sk_dragonfire: dragonfire,
};
