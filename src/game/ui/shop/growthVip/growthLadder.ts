/** The rules of the growth VIP, for its windows and its red dot. */

import type { s_achieve_item } from '#game/data/tables/s_achieve';
import { s_growth_vip } from '#game/data/tables/s_growth_vip';
import { type AchiState, GetAchiState } from '#game/flag/achi';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { getWnd } from '#game/ui/getWnd';
import { Attr } from '#wire/Attr';
import { ZxGrowthVipGitfMgr } from './ZxGrowthVipGitfMgr';

/** The number of the month card, whose holders get a second gift each day. */
export const MONTH_CARD = 1;

export const growthLevel = (): number => ZXComAttrMgr.Ins.Query(Attr.growthVipLevel, 0);

export const hasMonthCard = (): boolean => getWnd('WndAct_MonthCard').IsActivated(MONTH_CARD);

/** The conditions for the next level. Undefined at the highest level. */
export const nextConditions = (): readonly s_achieve_item[] | undefined => s_growth_vip.Ins.Query(growthLevel() + 1)?.arrAchiType;

export const conditionsIn = (state: AchiState): s_achieve_item[] =>
  (nextConditions() ?? []).filter(({ sk_id }) => GetAchiState(sk_id, false) === state);

/** Whether the player can receive one of today's gifts. */
export function giftWaits(): boolean {
  const gifts = ZxGrowthVipGitfMgr.Ins.GetVipGiftInfo();
  return !!gifts && (!gifts.nFreeRecv || (!gifts.nMonthCardRecv && hasMonthCard()));
}
