/** How a draw of `s_lottery` is paid, and how its button says so. */

import { strFormat, strGet, strHtmlFormateParse } from '#core/base/strings';
import type { s_lottery_item } from '#game/data/tables/s_lottery';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { show } from '#game/ui/common/fill';
import { showPrice } from '#game/ui/shop/goods/prices';
import { SECOND_MS } from '#platform/time/durations';
import type { Button } from '#platform/ui/controls/Button';
import type { Label } from '#platform/ui/Label';

const FREE = 20000020;
const FREE_IN = 320000031;
const FREE_DRAWS_LEFT = 320000261;

/** The lottery types of activities: keys of `s_lottery`. */
export const Lottery = { runeMine: 10, snatcher: 13, talentBox: 14, goldenEgg: 15, compass: 16, magicCall: 18 } as const;

export interface Payment {
  readonly way: 'free' | 'replacement' | 'cost';
  readonly itemType: number;
  readonly amount: number;
}

/** What a page accepts beside the cost item. */
export interface Ways {
  readonly isFree?: boolean;
  readonly replaces?: boolean;
}

export const replacementOf = (row: s_lottery_item, multi: boolean): Payment => ({
  way: 'replacement',
  itemType: row.sk_replace_cost_itemtype,
  amount: multi ? row.sk_multi_replace_cost_num : 1,
});

export const isCovered = ({ way, itemType, amount }: Payment): boolean => way === 'free' || (!!itemType && amountHeld(itemType) >= amount);

/** The first that applies: a free draw, replacement items, the cost item. A multi draw is never free. */
export function paymentOf(row: s_lottery_item, multi: boolean, { isFree, replaces }: Ways): Payment {
  if (isFree && !multi) return { way: 'free', itemType: 0, amount: 0 };
  const replacement = replacementOf(row, multi);
  if (replaces && (isCovered(replacement) || !row.sk_cost_itemtype)) return replacement;
  return { way: 'cost', itemType: row.sk_cost_itemtype, amount: multi ? row.sk_multi_cost_itemnum : row.sk_cost_itemnum };
}

const secondsToFree = (lottery: number): number => ZXLotteryMgr.Ins.GetFreeTime(lottery) - TimeSeviceGet.Ins.NowSec;
const hasFreeDraws = (lottery: number): boolean => ZXLotteryMgr.Ins.GetFreeNum(lottery) > 0;

/** Whether the wait for a free draw is over. */
export const isFreeNow = (lottery: number): boolean => hasFreeDraws(lottery) && secondsToFree(lottery) < 0;
/** Like `isFreeNow`, but true one second earlier. */
export const IsFree = (lottery: number): boolean => hasFreeDraws(lottery) && secondsToFree(lottery) <= 0;

/** Options for a page whose button may say "Free": the button's parts must be there when it is first drawn. */
export const WITH_FREE_BUTTON = { needSkins: ['btn_drawOneSkin'] };

/** Shows the price of a draw on a button made by `t:LotteryButton`. */
export function showPayment(button: Button, { way, itemType, amount }: Payment): void {
  showPrice(button, way === 'free' ? strGet(FREE) : amount, itemType);
  show(button, 'imgBak', way !== 'free');
}

/**
 * If a free draw `isDue`, shows how many are left. If not, shows the time until the next one, or until midnight after the last one of the
 * day.
 */
export function showFreeDraws(label: Label, { sk_id: lottery, sk_free_num }: s_lottery_item, isDue: boolean): void {
  const waitMs = hasFreeDraws(lottery) ? secondsToFree(lottery) * SECOND_MS : TimeSeviceGet.Ins.GetCurToNextDayTm();
  if (isDue) label.text = strFormat(FREE_DRAWS_LEFT, ZXLotteryMgr.Ins.GetFreeNum(lottery), sk_free_num);
  else label.textFlow = strHtmlFormateParse(FREE_IN, getTimeLeft2Str(waitMs));
}
