import type { EventName } from '#game/battle/skill/data/eventForms';
import { type Course, type Step, step } from './Show';

/** The sounds of steps. All other steps are silent. */
const voices: { readonly [event in EventName]?: string } = {
  hit: 'blow_mp3',
  hit2: 'blow_mp3',
  arrow: 'magic_mp3',
  arrowPingpong: 'magic_mp3',
  skyItem: 'magic_mp3',
  blackHole: 'magic_mp3',
  castWnd: 'cast_mp3',
};

const voiceOf = ({ event, source }: Step): string | undefined =>
  event === 'action' && String((source as { action?: string }).action).startsWith('attack') ? 'swing_mp3' : voices[event];

/** Adds the sounds to a course. Equal sounds at the same moment are played only once. */
export const voiced = (course: Course): Course =>
  Object.fromEntries(
    Object.entries(course).map(([at, steps]) => {
      const all = [steps].flat();
      const sounds = new Set(all.flatMap((one) => voiceOf(one) ?? []));
      return [at, [...all, ...[...sounds].map((sound) => step.sound({ sound }))]];
    }),
  );
