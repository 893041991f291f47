import { idsOf } from '#world/content/kit';

const ids = idsOf('rune', 12);

export const INSCRIPTION_DUST = ids.item(1);

/** All inscriptions. The last two exclude each other. `levels` is the number of levels by which they lower the piece's required level. */
export const inscriptions = (
  [
    ['Vigour', 'heart-plus', 6, 1, 1500, 0],
    ['Fury', 'broadsword', 6, 2, 150, 0],
    ['Bulwark', 'checked-shield', 7, 3, 140, 0],
    ['Haste', 'sprint', 7, 10, 25, 0],
    ['Tyranny', 'crowned-skull', 8, 13, 500, 25],
    ['Eternity', 'ouroboros', 9, 14, 500, 50],
  ] as const
).map(([name, sign, quality, effect, amount, levels], i) => ({
  type: ids.item(11 + i),
  name,
  sign,
  quality,
  effect,
  amount,
  levels,
  isExclusive: levels > 0,
  /** The camp under which the market lists the inscription. */
  camp: i + 1,
  /** 1 to 4, depending on the quality. Score and prices depend on it. */
  rank: quality - 5,
}));
