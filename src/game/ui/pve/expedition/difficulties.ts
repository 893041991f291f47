/** The constants of the expedition, for the client and for the local world. Names with "rank" mean the difficulty. */
import { BuyType } from '#wire/BuyType';
import { Func } from '#wire/Func';

export const MAX_MS_EXPEDITION_MAP_NUM = 15;
export const MS_EXPEDITION_MAX_CARD = 10;
export const MS_EXPEDITION_OUT_CARD_MAX_NUM = 5;
export const MS_EXPEDITION_SPECIAL_BOX_MAX_NUM = 5;
export const MS_EXPEDITION_OUT_CARD_ROBOT_MAX_NUM = 9;
export const MS_EXPEDITION_FORMATION_EUDEMON_NUM = 5;
export const MS_EXPEDITION_SELECTED_SKILL_MAX_NUM = 3;

export const EASY = 1;
export const HARD = 2;
export const RANKS = [EASY, HARD];
/** The index of the last box, which can be bought only once. */
export const LAST_BOX = MS_EXPEDITION_SPECIAL_BOX_MAX_NUM - 1;
export const EXPEDITION_RANKING = 23;

export interface Difficulty {
  readonly func: number;
  /** The buy type of its boxes in `s_sacrifice_price`. */
  readonly priceType: number;
  /** The VIP privilege that says how often each of the first four boxes can be bought. */
  readonly privilege: number;
}

const easy: Difficulty = { func: Func.easyExpedition, priceType: BuyType.easyExpeditionBox, privilege: 521 };
const hard: Difficulty = { func: Func.hardExpedition, priceType: BuyType.hardExpeditionBox, privilege: 520 };

export const difficultyOf = (rank: number): Difficulty => (rank === HARD ? hard : easy);
export const otherRank = (rank: number): number => (rank === HARD ? EASY : HARD);
