import type { IRunToCB } from '../../role/cmd/ZXCmdBase';
import { CmdSlot, ZXCmdMgr } from '../../role/cmd/ZXCmdMgr';
import type { EventName } from '../data/eventForms';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

export interface Run {
  /** Plays the run. */
  readonly run?: boolean;
  /** Turns where it goes. */
  readonly turn?: boolean;
  /** Factor of the standard speed; 0 for the caster's own. */
  readonly speed?: number;
}

/** Has the caster run somewhere, and the show wait until he is there. */
export abstract class SkillEvtRun<N extends EventName> extends ZXSkillEvtBase<N> implements IRunToCB {
  private isRunning = false;

  override IsBlocked(): boolean {
    return true;
  }

  /** False when he cannot. */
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

  /** Let go of before its end, it must not hear of that later, when it serves another show. */
  override OnRelease(): void {
    if (this.isRunning) this.roleOwner?.CmdMgr.ClearCmdByCate(CmdSlot.run);
    this.isRunning = false;
    super.OnRelease();
  }
}
