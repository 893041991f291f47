import type { MapRoleBase } from './MapRoleBase';
import type { ZXActionInfo } from './ZXActionInfoMgr';

/** Holds the data of the current action. */
export class ZXActionParseBase {
  protected actionInfo?: ZXActionInfo;

  get ActionInfo(): ZXActionInfo | undefined {
    return this.actionInfo;
  }

  SetActionInfo(info: ZXActionInfo | undefined): void {
    this.actionInfo = info;
  }

  /** Called when a new frame is shown. */
  OnKFUpdate(_frame: number): void {}

  OnDirUpd(): void {}
}

/** `looped`: the action has begun again by itself. Otherwise it has ended, or another one has replaced it. */
export type ActChgListener = (looped: boolean) => void;

interface Waiting {
  readonly callback: ActChgListener;
  readonly owner: unknown;
}

/** Tells listeners when a role's action begins again or ends. */
export class ZXActionParseMgr extends ZXActionParseBase {
  private roleOwner?: MapRoleBase;
  private mLogFrame = -1;
  private actChgCB: readonly Waiting[] = [];
  private isEnding = false;

  /** Tells the listeners of the former owner that the action is over. */
  SetOwner(role: MapRoleBase | undefined): void {
    this.tell(false);
    this.roleOwner = role;
    this.actChgCB = [];
  }

  OnActionChg(looped: boolean): void {
    this.mLogFrame = -1;
    // The idle action follows the end of another one. Listeners only hear of that end.
    if (!this.isEnding) this.tell(looped);
  }

  OnActionEnd(): void {
    this.mLogFrame = -1;
    this.actionInfo = undefined;
    this.isEnding = true;
    this.roleOwner?.UpdateIdleAct();
    this.isEnding = false;
    this.tell(false);
  }

  override OnKFUpdate(frame: number): void {
    if (this.actionInfo && this.roleOwner && frame > this.mLogFrame) this.mLogFrame = frame;
  }

  AddActChgLsn(callback: ActChgListener, owner?: unknown): void {
    this.actChgCB = [...this.actChgCB, { callback, owner }];
  }

  DelActChgLsn(callback: ActChgListener, owner?: unknown): void {
    this.actChgCB = this.actChgCB.filter((waiting) => waiting.callback !== callback || waiting.owner !== owner);
  }

  /** Tells all listeners. One that is removed meanwhile is not called; one that is added waits for the next time. */
  private tell(looped: boolean): void {
    for (const waiting of this.actChgCB) if (this.actChgCB.includes(waiting)) waiting.callback.call(waiting.owner, looped);
  }
}
