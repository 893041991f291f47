/** The data and the requests of the sign-in through the search. */

import { s_month_sign_award, type s_month_sign_award_item } from '#game/data/tables/s_month_sign_award';
import { s_month_sign_gift, type s_month_sign_gift_item } from '#game/data/tables/s_month_sign_gift';
import { BitTest } from '#game/model/bits';
import { msUntil } from '#game/model/packedTimes';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MonthSignInMgr, SignKind } from '#game/ui/activity/monthSignIn/MonthSignInMgr';
import { DAY_MS } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { parseSignInfo } from '#wire/MsgVD';
import { PlayerFlag } from '#wire/PlayerFlag';
import type { SearchStanding } from './searchRules';

/** The rows for this sign-in do not depend on the month. */
const ANY_MONTH = 0;
const HHMM = 10_000;

const record = () => MonthSignInMgr.Ins.GetSignInfo(SignKind.search);

export const searchDays = (): s_month_sign_gift_item[] => s_month_sign_gift.Ins.QueryMonth(SignKind.search, ANY_MONTH);
export const searchDayNum = (): number => s_month_sign_gift.Ins.QueryDayNum(SignKind.search, ANY_MONTH);
export const searchAwards = (): s_month_sign_award_item[] => s_month_sign_award.Ins.QueryMonth(SignKind.search, ANY_MONTH);

/**
 * The record holds one number for all awards, the sign count up to which they are taken. If it is
 * 7, the awards for 3 and 7 are taken and one for 14 is not.
 */
export const isAwardTaken = (award: s_month_sign_award_item): boolean => award.sk_sign_count <= record().searchSignPhaseAward;
/**
 * Compares with the days whose gifts are claimed, not with the days signed. With 7 signs but only
 * 6 claimed, the award for 7 is not due yet.
 */
export const isAwardDue = (award: s_month_sign_award_item): boolean =>
  !isAwardTaken(award) && award.sk_sign_count <= record().searchSignRecvDays;

export function searchStanding(): SearchStanding {
  const flags = ZXComAttrMgr.Ins.Query(Attr.flags, 0);
  return {
    signs: record().searchSignDays,
    claimed: record().searchSignRecvDays,
    daysBegun: GetSigedBegDay(),
    isSigned: BitTest(flags, PlayerFlag.searchSigned),
    isReSignOver: BitTest(flags, PlayerFlag.searchReSignOver),
  };
}

/**
 * The factor appends four zeros to the date, which stand for midnight. The time until then is
 * negative once it has passed, hence the minus sign. At 1.5 days after that midnight, the result
 * is rounded up to 2, the second day.
 */
function GetSigedBegDay(): number {
  return Math.ceil(-msUntil(record().searchSignBeginDate * HHMM) / DAY_MS);
}

/**
 * Shared by the three requests below, with one parser for their answers. The sign-in that
 * SetEnterBySearch sends does not go through it.
 */
const guard = new RequestGuard(parseSignInfo);

export const claimDay = (): boolean => guard.send(MsgCommon.CreateSearchSign_RecvGiftReq());
export const reSign = (): boolean => guard.send(MsgCommon.CreateSearchSign_SignBackReq());
export const claimAward = (signCount: number): boolean => guard.send(MsgCommon.CreateSearchSign_RecvPhaseAward(signCount));
