/** The four looks of the day funds. */
import { Func } from '#wire/Func';

export interface FundVariant {
  readonly acts: readonly number[];
  /** The function that leads to its funds. */
  readonly getway: number;
  readonly img_bg: string;
  readonly img_desc: string;
  readonly img_list: string;
  readonly img_time: string;
  readonly img_tbl: string;
  readonly strokeColor_time: number;
  readonly strID_rule: number;
  readonly strID_tip: number;
}

/**
 * The parts shared by variants of one function. `fundsOfGetway` later tells the groups apart by
 * `getway`.
 */
const plain = { getway: Func.monthFund, strID_rule: 320000580, strID_tip: 320000586 };
const festive = { getway: Func.monthFundVariants, strID_rule: 320000585, strID_tip: 320000587 };

/**
 * The suffix goes before the ending: `_1` gives `ywbg623_1_png` for the list.
 */
const grounds = (suffix: string, strokeColor_time: number) => ({
  img_list: `ywbg623${suffix}_png`,
  img_time: `ywbg624${suffix}_png`,
  img_tbl: `ywbg625${suffix}_png`,
  strokeColor_time,
});

/**
 * The order matters: searches for an open or buyable fund take the first match, so 2612 goes
 * before 2622. The first entry also serves as the fallback of `variantOf`.
 */
export const FUND_VARIANTS: readonly FundVariant[] = [
  { acts: [2612, 2613, 2614], img_bg: 'yw121_1_jpg', img_desc: 'ywwd39_1_png', ...grounds('', 0x8f1612), ...plain },
  { acts: [2622, 2623, 2624], img_bg: 'yw121_2_jpg', img_desc: 'ywwd392_2_png', ...grounds('', 0x8f1612), ...plain },
  { acts: [4412, 4413, 4414], img_bg: 'yw121_1_1_jpg', img_desc: 'ywwd392_2_1_png', ...grounds('_1', 0x081e6b), ...festive },
  { acts: [4422, 4423, 4424], img_bg: 'yw121_1_2_jpg', img_desc: 'ywwd392_2_2_png', ...grounds('_2', 0x280a5e), ...festive },
];

/**
 * 4413 finds the third entry. An id in no entry gets the first, so callers need no test for
 * undefined.
 */
export const variantOf = (actId: number): FundVariant => FUND_VARIANTS.find(({ acts }) => acts.includes(actId)) ?? FUND_VARIANTS[0];

/**
 * Keeps the order of the table and gives an empty list for a function without funds.
 */
export const fundsOfGetway = (func: number): number[] => FUND_VARIANTS.flatMap(({ getway, acts }) => (getway === func ? acts : []));
