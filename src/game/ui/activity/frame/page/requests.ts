/** What pages ask of the server. Each goes out one at a time, and a page changes only when the answer has come. */
import { s_achieve } from '#game/data/tables/s_achieve';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ActItemID2ActID } from '#game/model/ActItem';
import { MsgAchieve2 } from '#game/msg/MsgAchieve2';
import { Msgh5new } from '#game/msg/Msgh5new';
import { MsgKVRE } from '#game/msg/MsgKVRE';
import { ClaimGuard, RequestGuard } from '#game/msg/RequestGuard';
import { Evt } from '#wire/Evt';
import { OnGetRet } from '#wire/MsgAchieve2';
import { OnActivityReceiveGiftRet } from '#wire/Msgh5new';
import { rowOfAct } from '../ActWndInfo';
import { PAGE_HOLDERS } from '../hubs/shownHubs';
import { checkNotOver } from './ending';
import { type ActLine, isClaimedLine, linesOf } from './lines';

const claiming = new ClaimGuard(Evt.activityLineClaimed, OnActivityReceiveGiftRet);
const claimingGoal = new ClaimGuard(Evt.achievementClaimed, OnGetRet);
const operating = new RequestGuard(Evt.actOperationAnswered);

/** The function of this activity opens above its page, which stays open. */
const KEEPS_ITS_PAGE = 675;

/** Returns whether the request went out. `onClaimed` runs when the server has paid the line. */
export function claimLine(lineId: number, onClaimed?: () => void): boolean {
  const isSent = claiming.send(Msgh5new.CreateActivityReceiveGift(lineId), onClaimed);
  if (isSent) ActInfoMgr.Ins.LastReceiveGiftAct = ActItemID2ActID(lineId);
  return isSent;
}

/** Claims the first claimable line of an activity, if it has one. */
export function claimFirst(actId: number): void {
  const lineId = ActInfoMgr.Ins.QueryIsCanGetID(actId);
  if (lineId) claimLine(lineId);
}

/** Claims the lines of an activity that are not claimed yet, one after the other, as each request waits for the answer to the one before. */
export function claimAll(actId: number): void {
  const claimInTurn = ([first, ...others]: readonly ActLine[]): void => {
    if (first) claimLine(first.AItem.id, () => claimInTurn(others));
  };
  claimInTurn(linesOf(actId).filter((line) => !isClaimedLine(line)));
}

/** Claims the next goal of an achievement type, if it is reached. */
export function claimGoalOf(achieveType: number): void {
  const goal = s_achieve.Ins.QueryCanGet(achieveType);
  if (goal) claimingGoal.send(MsgAchieve2.CreateGet(goal.sk_id));
}

/** An operation of an activity, with up to four numbers: `operateAct(2642, [BUY_BACK, line.id])`. After its end the player is told that it is over. */
export function operateAct(actId: number, params: readonly number[] = [], onAnswer?: (ok: boolean) => void): boolean {
  const [first, second, third, fourth] = params;
  return checkNotOver(actId) && operating.send(MsgKVRE.CreateOperateAct(actId, first, second, third, fourth), onAnswer);
}

/** Leaves the activities for a function of the game. If the function is not open yet, the activities stay on the screen. */
export const leaveFor = (func: number): void => ZXGoFuncMgr.Ins.OnGoFunc(func, PAGE_HOLDERS);

/** Leads to where the goals of an activity are reached, if its row names such a place. After its end nothing counts towards them. */
export function goToAct(actId: number): void {
  const func = rowOfAct(actId)?.sk_getway;
  if (!func || !checkNotOver(actId)) return;
  if (actId === KEEPS_ITS_PAGE) ZXGoFuncMgr.Ins.OnGoFunc(func);
  else leaveFor(func);
}
