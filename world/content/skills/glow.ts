import type { ClipSource } from '../../anim/clipFiles';
import { chance } from '../art/chance';
import { hueOf } from '../art/palette';
import { type Box, clip, disc, glow, group, n, streak } from './light';

/**
 * The lasting lights of heroes and god weapons. Each has the hue of its quality, and is more splendid than the one before. They repeat without
 * a seam. Unlike the lights of skills they are not added to what lies beneath them, because that interrupts the drawing, and there may be many.
 */

/** From -1 to 1 and back, once in a clip. */
const sway = (share: number, late = 0) => Math.sin(2 * Math.PI * (share + late));

const around = (count: number, turn: number, draw: (i: number) => string) =>
  Array.from({ length: count }, (_, i) => group(1, draw(i), `rotate(${n((360 * (i + turn)) / count)})`)).join('');

const gem = (size: number, fill: string) => `<path d="M0,${-size} L${n(size * 0.55)},0 L0,${size} L${n(-size * 0.55)},0Z" fill="${fill}"/>`;

/** Sparks that rise and go out. Each comes back in the same place when the clip begins again. */
function sparks(count: number, share: number, [left, top, right, bottom]: readonly number[], size: number, fill: string, seed = 3): string {
  const random = chance(seed);
  return Array.from({ length: count }, () => {
    const [x, late, big] = [random(left, right), random(0, 1), random(0.6, 1)];
    const t = (share + late) % 1;
    return group(Math.sin(Math.PI * t), gem(size * big, fill), `translate(${n(x + 4 * sway(t, late))} ${n(bottom + (top - bottom) * t)})`);
  }).join('');
}

// ---- heroes

/** The qualities of the heroes who glow: the first have seven stars, the last seventeen. */
const GLOWING = [5, 6, 7, 8, 9, 10];
const [FIRST_GLOW] = GLOWING;
/** The middle of a figure, which stands on 0. */
const CHEST = -92;
/** These lights are drawn small, because windows fetch them, and shown at this scale. They are soft anyway. */
export const STAR_SCALE = 2;

/** A clip that is as large as this box when it is shown. */
const small = (frames: number, box: Box, draw: (share: number) => string): ClipSource =>
  clip(frames, box.map((at) => at / STAR_SCALE) as unknown as Box, (share) => group(1, draw(share), `scale(${1 / STAR_SCALE})`), 8);

/** Light from the middle of a figure that has faded at this distance. */
const fading = (id: string, colour: string, reach: number) =>
  `<radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="${reach}"><stop offset="0.25" stop-color="${colour}" stop-opacity="0.75"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>`;

const rays = (share: number, reach: number) => around(14, share, () => `<path d="M0,0 L-13,${-reach} H13Z" fill="url(#r)"/>`);

/** Gems that go round on the ground. */
const circle = (share: number, radius: number, light: string) =>
  `<ellipse rx="${radius}" ry="${n(radius * 0.3)}" fill="none" stroke="${light}" stroke-width="9" opacity="0.3"/>` +
  `<ellipse rx="${radius}" ry="${n(radius * 0.3)}" fill="none" stroke="${light}" stroke-width="4.5" opacity="0.6"/>` +
  Array.from({ length: 8 }, (_, i) => {
    const angle = (2 * Math.PI * (i + share)) / 8;
    return group(1, gem(9, '#ffffff'), `translate(${n(radius * Math.cos(angle))} ${n(radius * 0.3 * Math.sin(angle))})`);
  }).join('');

/** Wings of light, with this many feathers on each side. */
function wings(share: number, feathers: number, light: string): string {
  const side = Array.from({ length: feathers }, (_, i) => {
    const [turn, length] = [34 + 21 * i + (2 + i) * sway(share), 138 - 15 * i];
    const feather = `M0,-14 Q17,${n(-length * 0.6)} 3,${-length} Q-13,${n(-length * 0.55)} 0,-14Z`;
    return `<path d="${feather}" fill="url(#w)" stroke="${light}" stroke-width="3" stroke-opacity="0.45" transform="rotate(${n(turn)})"/>`;
  }).join('');
  return group(0.9, side + group(1, side, 'scale(-1 1)'), 'translate(0 -10)');
}

/** What stands behind a hero of this quality: a light, then rays, gems around his feet, a halo, and wings. */
function halo(quality: number): ClipSource {
  const [light, base] = hueOf(quality);
  const step = quality - FIRST_GLOW;
  const reach = 100 + 7 * step;
  return small(10, [-142, CHEST - 142, 142, CHEST + 142], (share) => {
    const breath = 1 + 0.04 * sway(share);
    const floor = `<ellipse rx="${n((70 + 5 * step) * breath)}" ry="${n((20 + 1.5 * step) * breath)}" fill="url(#g)"/>`;
    const behind =
      disc(0, 0, reach * breath, 'url(#g)', 0.8) +
      (step > 0 ? rays(share, reach) : '') +
      (step > 2 ? `<circle cy="-48" r="${n(58 * breath)}" fill="none" stroke="${light}" stroke-width="7" opacity="0.55"/>` : '') +
      (step > 3 ? wings(share, step, light) : '');
    return (
      glow('g', base, light) +
      fading('r', light, reach) +
      fading('w', '#ffffff', 175) +
      floor +
      group(1, behind, `translate(0 ${CHEST})`) +
      (step > 1 ? circle(share, 70 + 4 * step, light) : '')
    );
  });
}

export const starGlows: Readonly<Record<string, ClipSource>> = {
  ...Object.fromEntries(GLOWING.map((quality) => [`sk_glow_${quality}`, halo(quality)])),
  sk_glow_sparks: small(12, [-70, -190, 70, 14], (share) => sparks(9, share, [-58, -170, 58, 4], 9, '#fffbe6')),
};

/** The effects behind and in front of a hero of this quality. Empty ones stand for none. */
export const lightsOf = (quality: number): { behind: string; before: string } => ({
  behind: GLOWING.includes(quality) ? `sk_glow_${quality}` : '',
  before: quality > FIRST_GLOW ? 'sk_glow_sparks' : '',
});

// ---- god weapons

/** The ranks of god weapons, whose hues are those of the stars at which they begin. */
const WEAPON_RANKS = [1, 2, 3, 4];

/** A ribbon of light that winds up a weapon, where it passes in front. */
const ribbon = (share: number, fill: string) =>
  Array.from({ length: 5 }, (_, i) => {
    const [up, y] = [(i + share) / 5, -4 - 22 * (i + share)];
    const curve = `M-14,${n(y + 3)} Q4,${n(y + 1)} 15,${n(y - 13)} Q6,${n(y - 6)} -14,${n(y + 3)}Z`;
    return group(Math.sin(Math.PI * up), `<path d="${curve}" fill="${fill}" stroke="${fill}" stroke-width="2"/>`);
  }).join('');

/** The light of a weapon that is held at 0 and points upwards: a glint that runs along it, then sparks, a ribbon, and a star at its tip. */
function blade(rank: number): ClipSource {
  const [light, base] = hueOf(FIRST_GLOW + rank - 1);
  return clip(
    12,
    [-48, -146, 48, 34],
    (share) => {
      const breath = 1 + 0.08 * sway(share);
      const glint = `<ellipse cy="${n(10 - 125 * share)}" rx="${4 + rank}" ry="${15 + 2 * rank}" fill="url(#h)" opacity="${n(Math.sin(Math.PI * share))}"/>`;
      const tip = around(4, 0, () => streak(0, 8, 0, -32 * breath, 6, '#ffffff')) + disc(0, 0, 22 * breath, 'url(#h)', 0.9);
      return (
        glow('g', base, light) +
        glow('h', light) +
        `<ellipse cy="-52" rx="${n((22 + 3 * rank) * breath)}" ry="${n((74 + 4 * rank) * breath)}" fill="url(#g)" opacity="0.65"/>` +
        glint +
        (rank > 1 ? sparks(4 + 2 * rank, share, [-26, -130, 26, 8], 7, '#fffbe6', 7) : '') +
        (rank > 2 ? ribbon(share, rank > 3 ? '#ffffff' : light) : '') +
        (rank > 3 ? group(0.9, tip, 'translate(0 -98)') : '')
      );
    },
    12,
  );
}

export const weaponGlows: Readonly<Record<string, ClipSource>> = Object.fromEntries(
  WEAPON_RANKS.map((rank) => [`sk_weapon_${rank}`, blade(rank)]),
);

/** The glow on the bone of a weapon, by rank. It is the same for both sides. */
export const godWeapons = Object.fromEntries(
  WEAPON_RANKS.map((rank) => {
    const bound = [[`sk_weapon_${rank}`, 'weapon', 1, '']];
    return [rank, { u: bound, d: bound }];
  }),
);
