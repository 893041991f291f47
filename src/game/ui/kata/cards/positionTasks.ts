import { s_achieve } from '#game/data/tables/s_achieve';
import { s_kata_task, type s_kata_task_item } from '#game/data/tables/s_kata_task';

/** Only the first rows of a position count. */
const TASKS_A_POSITION = 4;

/** The tasks that open a position for equipped cards. */
export const tasksOf = (position: number): s_kata_task_item[] => s_kata_task.Ins.QueryPos(position).slice(0, TASKS_A_POSITION);

export const isTaskDone = (task: s_kata_task_item): boolean => s_achieve.Ins.QueryCurVal(task.sk_achieve_type) >= task.sk_achieve_val;
