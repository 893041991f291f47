import { SystemShow } from '#game/battle/role/systemShows';
import { type Course, step } from './Show';
import { shout } from './shout';
import { strikes } from './strikes';

const { fading, action, effect } = step;

/** Falls, lies on the ground for a moment, and fades away. */
const fall = (lies = 820): Course => ({ 0: action({ action: 'die' }), [lies]: fading({ from: 1, to: 0, time: 380 }) });
const fadeAway = (time: number): Course => ({ 0: fading({ from: 1, to: 0, time }) });
/** The death of figures without an animation for it: they burst into light. */
const burst = (time: number): Course => ({
  0: [effect({ tag: 'sk_blast_dark', height: 0.4, front: true, scale: 0.9 }), fading({ from: 1, to: 0, time })],
});

/** The shows of roles that belong to no skill. A role waits until each of them ends, so none of them may be missing or empty. */
export const systemShows: Readonly<Record<SystemShow, Course>> = {
  ...strikes,
  [SystemShow.runBack]: { 0: step.runBack({ rise: -60, bend: 0.5, speed: 0.95 }) },
  [SystemShow.preBtlRun]: { 0: step.preBtlRun() },
  [SystemShow.backUpRun]: { 0: step.backUpRun() },

  [SystemShow.die]: fall(),
  [SystemShow.die2]: { 0: step.fly({ speed: 4 }), 10: fading({ from: 1, to: 0, time: 60 }) },
  [SystemShow.runMapDie]: fall(380),
  [SystemShow.skipDie]: fadeAway(120),
  [SystemShow.forceDie]: fadeAway(260),
  [SystemShow.dieNone]: burst(420),
  [SystemShow.skipDieNone]: fadeAway(120),
  [SystemShow.forceDieNone]: burst(200),
  [SystemShow.outBattle]: fadeAway(300),
  [SystemShow.reborn]: {
    0: [effect({ tag: 'sk_pillar_gold' }), fading({ from: 0, to: 1, time: 420 })],
    300: effect({ tag: 'sk_courage', front: true }),
    700: step.wait({ time: 40 }),
  },

  // Leaps in front of the ally whom he protects, and raises a shield.
  [SystemShow.protect]: {
    0: [shout('Guard!', 'guard'), step.atkPosB({ distance: 46, bend: 0.5, rise: -40, time: 190 })],
    10: effect({ tag: 'sk_shell', height: 0.5, front: true, follow: true }),
    180: step.wait({ time: 60 }),
  },

  [SystemShow.eudemonEnter]: {
    0: [fading({ from: 0, to: 1, time: 380 }), action({ action: 'appear' }), effect({ tag: 'sk_seal_gold', back: true })],
    200: step.client({ kind: 3 }),
    760: step.client({ kind: 4 }),
  },
  [SystemShow.eudemonAppear]: {
    0: [fading({ from: 0, to: 1, time: 300 }), effect({ tag: 'sk_pillar_gold' })],
    320: step.wait({ time: 80 }),
  },
  [SystemShow.eudemonDie]: burst(460),
};
