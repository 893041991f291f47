import type { PassTask, PassTasks } from '#game/data/bases/PassTasks';
import { UserDataMgr } from './UserDataMgr';

/**
 * A pass: a series of thresholds, each with a free reward and one for those who have bought the pass. The player's progress is in a record
 * of his user data.
 */
export abstract class OrderPass<Row extends PassTask = PassTask> {
  abstract readonly mUserDataType: number;

  /** The player's progress. */
  abstract get TaskValue(): number;
  abstract get IsBuy(): boolean;

  /** The thresholds of the last free and of the last paid reward that were claimed. */
  get FreePrg(): number {
    return this.slot(3);
  }
  get PayPrg(): number {
    return this.slot(4);
  }

  /** Whether the reward was claimed. */
  IsGet(row: Row | undefined, free = true): boolean {
    if (!row) return false;
    return free ? this.FreePrg >= row.sk_task_val : this.IsBuy && this.PayPrg >= row.sk_task_val;
  }

  IsLock(row: Row | undefined, free = true): boolean {
    if (!row || !this.tasks.GetCeilItem(this.TaskValue)) return true;
    return this.TaskValue < row.sk_task_val || (!free && !this.IsBuy);
  }

  /** Whether one of the two rewards can be claimed. */
  IsCanGet(row: Row | undefined): boolean {
    return !this.IsLock(row) && (!this.IsGet(row) || (this.IsBuy && !this.IsGet(row, false)));
  }

  /** Whether this row is next. Rewards are claimed one after another. */
  IsCanGetItem(row: Row | undefined): boolean {
    return this.IsCanGet(row) && this.taskAfter(this.IsBuy ? this.PayPrg : this.FreePrg)?.sk_id === row?.sk_id;
  }

  CheckCanGet(): boolean {
    return this.tasks.GetArr().some((row) => this.IsCanGet(row));
  }

  /** The player's progress from the row before to this one, in percent. */
  GetNextTaskValuePre(row: Row | undefined): number {
    if (!row) return 0;
    const { TaskValue } = this;
    if (TaskValue >= row.sk_task_val) return 100;
    const from = this.tasks.Query(row.sk_id - 1)?.sk_task_val ?? 0;
    return TaskValue <= from ? 0 : Math.floor(((TaskValue - from) / (row.sk_task_val - from)) * 100);
  }

  protected abstract get tasks(): PassTasks<Row>;
  /** The row after the one with this threshold. */
  protected abstract taskAfter(claimed: number): Row | undefined;

  protected slot(n: number): number {
    return UserDataMgr.Ins.GetUserDataInfo(this.mUserDataType).GetData(n);
  }
}
