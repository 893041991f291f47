import { strFormat, strGet } from '#core/base/strings';
import { GetConditionGoal, GetRelWay, s_getway_detail } from '#game/data/tables/s_getway_detail';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { Condition } from './Condition';
import { type Answer, FUNCTION_CLOSED, OPEN, ownConditions } from './check';
import { missing, stageOf } from './conditions';
import { isHiddenWithPay } from './payWays';

/** The order in which reasons are checked: a condition, its text, and another wording of that. */
const REASONS: readonly (readonly [condition: Condition, text: number, otherText?: number])[] = [
  [Condition.guildLevel, 20010411],
  [Condition.teamLevel, 10300013],
  [Condition.vipLevel, 102100000],
  [Condition.growthVipLevel, 320000082],
  [Condition.leagueLevel, 21002059, 21002060],
  [Condition.serverDay, 22000033],
  [Condition.voyageLevel, 22000281],
  [Condition.mainMap, 10000023, 22000400],
  [Condition.trialTower, 22000304, 22000401],
  [Condition.recharged, 560015575],
];

function shown(condition: Condition, goal: number): unknown {
  if (condition === Condition.mainMap) return stageOf(goal);
  return condition === Condition.trialTower ? s_sgmap.Ins.Query(goal)?.sk_name : goal;
}

const refuse = (desc: string): Answer => ({ bOpen: false, desc });

/** Whether a button can lead to a function, and if not, why. Conditions that only make the entrance visible count, too. */
export function openInfo(way: number, inOtherWords = false): Answer {
  const func = GetRelWay(way);
  if (isHiddenWithPay(func)) return refuse(strGet(FUNCTION_CLOSED));
  const row = s_getway_detail.Ins.Query(func);
  for (const [condition, text, otherText = text] of REASONS) {
    const goal = GetConditionGoal(row, condition);
    // A tower's map that does not exist is no reason.
    if (missing(condition, goal)?.text) return refuse(strFormat(inOtherWords ? otherText : text, shown(condition, goal)));
  }
  const own = ownConditions[func];
  return own && !own.holds() ? refuse(strGet(own.text)) : OPEN;
}
