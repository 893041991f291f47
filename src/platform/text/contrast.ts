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

/** What letters need against their ground to be read at ease: strong colours need more on a dark one. */
const CLEAR_CONTRAST = { dark: 5.5, light: 4 };
const [BLACK, WHITE, INK] = [0x000000, 0xffffff, 0x4a2d18];
/** Words whose red, green and blue are all as strong as that have no colour of their own. */
const PALE = 0xdd;
const TINT_STEPS = 10;

/** The colour, changed just enough to stand out from its ground: magenta turns orchid on navy, and plum on paper. White turns to ink there. */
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

/** Red, green and blue. */
const partsOf = (colour: number): number[] => [16, 8, 0].map((shift) => (colour >> shift) & 0xff);

const lightened = (parts: readonly number[], share: number) => parts.map((part) => part + (0xff - part) * share);

/** The strongest part loses least, so that yellow turns golden brown, not olive. */
function deepened(parts: readonly number[], share: number): number[] {
  const strongest = Math.max(...parts);
  return parts.map((part) => part * (1 - share) ** (part === strongest ? 1 : 1.5));
}
