/** The camp bonds, the best one first: the heroes that each takes of one camp and of a second, and the percent that it adds. */
export const BONDS = [
  { id: 4, heroes: [5, 0], attack: 15, hp: 15 },
  { id: 3, heroes: [4, 0], attack: 10, hp: 12 },
  { id: 2, heroes: [3, 2], attack: 8, hp: 8 },
  { id: 1, heroes: [3, 0], attack: 5, hp: 5 },
] as const;

/** Percent of attack and of HP for each god king. */
export const GOD_KING_BONUS = 2;
