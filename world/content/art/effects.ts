import { type ClipSource, clipFiles } from '../../anim/clipFiles';
import { hitBurst, shine } from '../../anim/effects';
import { controlEffects } from './controlEffects';
import { spark, star } from './theme';
import { wayfarer } from './wayfarer';

const n = (value: number) => Math.round(value * 10) / 10;
/** Comes quickly, goes slowly. */
const flash = (share: number) => Math.max(0, Math.min(1, share * 6, (1 - share) * 2));

const halo = (id: string, colour: string) =>
  `<radialGradient id="${id}"><stop offset="0" stop-color="${colour}" stop-opacity="0.95"/><stop offset="0.5" stop-color="${colour}" stop-opacity="0.35"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>`;

/** The blows that a phantom still withstands, as flames before him. The one that he has just lost rises and goes out. */
const wisps = (colour: string, left: number, all: number): ClipSource => ({
  frameRate: 20,
  frames: 18,
  draw(share) {
    const flames = Array.from({ length: Math.min(all, left + 1) }, (_, i) => {
      const lost = i < left ? 0 : share;
      const at = `translate(${(i - (all - 1) / 2) * 38} ${n(-52 - 70 * lost + 4 * Math.sin(share * 9 + i))})`;
      const flame = `<path d="M0,-22 Q15,-2 11,7 A12 12 0 0 1 -11,7 Q-15,-2 0,-22Z" fill="#f4eaff" stroke="${colour}" stroke-width="4"/>`;
      return `<g transform="${at}" opacity="${n(flash(share) * (1 - lost))}"><circle r="28" fill="url(#h)"/>${flame}</g>`;
    });
    return { box: [-70, -156, 70, -18], svg: halo('h', colour) + flames.join('') };
  },
});

/** Rays that break out behind a head, with a ring of sparks around them. */
const sunburst = (colour: string): ClipSource => ({
  frameRate: 16,
  frames: 12,
  draw(share) {
    const grown = 1 - (1 - share) ** 3;
    const around = (count: number, turn: number, shape: (i: number) => string) =>
      Array.from({ length: count }, (_, i) => `<path d="${shape(i)}" transform="rotate(${n((i * 360) / count + turn)})"/>`).join('');
    const rays = around(16, share * 30, (i) => `M-7,${n(-40 * grown)} L0,${n((i % 2 ? -70 : -94) * grown)} L7,${n(-40 * grown)}Z`);
    const sparks = around(
      8,
      -share * 50,
      () => `M-7,${n(-84 * grown)} l7,-${n(12 * (1 - share))} l7,${n(12 * (1 - share))} l-7,${n(12 * (1 - share))}Z`,
    );
    return {
      box: [-98, -98, 98, 98],
      svg: `<g opacity="${n(flash(share))}">${halo('h', colour)}<circle r="${n(50 + 46 * grown)}" fill="url(#h)"/><circle r="${n(84 * grown)}" fill="none" stroke="${colour}" stroke-width="${n(9 * (1 - share) + 1)}"/><g fill="#fff6cf">${rays}${sparks}</g></g>`,
    };
  },
});

const PHANTOM_BLOWS = 3;

/** A clip for each number of blows that a phantom has taken. */
const byBlows = (clip: (left: number) => ClipSource) =>
  Object.fromEntries(Array.from({ length: PHANTOM_BLOWS + 1 }, (_, taken) => [`ani${taken}`, clip(PHANTOM_BLOWS - taken)]));

/** A circle of signs that turns while magic gathers. */
const circle = (colour: string): ClipSource => ({
  frameRate: 20,
  frames: 16,
  draw(share) {
    const turn = n(share * 120);
    const signs = Array.from(
      { length: 6 },
      (_, i) => `<g transform="rotate(${i * 60 + turn}) translate(0 -62)"><path d="${spark(11, 0.25)}"/></g>`,
    ).join('');
    const alpha = n(Math.min(1, share * 5, (1 - share) * 4));
    return {
      box: [-90, -60, 90, 60],
      svg: `<g opacity="${alpha}" transform="scale(1 0.62)">${halo('h', colour)}<circle r="84" fill="url(#h)" opacity="0.6"/><g fill="none" stroke="${colour}" stroke-width="4"><circle r="78"/><circle r="50"/><path d="${star(50, 0.5)}" transform="rotate(${-turn})"/></g><g fill="#ffffff">${signs}</g></g>`,
    };
  },
});

/** Something that flies to the right, with its tail behind it. */
const flying = (colour: string, head: string): ClipSource => ({
  frameRate: 20,
  frames: 6,
  draw(share) {
    const wave = Math.sin(share * Math.PI * 2) * 5;
    return {
      box: [-90, -36, 42, 36],
      svg: `${halo('h', colour)}<path d="M6,-13 Q-44,${n(-14 + wave)} -86,${n(wave)} Q-44,${n(14 + wave)} 6,13Z" fill="${colour}" opacity="0.45"/><path d="M6,-7 Q-30,${n(-6 - wave)} -60,${n(-wave)} Q-30,${n(6 - wave)} 6,7Z" fill="#ffffff" opacity="0.7"/><circle r="34" fill="url(#h)"/><g transform="rotate(${n(share * 120)})">${head}</g>`,
    };
  },
});

const still = (box: readonly [number, number, number, number], svg: string): ClipSource => ({
  frameRate: 1,
  frames: 1,
  draw: () => ({ box, svg }),
});

const twinkle = (colour: string) => `<path d="${spark(13, 0.2)}" fill="#fffbe0" stroke="${colour}" stroke-width="1.6"/>`;

const chest = (lid: number) =>
  `<path d="M-40,-2 L40,-2 L36,34 L-36,34Z" fill="#a8622a" stroke="#4a2410" stroke-width="4"/><path d="M-8,-2 H8 V34 H-8Z" fill="#f0b843"/><g transform="rotate(${-lid} -40 -2)"><path d="M-42,-2 Q-42,-32 0,-34 Q42,-32 42,-2Z" fill="#c87a36" stroke="#4a2410" stroke-width="4"/><path d="M-9,-2 L-9,-33 L9,-33 L9,-2Z" fill="#ffd86a"/><circle cy="-3" r="6" fill="#fff0b0" stroke="#4a2410" stroke-width="2.4"/></g>`;

/** The chest stands on its origin, which the game puts at the foot of the place that takes the taps. */
const CHEST_FOOT = 44;

/** The light grows and shrinks, and the chest rocks twice meanwhile. It is the same on the way back, so each picture serves twice. */
const chestClip = (lid: number, isShining: boolean): ClipSource => ({
  frameRate: 12,
  frames: isShining ? 12 : 1,
  draw: (share) => ({
    box: [-80, -90 - CHEST_FOOT, 80, 70 - CHEST_FOOT],
    svg:
      halo('h', '#ffe070') +
      (isShining ? `<circle cy="${-6 - CHEST_FOOT}" r="${n(62 + 10 * Math.sin(share * Math.PI * 2))}" fill="url(#h)"/>` : '') +
      `<g transform="translate(0 ${-CHEST_FOOT}) rotate(${isShining ? n(2.4 * Math.cos(share * Math.PI * 4)) : 0})">${chest(lid)}</g>`,
  }),
});

/** Every effect, with its clips by action; the first one plays when none is named. */
export const effects: Readonly<Record<string, Readonly<Record<string, ClipSource>>>> = {
  ...wayfarer,
  ...controlEffects,
  /** The one mark of every hit on slow devices. */
  bbb13: { show: hitBurst('#ff8a30') },
  powerball: { ball: flying('#ffd23c', twinkle('#ff8a1a')) },

  /** Signs on the map and in windows. */
  shadow: { shadow: still([-50, -14, 50, 14], '<ellipse rx="46" ry="11" fill="#0a0f28" opacity="0.35"/>') },
  ui_lingqu: { shine: shine('#ffe070') },
  /** Before a phantom, and behind him. */
  hy_q: byBlows((left) => wisps('#8a4ae8', left, PHANTOM_BLOWS)),
  hy_h: byBlows(() => circle('#8a4ae8')),
  /** On the banners of skills: behind the name, around the head, and around the heads of heroes who act together. */
  ui_hanhualan: { show: shine('#7ac8ff') },
  ui_hanhuahong: { show: shine('#ff8a6a') },
  ui_jinenghanhua: { show: shine('#c88aff') },
  ui_hjjnhh01: { show: sunburst('#ffb43a') },
  ui_hjjnhh02: { show: sunburst('#ff7ad8') },
  /** The chests on a bar of progress, by their number: one that waits, and one that opens. */
  xiangzi: Object.fromEntries(
    [1, 2, 3, 4].flatMap((number) => [
      [`d_baoxiang${number}`, chestClip(0, true)],
      [`d_open${number}`, chestClip(55, true)],
    ]),
  ),
  baoxiang: {
    d_show: chestClip(0, false),
    d_show_1: chestClip(0, true),
    d_show_2: chestClip(0, true),
    d_show_3: chestClip(10, true),
    d_get: chestClip(55, true),
    d_get_1: chestClip(55, true),
    d_get_2: chestClip(55, true),
    d_get_3: chestClip(55, true),
  },
};

/** The description and the drawing of an effect. The names of its fills are made its own, since one sheet holds all its pictures. */
export function effectFiles(clips: Readonly<Record<string, ClipSource>>): { description: string; svg: string } {
  // Equal drawings stay equal, so that they share their place.
  const prefixes = new Map<string, string>();
  const own = Object.fromEntries(
    Object.entries(clips).map(([name, clip]) => [
      name,
      {
        ...clip,
        draw: (share: number) => {
          const drawing = clip.draw(share);
          const prefix = prefixes.get(drawing.svg) ?? `e${prefixes.size}`;
          prefixes.set(drawing.svg, prefix);
          return { ...drawing, svg: drawing.svg.replace(/(id="|url\(#)/g, `$1${prefix}`) };
        },
      },
    ]),
  );
  const { description, svg } = clipFiles(own);
  return { description: JSON.stringify(description), svg };
}
