import { idsOf } from '#world/content/ids';

const ids = idsOf('activity', 60);

/** The cards that spell "LUCK" together. */
export const WORD_CARDS = [ids.item(11), ids.item(12), ids.item(13), ids.item(14)] as const;

/** The exchange that sells all tokens for draws. */
export const FORTUNE_STALL = 333;

/** The team levels at which the lotteries open, by activity. They come one by one, from a newcomer's second day on. */
export const lotteryLevels: Readonly<Record<number, number>> = {
  [FORTUNE_STALL]: 11,
  670: 11, // Golden Egg
  2607: 16, // Lucky Compass
  638: 17, // Talent Box
  699: 18, // Magic Call
  2644: 19, // Wish Lottery
  2645: 20, // Skin Lottery
  636: 23, // Rune Mine
  643: 24, // Lucky Box
  637: 26, // Treasure Snatcher
};
