import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';

export interface PassTask {
  sk_id: number;
  /** The progress that it takes. */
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

  /** The last one that a progress reaches. */
  GetCeilItem(value: number): R | undefined {
    return this.rows().findLast((task) => task.sk_task_val <= value);
  }

  /** What comes after the last task of which this is true: at first the first, at the end nothing. */
  protected after(isClaimed: (task: R) => boolean): R | undefined {
    const tasks = this.rows();
    return tasks[tasks.findLastIndex(isClaimed) + 1];
  }
}
