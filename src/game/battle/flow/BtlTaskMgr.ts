import { log } from '#core/host/log';
import { singleton } from '#core/host/singleton';
import { BattleMgr, BtlStartType } from './BattleMgr';
import { type ITask, TaskControllerBase } from './TaskControllerBase';
import * as task from './tasks';

/** Brings the screen from the running map to a battle and back, step by step. The running map stands still meanwhile. */
export class BtlTaskMgr extends TaskControllerBase {
  static get Ins(): BtlTaskMgr {
    return singleton(this);
  }

  private readonly toBattle: readonly ITask[] = [
    new task.TaskTeamStop(this),
    new task.TaskPreBtlRun(this),
    new task.TaskPreBtlLastStep(this),
  ];
  private readonly backToBattle: readonly ITask[] = [
    new task.TaskTeamStop(this),
    new task.TaskPreContinueBtl(this),
    new task.TaskPreBtlLastStep(this),
  ];
  private readonly toRunMap: readonly ITask[] = [new task.TaskClearBtl(this), new task.TaskEndBtlLastStep(this)];
  private readonly toBackground: readonly ITask[] = [
    new task.TaskBackBtlBackGD(this),
    new task.TaskClearBtl(this),
    new task.TaskBackBtlLastStep(this),
  ];

  /** Opens the battle on screen. */
  Start2Btl(callback: () => void, owner?: unknown): void {
    this.Interrupt();
    const type = BattleMgr.Ins.GetEBtlStartType();
    if (type === BtlStartType.fresh || type === BtlStartType.freshInstead) this.InitImm2BtlTask();
    else if (type === BtlStartType.back || type === BtlStartType.backInstead) this.InitImm2ContinueBtlTask();
    if (this.tasks.length) this.Start(callback, owner);
    else log.error('Start2Btl错误');
  }

  /** Goes back from the battle to the running map. */
  EndBtl2Run(): void {
    this.Interrupt();
    this.InitBtlImm2RunMapTask();
    this.Start();
  }

  /** Moves the battle on screen to the background. */
  EndBtl2BackGD(callback?: () => void, owner?: unknown): void {
    this.Interrupt();
    this.InitBtl2BackGround();
    this.Start(callback, owner);
  }

  InitImm2BtlTask(): void {
    this.End(false);
    this.tasks = this.toBattle;
  }

  InitImm2ContinueBtlTask(): void {
    this.End(false);
    this.tasks = this.backToBattle;
  }

  InitBtlImm2RunMapTask(): void {
    this.End(false);
    this.tasks = this.toRunMap;
  }

  InitBtl2BackGround(): void {
    this.tasks = this.toBackground;
  }

  /** Stops the running tasks. Their callback is not called. */
  Interrupt(): boolean {
    const current = this.IsDoing() ? this.GetCurTask() : undefined;
    if (!current) return false;
    this.reset();
    current.Interupt();
    return true;
  }
}
