/** The rules of entrances that read only the model. A feature adds to them, or replaces one, with `registerEntrance` and `registerActs`. */

import { s_achieve } from '#game/data/tables/s_achieve';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { AchieveFlag } from '#game/flag/hub/AchieveFlag';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { timeOfYYMMDDHHMM } from '#game/model/packedTimes';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { LOTTERY_OF_ACT, ZXActLotteryMgr } from '#game/model/ZXActLotteryMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { type EntranceRule, knownEntrance } from '#game/ui/entrances';
import { HOUR_MS, SECOND_MS } from '#platform/time/durations';
import { AchieveType } from '#wire/AchieveType';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { UserRecord } from '#wire/UserRecord';
import { GetFlagActOpenNewGift } from '../../carnival/actOpenNewGift';
import { CARNIVAL_WEEKS } from '../../carnival/carnivalDays';
import { ActWndInfo } from '../ActWndInfo';
import { knownAct } from '../registry';
import { channelEntrances } from './channelEntrances';

const MERGED_TREASURE_ICON = 'ywwd170_47_png';
const CREATION_DAY_END_SLOT = 5;

const isOpen = (actId: number) => ActInfoMgr.Ins.IsOpen(actId);
const infoOf = (actId: number) => ActInfoMgr.Ins.QueryActInfo(actId);
const canGet = (actId: number) => ActInfoMgr.Ins.QueryIsCanGet(actId);
const hasDot = (actId: number) => ActInfoFlag.Ins.GetNormal(actId);
/**
 * The function must be open before `holds` is asked, so a closed function has no dot even when its
 * activity has one.
 */
const openAnd = (holds: () => boolean) => (func: number) => FuncOpen(func) && holds();
/**
 * Counts from the midnight that began the current day, so hour 24 is the end of today.
 */
const todayAt = (hour: number) => TimeSeviceGet.Ins.calendar.midnight(TimeSeviceGet.Ins.now) + hour * HOUR_MS;

/**
 * `shown` depends on the activity alone; `FuncOpen` counts just for the dot.
 */
const forAct = (actId: number): EntranceRule => ({ shown: () => isOpen(actId), dot: openAnd(() => hasDot(actId)) });

const forCarnival = (week: number): EntranceRule => ({
  // The week is looked up when the rule is asked, not while the table below is being built.
  shown: () => isOpen(CARNIVAL_WEEKS[week].openAct),
  dot: openAnd(() => ActInfoFlag.Ins.Get7Day(-1, -1, week) || GetFlagActOpenNewGift(week + 1)),
});

function hasInvestmentDot(): boolean {
  const info = infoOf(Act.investPlan);
  // There are two ways to a dot: something can be claimed, or `i64FlagExtra2` has reached
  // `u32Param2` while `i64FlagExtra1` is still zero. With a `u32Param2` of 7, the values 7 and 0
  // give a dot, 6 and 0 do not.
  return !!info && (canGet(Act.investPlan) || (info.i64FlagExtra2 >= info.u32Param2 && !info.i64FlagExtra1));
}

/**
 * An entry gives just what differs: without `shown`, `appliesNow` falls back on `FuncOpen`.
 * `blessingRaffle` drops the last two digits of its time, so 2130 ends at 21:00.
 */
const ofFunctions: Readonly<Record<number, EntranceRule | undefined>> = {
  [Func.neverShown]: { shown: () => false },
  [Func.dailyTasks]: { dot: () => AchieveFlag.Ins.FlagWndAchi },
  [Func.activityHub]: { dot: openAnd(() => ActWndInfo.Ins.HasFlag(0)) },
  [Func.rechargeCentre]: { shown: (func) => FuncPreShow(func) },
  [Func.luckyRoulette]: { shown: (func) => FuncPreShow(func) },
  [Func.carnival4200]: forCarnival(0),
  [Func.carnival4000]: forCarnival(1),
  [Func.carnival4100]: forCarnival(2),
  [Func.carnival4300]: forCarnival(3),
  [Func.activity2200]: forAct(2200),
  [Func.activity2201]: forAct(2201),
  [Func.activity2202]: forAct(2202),
  [Func.activity300]: { shown: (func) => FuncPreShow(func) && isOpen(300), dot: openAnd(() => isOpen(300)) },
  [Func.sevenDayGift]: { dot: openAnd(() => hasDot(2)) },
  [Func.sixtyDayLogin]: { dot: openAnd(() => hasDot(56)) },
  [Func.onlineTimeGifts]: {
    shown: () => [Act.onlineTime, Act.festivalLogin].some(isOpen),
    dot: openAnd(() => [Act.onlineTime, Act.festivalLogin].some(hasDot) || ActInfoFlag.Ins.GetBitFlag(Act.festivalLogin)),
  },
  [Func.firstPay]: {
    shown: openAnd(() => isOpen(Act.firstPay) && !!infoOf(Act.firstPayTier3)?.i64FlagExtra1),
    dot: openAnd(() => [Act.firstPay, Act.firstPayTier2, Act.firstPayTier3].some(canGet)),
  },
  [Func.nationalTreasure]: {
    shown: openAnd(() => isOpen(Act.treasureRaffle)),
    // `undefined` leaves the row's own icon in place.
    icon: () => (ZXComAttrMgr.Ins.Query(Attr.treasureMergedRound, 0) ? MERGED_TREASURE_ICON : undefined),
  },
  [Func.investPlan]: { dot: hasInvestmentDot },
  [Func.blessingRaffle]: { end: () => todayAt(Math.floor(ZX_GLOBAL.MS_BLESSING_TIME[1] / 100)) },
  [Func.redEnvelopeRewards]: { end: () => todayAt(24) },
  [Func.creationDayRecharge]: {
    // The record is multiplied up from seconds, because ends are compared with `now` in
    // milliseconds.
    end: () => SECOND_MS * UserDataMgr.Ins.GetUserDataInfo(UserRecord.creationDayRecharge).GetData(CREATION_DAY_END_SLOT),
  },
};

/**
 * Merged key by key, and the later source wins: a registered entrance that brings only `dot` keeps
 * the `shown` of the tables before it. Spreading a missing entry adds nothing.
 */
export const ruleOfFunction = (func: number): EntranceRule => ({ ...channelEntrances[func], ...ofFunctions[func], ...knownEntrance(func) });

// ---- entrances of single activities

/** A weekly package that is on offer, of which nothing has been claimed. */
export function IsShow_Weekly_Package(actId: number): boolean {
  const info = infoOf(actId);
  // Without info the first test already fails, so `i64Flag` is not read. That one is an object,
  // which is truthy even when it holds zero, hence `toNumber`.
  return !!info?.i64FlagExtra1 && !!info.i64FlagExtra2 && !info.i64Flag.toNumber();
}

const untilDone: EntranceRule = { shown: (actId) => !ActInfoMgr.Ins.QueryIsDone(actId) };

/**
 * The `getway` of 2570 sends its button to a function, and `UpdateTime` then leaves the time
 * empty.
 */
const ofActs: Readonly<Record<number, EntranceRule | undefined>> = {
  254: { end: () => todayAt(24) },
  686: { dot: (actId) => hasDot(actId) || !!s_achieve.Ins.QueryCanGet(AchieveType.rechargeGoals) },
  689: untilDone,
  2552: { shown: IsShow_Weekly_Package },
  2553: { shown: IsShow_Weekly_Package },
  2570: { getway: Func.liveTasks },
  2626: untilDone,
};

function endOfAct(actId: number): number {
  // Activities of this kind take their end from the lottery manager, in seconds. For the others it
  // is unpacked from the activity's info, with 0 when there is none.
  if (ZX_GLOBAL.IsLocalActivity(actId)) return SECOND_MS * ZXActLotteryMgr.Ins.GetEndTime(LOTTERY_OF_ACT[actId] ?? 0);
  return timeOfYYMMDDHHMM(infoOf(actId)?.endTime ?? 0);
}

/**
 * An activity starts with the usual dot and end. 254, for one, replaces `end` and keeps the dot;
 * what the registry holds goes last and can replace either.
 */
export const ruleOfAct = (actId: number): EntranceRule => ({ dot: hasDot, end: endOfAct, ...ofActs[actId], ...knownAct(actId).entrance });
