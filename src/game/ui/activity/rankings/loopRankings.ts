import { strGet, strHtmlFormat } from '#core/base/strings';
import { BattleFormate } from '#game/data/text/numberTexts';
import type { ActInfo } from '#game/model/ActInfo';
import { getTimeServer_HHMMSS, getTimeServer_YYMMDDHHMM, msUntil, timeOfYYMMDDHHMM } from '#game/model/packedTimes';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { GetRmb } from '#game/ui/common/money';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { DAY_MS } from '#platform/time/durations';
import { UserRecord } from '#wire/UserRecord';
import { ActRanking } from './ActRanking';
import { endOfPeriod, onDayOf, periodAt } from './periods';

export interface LoopRanking {
  readonly actID: number;
  /** The type of the ranking; 0 for an activity with several rankings in tabs. */
  readonly topType: number;
  /** For each tab, its ranking and the rank type of its rewards. */
  readonly arrTopType?: readonly number[];
  readonly arrRewardType?: readonly number[];
  // Ids of texts: the first place's condition, the caption of a value, what is counted, the rules.
  readonly fstAwardID: number;
  readonly dataTimesID: number;
  readonly needDesc: number;
  readonly ruleStrID: number;
  readonly dealyTips: boolean;
}

const { today, yesterday, thisPeriod, lastPeriod, loop1, loop2, loop3, loop4, spending, recharge, dice, power, champions } = ActRanking;

const ranking = (actID: number, topType: number, texts: readonly number[], dealyTips: boolean): LoopRanking => {
  const [fstAwardID, dataTimesID, needDesc, ruleStrID] = texts;
  return { actID, topType, fstAwardID, dataTimesID, needDesc, ruleStrID, dealyTips };
};

export const LOOP_RANKINGS: readonly LoopRanking[] = [
  ranking(658, loop1, [560015588, 560015597, 560015640, 10000284], true),
  ranking(659, loop2, [560015589, 560015598, 560015641, 10000285], true),
  ranking(660, loop3, [560015590, 560015599, 560015642, 10000286], true),
  ranking(661, loop4, [560015591, 560015600, 560015643, 10000287], true),
  {
    ...ranking(10454, 0, [320000353, 320000354, 320000355, 10000289], false),
    arrTopType: [today, thisPeriod, yesterday, lastPeriod],
    arrRewardType: [today, thisPeriod, today, thisPeriod],
  },
  ranking(2608, spending, [560015592, 560015601, 560015644, 10000290], false),
  ranking(694, recharge, [560015593, 560015602, 560015645, 10000297], false),
  ranking(2567, dice, [320000603, 320000604, 320000605, 320000606], true),
  ranking(4430, power, [560015594, 560015603, 560015646, 10000261], true),
  ranking(2585, champions, [30000000442, 30000000443, 560015646, 30000000445], true),
];

const Extra = {
  counted: 320000346,
  recharged: 420000506,
  steps: 320000607,
  spent: 440000006,
  champion: 30000000446,
  roundOver: 320000356,
  round: 320000357,
} as const;

const LOOPS: readonly number[] = [loop1, loop2, loop3, loop4];
const END_OF_DAY = 240_000;

/** When a ranking stops counting. */
export function closingTimeOf(topType: number, { endTime, u32Param2 }: ActInfo): number {
  if (topType === dice) return onDayOf(endTime, u32Param2);
  return LOOPS.includes(topType) || topType === recharge ? onDayOf(endTime) : timeOfYYMMDDHHMM(endTime);
}

/** The marked-up line about the player's own progress, or about the round that is shown. */
export function extraTextOf(config: LoopRanking, topType: number, info: ActInfo): string {
  const own = ZXToptenzMgr.Ins.GetMyVal(topType);
  if (LOOPS.includes(topType)) return strHtmlFormat(Extra.counted, strGet(config.needDesc), info.curPrg);
  switch (topType) {
    case recharge:
      return strHtmlFormat(Extra.recharged, GetRmb(info.curPrg));
    case dice:
      return strHtmlFormat(Extra.steps, UserDataMgr.Ins.GetUserDataInfo(UserRecord.diceGame).GetData(0));
    case spending:
      return strHtmlFormat(Extra.spent, own);
    case champions:
      return strHtmlFormat(Extra.champion, own);
    case power:
      return strGet(config.fstAwardID) + BattleFormate(own);
    case today:
    case thisPeriod:
      return msUntil(info.endTime) > 0 ? roundText(topType, info) : strGet(Extra.roundOver);
    // Yesterday, and the last round.
    default:
      return strGet(Extra.roundOver);
  }
}

function roundText(topType: number, { startTime, u32Param1: firstEnd, u32Param2: hours }: ActInfo): string {
  const elapsed = -msUntil(startTime);
  const [round, end] =
    topType === today
      ? [1 + Math.floor(elapsed / DAY_MS), END_OF_DAY]
      : [periodAt(elapsed, firstEnd, hours), endOfPeriod(getTimeServer_HHMMSS(), firstEnd, hours)];
  const left = onDayOf(getTimeServer_YYMMDDHHMM(), end / 100) - TimeSeviceGet.Ins.now;
  return strHtmlFormat(Extra.round, round, getTimeLeft2Str(left, true));
}
