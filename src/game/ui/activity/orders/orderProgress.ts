/** What several windows read of the fight orders and the login order. */

import { s_fight_order_task, type s_fight_order_task_item } from '#game/data/tables/s_fight_order_task';
import { msUntil } from '#game/model/packedTimes';
import { RewardOrderMgr } from '#game/model/RewardOrderMgr';
import { ZXCycleFightMgr } from '#game/model/ZXCycleFightMgr';
import { daysLeftToCount } from '../frame/page/ending';

export const stageOfOrder = (orderType: number): number => RewardOrderMgr.Ins.GetUserOrderInfo(orderType)?.nStage ?? 1;

export const tasksOfOrder = (orderType: number): readonly s_fight_order_task_item[] =>
  s_fight_order_task.Ins.QueryList(orderType, stageOfOrder(orderType));

/** The id of the highest map that was passed; 0 until the server has told. */
export const progressOfTask = (task?: s_fight_order_task_item): number =>
  (task && RewardOrderMgr.Ins.GetTaskData(task.sk_order_type, task.sk_task_type)?.nTaskTotalVal) ?? 0;

/** The login order ends as its end date begins. This is a packed time (YYMMDDHHMM). */
const endOfLoginOrder = (): number => ZXCycleFightMgr.Ins.EndTime * 10_000;

export const msLeftOfLoginOrder = (): number => msUntil(endOfLoginOrder());

/** Whether the login order ends before the player can have logged in on so many days. Today counts already. */
export const isTooLateToLogIn = (days: number): boolean => ZXCycleFightMgr.Ins.TaskValue + daysLeftToCount(endOfLoginOrder(), true) < days;
