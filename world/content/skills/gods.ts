import { CAST, LEAP, shake } from './moves';
import { type Course, step, together } from './Show';

export { godsEffects } from './sceneEffects';

/** The name of the skill, and a ground of its own for as long as the skill lasts. */
const reveal = (scene: string, lasts: number, focus = false): Course => ({
  0: [step.castWnd({ focus }), step.mapBlack({ scene, stay: lasts - 280, fade: 280 })],
});

/** Something that is drawn at half its size, in the middle of a camp: 0 is the own one, 1 the other one. */
const amidst = (tag: string, camp: 0 | 1, more: Parameters<typeof step.mapEffect>[0] = {}) =>
  step.mapEffect({ tag, camp, x: -18, y: [300, 340], scale: 2, ...more });

/** The crown of a camp comes down over all enemies. The hero who stands for the god kings does nothing himself. */
const joint = (scene: string, crown: string): Course =>
  together(reveal(scene, 1950), { 200: amidst(crown, 1, { front: true, y: [40, 40], move: [0, 330, 680] }) });

/** The layers with the caster himself and his health. */
const BODY = [1, 4];

/** The skills of the god kings: those that each has for himself, and the joint attacks of those of one camp. */
export const gods: Readonly<Record<number, Course>> = {
  /** Thalassa. Her river winds through all allies, a spring leaps up beneath each, and they rock on the water. */
  1051: together(reveal('sea', 1950), {
    20: [step.action({ action: CAST.action }), step.scale({ scale: 1.22, time: 260, hold: 900, back: 260 })],
    200: amidst('sk_river', 0, { back: true }),
    560: step.effect2({ tag: 'sk_spring', interval: 55, back: true, scale: 1.35 }),
    860: step.hit(),
    1100: step.roleShake({ targets: true, x: 0, y: 11, period: 520, time: 520 }),
  }),

  /** Pyrrhus. Flames are torn out of those who had them, and fly back to him. He grows with them, and comes down. */
  1052: together(reveal('embers', 2050, true), {
    20: step.action({ action: CAST.action }),
    140: step.effect({ tag: 'sk_stolen_flame', at: 1, height: 0.5, front: true, scale: 1.3, move: [290, -30, 440] }),
    500: [
      step.effect({ tag: 'sk_gather_fire', front: true, follow: true, height: 0.6, scale: 1.3 }),
      step.scale({ scale: 1.5, time: 180, hold: 900, back: 200 }),
    ],
    640: step.action({ action: LEAP.action }),
    660: step.atkPosB({ distance: 130, bend: 0.5, rise: -300, time: 420 }),
    820: [
      step.effect({ tag: 'sk_pyre', back: true, scale: 2.4, x: -70, x2: 70 }),
      step.hit({ effect: 'sk_blast', scale: 0.9, unfocus: true }),
      step.hitBack({ distance: 46, time: 90, hold: 200, back: 240 }),
      shake(18, 460),
    ],
    1300: step.wait({ time: 40 }),
  }),

  /** Aeolia. The knot comes loose, and the winds meet beneath her enemies. */
  1053: together(reveal('clouds', 2050), {
    20: [
      step.action({ action: CAST.action }),
      step.effect({ tag: 'sk_wind_bag', front: true, follow: true, x: -50, x2: 50, height: 0.55, scale: 1.1 }),
    ],
    300: [
      amidst('sk_gust', 1, { front: true, x: 160, scale: 1.6, move: [-150, 60, 420] }),
      // Mirrored, it blows from the other side.
      amidst('sk_gust', 1, { front: true, x: -150, y: [180, 220], scale: -1.5, scaleY: -1, move: [120, 90, 420] }),
    ],
    400: amidst('sk_gust', 1, { front: true, x: 120, y: [460, 500], scale: 1.5, move: [-120, -120, 420] }),
    480: [
      amidst('sk_tornado', 1, { front: true, y: [360, 430], scale: 1.9 }),
      step.blackHole({ moveIn: 280, hold: 360, x: 558, y: 850, radius: 20, back: 200, actions: [3, 3, 1] }),
    ],
    760: step.shake({ x: 7, y: 3, period: 70, time: 460 }),
    1280: [step.hit({ effect: 'sk_impact_green', scale: 0.9 }), shake(9)],
  }),

  /** Taranis. He clears his throat, takes a breath, and speaks. */
  1054: together(reveal('storm', 2000), {
    20: step.superCardShow({ text: 'Ahem.' }),
    60: step.roleShake({ x: 3, y: 0, period: 90, time: 270 }),
    120: [step.rotate({ degrees: -16, time: 260, hold: 60, back: 70 }), step.scale({ scale: 1.3, time: 320, hold: 620, back: 240 })],
    460: [
      step.action({ action: 'attack' }),
      step.effect3({ tag: 'sk_shout', front: true, height: 0.72, scale: 2.7, time: 700, x: -30, x2: 30 }),
      step.shake({ x: 9, y: 9, period: 60, time: 760 }),
    ],
    640: [
      step.hit2({ rate: 100, effect: 'sk_impact', scale: 0.8, interval: 110, group: 2 }),
      step.hitBack({ distance: 60, time: 160, hold: 420, back: 260 }),
    ],
  }),

  /** Aurel. He lifts the sun once more, and lets it fall. */
  1055: together(reveal('sun', 2000, true), {
    20: [
      step.action({ action: 'show' }),
      step.effect({ tag: 'sk_small_sun', front: true, follow: true, height: 1.45, grow: [0.15, 1.3, 520] }),
    ],
    590: step.effect({ tag: 'sk_small_sun', front: true, height: 1.45, scale: 1.3, move: [0, -900, 320] }),
    820: amidst('sk_small_sun', 1, { front: true, x: 90, y: [-220, -260], scale: 2.4, move: [-70, 580, 260] }),
    1060: [
      step.effect({ tag: 'sk_dawn', at: 1, front: true, height: 0.5, scale: 1.25 }),
      step.hit({ unfocus: true }),
      step.mapColorChg({ colours: [0xffffff, 0xfff0b0], alphas: [0.95, 0.95], ratios: [0, 255], time: 40, fadeOut: 300 }),
      shake(16, 520),
    ],
  }),

  /** Erebus. The light goes out, and he with it. Out of the dark he comes to each of them. */
  1056: together(reveal('night', 2260), {
    20: [
      step.action({ action: CAST.action }),
      step.focuseTarget({ out: 260, stay: 1420, in: 260, kind: 2 }),
      step.effect({ tag: 'sk_pool', back: true }),
    ],
    260: step.fading({ from: 1, to: 0, time: 240, layers: BODY }),
    // This holds him in the dark. If the show is stopped meanwhile, he is seen again.
    510: [step.fading({ from: 0, to: 0, time: 1200, layers: BODY }), step.fss({ speed: 2, alpha: 0, show: 1902, delay: 150 })],
    1720: [step.fading({ from: 0, to: 1, time: 240, layers: BODY }), step.effect({ tag: 'sk_pool', back: true })],
  }),
  /** The attack of each of his shadows. */
  1902: {
    0: step.atkPosB({ distance: 84, bend: 0.5, rise: 0, time: 1 }),
    10: [step.effect({ tag: 'sk_pool', back: true }), step.fading({ from: 0, to: 0.9, time: 160 }), step.scale({ scale: 1.35, time: 160 })],
    100: step.action({ action: 'attack' }),
    340: step.effect({ tag: 'sk_reap', front: true, follow: true, x: -50, x2: 50, mirror: true, height: 0.5, scale: 1.2 }),
    410: [step.hit({ effect: 'sk_blast_dark', scale: 0.7 }), shake(8)],
    680: step.fading({ from: 0.9, to: 0, time: 200 }),
  },

  /** Crown of Light. Pillars of light stand among them, from the front to the back. */
  400001: together(joint('sun', 'sk_crown_light'), {
    760: step.effect2({ tag: 'sk_pillar_gold', interval: 50, front: true }),
    880: [step.hit2({ rate: 100, effect: 'sk_impact', scale: 0.9, interval: 50 }), step.shake({ x: 5, y: 10, period: 90, time: 620 })],
  }),

  /** Crown of Tides. Springs burst out of the sea beneath all of them. */
  400002: together(joint('sea', 'sk_crown_tides'), {
    760: step.effect2({ tag: 'sk_spring', interval: 50, front: true, scale: 1.15 }),
    860: [step.hit2({ rate: 100, effect: 'sk_impact_blue', interval: 50 }), step.shake({ x: 4, y: 10, period: 200, time: 700 })],
  }),

  /** Crown of Flames. Column after column burns. */
  400003: together(joint('embers', 'sk_crown_flames'), {
    760: step.effect2({ tag: 'sk_pyre', interval: 60, back: true, scale: 1.1 }),
    840: [step.hit2({ rate: 100, effect: 'sk_blast', scale: 0.7, interval: 170, group: 2 }), shake(14, 500)],
  }),

  /** Crown of Gales. Everybody gets a whirlwind of his own, and is blown away. */
  400004: together(joint('clouds', 'sk_crown_gales'), {
    720: step.effect2({ tag: 'sk_tornado', interval: 40, front: true, scale: 0.8 }),
    960: [
      step.hit({ effect: 'sk_impact_green', scale: 0.8 }),
      step.hitBack2({ distance: 70, time: 140, hold: 120, back: 260, interval: 50 }),
    ],
  }),

  /** Crown of Storms. Lightning strikes everywhere, and then all at once. */
  400005: together(joint('storm', 'sk_crown_storms'), {
    720: step.effect2({ tag: 'sk_thunder', interval: 55, front: true, walk: 3, shared: true }),
    1180: [step.hit({ effect: 'sk_impact', scale: 1.1 }), shake(16, 420)],
  }),

  /** Crown of Night. Black thorns grow through the ground. */
  400006: together(joint('night', 'sk_crown_night'), {
    800: step.effect({ tag: 'sk_thorns', at: 1, front: true, scale: 0.9 }),
    880: [step.hit({ effect: 'sk_impact_dark', scale: 0.8 }), shake(14, 400)],
  }),
};
