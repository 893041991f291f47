/** What draws in the recruitment hall cost. Whatever shows a price or sends a draw uses this. */

import type { s_lottery_item } from '#game/data/tables/s_lottery';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { amountHeld, ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { Attr } from '#wire/Attr';

export const DrawKind = { common: 1, diamond: 2, friendship: 8 } as const;

/** The VIP privilege that says how many draws of ten cost half the diamonds each day. */
export const HALF_PRICE_PRIVILEGE = 28;

export interface DrawPrice {
  readonly way: 'free' | 'replacement' | 'cost';
  readonly itemType: number;
  readonly amount: number;
}

export const hasHalfPrice = (): boolean => ZXComAttrMgr.Ins.Query(Attr.halfPriceTenDraws, 0) < s_vip2.Ins.QueryVipNum(HALF_PRICE_PRIVILEGE);

export const isFreeDrawDue = (kind: number): boolean =>
  ZXLotteryMgr.Ins.GetFreeNum(kind) > 0 && ZXLotteryMgr.Ins.GetFreeTime(kind) <= TimeSeviceGet.Ins.NowSec;

export function priceOfDraw(row: s_lottery_item, ten: boolean, mayReplace = true): DrawPrice {
  if (!ten && isFreeDrawDue(row.sk_id)) return { way: 'free', itemType: 0, amount: 0 };
  const isDiamond = row.sk_id === DrawKind.diamond;
  const replacement = row.sk_replace_cost_itemtype;
  const needed = ten ? (isDiamond ? row.sk_multi_replace_cost_num : row.sk_multi_num) : 1;
  if (mayReplace && replacement && amountHeld(replacement) >= needed) return { way: 'replacement', itemType: replacement, amount: needed };
  const multiCost = row.sk_multi_cost_itemnum / (isDiamond && hasHalfPrice() ? 2 : 1);
  return { way: 'cost', itemType: row.sk_cost_itemtype, amount: ten ? multiCost : row.sk_cost_itemnum };
}
