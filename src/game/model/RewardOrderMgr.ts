import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_fight_order } from '#game/data/tables/s_fight_order';
import { s_fight_order_task, type s_fight_order_task_item } from '#game/data/tables/s_fight_order_task';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgT7VQ2';

/** The progress in one type of task: the values up to which free and paid rewards were claimed, and the value that was reached. */
export type FightOrderTaskInfo = RecordOf<typeof wire.fightOrderTask>;
/** The player's state in an order. Times are in seconds. */
export type UserFightOrderInfo = RecordOf<typeof wire.fightOrder>;

/** The states of a reward. */
export enum OrderState {
  none = 0,
  running = 1,
  claimable = 2,
  claimed = 3,
  /** Another reward must be claimed first. */
  waiting = 4,
}

/** Reward orders: stages of tasks, with a free and a paid reward for each task. */
export class RewardOrderMgr {
  static get Ins(): RewardOrderMgr {
    return singleton(this);
  }

  /** Order type → task type → progress. */
  private readonly mTaskList = new Map<number, Map<number, FightOrderTaskInfo>>();
  private readonly mUserList = new Map<number, UserFightOrderInfo>();

  GetTaskData(orderType: number, taskType: number): FightOrderTaskInfo | undefined {
    return this.mTaskList.get(orderType)?.get(taskType);
  }

  GetUserOrderInfo(orderType: number): UserFightOrderInfo | undefined {
    return this.mUserList.get(orderType);
  }

  IsBuy(orderType: number): boolean {
    return !!this.GetUserOrderInfo(orderType)?.nIsBuy;
  }

  /** The tasks of the current stage. */
  private stageRows(orderType: number): readonly s_fight_order_task_item[] {
    return s_fight_order_task.Ins.QueryList(orderType, this.GetUserOrderInfo(orderType)?.nStage ?? 1);
  }

  /**
   * The state of a paid reward does not depend on whether the order was bought. With `strict`, rewards have to be claimed one after
   * another.
   */
  GetTaskState(row: s_fight_order_task_item | undefined, paid: boolean, strict = false): OrderState {
    if (!row) return OrderState.none;
    const { sk_order_type, sk_stage, sk_task_type, sk_task_val } = row;
    const task = this.GetTaskData(sk_order_type, sk_task_type);
    if (!task || task.nTaskTotalVal < sk_task_val) return OrderState.running;
    const claimed = claimedOf(task, paid);
    if (claimed >= sk_task_val) return OrderState.claimed;
    const earlier =
      strict &&
      s_fight_order_task.Ins.QueryList(sk_order_type, sk_stage).some((other) => other.sk_id < row.sk_id && other.sk_task_val > claimed);
    return earlier ? OrderState.waiting : OrderState.claimable;
  }

  IsCanGet(orderType: number): boolean {
    const rows = this.stageRows(orderType);
    const task = rows.length ? this.GetTaskData(orderType, rows[0].sk_task_type) : undefined;
    if (!task) return false;
    const short = rows.findIndex((row) => row.sk_task_val > task.nTaskTotalVal);
    const reached = short < 0 ? rows : rows.slice(0, short);
    const bought = this.IsBuy(orderType);
    return reached.some(({ sk_task_val }) => sk_task_val > task.getVal1 || (bought && sk_task_val > task.getVal2));
  }

  /** An order is shown until everything was claimed, and while it can be bought. */
  CheckOpen(orderType: number): boolean {
    const last = this.stageRows(orderType).at(-1);
    if (!last) return false;
    const open = (paid: boolean) => this.GetTaskState(last, paid) !== OrderState.claimed;
    return open(false) || (this.IsBuy(orderType) && open(true)) || this.GetBuyLeftTime(orderType) > 0;
  }

  /** In seconds; 0 if the order was bought, or can no longer be bought. */
  GetBuyLeftTime(orderType: number): number {
    const info = this.GetUserOrderInfo(orderType);
    const row = info?.nFreeEndTime && !info.nIsBuy ? s_fight_order.Ins.Query(orderType, info.nStage) : undefined;
    return info && row ? Math.max(0, info.nFreeEndTime + row.sk_ext_time - TimeSeviceGet.Ins.NowSec) : 0;
  }

  parseUserFightOrderTaskInfo(buf: InBuffer): void {
    this.storeTasks([readRecord(buf, wire.parseUserFightOrderTaskInfo)]);
  }

  parseUserFightOrderTaskList(buf: InBuffer): void {
    this.storeTasks(readRecord(buf, wire.parseUserFightOrderTaskList));
  }

  parseUserFightOrderInfo(buf: InBuffer): void {
    this.storeOrders([readRecord(buf, wire.parseUserFightOrderInfo)]);
  }

  parseUserFightOrderList(buf: InBuffer): void {
    this.storeOrders(readRecord(buf, wire.parseUserFightOrderList));
  }

  private storeTasks(tasks: readonly FightOrderTaskInfo[]): void {
    for (const task of tasks) {
      let ofOrder = this.mTaskList.get(task.nOrderType);
      if (!ofOrder) this.mTaskList.set(task.nOrderType, (ofOrder = new Map()));
      putInPlace(ofOrder, task.nTaskType, task);
    }
    tellOf(tasks);
  }

  private storeOrders(orders: readonly UserFightOrderInfo[]): void {
    for (const order of orders) putInPlace(this.mUserList, order.nOrderType, order);
    tellOf(orders);
  }

  ReloginClearData(): void {
    this.mTaskList.clear();
    this.mUserList.clear();
  }
}

const claimedOf = (task: FightOrderTaskInfo, paid: boolean): number => (paid ? task.getVal2 : task.getVal1);

/** Changes the known record itself, so that everybody who holds it sees the new values. */
function putInPlace<T extends object>(held: Map<number, T>, key: number, values: T): void {
  const known = held.get(key);
  if (known) Object.assign(known, values);
  else held.set(key, values);
}

function tellOf(records: readonly { nOrderType: number }[]): void {
  if (records.length) Observer.dispatchEvent(Evt.fightOrderChanged, [...new Set(records.map(({ nOrderType }) => nOrderType))]);
}
