/** What the model knows of the month sign-in, and its requests. */

import { IsPayClosed } from '#core/host/ZXGameAdp';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_config } from '#game/data/tables/s_config';
import { s_month_sign_award, type s_month_sign_award_item } from '#game/data/tables/s_month_sign_award';
import { s_month_sign_gift, type s_month_sign_gift_item } from '#game/data/tables/s_month_sign_gift';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { BitTest } from '#game/model/bits';
import { amountHeld, ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { AchieveGroup } from '#wire/AchieveGroup';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { parseSignInfo } from '#wire/MsgVD';
import { PlayerFlag } from '#wire/PlayerFlag';
import { MonthSignInMgr, SignKind } from './MonthSignInMgr';
import type { SignStanding } from './signRules';

/** Today's recharge is counted in tenths of the unit of money. */
export const TENTHS = 10;

const record = () => MonthSignInMgr.Ins.GetSignInfo(SignKind.month);
const month = () => TimeSeviceGet.Ins.clock.month;
const dailyPoints = () => s_achieve.Ins.QueryCurAchieve(AchieveType.dailyPoints, AchieveGroup.daily)?.GetCurVal();

/** A reward for each day of the month. The rows that all months share are made for 31 days. */
export function daysOfMonth(): s_month_sign_gift_item[] {
  const { clock, calendar } = TimeSeviceGet.Ins;
  const lastDay = calendar.clockAt(calendar.timeOf(clock.year, clock.month + 1, 0)).day;
  return s_month_sign_gift.Ins.QueryMonth(SignKind.month, clock.month).filter(({ sk_day }) => sk_day <= lastDay);
}
export const awardsOfMonth = (): s_month_sign_award_item[] => s_month_sign_award.Ins.QueryMonth(SignKind.month, month());

export const isAwardTaken = ({ sk_sign_count }: s_month_sign_award_item): boolean => sk_sign_count <= record().receiveIdx;
export const isAwardDue = (award: s_month_sign_award_item): boolean => !isAwardTaken(award) && award.sk_sign_count <= record().monthSignDay;

/** Whether the daily points are known. Without them there is no sign-in. */
export const hasDailyPoints = (): boolean => dailyPoints() !== undefined;
export const isDailyActivityFull = (): boolean => (dailyPoints() ?? 0) >= ZX_GLOBAL.GetDailyMaxVal();
export const rechargedToday = (): number => amountHeld(Attr.rechargedToday);

export function signStanding(): SignStanding {
  const has = (bit: number) => BitTest(ZXComAttrMgr.Ins.Query(Attr.flags, 0), bit);
  return {
    signs: record().monthSignDay,
    today: TimeSeviceGet.Ins.clock.day,
    isSigned: has(PlayerFlag.monthSigned),
    isSignExtraTaken: has(PlayerFlag.monthSignExtra),
    isReSigned: has(PlayerFlag.monthReSigned),
    isReSignExtraTaken: has(PlayerFlag.monthReSignExtra),
    paidForSign: rechargedToday() > ZX_GLOBAL.SiGN_GETMORE_RMB,
    paidForReSign: rechargedToday() >= ZX_GLOBAL.RESiGN_GETMORE_RMB,
    isPayClosed: IsPayClosed(),
  };
}

/** Whether a sign, a re-sign, an extra reward or an award waits. */
export function hasSignDot(): boolean {
  if (!FuncOpen(Func.activityHub) || !hasDailyPoints()) return false;
  const { signs, today, isSigned, isSignExtraTaken, isReSigned, isReSignExtraTaken, paidForSign } = signStanding();
  const reSignWaits = isReSigned
    ? !isReSignExtraTaken && rechargedToday() >= TENTHS * s_config.Ins.QueryVal('MONTH_RESIGN_RMB')
    : isDailyActivityFull() && signs < today;
  return !isSigned || (!isSignExtraTaken && paidForSign) || reSignWaits || awardsOfMonth().some(isAwardDue);
}

const guard = new RequestGuard(parseSignInfo);

/** A second request of the same kind claims the extra reward of the sign or re-sign. */
export const sign = (): boolean => guard.send(MsgVD.CreateMonthSignGiftReq());
export const reSign = (): boolean => guard.send(MsgVD.CreateMonthSignGiftReq(1));
export const claimAward = (signCount: number): boolean => guard.send(MsgVD.CreateMonthSignGiftReceiveReq(signCount));
