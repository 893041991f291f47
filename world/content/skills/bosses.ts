import { ATTACK, LEAP, shake } from './moves';
import { type Course, step } from './Show';

/** The ground turns white for a moment, over whatever darkens it. */
const white = (alpha: number) =>
  step.mapColorChg({ colours: [0xfff4e0, 0xfff4e0], alphas: [alpha, alpha], ratios: [0, 255], time: 50, fadeOut: 260 });

export { bossesEffects } from './bossEffects';

/** The own skills of the bosses. They are larger than others, so they need more time, and more shakes when they use it. */
export const bosses: Readonly<Record<number, Course>> = {
  /** The Night Wyrm rears up and chokes. Out comes what is left of a star, and ends. */
  1081: {
    0: [
      step.castWnd(),
      step.mapBlack({ fade: 360, stay: 1400, colour: 0x08031c, from: 0.82 }),
      step.rotate({ degrees: -17, time: 380, hold: 420, back: 90 }),
      step.scale({ scale: 1.16, time: 620, hold: 180, back: 160 }),
      step.effect({ tag: 'sk_gather_fire', front: true, height: 0.7, x: -70, x2: 70, scale: 1.7 }),
    ],
    300: step.roleShake({ x: 6, period: 60, time: 240 }),
    310: step.action({ action: ATTACK.action }),
    600: step.effect({
      tag: 'sk_eaten_star',
      front: true,
      height: 0.6,
      x: -90,
      x2: 90,
      scale: 1,
      grow: [0.5, 2.2, 320],
      move: [210, 120, 320],
    }),
    900: [
      step.mapEffect({ tag: 'sk_light_nova', camp: 1, x: -18, y: [290, 330], front: true, scale: 2.4 }),
      white(0.9),
      step.shake({ x: 9, y: 20, period: 80, time: 620 }),
    ],
    960: [step.hit({ effect: 'sk_impact', scale: 0.9, anyAngle: true }), step.hitBack({ distance: 44, time: 90, hold: 220, back: 260 })],
    1500: step.wait({ time: 60 }),
  },

  /** The Lich King summons his subjects before his throne, and seals what he has decided. */
  1082: {
    0: [
      step.topWnd({ time: 1500, focus: true }),
      step.mapBlack({ fade: 300, stay: 1700, colour: 0x04140f, from: 0.75 }),
      step.effect({ tag: 'sk_throne', back: true, scale: 1.5, y: 8, y2: 8 }),
    ],
    100: [
      step.blackHole({ moveIn: 420, hold: 720, back: 260, x: 410, y: [720, 752], line: 1, spacing: 30, actions: [3, 1, 1] }),
      step.actionTime({ action: 'show', time: 560 }),
    ],
    110: step.action({ action: ATTACK.action }),
    240: step.mapEffect({ tag: 'sk_decree', camp: 0, x: 230, y: [300, 338], front: true, scale: 1.9 }),
    450: [step.hit({ unfocus: true }), step.shake({ x: 6, y: 18, period: 80, time: 460 })],
    1100: step.wait({ time: 60 }),
  },

  /** The Magma Titan shakes off the dust, grows, and breaks the ground. */
  1083: {
    0: [
      step.castWnd(),
      step.mapBlack({ fade: 60, stay: 1860, scene: 'embers' }),
      // Where there is no such scene, and after it.
      step.mapBlack({ fade: 240, stay: 1900, colour: 0x1c0604, from: 0.78 }),
      step.scale({ scale: 1.2, time: 340, hold: 1100, back: 240 }),
      step.effect({ tag: 'sk_dust', front: true, scale: 2.2 }),
      shake(3, 320),
      step.roleShake({ x: 7, y: 2, period: 70, time: 320 }),
    ],
    10: step.action({ action: LEAP.action }),
    [LEAP.lands + 10]: [
      step.effect3({ tag: 'sk_lava_crack', scale: 1.3, scaleY: 0.52, time: 700 }),
      step.effect({ tag: 'sk_eruption', front: true, x: -110, x2: 110, y: 6, y2: 6 }),
      step.effect({ tag: 'sk_dust', front: true, scale: 2.8 }),
      step.shake({ x: 7, y: 22, period: 90, time: 900 }),
    ],
    [LEAP.lands + 200]: step.effect2({ tag: 'sk_eruption', interval: 30, front: true, scale: 0.9 }),
    [LEAP.lands + 280]: step.hit2({ rate: 100, interval: 30 }),
    [LEAP.lands + 800]: step.wait({ time: 60 }),
  },
};
