/** The rules for activities' red dots that read only the model. Pages register the rules that need a page. */

import { s_activity_config } from '#game/data/tables/s_activity_config';
import { s_en_activity_config } from '#game/data/tables/s_en_activity_config';
import { s_lottery } from '#game/data/tables/s_lottery';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { s_soul_lottery } from '#game/data/tables/s_soul_lottery';
import { AcrData_WeekFund } from '#game/model/AcrData_WeekFund';
import { ActData_ActBoss } from '#game/model/ActData_ActBoss';
import { ActData_ZeroRmb } from '#game/model/ActData_ZeroRmb';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { BitTest } from '#game/model/bits';
import { msUntil } from '#game/model/packedTimes';
import { ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { actRange } from '#game/ui/activity/frame/registry';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { Act } from '#wire/Act';
import { Item } from '#wire/Item';

/** Activities for login days. A tab has a dot only if the player has logged in on its day. */
export const LOGIN_BIT_ACTS: readonly number[] = [642, 666, 667, 668, 669, 671];

const WITH_EXTRA_GIFT = 55;
/** Funds that are bought for diamonds, in addition to the weekly ones. */
const DIAMOND_FUNDS = [219, 220, 221, 222];
const SOUL_LOTTERIES = [252, 253];
const LUCKY_BOXES = [
  { actId: 643, lottery: 11 },
  { actId: 644, lottery: 12 },
];
const RECHARGE_GOAL = 2626;
const QUICK_FIGHTS = [166, Act.rapidPassPaid];

const isOpen = (actId: number) => ActInfoMgr.Ins.IsOpen(actId);
const canGet = (actId: number) => ActInfoMgr.Ins.QueryIsCanGet(actId);

export const msToEnd = ({ endTime }: ActInfo): number => msUntil(endTime);

/** An activity in which the player can still draw or buy. After its end, it may stay open for claims only. */
export function runningInfo(actId: number): ActInfo | undefined {
  const info = isOpen(actId) ? ActInfoMgr.Ins.QueryActInfo(actId) : undefined;
  return info && msToEnd(info) > 0 ? info : undefined;
}

/** The activities of open groups in which something can be claimed. */
export function claimableActs(): number[] {
  const rows = [s_activity_config.Ins, s_en_activity_config.Ins].flatMap((table) => Object.values(table.QueryAll()).flat());
  return rows
    .filter(({ sk_actID, sk_actwnd }) => isOpen(sk_actID) && ActInfoMgr.Ins.IsOpenActWnd(sk_actwnd) && isClaimable(sk_actID))
    .map(({ sk_actID }) => sk_actID);
}

function isClaimable(actId: number): boolean {
  if (ActData_ZeroRmb.IsActID(actId)) return ActData_ZeroRmb.IsCanGet(actId);
  const info = ActInfoMgr.Ins.QueryActInfo(actId);
  if (actId === Act.paysAfterwards) return !!info && msToEnd(info) <= 0 && canGet(actId);
  return canGet(actId) || (actId === WITH_EXTRA_GIFT && ActInfoMgr.Ins.QueryExtralGiftCanGet(actId));
}

/** The activities that have a dot by a rule of their own, even if no group lists them. */
export function actionableActs(): number[] {
  const hasTicket = (lottery: number) => holds(s_lottery.Ins.Query(lottery)?.sk_replace_cost_itemtype, 1);
  const openBoxes = LUCKY_BOXES.filter(({ actId }) => isOpen(actId));
  // If a box has something to claim, those after it have no dot.
  const lastBox = openBoxes.findIndex(({ actId }) => canGet(actId));
  const boxes = openBoxes
    .slice(0, lastBox + 1 || undefined)
    .filter(({ actId, lottery }) => canGet(actId) || (runningInfo(actId) && hasTicket(lottery)));
  return [
    ...[...DIAMOND_FUNDS, ...AcrData_WeekFund.ArrAct].filter(canBuyFund),
    ...SOUL_LOTTERIES.filter(
      (actId) => (runningInfo(actId)?.i64FlagExtra1 ?? Number.POSITIVE_INFINITY) < (s_soul_lottery.Ins.Query(actId)?.sk_free_num ?? 0),
    ),
    ...(isOpen(Act.openingPay) && [Act.openingPay, Act.loginGift].some(canGet) ? [Act.openingPay] : []),
    ...boxes.map(({ actId }) => actId),
    ...actRange(280, 299).filter(ActData_ZeroRmb.IsCanGet),
    ...(isOpen(RECHARGE_GOAL) && ActInfoMgr.Ins.QueryIsCanGetID(RECHARGE_GOAL) ? [RECHARGE_GOAL] : []),
  ];
}

function canBuyFund(actId: number): boolean {
  const info = runningInfo(actId);
  return !!info && info.i64FlagExtra1 >= info.u32Param2 && !info.i64FlagExtra2 && CheckItemNum(Item.diamonds, info.u32Param3);
}

/** The open boss activity, if a map of it is still to be passed. */
export function unbeatenBossAct(): number | undefined {
  const actId = ActData_ActBoss.GetCurActID();
  const passed = actId && ZXActivityMapMgr.Ins.GetPassMapbyAType(ActData_ActBoss.GetMapType(actId));
  return actId && s_sgmap.Ins.Query(passed + 1) ? actId : undefined;
}

/** Whether the player has this amount of an item. For item type 0 the answer is always no. */
export const holds = (itemType: number | undefined, amount: number): boolean => !!itemType && CheckItemNum(itemType, amount);

/** Whether a free draw is available, or the player has the items for a draw. Diamonds do not count. */
export function canDraw(lottery: number): boolean {
  const row = s_lottery.Ins.Query(lottery);
  if (!row) return false;
  const { Ins: lotteries } = ZXLotteryMgr;
  if (lotteries.GetFreeNum(lottery) > 0 && TimeSeviceGet.Ins.NowSec >= lotteries.GetFreeTime(lottery)) return true;
  return (
    row.sk_cost_itemtype !== Item.diamonds && (holds(row.sk_cost_itemtype, row.sk_cost_itemnum) || holds(row.sk_replace_cost_itemtype, 1))
  );
}

/** Whether the player can claim the reward of a day on which he has logged in. */
export function hasLoggedDay(actId: number): boolean {
  const info = actId ? ActInfoMgr.Ins.QueryActInfo(actId) : undefined;
  return !!info?.ArrActItem.some(
    ({ id }, day) => ActInfoMgr.Ins.QueryActItemPrg(actId, id)?.hasGet === false && BitTest(info.i64FlagExtra1, day),
  );
}

/** The rules that are checked last, each time somebody asks for the dot. */
export function hasLateDot(actId: number): boolean {
  if (QUICK_FIGHTS.includes(actId)) return QUICK_FIGHTS.some(canGet);
  if (LOGIN_BIT_ACTS.includes(actId)) return hasLoggedDay(actId);
  if (actId === Act.fortuneCat) return ActInfoMgr.Ins.QueryFCCanPay();
  if (actId === Act.onlineTime) return canGet(actId);
  const isEnvelopeReward = (actId >= 5000 && actId <= 5004) || (actId >= 11000 && actId <= 11002);
  const line = isEnvelopeReward ? ActInfoMgr.Ins.QueryDoing(actId) : undefined;
  return !!line && ActInfoMgr.Ins.QueryIsCanGet(actId, line.id);
}
