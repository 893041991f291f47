/** The states of achievements in windows. */

import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { s_achieve, type s_achieve_item } from '#game/data/tables/s_achieve';
import { s_achieve_op } from '#game/data/tables/s_achieve_op';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { ProgressBar } from '#platform/ui/controls/ProgressBar';

export enum AchiState {
  none = 0,
  running = 1,
  claimable = 2,
  claimed = 3,
  /** An earlier one of its chain has to be claimed first. */
  blocked = 4,
}

export function GetAchiState(id: number, inOrder = true): AchiState {
  const row = s_achieve.Ins.QueryAllAchieveData(id);
  if (!row) return AchiState.none;
  const claimed = row.GetGetVal();
  const state: number = s_achieve.Ins.GetEasyState(row.sk_goalVal, claimed, row.GetCurVal());
  if (!inOrder || state !== AchiState.claimable) return state;
  const chain = s_achieve.Ins.QueryAllAchiData(row.sk_achieveType, row.sk_typeID);
  const before = chain[chain.indexOf(row) - 1];
  return before && before.sk_goalVal > claimed ? AchiState.blocked : state;
}

const BUTTONS: Readonly<Partial<Record<AchiState, readonly [text: number, enabled: boolean]>>> = {
  [AchiState.running]: [30000000, false],
  [AchiState.claimable]: [30000001, true],
  [AchiState.claimed]: [30000002, false],
  [AchiState.blocked]: [30000003, true],
};

export function GetAchiBtn(state: AchiState): { btnStr: string; btnEnable: boolean } {
  const [text, btnEnable] = BUTTONS[state] ?? [0, false];
  return { btnStr: text ? strGet(text) : '', btnEnable };
}

const REFUSALS: Readonly<Partial<Record<AchiState, number>>> = {
  [AchiState.running]: 30000000,
  [AchiState.claimed]: 30000002,
  [AchiState.blocked]: 30000008,
};

/** Returns whether the reward may be claimed. If not, the player is told why. */
export function GetAchiCheckTip(state: AchiState): boolean {
  const refusal = REFUSALS[state];
  if (refusal) errorTip_strGet(refusal);
  return state === AchiState.claimable;
}

/** An achievement type that counts in tenths. */
const TENTHS = 110071;

/** The player's progress and the goal, in the numbers that he sees. */
function progressOf({ sk_achieveType: type, sk_goalVal: goal, sk_showPrgBrief: isBrief }: s_achieve_item, now: number): [number, number] {
  const isReached = now >= goal;
  if (type === ZX_GLOBAL.ACHIEVE_TYPE_MAX_MAPROUND) {
    // Chapter × 100 + round: rounds of an earlier chapter don't count.
    const rounds = goal % 100;
    const isSameChapter = Math.floor(now / 100) === Math.floor(goal / 100);
    return [isReached ? rounds : isSameChapter ? now % 100 : 0, rounds];
  }
  if (isBrief || s_achieve_op.Ins.IsBrief(type)) return [isReached ? 1 : 0, 1];
  const unit = type === TENTHS ? 10 : 1;
  return [now / unit, goal / unit];
}

export function GetAchiPrg(id: number): string {
  const row = s_achieve.Ins.QueryAllAchieveData(id);
  if (!row) return '';
  const [done, goal] = progressOf(row, row.GetCurVal());
  return `${Math.min(Math.max(done, 0), goal)}/${goal}`;
}

/** Returns the percentage, and shows it on a bar. */
export function SetAchiPrg(bar: ProgressBar | undefined, id: number): number {
  const row = s_achieve.Ins.QueryAllAchieveData(id);
  const [done, goal] = row ? progressOf(row, row.GetCurVal()) : [0, 1];
  const isReached = !!row && row.GetCurVal() >= row.sk_goalVal;
  // The goal at the very beginning of a chapter has no rounds.
  const percent = isReached ? 100 : goal && (100 * done) / goal;
  if (bar) bar.value = percent;
  return percent;
}
