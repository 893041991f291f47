/** What several windows read of the fight orders and the login order. */

import { s_fight_order_task, type s_fight_order_task_item } from '#game/data/tables/s_fight_order_task';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { RewardOrderMgr } from '#game/model/RewardOrderMgr';
import { ZXCycleFightMgr } from '#game/model/ZXCycleFightMgr';
import { msUntil } from '../frame/page/Countdown';

export const stageOfOrder = (orderType: number): number => RewardOrderMgr.Ins.GetUserOrderInfo(orderType)?.nStage ?? 1;

export const tasksOfOrder = (orderType: number): readonly s_fight_order_task_item[] =>
  s_fight_order_task.Ins.QueryList(orderType, stageOfOrder(orderType));

/** The id of the highest map that was passed; 0 until the server has told. */
export const progressOfTask = (task?: s_fight_order_task_item): number =>
  (task && RewardOrderMgr.Ins.GetTaskData(task.sk_order_type, task.sk_task_type)?.nTaskTotalVal) ?? 0;

/** The first map of a type has the number 1. */
export const numberOfMap = (mapType: number, mapId: number): number => mapId - s_sgmap.Ins.GetBeginMapId(mapType) + 1;

/** The login order ends as its end date begins. */
export const msLeftOfLoginOrder = (): number => msUntil(ZXCycleFightMgr.Ins.EndTime * 10_000);
