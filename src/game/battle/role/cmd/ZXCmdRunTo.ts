import type { MapRoleBase } from '../MapRoleBase';
import type { IRunToCB } from './ZXCmdBase';
import { standardSpeed, ZXCmdRun } from './ZXCmdRun';

/** Runs to a point. */
export class ZXCmdRunTo extends ZXCmdRun {
  /** `speed` is a factor of the standard speed; 0 takes the role's own. */
  InitParam(x: number, y: number, callback?: IRunToCB, noAction = false, noFacing = false, speed = 0, finalDir = 0): boolean {
    this.to.x = x;
    this.to.y = y;
    this.callback = callback;
    this.hasAction = !noAction;
    this.hasFacing = !noFacing;
    this.speed = speed;
    this.finalDir = finalDir;
    return true;
  }

  /** The speed factor with which the role covers a distance in this time. */
  static GetSPDByTime(role: MapRoleBase, ms: number, distance: number): number {
    return distance / (standardSpeed(role) * ms);
  }
}

/** Decides where a run goes on when it has arrived. */
export interface IRunToFLCB extends IRunToCB {
  /** Returns true if it has given the run another point. */
  onRunToFLEnd(command: ZXCmdRunToFL): boolean;
}

/** Runs from point to point. At each one, `onRunToFLEnd` can name the next. */
export class ZXCmdRunToFL extends ZXCmdRunTo {
  private line?: IRunToFLCB;

  override InitParam(...param: Parameters<ZXCmdRunTo['InitParam']>): boolean {
    const [, , callback] = param;
    this.line = callback && 'onRunToFLEnd' in callback ? (callback as IRunToFLCB) : undefined;
    return super.InitParam(...param);
  }

  ReBeg(x: number, y: number): void {
    this.to.x = x;
    this.to.y = y;
    this.Beg();
  }

  protected override arrive(): void {
    if (!this.line?.onRunToFLEnd(this)) super.arrive();
  }

  override CAOnRelease(): void {
    super.CAOnRelease();
    this.line = undefined;
  }
}
