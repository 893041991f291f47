import { idsOf } from '#world/content/ids';

const ids = idsOf('activity', 60);

/** The items that the draws of activities cost. */
export const Token = {
  pick: 12,
  claw: 74,
  talentKey: 79,
  needle: 90,
  magic: 117,
  wish: 119,
  eggHammer: ids.item(4),
  luckyKey: ids.item(5),
  skinTicket: ids.item(6),
  puzzleBrush: ids.item(7),
  raffleTicket: 53,
  luckChip: 166,
  grandChip: 167,
  flipCoin: 553,
  firecracker: idsOf('activity', 81).item(1),
} as const;

/** The currencies of the activities' shops. */
export const ActCoin = {
  mine: ids.item(1),
  talentBox: ids.item(2),
  compass: ids.item(3),
  fair: 75,
  skin: 136,
  yearBoss: 161,
  spring: 336,
  summer: 337,
  autumn: 338,
  winter: 339,
} as const;

/** The cards that spell "LUCK" together. */
export const WORD_CARDS = [ids.item(11), ids.item(12), ids.item(13), ids.item(14)] as const;

/** Prizes that belong to other features. */
export const Prize = {
  skinVoucher: 13,
  royalSummons: 7,
  talentDust: 54,
  talentEssence: 120,
  talentTome: 62,
  lesserTalentBox: 55001,
  greaterTalentBox: 55006,
  grandTalentBox: 55011,
  runeDust: 1120001,
  washingSand: 1120002,
  prism: 1120003,
  recastStone: 1120004,
  dawnSkin: 18001,
  thawSkin: 18002,
  foxSkin: 18003,
} as const;

/** The exchange that sells all tokens for draws. */
export const FORTUNE_STALL = 333;
