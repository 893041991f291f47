/** Letters with less contrast to their background are hard to read. */
export const LEAST_CONTRAST = 4.5;

/** The brightness of a colour as the eye sees it, from 0 for black to 1 for white. */
function luminance(colour: number): number {
  const [r, g, b] = [16, 8, 0].map((shift) => (((colour >> shift) & 0xff) / 0xff) ** 2.2);
  return 0.2126 * r + 0.7152 * g + 0.0722 * b;
}

/** The contrast of two colours, from 1 for equal brightness to 21 for black and white. */
export function contrast(a: number, b: number): number {
  const [one, other] = [luminance(a) + 0.05, luminance(b) + 0.05];
  return Math.max(one / other, other / one);
}

/** The contrast with which letters are easy to read, on a dark and on a light background. Strong colours need more on a dark one. */
const CLEAR_CONTRAST = { dark: 5.5, light: LEAST_CONTRAST };
const BLACK = 0x000000;
const WHITE = 0xffffff;
const INK = 0x4a2d18;
/** A colour counts as white if its red, green and blue all have at least this value. */
const PALE = 0xdd;
const TINT_STEPS = 10;

/**
 * Changes a colour just enough to be readable on a background. For example, magenta becomes lighter on navy and darker on paper. White
 * becomes ink on a light background.
 */
export function readableOn(ground: number, colour: number): number {
  const isDark = contrast(WHITE, ground) > contrast(BLACK, ground);
  if (!isDark && partsOf(colour).every((part) => part >= PALE)) return INK;
  const [change, needed] = isDark ? [lightened, CLEAR_CONTRAST.dark] : [deepened, CLEAR_CONTRAST.light];
  for (let step = 0; step < TINT_STEPS; step++) {
    const tint = change(partsOf(colour), step / TINT_STEPS).reduce((sum, part) => (sum << 8) | Math.round(part), 0);
    if (contrast(tint, ground) >= needed) return tint;
  }
  return isDark ? WHITE : INK;
}

/** The red, green and blue of a colour. */
const partsOf = (colour: number): number[] => [16, 8, 0].map((shift) => (colour >> shift) & 0xff);

const lightened = (parts: readonly number[], share: number) => parts.map((part) => part + (0xff - part) * share);

/** Makes a colour darker. Its strongest part loses least; in yellow this is red, so that it becomes golden brown and not olive. */
function deepened(parts: readonly number[], share: number): number[] {
  const strongest = Math.max(...parts);
  const [red, , blue] = parts;
  const isWarm = red > 0.9 * strongest && blue < strongest / 2;
  return parts.map((part, i) => part * (1 - share) ** ((isWarm ? i === 0 : part === strongest) ? 1 : 1.5));
}
