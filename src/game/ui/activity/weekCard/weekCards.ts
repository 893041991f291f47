/** A week card is bought once, and then brings a reward each day until it runs out. */
import { s_week_card } from '#game/data/tables/s_week_card';
import { getTimeday } from '#game/model/timeTexts';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Msgh5new } from '#game/msg/Msgh5new';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { DoAddRmb } from '#game/ui/shop/pay/DoAddRmb';
import { SECOND_MS } from '#platform/time/durations';
import { Evt } from '#wire/Evt';
import { WEEK_CARD_ATTRIBUTES } from '#wire/WeekCard';
import { type WeekCardInfo, WeekCardMgr } from './WeekCardMgr';

export interface WeekCardState {
  readonly isActive: boolean;
  /** Whether the card is active and today's reward is not claimed. */
  readonly canClaim: boolean;
  /** Whole days: 0 on its last day. */
  readonly daysLeft: number;
}

const claiming = new ClaimGuard(Evt.weekCardsChanged);

export function weekCardOf(cardType: number): WeekCardState {
  const { nEndTime = 0, u8IsSign = 0 } = recordOf(cardType) ?? {};
  const leftS = nEndTime - TimeSeviceGet.Ins.NowSec;
  return { isActive: leftS > 0, canClaim: leftS > 0 && !u8IsSign, daysLeft: getTimeday(Math.max(0, leftS) * SECOND_MS) };
}

/** Does what a card's button says: buys the card, or claims today's reward. */
export function buyOrClaim(cardType: number): void {
  const { isActive, canClaim } = weekCardOf(cardType);
  if (!isActive) DoAddRmb(s_week_card.Ins.GetGrade(cardType));
  else if (canClaim) claiming.send(Msgh5new.CreateGetDailyWeekCardAwardReq(cardType));
}

/** Call when the attribute of a week card has changed: for the first two cards that may be the only answer to a claim. */
export const endWaitForClaim = (): void => claiming.free();

function recordOf(cardType: number): WeekCardInfo | undefined {
  const attributes = WEEK_CARD_ATTRIBUTES[cardType];
  if (!attributes) return WeekCardMgr.Ins.GetInfo(cardType);
  return { nEndTime: ZXComAttrMgr.Ins.Query(attributes.end, 0), u8IsSign: ZXComAttrMgr.Ins.Query(attributes.claimed, 0) };
}
