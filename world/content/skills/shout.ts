import { Sketch } from '../art/Sketch';
import { type Course, type Step, step, together } from './Show';
import { Twins } from './twins';

interface Look {
  readonly deep: string;
  readonly rim: string;
  /** The outline, around the middle of the words. */
  readonly shape: string;
}

/** The corners of a burst with this many points. Between them it is as wide and high as the words. */
function burst(points: number, width: number, height: number): string {
  const corners = Array.from({ length: 2 * points }, (_, i) => {
    const [angle, out] = [(Math.PI * (i + 0.5)) / points, i % 2 ? 0.86 : 1.12 + 0.1 * (i % 3)];
    return `${Math.round(Math.cos(angle) * width * out)},${Math.round(Math.sin(angle) * height * out)}`;
  });
  return `M${corners.join(' L')}Z`;
}

/** What lies behind the words that a fighter calls out. Steps name a look by its place in this list, or none for the first one. */
const looks = {
  plain: { deep: '#4a2a08', rim: '#c8801e', shape: 'M-50,0 L-38,-12 H38 L50,0 L38,12 H-38Z' },
  riposte: { deep: '#5a0d12', rim: '#ff5a3a', shape: burst(11, 56, 19) },
  guard: { deep: '#0d2452', rim: '#6ac0ff', shape: 'M-52,-14 Q0,-20 52,-14 V2 Q44,14 0,20 Q-44,14 -52,2Z' },
  kind: { deep: '#0d3a1a', rim: '#7af09a', shape: 'M-36,-15 H36 Q54,-15 54,0 Q54,15 36,15 H-36 Q-54,15 -54,0 Q-54,-15 -36,-15Z' },
  great: { deep: '#3a0d5a', rim: '#ffd24a', shape: burst(17, 66, 25) },
} satisfies Record<string, Look>;

function ground({ deep, rim, shape }: Look): Sketch {
  const s = new Sketch(184, 76);
  const at = 'translate(92 38)';
  s.path(shape, { fill: '#000000', opacity: 0.35, at: 'translate(92 41)' });
  return s.path(shape, { fill: deep, stroke: rim, line: 3, at });
}

type ShoutLook = keyof typeof looks;
const names = Object.keys(looks) as ShoutLook[];

/** The picture that the table of banners names. The client appends the number of the look: "sk_call_out_png", "sk_call_out_png001_png". */
export const SHOUT = 'sk_call_out_png';

export const shoutPictures: Readonly<Record<string, Sketch>> = Object.fromEntries(
  names.map((name, i) => [i ? `${SHOUT}${String(i).padStart(3, '0')}_png` : SHOUT, ground(looks[name])]),
);

/**
 * Lets the caster call out some words. About twelve letters have room, in a great one sixteen.
 *
 * ```ts
 * 0: [shout('Riposte!', 'riposte'), step.atkPosB({ distance: 94, time: 160 })],
 * ```
 */
export const shout = (text: string, look: ShoutLook = 'plain'): Step => step.superCardShow({ text, frame: names.indexOf(look) });

/** What the rarest fighters call out with their own skills. */
const cries: Readonly<Record<number, string>> = {
  1051: 'Drink deep!',
  1052: 'That is mine!',
  1053: 'Oh, the knot!',
  1055: 'Rise again!',
  1056: 'Lights out.',
  1061: 'Kneel.',
  1062: 'High tide!',
  1063: 'Yip!',
  1064: 'Count them!',
  1065: 'Another one!',
  1066: 'Look up!',
  1067: 'Got it!',
  1068: 'Catch me!',
  1069: 'Here, spring!',
  1071: 'Dear storm,',
  1072: 'Too late.',
  1073: 'Stand back!',
  1074: 'Behind me!',
  1075: 'Make a wish.',
  1076: 'Good night.',
  1077: 'Remember me?',
  1081: 'Hrrrgh!',
  1082: 'So be it.',
  1083: 'Who woke me?',
  [Twins.chase]: 'Awoooo!',
};

export const withCries = (courses: Readonly<Record<number, Course>>): Readonly<Record<number, Course>> =>
  Object.fromEntries(
    Object.entries(courses).map(([type, course]) => {
      const cry = cries[Number(type)];
      return [type, cry ? together(course, { 60: shout(cry, 'great') }) : course];
    }),
  );
