/** The camp bonds, the best one first: the number of heroes from one camp and from a second one, and the bonus in percent. */
export const BONDS = [
  { id: 4, heroes: [5, 0], attack: 15, hp: 15 },
  { id: 3, heroes: [4, 0], attack: 10, hp: 12 },
  { id: 2, heroes: [3, 2], attack: 8, hp: 8 },
  { id: 1, heroes: [3, 0], attack: 5, hp: 5 },
] as const;

/** The bonus to attack and HP for each god king, in percent. */
export const GOD_KING_BONUS = 2;
