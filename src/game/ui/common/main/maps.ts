/** The boss at the end of the map that the player is on. */

import { errorTip_strFormat } from '#core/base/tips';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { BtlNormalReqParam } from '#game/battle/flow/params';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_achieve_op } from '#game/data/tables/s_achieve_op';
import { s_main_quest } from '#game/data/tables/s_main_quest';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import * as check from '#game/flag/check';
import { ZXMapMgr } from '#game/map/run/ZXMapMgr';
import { TaskMgr, TaskType } from '#game/model/TaskMgr';

const FINISH_TASKS_FIRST = 22000000;

/** Whether the player can fight the next boss. With `tip` he is told what is missing. */
export function WndBossPreCheckCanFight(tip = false): boolean {
  const map = s_sgmap.Ins.Query(ZXMapMgr.Ins.GetMapID());
  if (!map) return false;
  if (ZXMapMgr.Ins.IsCanFightBoss()) return check.TeamLev(map.sk_need_lev, tip).bOpen;
  const missing = tip ? missingForBoss() : 0;
  if (missing > 0) errorTip_strFormat(FINISH_TASKS_FIRST, missing);
  return false;
}

export function WndBossPreOnBtnFight(): void {
  if (!WndBossPreCheckCanFight(true)) return;
  BtlTypeMgr.Ins.ReqBtl(Object.assign(new BtlNormalReqParam(), { mapId: ZXMapMgr.Ins.GetMapID(), startType: 1 }));
}

/** How much is still missing for the first task in the bar, which has to be done before the boss. */
function missingForBoss(): number {
  const task = TaskMgr.Ins.GetTaskData(TaskType.bar1);
  const quest = task && s_main_quest.Ins.QueryTask(task.taskType, task.taskOrder);
  const goal = quest && s_achieve.Ins.QueryForTask(quest.sk_achieve_id1, quest.sk_achieve_val1);
  return goal ? missingOf(goal, s_achieve.Ins.QueryCurVal(goal.sk_achieveType), s_achieve_op.Ins.IsBrief(goal.sk_achieveType)) : 0;
}

interface Goal {
  readonly sk_achieveType: number;
  readonly sk_goalVal: number;
  readonly sk_showPrgBrief: number;
}

export function missingOf(
  { sk_achieveType: type, sk_goalVal: goal, sk_showPrgBrief: isBrief }: Goal,
  now: number,
  isTypeBrief: boolean,
): number {
  if (now >= goal) return 0;
  if (type === ZX_GLOBAL.ACHIEVE_TYPE_MAX_MAPROUND) {
    // Stage × 100 + round: rounds of an earlier stage don't count.
    const done = Math.floor(goal / 100) > Math.floor(now / 100) ? 0 : now % 100;
    return (goal % 100) - done;
  }
  return isBrief || isTypeBrief ? 1 : goal - now;
}

/** Always false, as no festival has a map of its own. */
export function IsFesActivityMap(_mapType: number): boolean {
  return false;
}

export function GetFesCurMapid(): number {
  return 0;
}
