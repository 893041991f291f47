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
