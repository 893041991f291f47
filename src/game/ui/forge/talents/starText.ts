import { strHtmlFormat, strHtmlParse } from '#core/base/strings';
import type { s_card_talent_lev_item } from '#game/data/tables/s_card_talent_lev';
import type { TextRun } from '#platform/text/TextRun';

const LEVEL_LIMIT = 22000456;
const BONUS_GROWS = 22000455;

/**
 * Tells what a star brings: the highest level, which is that of `top`, and how much the star adds to its bonus (`rateGain`, in
 * ten-thousandths).
 */
export function starText(top: s_card_talent_lev_item, rateGain: number): TextRun[] {
  const bonus = top.sk_base_attr_add_rate ? ` \n${strHtmlFormat(BONUS_GROWS, rateGain / 100)}` : '';
  return strHtmlParse(strHtmlFormat(LEVEL_LIMIT, top.sk_lev) + bonus);
}
