import type { IRunToCB } from '../../role/cmd/ZXCmdBase';
import { CmdSlot, ZXCmdMgr } from '../../role/cmd/ZXCmdMgr';
import type { EventName } from '../data/eventForms';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

export interface Run {
  /** Whether the caster plays the run action. */
  readonly run?: boolean;
  /** Whether he turns in the direction of the run. */
  readonly turn?: boolean;
  /** A factor of the standard speed; 0 uses the caster's own speed. */
  readonly speed?: number;
}

/** Lets the caster run somewhere, while the show waits. */
export abstract class SkillEvtRun<N extends EventName> extends ZXSkillEvtBase<N> implements IRunToCB {
  private isRunning = false;

  override IsBlocked(): boolean {
    return true;
  }

  /** Returns false if he cannot run. */
  protected runTo(x: number, y: number, { run = false, turn = false, speed = 0 }: Run): boolean {
    const command = ZXCmdMgr.CreateCmd(0);
    command.InitParam(x, y, this, !run, !turn, speed);
    this.isRunning = !!this.roleOwner?.CmdMgr.AddCmd(CmdSlot.run, command);
    return this.isRunning;
  }

  /** Called at the end of the run, also when something else has stopped it. */
  onRunToEnd(_arrived: boolean): void {
    this.isRunning = false;
    this.isEnd = true;
  }

  /** Ends the run, because its end must not reach this object when that serves another show. */
  override OnRelease(): void {
    if (this.isRunning) this.roleOwner?.CmdMgr.ClearCmdByCate(CmdSlot.run);
    this.isRunning = false;
    super.OnRelease();
  }
}
