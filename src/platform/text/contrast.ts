/** Letters with less against their ground are hard to read. */
export const LEAST_CONTRAST = 3;

/** From 0 for black to 1 for white, as the eye weighs it. */
function luminance(colour: number): number {
  const [r, g, b] = [16, 8, 0].map((shift) => (((colour >> shift) & 0xff) / 0xff) ** 2.2);
  return 0.2126 * r + 0.7152 * g + 0.0722 * b;
}

/** How well two colours are told apart: from 1 for equally bright ones to 21 for black and white. */
export function contrast(a: number, b: number): number {
  const [one, other] = [luminance(a) + 0.05, luminance(b) + 0.05];
  return Math.max(one / other, other / one);
}

/** Strong colours on a dark ground need more than that to be read at ease. */
const CLEAR_CONTRAST = 5.5;
const WHITE = 0xffffff;
const TINT_STEPS = 10;

export const isDark = (ground: number): boolean => contrast(WHITE, ground) > contrast(0, ground);

/** The colour with just enough white in it to stand out from a dark ground: magenta on navy turns orchid. */
export function lightenedFor(ground: number, colour: number): number {
  for (let step = 0; step < TINT_STEPS; step++) {
    const tint = withWhite(colour, step / TINT_STEPS);
    if (contrast(tint, ground) >= CLEAR_CONTRAST) return tint;
  }
  return WHITE;
}

function withWhite(colour: number, share: number): number {
  const [r, g, b] = [16, 8, 0].map((shift) => (colour >> shift) & 0xff).map((part) => Math.round(part + (0xff - part) * share));
  return (r << 16) | (g << 8) | b;
}
