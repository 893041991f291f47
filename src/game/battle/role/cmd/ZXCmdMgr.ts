import { CacheMgr } from '#core/base/CacheMgr';
import type { Point } from '#core/base/geometry';
import { log } from '#core/host/log';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { BattleFunc } from '../BattleFunc';
import type { MapRoleBase } from '../MapRoleBase';
import { BATTLE_CAMP_DIR, RoleAct } from '../roleConst';
import type { IRunToCB, ZXCmdBase } from './ZXCmdBase';
import { FocusPhase, ZXCmdFocus } from './ZXCmdFocus';
import { ZXCmdFollowPos, ZXCmdFollowRole } from './ZXCmdFollow';
import { ZXCmdHitBack, ZXCmdHitRunBack } from './ZXCmdHitBack';
import { ZXCmdProtectSkill } from './ZXCmdProtectSkill';
import { ZXCmdRunTo, ZXCmdRunToFL } from './ZXCmdRunTo';
import { ZXCmdShake } from './ZXCmdShake';

const classes = {
  0: ZXCmdRunTo,
  1: ZXCmdProtectSkill,
  2: ZXCmdHitBack,
  3: ZXCmdHitRunBack,
  4: ZXCmdFollowPos,
  5: ZXCmdFollowRole,
  6: ZXCmdRunToFL,
  7: ZXCmdFocus,
  8: ZXCmdShake,
};

/** Kinds of commands, by their numbers. */
export type CmdType = keyof typeof classes;
type CmdOf<T extends CmdType> = InstanceType<(typeof classes)[T]>;

const HIT_BACK: CmdType = 2;
const HIT_RUN_BACK: CmdType = 3;

/** The slots for the commands of a role. Those in the first four move it, and only one of them runs at a time. */
export enum CmdSlot {
  hitBack = 0,
  hitRunBack = 1,
  run = 2,
  focus = 5,
  shake = 6,
  protect = 7,
}

const SLOTS = 8;
const MOVE_SLOTS = 4;
const FAREWELL_MS = 500;

/** The commands of a role. The one in the lowest busy slot runs, and the others wait. */
export class ZXCmdMgr implements IRunToCB {
  /** Pixels a millisecond; every speed is a factor of it. */
  static get STD_SPEED(): number {
    return ZX_GLOBAL.BTL_STD_SPD;
  }

  protected roleOwner?: MapRoleBase;
  private readonly cmdData: (ZXCmdBase | undefined)[] = new Array(SLOTS).fill(undefined);
  private isMoving = false;
  /** Where the role stood before its first blow. */
  private hitBackLog?: Point;

  /** Takes a command from the pool. The caller sets its parameters and adds it with `AddCmd`. */
  static CreateCmd<T extends CmdType>(type: T): CmdOf<T> {
    const command = CacheMgr.Ins.New<ZXCmdBase>(classes[type]);
    command.Reset(type);
    return command as CmdOf<T>;
  }

  SetOwner(role: MapRoleBase | undefined): void {
    this.ResetHitBackLog();
    this.Clear();
    this.roleOwner = role;
  }

  // ---- slots

  /** Returns whether the command has begun. If not, it is returned to the pool. */
  AddCmd(slot: number, command: ZXCmdBase): boolean {
    const role = this.roleOwner;
    if (!role) {
      CacheMgr.Ins.Delete(command);
      return false;
    }
    command.OnAddToParent(role);
    const isFree = slot < MOVE_SLOTS ? this.StopMoveCmd() : this.IntCmd(slot);
    if (!isFree || !command.Beg() || command.IsEnd()) {
      command.Release();
      CacheMgr.Ins.Delete(command);
      return false;
    }
    if (command.CmdCate !== HIT_BACK) this.IntCmd(CmdSlot.hitBack);
    else if (!this.isMoving) this.hitBackLog ??= { x: role.worldX, y: role.worldY };
    // After a move of its own, the role no longer returns to where it was hit before.
    if (slot < MOVE_SLOTS && command.CmdCate !== HIT_BACK && command.CmdCate !== HIT_RUN_BACK) this.ResetHitBackLog();
    if (command.IsMovingCmd()) this.isMoving = true;
    this.cmdData[slot] = command;
    return true;
  }

  /** Interrupts the command in a slot. Returns whether the slot is free now. */
  IntCmd(slot: number): boolean {
    const command = this.take(slot);
    if (!command) return true;
    if (!command.OnInterrupt()) {
      this.cmdData[slot] = command;
      return false;
    }
    CacheMgr.Ins.Delete(command);
    return true;
  }

  HasCmd(slot: number): boolean {
    return !!this.cmdData[slot];
  }

  ClearCmdByCate(slot: number, interrupt = false): void {
    const command = this.take(slot);
    if (!command) return;
    if (interrupt) command.OnInterrupt();
    else command.Destroy();
    CacheMgr.Ins.Delete(command);
  }

  /** Empties a slot before its command ends, because the callbacks at the end may fill it again. */
  private take(slot: number): ZXCmdBase | undefined {
    const command = this.cmdData[slot];
    this.cmdData[slot] = undefined;
    return command;
  }

  StopMoveCmd(): boolean {
    for (let slot = 0; slot < MOVE_SLOTS; slot++)
      if (!this.IntCmd(slot)) {
        log.error('can not reach');
        return false;
      }
    return true;
  }

  Clear(interrupt = false): void {
    this.StopAll(interrupt);
  }

  StopAll(interrupt = false): void {
    for (let slot = 0; slot < SLOTS; slot++) this.ClearCmdByCate(slot, interrupt);
    this.isMoving = false;
  }

  OnUpdate(ms: number): void {
    if (!this.roleOwner) return;
    this.isMoving = false;
    for (let slot = 0; slot < SLOTS; slot++) {
      const command = this.cmdData[slot];
      if (!command) continue;
      command.OnUpdate(ms);
      // The update may have replaced the command.
      if (this.cmdData[slot] !== command) continue;
      if (!command.IsEnd()) {
        this.isMoving = command.IsMovingCmd();
        return;
      }
      this.take(slot);
      command.Release();
      CacheMgr.Ins.Delete(command);
    }
  }

  IsMoving(): boolean {
    return this.isMoving;
  }

  // ---- moves

  /** Moves the points to which the role runs or returns. */
  MoveEnds(dx: number, dy: number): void {
    for (const command of this.cmdData) command?.MoveEnd(dx, dy);
    if (this.hitBackLog) this.hitBackLog = { x: this.hitBackLog.x + dx, y: this.hitBackLog.y + dy };
  }

  RunTo(x: number, y: number): boolean {
    if (!this.roleOwner) return false;
    const run = ZXCmdMgr.CreateCmd(0);
    run.InitParam(x, y, this);
    this.AddCmd(CmdSlot.run, run);
    return true;
  }

  /** Goes there without turning round. */
  RunBack(x: number, y: number, callback: IRunToCB = this, playRun = false, speed = 0): boolean {
    const run = ZXCmdMgr.CreateCmd(0);
    run.InitParam(x, y, callback, !playRun, true, speed);
    this.AddCmd(CmdSlot.run, run);
    return true;
  }

  StopRun(): void {
    this.ClearCmdByCate(CmdSlot.run);
    this.roleOwner?.SetIdleAction(RoleAct.stand, false);
  }

  onRunToEnd(arrived: boolean): void {
    if (!arrived || !this.roleOwner) return;
    this.ResetHitBackLog();
    this.roleOwner.ROLE_DIR = BATTLE_CAMP_DIR[this.roleOwner.Camp];
  }

  /** Pushes the role away from where it looks. Times are in milliseconds. */
  HitBack(distance: number, moveTime: number, holdTime: number, runBackTime: number, callback?: IRunToCB, delay = 0): void {
    const role = this.roleOwner;
    if (!role) return;
    const side = role.DIR === 0 ? distance : -distance;
    const x = Math.floor(role.worldX + BattleFunc.DIR_DIS_XR * side);
    const y = Math.floor(role.worldY + BattleFunc.DIR_DIS_YR * side);
    const command = ZXCmdMgr.CreateCmd(2);
    command.InitParam(x, y, moveTime, callback, holdTime, runBackTime, delay);
    this.AddCmd(CmdSlot.hitBack, command);
  }

  /** Takes the role back to where it stood before it was hit. */
  HitRunBack(time: number): void {
    if (!this.hitBackLog) return;
    const command = ZXCmdMgr.CreateCmd(3);
    command.InitParam(this.hitBackLog.x, this.hitBackLog.y, time, this);
    this.AddCmd(CmdSlot.hitRunBack, command);
  }

  ResetHitBackLog(): void {
    this.hitBackLog = undefined;
  }

  // ---- marks

  OnFocus(): void {
    this.focus(FocusPhase.shown, 0);
  }

  UnFocus(): void {
    if (this.HasCmd(CmdSlot.focus)) this.focus(FocusPhase.farewell, FAREWELL_MS);
  }

  private focus(phase: FocusPhase, duration: number): void {
    const command = ZXCmdMgr.CreateCmd(7);
    command.InitParam(phase, 0, duration);
    this.AddCmd(CmdSlot.focus, command);
  }
}
