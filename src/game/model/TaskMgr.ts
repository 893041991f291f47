import { singleton } from '#core/host/singleton';
import { s_function_preview } from '#game/data/tables/s_function_preview';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import * as check from '#game/flag/check';
import { getWnd } from '#game/ui/getWnd';

/** The player's progress in a series of tasks. */
export interface Task {
  readonly taskType: number;
  /** The current step; negative when the series is finished. */
  readonly taskOrder: number;
  /** Whether the reward of the step was claimed. */
  readonly hasGet: boolean;
}

/** The series of tasks. The task bar shows the first two. */
export const TaskType = { bar1: 1, bar2: 2, functionPreview: 3, mainQuest: 4 } as const;

const NO_STEP = -1;

/** The player's progress in the main quests. */
export class TaskMgr {
  static get Ins(): TaskMgr {
    return singleton(this);
  }

  private readonly taskDic = new Map<number, Task>();

  SetTaskDic(taskType: number, taskOrder: number, hasGet = false): void {
    this.taskDic.set(taskType, { taskType, taskOrder, hasGet });
    if (taskType === TaskType.mainQuest) getWnd('WndAct_CunningGod').OnUpdateUI();
  }

  GetTaskData(taskType: number): Task | undefined {
    return this.taskDic.get(taskType);
  }

  /** The step that has to be done next; -1 for none. */
  GetOrder(taskType: number): number {
    const task = this.GetTaskData(taskType);
    return task && task.taskOrder >= 0 && !task.hasGet ? task.taskOrder : NO_STEP;
  }

  /** Whether a function to which the quests lead is open already. */
  GetOpenFuncFlag(): boolean {
    const order = this.GetOrder(TaskType.functionPreview);
    return (
      order !== NO_STEP &&
      Object.values(s_function_preview.Ins.QueryObj()).some(
        (row) => row.sk_main_quest_order >= order && s_getway_detail.Ins.Query(row.sk_getway) && check.FuncOpen(row.sk_getway),
      )
    );
  }

  ClearData(): void {
    this.taskDic.clear();
  }

  ReloginClearData(): void {
    this.ClearData();
  }
}
