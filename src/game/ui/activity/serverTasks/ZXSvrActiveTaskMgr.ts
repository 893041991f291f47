import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_svr_active_task } from '#game/data/tables/s_svr_active_task';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { getWnd } from '#game/ui/getWnd';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import type { InBuffer } from '#wire/InBuffer';
import type { ValueOf } from '#wire/layout';
import * as wire from '#wire/MsgCommon';

/** A player who has contributed to a task. */
export type SvrActiveTaskLogInfo = ValueOf<typeof wire.parseSvrActiveTaskLogList.body>[number];

/** The task that opens the fights between servers. */
export const SERVER_PK_TASK = 3;

/** Goals that all players of the server reach together. A finished goal opens a part of the game, and has a reward for everybody. */
export class ZXSvrActiveTaskMgr {
  static get Ins(): ZXSvrActiveTaskMgr {
    return singleton(this);
  }

  /** Weeks alternate between 1 and 2; 0 until the server has sent the value. */
  ODD_OR_EVEN_WEEK = 0;
  private readonly values = new Map<number, number>();
  private readonly claimed = new Map<number, boolean>();
  private readonly logs = new Map<number, SvrActiveTaskLogInfo[]>();

  GetValue(task: number): number {
    return this.values.get(task) ?? 0;
  }

  /** Whether a task is finished. One without a row is. */
  TaskOver(task: number): boolean {
    return this.GetValue(task) >= (s_svr_active_task.Ins.Query(task)?.sk_val ?? 0);
  }

  /** Whether the player has claimed its reward. */
  IsRecv(task: number): boolean {
    return this.claimed.get(task) ?? false;
  }

  /** The oldest entry first. */
  GetLog(task: number): readonly SvrActiveTaskLogInfo[] {
    return this.logs.get(task)?.sort((a, b) => a.u32TimeStamp - b.u32TimeStamp) ?? [];
  }

  /** Opens what the task unlocks, or the task itself while it is not finished. */
  GoFunc(task: number): void {
    if (task !== SERVER_PK_TASK) return;
    OpenNewFlag.Ins.SetFlag(Func.serverPk);
    if (this.TaskOver(task)) getWnd('WndServerPKMain').Open();
    else getWnd('WndMineSuppress').Open(task);
  }

  // ---- what the server sends

  parseSvrActiveTaskList(buf: InBuffer): void {
    this.store(readRecord(buf, wire.parseSvrActiveTaskList));
  }

  parseSvrActiveTaskInfo(buf: InBuffer): number {
    const task = readRecord(buf, wire.parseSvrActiveTaskInfo);
    this.store([task]);
    return task.taskType;
  }

  parseUserSvrActiveTaskList(buf: InBuffer): void {
    for (const { taskType, hasGet } of readRecord(buf, wire.parseUserSvrActiveTaskList)) this.claimed.set(taskType, !!hasGet);
    Observer.dispatchEvent(Evt.serverTaskFlagsArrived);
  }

  /** Only a player's first entry in a log is kept. */
  parseSvrActiveTaskLogList(buf: InBuffer): void {
    for (const entry of readRecord(buf, wire.parseSvrActiveTaskLogList)) {
      const log = this.logs.get(entry.u32TaskType) ?? [];
      if (!log.some(({ idUser }) => idUser === entry.idUser)) this.logs.set(entry.u32TaskType, [...log, entry]);
    }
    Observer.dispatchEvent(Evt.serverTasksChanged);
  }

  SetWeekParity(parity: number): void {
    this.ODD_OR_EVEN_WEEK = parity;
    Observer.dispatchEvent(Evt.serverTaskStateChanged);
  }

  OnClear(): void {
    for (const map of [this.values, this.claimed, this.logs]) map.clear();
    this.ODD_OR_EVEN_WEEK = 0;
  }

  ReloginClearData(): void {
    this.OnClear();
  }

  private store(tasks: readonly { taskType: number; value: number }[]): void {
    for (const { taskType, value } of tasks) this.values.set(taskType, value);
    Observer.dispatchEvent(
      Evt.serverTasksChanged,
      tasks.map(({ taskType }) => taskType),
    );
  }
}
