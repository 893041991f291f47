import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';

export interface PassTask {
  sk_id: number;
  /** The progress that the step needs. */
  sk_task_val: number;
  sk_free_gift: number;
  sk_pay_gift: number;
}

/** The steps of a pass, in the order of their ids. */
export abstract class PassTasks<R extends PassTask> extends BaseDataJsonReader<R> {
  Query(id: number): R | undefined {
    return this.getItem(id);
  }

  GetArr(): R[] {
    return this.rows();
  }

  /** The last step that a progress reaches. */
  GetCeilItem(value: number): R | undefined {
    return this.rows().findLast((task) => task.sk_task_val <= value);
  }

  /** The step after the last one for which `isClaimed` returns true. If there is none, this is the first step. */
  protected after(isClaimed: (task: R) => boolean): R | undefined {
    const tasks = this.rows();
    return tasks[tasks.findLastIndex(isClaimed) + 1];
  }
}
