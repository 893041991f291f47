import { ATTACK, LEAP, leapUp, push, shake } from './moves';
import { after, type Course, step, together } from './Show';

/** The parts of the shows of Hunger and Thirst, who are one boss with two bodies. They all begin together. */
export enum Twins {
  leap = 1951,
  bite = 1952,
  snap = 1953,
  chase = 1954,
  tear = 1955,
  drink = 1956,
}

const claws = step.effect({ tag: 'sk_cuts', at: 1, height: 0.5, front: true, mirror: true });

/** The boss himself only moves both bodies, and shows his name. One body hits, and the other joins in. */
export const twins: Readonly<Record<number, Course>> = {
  [Twins.leap]: together(leapUp(), { [ATTACK.ends + 240]: step.wait({ time: 20 }) }),
  [Twins.bite]: after(240, {
    10: step.action({ action: ATTACK.action }),
    [ATTACK.lands - 60]: claws,
    [ATTACK.lands]: [step.hit({ effect: 'sk_impact', scale: 0.8, anyAngle: true }), push],
    [ATTACK.ends]: step.wait({ time: 10 }),
  }),
  [Twins.snap]: after(330, { 10: step.action({ action: ATTACK.action }), [ATTACK.ends]: step.wait({ time: 10 }) }),

  /** They have run after the sun since the first day. For once they have it between them. */
  [Twins.chase]: together(
    { 0: [step.castWnd(), step.mapBlack({ fade: 300, stay: 1900, scene: 'night', colour: 0x06041c, from: 0.8 })] },
    after(420, leapUp(320, 170)),
    { [LEAP.ends + 700]: step.wait({ time: 60 }) },
  ),
  [Twins.tear]: after(700, {
    10: step.action({ action: LEAP.action }),
    [LEAP.lands - 60]: claws,
    [LEAP.lands]: [
      step.effect({ tag: 'sk_risen_sun', at: 1, front: true, height: 0.6, scale: 0.6 }),
      step.hit({ effect: 'sk_impact', anyAngle: true }),
      step.hitBack({ distance: 40, time: 90, hold: 140, back: 220 }),
      shake(14, 420),
    ],
    [LEAP.ends]: step.wait({ time: 20 }),
  }),
  [Twins.drink]: after(780, {
    10: step.action({ action: LEAP.action }),
    [LEAP.lands + 260]: step.effect({ tag: 'sk_gather', front: true, height: 0.6, scale: 1.3 }),
    [LEAP.ends]: step.wait({ time: 20 }),
  }),
};
