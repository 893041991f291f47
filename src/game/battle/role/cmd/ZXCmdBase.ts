import type { ICacheAble } from '#core/base/CacheMgr';
import type { Point } from '#core/base/geometry';
import type { MapRoleBase } from '../MapRoleBase';

/** Called at the end of a run. `arrived` is false if the run was stopped before. */
export interface IRunToCB {
  onRunToEnd(arrived: boolean): void;
}

export interface IShakeCB {
  onShakeEnd(): void;
}

export interface IProtectCB {
  onProtectEnd(): void;
}

/** A small task that moves or marks one role. Its manager updates it until it has ended. */
export abstract class ZXCmdBase implements ICacheAble {
  /** The number of its kind. */
  CmdCate = 0;
  protected roleOwner?: MapRoleBase;
  protected isEnd = false;
  /** Where the role is taken, if it is a command that moves it. */
  protected readonly to: Point = { x: 0, y: 0 };

  Reset(type: number): void {
    this.CmdCate = type;
    this.isEnd = false;
  }

  OnAddToParent(role: MapRoleBase): void {
    this.roleOwner = role;
  }

  /** Starts the command. Returns false if that is impossible. */
  Beg(): boolean {
    this.isEnd = false;
    return true;
  }

  /** Moves the end of the way, together with the role. */
  MoveEnd(dx: number, dy: number): void {
    this.to.x += dx;
    this.to.y += dy;
  }

  OnUpdate(_ms: number): void {}

  IsEnd(): boolean {
    return this.isEnd;
  }

  /** Whether the role counts as moving meanwhile. */
  IsMovingCmd(): boolean {
    return true;
  }

  /** Called when another command takes its place. Returns whether this one can stop. */
  OnInterrupt(): boolean {
    this.OnRelease();
    return true;
  }

  /** Cleans up, and lets go of the role. */
  OnRelease(): void {
    this.roleOwner = undefined;
  }

  Release(): void {
    this.OnRelease();
  }

  /** Empties the command's slot, whatever it was doing. */
  Destroy(): void {
    this.OnRelease();
  }

  CAOnRelease(): void {
    this.roleOwner = undefined;
  }
}
