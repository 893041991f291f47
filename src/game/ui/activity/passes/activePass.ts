/** The pass that grows with the points of the daily tasks. */

import { s_active_order_task, type s_active_order_task_item } from '#game/data/tables/s_active_order_task';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { UserRecord } from '#wire/UserRecord';

export const ACTIVE_PASS = 2703;

/**
 * The names must keep the order of the slot list: slot 1 holds the points, slot 2 the purchase
 * flag, slots 3 and 4 the free and paid claims. Any purchase value other than 0 counts as bought.
 */
export function activePass(): { points: number; isBought: boolean; freeTaken: number; paidTaken: number } {
  const record = UserDataMgr.Ins.GetUserDataInfo(UserRecord.activePass);
  const [points, bought, freeTaken, paidTaken] = [1, 2, 3, 4].map((slot) => record.GetData(slot));
  return { points, isBought: !!bought, freeTaken, paidTaken };
}

export const activePassTasks = (): s_active_order_task_item[] => Object.values(s_active_order_task.Ins.QueryAll());
