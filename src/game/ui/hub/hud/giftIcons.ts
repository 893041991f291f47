/** The icons of offers and gifts beside the map. Each is visible while its offer lasts. */

import { IsPayClosed } from '#core/host/ZXGameAdp';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_config } from '#game/data/tables/s_config';
import { s_crazy_lottery } from '#game/data/tables/s_crazy_lottery';
import { s_fight_order_task } from '#game/data/tables/s_fight_order_task';
import { s_vip_treasure } from '#game/data/tables/s_vip_treasure';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { BitTest } from '#game/model/bits';
import { msUntil } from '#game/model/packedTimes';
import { OrderState, RewardOrderMgr } from '#game/model/RewardOrderMgr';
import { msUntilSrvDay } from '#game/model/time';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { Offers, PACKS_GROUP } from '#game/ui/activity/offers/offerKinds';
import { TimeLimitedGiftMgr } from '#game/ui/activity/offers/TimeLimitedGiftMgr';
import { hasPaid } from '#game/ui/common/money';
import { getWnd } from '#game/ui/getWnd';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { USER_LIMIT_GIFT_TYPE, ZxLimitgiftMgr } from '#game/ui/shop/limitedGifts/ZxLimitgiftMgr';
import { SurprisedGiftMgr } from '#game/ui/shop/packs/SurprisedGiftMgr';
import { RechargeTab } from '#game/ui/shop/recharge/RechargePage';
import { DAY_MS } from '#platform/time/durations';
import { AchieveType } from '#wire/AchieveType';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { UserData } from '#wire/UserData';
import { UserRecord } from '#wire/UserRecord';
import { type Icon, type IconLook, timeLeftOf } from './icons';

const acts = () => ActInfoMgr.Ins;

/** An icon that disappears when the time is up. */
const until = (left: number | undefined, dot?: boolean): IconLook | undefined =>
  left !== undefined && left > 0 ? { left, dot } : undefined;
/** Like `until`, but the icon is still visible in the last second. */
const through = (left: number | undefined): IconLook | undefined => (left !== undefined && left >= 0 ? { left } : undefined);

/** The time left of an activity that is open and still has something to buy; otherwise undefined. */
function sellingOf(activity: number): number | undefined {
  const info = acts().IsOpen(activity) ? acts().QueryActInfo(activity) : undefined;
  return info && info.curPrg < info.ArrActItem.length ? timeLeftOf(activity) : undefined;
}

// ---- the first purchase

function firstPay(): IconLook | undefined {
  const [info, state] = [Act.firstPay, Act.firstPayTier3].map((activity) => acts().QueryActInfo(activity));
  if (!acts().IsOpen(Act.firstPay) || !info || !state) return undefined;
  const isMade = !!state.i64FlagExtra1;
  const waits = (...activities: number[]) => activities.some((activity) => acts().QueryIsCanGet(activity));
  if (isMade && !waits(Act.firstPay, Act.firstPayTier2, Act.firstPayTier3)) return undefined;
  return { dot: waits(Act.firstPay, Act.firstPayTier3), shines: !isMade };
}

/** Whether the icon has a bubble: for some days, until the player has paid or looked at the offer. */
export function hasFirstPayTip(): boolean {
  const start = UserDataMgr.Ins.GetData(UserData.firstPayTipStart);
  if (!start || !FuncOpen(Func.firstPayTip) || getWnd('WndFirstPay').IsVisite() || hasPaid()) return false;
  return start * 1000 + s_config.Ins.QueryVal('FIRST_PAY_IMG_SHOW_END_TIME') * DAY_MS > TimeSeviceGet.Ins.now;
}

// ---- others with rules of their own

function timeBox(): IconLook | undefined | 'unknown' {
  const isOpen = acts().IsOpen(Act.timeBox);
  if (!FuncPreShow(Func.timeBox) || BattleMgr.Ins.IsInBattle(false)) return undefined;
  if (isOpen && !acts().QueryActInfo(Act.timeBox)) return 'unknown';
  return acts().QueryIsDone(Act.timeBox) ? undefined : { dot: acts().QueryIsCanGet(Act.timeBox), shines: isOpen };
}

function dailyCash(): IconLook | undefined {
  const activity = hasPaid() ? getWnd('WndDailyCash').GetOpenActID() : 0;
  return activity ? { dot: acts().QueryIsCanGet(activity) } : undefined;
}

function surprisedGift(): IconLook | undefined {
  return FuncPreShow(Func.recharge) ? until(1000 * SurprisedGiftMgr.Ins.GetEndTm() - TimeSeviceGet.Ins.now) : undefined;
}

function timeLimit(): IconLook | undefined {
  const isShown = FuncPreShow(Func.recharge) && FuncPreShow(Func.timeLimitedPacks);
  return isShown ? until(TimeLimitedGiftMgr.Ins.GetEarliestEndTime() - TimeSeviceGet.Ins.now) : undefined;
}

function four(): IconLook | undefined {
  return hasPaid() && acts().IsOpen(Act.fourFoldRecharge) && acts().QueryActInfo(Act.fourFoldRecharge)?.i64FlagExtra1 === 0
    ? through(timeLeftOf(Act.fourFoldRecharge))
    : undefined;
}

function welcome(): IconLook | undefined {
  const info = acts().IsOpen(Act.welcomeGift) ? acts().QueryActInfo(Act.welcomeGift) : undefined;
  const goal = info?.ArrActItem[0]?.maxPrg ?? Number.POSITIVE_INFINITY;
  return info && info.curPrg < goal ? through(timeLeftOf(Act.welcomeGift)) : undefined;
}

function returnGift(): IconLook | undefined {
  const info = acts().IsOpen(Act.rebate) ? acts().QueryActInfo(Act.rebate) : undefined;
  const offer = info && ZX_GLOBAL.ReturnGiftByVip[getWnd('WndActReturnGift').GetGiftByVip(info.i64FlagExtra3)];
  return offer && info.i64FlagExtra2 < offer.NeedEmoney ? through(timeLeftOf(Act.rebate)) : undefined;
}

function surpriseOrder(): IconLook | undefined {
  for (const activity of Offers.surpriseOrder) {
    const look = through(sellingOf(activity));
    if (look) return look;
  }
  return undefined;
}

const SERVICE_RECHARGES = [164, 165, 168];

/** Only the first open activity counts, even if its data has not arrived. */
function openingRecharge(): IconLook | undefined {
  const activity = SERVICE_RECHARGES.find((one) => acts().IsOpen(one));
  if (!activity) return undefined;
  const info = acts().QueryActInfo(activity);
  if (!info) return {};
  const left = msUntil(info.endTime);
  // What was bought can still be claimed after the end.
  return until(left <= 0 && acts().QueryIsCanGet(activity) ? msUntil(info.endShowTime) : left);
}

function vipOrder(): IconLook | undefined {
  const offer = UserDataMgr.Ins.GetUserDataInfo(UserRecord.vipLevelGift);
  const [level, start, isClaimed] = [0, 1, 2].map((slot) => offer.GetData(slot));
  const treasure = s_vip_treasure.Ins.QueryByLev(level)[0];
  if (!treasure || isClaimed || !FuncOpen(Func.vipLevelGift)) return undefined;
  return until(1000 * (start + treasure.sk_valid_time) - TimeSeviceGet.Ins.now);
}

function limitedGift(kind: USER_LIMIT_GIFT_TYPE): IconLook | undefined {
  const offer = ZxLimitgiftMgr.Ins.GetData(kind);
  return offer && !offer.ReceiverGift ? until(ZxLimitgiftMgr.Ins.GetTimeLeft(kind)) : undefined;
}

function backGift(): IconLook | undefined {
  const info = acts().QueryActInfo(Act.backGift);
  return info && info.curPrg < info.u32Param5 && hasPaid() ? until(timeLeftOf(Act.backGift)) : undefined;
}

function once(): IconLook | undefined {
  const { ActType: activity } = getWnd('WndAct_DailyRuLeiChong');
  if (!acts().QueryActInfo(activity) || !FuncOpen(Func.dailyRecharge) || !getWnd('WndAct_DailyRuLeiChong').CanBuy()) return undefined;
  return until(timeLeftOf(activity));
}

function diamond(): IconLook | undefined {
  const { ActType: activity } = getWnd('Wnd_LevelSingleCharge');
  if (!activity || !FuncOpen(Func.dailyRechargeOpens)) return undefined;
  const info = acts().QueryActInfo(activity);
  const last = info?.ArrActItem.at(-1);
  return info && last && info.curPrg >= last.maxPrg ? undefined : { left: timeLeftOf(activity) };
}

// ---- reward orders

const MAIN_LINE_ORDER = 1;
const ORDERS = [MAIN_LINE_ORDER, 2];

function fightOrder(): IconLook | undefined {
  const orders = RewardOrderMgr.Ins;
  if (!FuncOpen(Func.mainLineOrder) || !orders.CheckOpen(MAIN_LINE_ORDER)) return undefined;
  return { dot: orders.IsCanGet(MAIN_LINE_ORDER) };
}

/** Whether an order has a reward to claim at its current stage. Paid rewards count only if the player has bought the order. */
export function hasOrderReward(): boolean {
  const orders = RewardOrderMgr.Ins;
  return ORDERS.some((order) => {
    const sides = orders.IsBuy(order) ? [false, true] : [false];
    const tasks = s_fight_order_task.Ins.QueryList(order, orders.GetUserOrderInfo(order)?.nStage ?? 1);
    return tasks.some((task) => sides.some((paid) => orders.GetTaskState(task, paid) === OrderState.claimable));
  });
}

// ---- the crazy draws

const CRAZY_DAYS = 7;
const CRAZY_ROUNDS = 5;

function crazy(): IconLook | undefined {
  const hasClimbed = ZXActivityMapMgr.Ins.GetPassMapbyAType(MapType.trialTower) >= ZX_GLOBAL.CRAZY_LOTTERY_MAP;
  return hasClimbed ? until(msUntilSrvDay(CRAZY_DAYS + 1), hasCrazyDot()) : undefined;
}

/** Whether a step of the round can be claimed, or its draw is still to be made. */
export function hasCrazyDot(): boolean {
  const record = UserDataMgr.Ins.GetUserDataInfo(UserRecord.crazyLottery);
  const [round, claimed, isDrawn] = [record.GetData(0) + 1, record.GetData(1), record.GetData(2)];
  if (round > CRAZY_ROUNDS) return false;
  if ([4, 3, 2, 1].some((step) => !BitTest(claimed, step))) return true;
  if (hasPaid() && !BitTest(claimed, 5)) return true;
  const draw = s_crazy_lottery.Ins.QueryByRound(round)?.[0];
  return !!draw && getWnd('Wnd_Crazy_Ten').AchieveGet(draw) && !isDrawn;
}

// ---- quick fights

/** The privilege cards for quick fights, with their pictures and where each is sold. */
const QUICK_FIGHT_CARDS = [
  { expiry: Attr.quickFightCard2Expiry, picture: 'ywbattlewd019_13_1_png', open: () => getWnd('WndActivityQuickFight').Open() },
  {
    expiry: Attr.quickFightCard1Expiry,
    picture: 'ywbattlewd019_13_2_png',
    open: () => getWnd('WndRmbMain').Open(RechargeTab.privileges),
  },
];

/** The first card that the player does not have. */
const missingCard = () => QUICK_FIGHT_CARDS.find(({ expiry }) => !ZXComAttrMgr.Ins.Query(expiry, 0));

function quickFight(): IconLook | undefined {
  const missing = missingCard();
  return missing && FuncOpen(Func.activityQuickFight) && !IsPayClosed() ? { picture: missing.picture } : undefined;
}

// ---- all of them

const LIMITED_GIFTS = [Evt.limitedGiftNewOffer, Evt.limitedGiftChanged];

export const giftIcons = {
  firstPay: {
    group: 'g_firstPay',
    button: 'btnFirstPay',
    dot: 'flag_firstPay',
    effect: 'effect_firstPay',
    look: firstPay,
    open: () => getWnd('WndFirstPay').Open(),
  },
  firstPayTip: {
    group: 'g_firstPay_tip',
    look: () => (firstPay()?.shines && hasFirstPayTip() ? {} : undefined),
    open: () => getWnd('WndFirstPay').Open(),
  },
  timeBox: {
    group: 'g_timeBox',
    button: 'btnTimeBox',
    dot: 'flag_timeBox',
    effect: 'effect_timeBox',
    look: timeBox,
    open: () => getWnd('WndAct_TimeBox').Open(),
  },
  dailyCash: {
    group: 'g_dailyCash',
    button: 'btnDailyCash',
    dot: 'flagDailyCash',
    look: dailyCash,
    open: () => getWnd('WndDailyCash').Open(),
  },
  surprisedGift: {
    group: 'g_surprisedgift',
    button: 'btnsurprisedgift',
    label: 'lbl_timeLimit0',
    look: surprisedGift,
    open: () => getWnd('WndActSurprisedGiftMain').OpenWnd(),
    changedBy: [Evt.surpriseGiftsArrived, Evt.surpriseGiftChanged],
  },
  timeLimit: {
    group: 'g_timeLimit',
    button: 'btnTimeLimit',
    label: 'lbl_timeLimit',
    look: timeLimit,
    open: () => getWnd('WndActMain').OpenWnd(PACKS_GROUP),
  },
  four: {
    group: 'g_four',
    button: 'btnfour',
    label: 'lbl_four',
    look: four,
    open: () => getWnd('WndActFourRecharge').Open(),
  },
  welcome: {
    group: 'g_welcome',
    button: 'btnwelcome',
    label: 'lbl_welcome',
    look: welcome,
    open: () => getWnd('WndActWelcomeGift').Open(),
  },
  returnGift: {
    group: 'g_return_order',
    button: 'btn_return',
    label: 'lbl_return',
    look: returnGift,
    open: () => getWnd('WndActReturnGift').Open(),
  },
  surpriseOrder: {
    group: 'g_surprise_order',
    button: 'btnSurpriseOrder',
    label: 'lbl_surprise_order',
    look: surpriseOrder,
    open: () => getWnd('WndAct_SurpriseOrder').Open(),
  },
  artifactOrder: {
    group: 'g_artifact_order',
    button: 'btnArtifact_order',
    label: 'lbl_artifact_order',
    look: () => through(sellingOf(Act.artifactOrder)),
    open: () => getWnd('WndAct_ArtifactOrder').Open(),
  },
  openingRecharge: {
    group: 'g_OpenServiceRecharge',
    label: 'timeOpenServiceRecharge',
    look: openingRecharge,
    open: () => getWnd('WndAct_OpenServiceRecharge').Open(),
  },
  vipOrder: {
    group: 'g_Vip_order',
    button: 'btnVip_order',
    label: 'lbl_Vip_order',
    look: vipOrder,
    open: () => getWnd('WndAct_VipLevGift').Open(),
  },
  limitOrder1: {
    group: 'g_limit_order1',
    button: 'btnLimit_order1',
    label: 'lbl_Limit_order1',
    look: () => limitedGift(USER_LIMIT_GIFT_TYPE.card_skin),
    open: () => getWnd('WndCardSkinGift').OpenWindow(),
    changedBy: LIMITED_GIFTS,
  },
  limitOrder2: {
    group: 'g_limit_order2',
    button: 'btnLimit_order2',
    label: 'lbl_Limit_order2',
    look: () => limitedGift(USER_LIMIT_GIFT_TYPE.tower),
    open: () => getWnd('WndEudemonsGift').OpenWindow(),
    changedBy: LIMITED_GIFTS,
  },
  limitOrder3: {
    group: 'g_limit_order3',
    button: 'btnLimit_order3',
    label: 'lbl_Limit_order3',
    look: () => limitedGift(USER_LIMIT_GIFT_TYPE.card_star),
    open: () => getWnd('WndCardStarGift').OpenWindow(),
    changedBy: LIMITED_GIFTS,
  },
  backGift: {
    group: 'g_back_gift',
    button: 'btnBackGift',
    label: 'lbl_BackGift',
    look: backGift,
    open: () => getWnd('WndActBackGift').Open(),
  },
  once: {
    group: 'g_once',
    button: 'btnonce',
    label: 'lbl_once',
    look: once,
    open: () => getWnd('WndAct_DailyRuLeiChong').Open(),
  },
  diamond: {
    group: 'g_diamond',
    label: 'lbl_diamond',
    look: diamond,
    open: () => getWnd('Wnd_LevelSingleCharge').Open(),
  },
  fightOrder: {
    group: 'g_FightOrder',
    button: 'btnFightOrder',
    dot: 'flagFightOrder',
    look: fightOrder,
    open: () => getWnd('WndRewardOrder').OpenWnd(),
    changedBy: [Evt.fightOrderChanged, Evt.fightOrderRewardAnswered],
  },
  fightOrderTime: {
    group: 'g_FightOrderTime',
    label: 'timeFightOrder',
    look: () => until(1000 * RewardOrderMgr.Ins.GetBuyLeftTime(MAIN_LINE_ORDER)),
  },
  crazy: {
    group: 'g_crazy_lottery',
    button: 'btn_carzy_lottery',
    label: 'crazy_lottery_time',
    dot: 'flag_crazy_lottery',
    look: crazy,
    open: () => getWnd('Wnd_Crazy_Ten').OpenWnd(),
  },
  quickFight: {
    group: 'btnActivityQuickFight',
    look: quickFight,
    open: () => missingCard()?.open(),
    changedBy: [Evt.payVisibilityChanged],
  },
  vipGift: {
    group: 'flagVipGift',
    look: () => (FuncOpen(Func.rechargeVip) && s_achieve.Ins.QueryCanGet(AchieveType.vipGift) ? {} : undefined),
  },
} as const satisfies Readonly<Record<string, Icon>>;
