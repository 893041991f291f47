import { Observer } from '#core/host/Observer';
import { Evt } from '#wire/Evt';

/** A step of a list. It ends by telling its controller `DoNext`. */
export interface IStep {
  Start(): void;
  /** Cleans up what the step has left. */
  Reset(): void;
}

/** A step of the battle flow. */
export interface ITask extends IStep {
  Interupt(): void;
}

/** Runs tasks one after another, some of which wait for what is on the screen, and calls back after the last one. */
export abstract class TaskControllerBase<Task extends IStep = ITask> {
  protected tasks: readonly Task[] = [];
  private index = -1;
  private isDoing = false;
  private callback?: () => void;

  constructor() {
    Observer.addEventListener(Evt.relogin, this.EndTask, this);
  }

  DoTasks(tasks: readonly Task[], callback?: () => void, owner?: unknown): void {
    if (!tasks.length) return;
    this.End(false);
    this.tasks = tasks;
    this.Start(callback, owner);
  }

  /** Returns false if there are no tasks; `callback` is not called then. */
  Start(callback?: () => void, owner?: unknown): boolean {
    if (!this.tasks.length) return false;
    this.callback = callback && (() => callback.call(owner));
    this.index = -1;
    this.isDoing = true;
    return this.DoNext();
  }

  /** Returns whether there was a next task. */
  DoNext(): boolean {
    if (!this.isDoing) return false;
    this.index++;
    const task = this.GetCurTask();
    if (task) task.Start();
    else this.End(true);
    return !!task;
  }

  /** `ok`: whether the callback is called. */
  End(ok: boolean): void {
    if (!this.isDoing) return;
    const { callback } = this;
    const task = this.GetCurTask();
    this.reset();
    task?.Reset();
    if (ok) callback?.();
  }

  EndTask(): void {
    this.End(false);
  }

  protected reset(): void {
    this.isDoing = false;
    this.tasks = [];
    this.index = -1;
    this.callback = undefined;
  }

  GetCurTask(): Task | undefined {
    return this.tasks[this.index];
  }

  IsDoing(): boolean {
    return this.isDoing && this.index >= 0;
  }

  IsDoingLastTask(): boolean {
    return this.isAt(this.tasks.length - 1);
  }

  IsNextIsLastTask(): boolean {
    return this.isAt(this.tasks.length - 2);
  }

  private isAt(index: number): boolean {
    return this.tasks.length > 0 && this.isDoing && this.index >= index;
  }
}
