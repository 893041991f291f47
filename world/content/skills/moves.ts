import { type Course, step, together } from './Show';

/** The actions of skills, with the times in milliseconds at which the blow lands and at which the action ends. */
export const ATTACK = { action: 'attack', lands: 310, ends: 720 };
export const LEAP = { action: 'attack1', lands: 645, ends: 1050 };
export const CAST = { action: 'attack8', lands: 740, ends: 1100 };

export const push = step.hitBack({ distance: 22, time: 70, hold: 90, back: 170 });
export const shake = (y: number, time = 260) => step.shake({ x: y / 3, y, period: 80, time });

/** Runs up to the targets. The following steps wait until he is there. */
export const runUp: Course = { 0: step.atkPos({ distance: -96, run: true }) };
/** Leaps to the target. With several targets the caster needs a greater distance, so that he does not land on the one in front. */
export const leapUp = (time = 260, distance = 100): Course => ({ 0: step.atkPosB({ distance, bend: 0.5, rise: -150, time }) });

export const swing = (slash: string, { action, lands }: typeof ATTACK, height = 0.5): Course => ({
  10: step.action({ action }),
  [lands - 70]: step.effect({ tag: slash, front: true, follow: true, x: -46, x2: 46, mirror: true, height, scale: 0.95 }),
});

/** Stands still and casts a spell: a seal appears on the ground, and light gathers. */
export const call = (seal: string, light: string): Course => ({
  0: [step.action({ action: CAST.action }), step.effect({ tag: seal, back: true })],
  120: step.effect({ tag: light, front: true, height: 0.85 }),
});

/** Darkens the ground and shows the name of the skill. */
export const solemn = (stay: number, colour = 0x060a24): Course => ({
  0: [step.castWnd(), step.mapBlack({ fade: 260, stay, colour, from: 0.62 })],
});

export const bless = (seal: string, effect: string, height = 0): Course =>
  together(call(seal, 'sk_gather'), {
    [CAST.lands]: [step.hit(), step.effect({ tag: effect, at: 1, front: true, height })],
    [CAST.lands + 420]: step.wait({ time: 60 }),
  });
