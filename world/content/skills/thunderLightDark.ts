import type { ClipSource } from '../../anim/clipFiles';
import { dawnAndNight } from './dawnAndNight';
import { ATTACK, CAST, LEAP, shake } from './moves';
import type { Missile } from './objects';
import { type Course, step, together } from './Show';
import { storms } from './storms';

/** The layer of a fighter's body. Only this fades while he is away, so that the bar over him stays. */
const BODY = [1];

/** The name of the skill, and a dark ground of this colour. */
const announce = (stay: number, colour: number): Course => ({
  0: [step.castWnd(), step.mapBlack({ fade: 240, stay, colour, from: 0.78 })],
});

/** The storm answers with a line for each row of enemies. */
const answerTo = (row: number) =>
  step.mapEffect({ tag: 'sk_light_answer', camp: 1, x: -6, y: [110 + 94 * row, 116 + 178 * row], front: true });

/** A blow on Thora's anvil. */
const sparksOf = (scale: number, force: number) => [
  step.effect({ tag: 'sk_light_sparks', front: true, x: -74, x2: 74, y: -42, y2: -42, scale }),
  shake(force, 100 + 20 * force),
];

/** The own skills of the rarest heroes of thunder, light and dark. */
export const thunderLightDark: Readonly<Record<number, Course>> = {
  /** Merrow writes a letter, which flies up to the storm. The storm answers in the same hand, line by line. */
  1071: together(announce(1750, 0x141250), {
    0: step.action({ action: CAST.action }),
    60: step.effect({ tag: 'sk_letter', front: true, height: 0.9, x: -104, x2: 104 }),
    780: step.effect({ tag: 'sk_letter_bird', front: true, height: 0.9, x: -104, x2: 104, move: [0, -700, 300] }),
    1060: [answerTo(0), shake(4, 700)],
    1170: answerTo(1),
    1280: answerTo(2),
    1300: step.hit2({ rate: 100, effect: 'sk_impact_blue', scale: 0.6, interval: 110, group: 1 }),
    1700: step.wait({ time: 60 }),
  }),

  /** Raiko is behind his enemy before anybody has seen him move. The cuts hang in the air, and then comes the thunder. */
  1072: together(announce(1150, 0x1a0a3a), {
    0: [
      step.focuseTarget({ out: 140, stay: 1000, in: 180, kind: 2 }),
      step.action({ action: ATTACK.action }),
      step.rotate({ degrees: 14, time: 130, hold: 50, back: 40 }),
    ],
    200: step.atkPosS_Row({ speed: 42, xs: [284, 284, 284], addOwn: true, addTarget: true }),
    210: [
      step.effect3({ tag: 'sk_light_flash', front: true, mirror: true, time: 200 }),
      step.mapBlack({ fade: 160, colour: 0xffffff, from: 0.8 }),
    ],
    320: [step.effect({ tag: 'sk_light_cuts', at: 1, height: 0.5, front: true }), step.hit({ rate: 30 })],
    490: step.hit({ rate: 30 }),
    1040: [
      step.effect({ tag: 'sk_thunder', at: 1, front: true, scale: 1.2 }),
      step.hit({ rate: 40, effect: 'sk_impact_dark', scale: 1.1 }),
      step.hitBack({ distance: 40, time: 80, hold: 160, back: 200 }),
      shake(15, 420),
    ],
    1340: step.wait({ time: 40 }),
  }),

  /** Thora forges the storm: two light blows on the anvil, and one that is meant. */
  1073: together(announce(1650, 0x0e1c48), {
    0: step.atkPosB_Col({
      time: 200,
      bend: 0.5,
      rise: -170,
      xs: [36, 50, 64],
      ys: [770, 770, 770, 846, 846, 846],
      addOwn: true,
      absolute: true,
    }),
    10: [step.action({ action: ATTACK.action }), step.effect({ tag: 'sk_anvil', x: -74, x2: 74, y: 6, y2: 6, scale: 0.8 })],
    310: sparksOf(0.8, 3),
    320: step.action({ action: ATTACK.action }),
    630: [...sparksOf(1, 5), step.action({ action: LEAP.action })],
    1090: step.effect({ tag: 'sk_thunder', front: true, height: 1.2 }),
    1270: [...sparksOf(1.8, 15), step.arrow({ rate: 100, tag: 'sk_light_arc', kind: 2, x: 74, height: 0.3, hitDelay: 60 })],
    1360: step.roleShake({ targets: true, x: 8, period: 60, time: 360 }),
  }),

  /** Solenne steps before her own, and where her spear points, the sun rises. Its first light stands like a wall. */
  1074: {
    0: [
      step.castWnd(),
      step.mapColorChg({
        colours: [0xff9a7a, 0xd0608a, 0x5a2a7a],
        alphas: [0.6, 0.5, 0.6],
        ratios: [0, 30, 70],
        angle: 90,
        fadeOut: 260,
        time: 1350,
      }),
      step.mapBlack({ fade: 700, stay: 250, colour: 0x160a30, from: 0.8 }),
      step.atkPosS_Col({ xs: [64, 64, 64], ys: [762, 762, 762, 830, 830, 830], addOwn: true, absolute: true, run: true }),
    ],
    10: [step.action({ action: 'show' }), step.mapEffect({ tag: 'sk_sunrise', x: 180, y: [60, 62], back: true, scale: 2 })],
    420: step.effect2({ tag: 'sk_rampart', interval: 110, front: true, x: -42, x2: 42, y: 12, y2: 12 }),
    500: step.hit2({ rate: 100, interval: 110 }),
    1240: step.wait({ time: 60 }),
  },

  /** The stars over Celeste are a bow, and it turns to whom she means. */
  1075: together(announce(1350, 0x10144a), {
    0: step.action({ action: CAST.action }),
    90: step.effect3({ tag: 'sk_light_bow', height: 0.6, scale: 1.3, time: 600 }),
    [CAST.lands]: step.arrow({ rate: 100, tag: 'sk_star_arrow', height: 0.6, speed: 2.4, delay: 100, through: true, x: 40 }),
    [CAST.ends]: step.wait({ time: 120 }),
  }),

  /** Nyx sinks into the dark, and the dark opens its eyes. Then the moon comes down like a scythe. */
  1076: together(
    { 0: [step.castWnd(), step.mapBlack({ fade: 260, stay: 1520, colour: 0x05021a, from: 0.94 })] },
    {
      0: [step.rotateSkin({ sink: 3700, sinkTime: 270 }), step.fading({ from: 1, to: 0, time: 300, layers: BODY })],
      // Nobody sees that this brings her body back to its height.
      290: step.roleShake({ time: 20, period: 20 }),
      // As long as this step plays, a fight that is skipped shows her again.
      300: step.fading({ from: 0, to: 0, time: 1140, layers: BODY }),
      1440: step.fading({ from: 0, to: 1, time: 220, layers: BODY }),
    },
    {
      300: step.mapEffect({ tag: 'sk_eyes', camp: 1, x: 180, y: [-66, -66], back: true, scale: 1.8 }),
      1000: step.mapEffect({ tag: 'sk_moon', camp: 1, x: -18, y: [0, 30], front: true, scale: 0.9, move: [0, 520, 400] }),
      1100: step.hit2({ rate: 100, effect: 'sk_impact_dark', scale: 0.6, interval: 115, group: 1 }),
      1150: shake(9, 380),
      1680: step.wait({ time: 40 }),
    },
  ),

  /** Morwen lends lives to those whom she remembers. They rise behind her enemies, and embrace them. */
  1077: together(announce(1500, 0x3a0a24), {
    0: [step.focuseTarget({ out: 200, stay: 1150, in: 220 }), step.action({ action: CAST.action })],
    200: step.arrow({ tag: 'sk_light_life', height: 0.8, speed: 2.2, hitY: 40, delay: 100, ignore: true, scale: 1.3 }),
    430: step.effect2({ tag: 'sk_shade', interval: 110, back: true, scale: 0.9 }),
    890: step.hit2({ rate: 100, effect: 'sk_impact_dark', scale: 0.7, interval: 110 }),
    1600: step.wait({ time: 60 }),
  }),
};

/** The effects that only these skills have. */
export const thunderLightDarkEffects: Readonly<Record<string, ClipSource>> = { ...storms, ...dawnAndNight };

/** The missiles that only these skills have. */
export const thunderLightDarkMissiles: Readonly<Record<string, Missile>> = {
  sk_light_arc: { hitEffect: 'sk_impact_blue', hitEffectScale: 1 },
  sk_light_life: { arrowNoRotaion: 1 },
  sk_star_arrow: { hitEffect: 'sk_light_star_fall', hitEffectScale: 0.8, hitBack: 20, hitBackT: 70, hitBackHT: 90, hitBackRT: 180 },
};
