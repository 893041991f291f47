import { idsOf } from '#world/content/ids';

const ids = idsOf('activity', 60);

/** The cards that spell "LUCK" together. */
export const WORD_CARDS = [ids.item(11), ids.item(12), ids.item(13), ids.item(14)] as const;

/** The exchange that sells all tokens for draws. */
export const FORTUNE_STALL = 333;
