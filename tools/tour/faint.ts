import type { TextSpan } from '#platform/display/TextDrawing';
import { contrast, LEAST_CONTRAST } from '#platform/text/contrast';

/** The red, green, blue and alpha of each pixel, from 0 to 255. */
type Pixels = ArrayLike<number>;

/** A pixel counts as part of a letter if its red, green and blue differ by no more than this from the letter's. */
const TOLERANCE = 10;
/** The least part of their place that letters fill with their own colour. It is less where they are covered, or cut off by a list. */
const LEAST_SHARE = 0.05;

const PARTS = [16, 8, 0];

/**
 * Whether letters are hard to read on what lies behind them. `drawn` and `ground` are their place with and without texts. Letters that
 * hardly anywhere have their own colour don't count: they are greyed, or something covers them.
 */
export function isFaint({ color, stroke, strokeColor }: TextSpan, drawn: Pixels, ground: Pixels): boolean {
  const sum = [0, 0, 0];
  let count = 0;
  for (let pixel = 0; pixel < drawn.length; pixel += 4) {
    const isLetter = PARTS.every((shift, part) => Math.abs(drawn[pixel + part] - ((color >> shift) & 0xff)) <= TOLERANCE);
    if (!isLetter || PARTS.every((_, part) => drawn[pixel + part] === ground[pixel + part])) continue;
    for (const part of sum.keys()) sum[part] += ground[pixel + part];
    count++;
  }
  if (count < (LEAST_SHARE * drawn.length) / 4) return false;
  const behind = PARTS.reduce((colour, shift, part) => colour | (Math.round(sum[part] / count) << shift), 0);
  return Math.max(contrast(color, behind), stroke && contrast(color, strokeColor)) < LEAST_CONTRAST;
}
