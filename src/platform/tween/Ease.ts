/** Turns the elapsed part of the time, from 0 to 1, into the covered part of the way. */
export type EaseFunction = (t: number) => number;

const power =
  (n: number): EaseFunction =>
  (t) =>
    t ** n;
const sine: EaseFunction = (t) => 1 - Math.cos((t * Math.PI) / 2);
/** Moves back a little first. */
const back: EaseFunction = (t) => t * t * (2.70158 * t - 1.70158);

const out =
  (ease: EaseFunction): EaseFunction =>
  (t) =>
    1 - ease(1 - t);
const inOut =
  (ease: EaseFunction): EaseFunction =>
  (t) =>
    t < 0.5 ? ease(2 * t) / 2 : 1 - ease(2 - 2 * t) / 2;

/** The easing functions. They speed up (In), slow down (Out) or do both (InOut). Skins use their names: `ease="backOut"`. */
export const Ease = {
  linear: (t: number) => t,
  quadIn: power(2),
  quadOut: out(power(2)),
  quadInOut: inOut(power(2)),
  cubicIn: power(3),
  cubicOut: out(power(3)),
  cubicInOut: inOut(power(3)),
  sineIn: sine,
  sineOut: out(sine),
  sineInOut: inOut(sine),
  backIn: back,
  backOut: out(back),
  backInOut: inOut(back),
} satisfies Record<string, EaseFunction>;

export type EaseName = keyof typeof Ease;

export function easeOf(name: string): EaseFunction {
  return Object.hasOwn(Ease, name) ? Ease[name as EaseName] : Ease.linear;
}
