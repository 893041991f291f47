import { gGameCfg } from '#core/host/GameCfg';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { guarded } from '#platform/time/Ticker';
import { flagSet } from './flagSet';

const DIRTY = 1;
const READY = 2;
const SUSPENDED = 4;
/** What a flag must be, and not be, to be computed anew. */
const IS_NEED_UPD_FLAG = DIRTY | READY;

/** The operators' review shows a still game on this platform. */
const REVIEW_PLATFORM = 9;

interface Listener {
  /** Undefined once it has left. */
  func?: () => void;
  readonly obj: object;
}

/**
 * A family of red dots. What it knows of the player is computed once, at most once a second, and read by any number of windows.
 *
 * ```ts
 * export class FriendFlag extends ZXFlagBase {
 *   static get Ins(): FriendFlag { return singleton(this); }
 *   private hasGifts = false;
 *
 *   override Init(): boolean {
 *     Observer.addEventListener(Evt.friendListChanged, this.OnNotifyToUpdate, this);
 *     this.DoUpdate();
 *     return super.Init();
 *   }
 *   override DoUpdate(): void { this.hasGifts = FriendMgr.Ins.HasGifts(); }
 *   AllFlag(): boolean { return this.hasGifts; }
 * }
 * ```
 *
 * Getters only read what `DoUpdate` left behind, and `DoUpdate` only reads the model: tables and records may still be missing.
 */
export class ZXFlagBase {
  private Flag = 0;
  /** Which parts are to be computed; a flag whose parts are dear gives them numbers. After each login it is all of them. */
  private readonly __updateFlag = new Set<number>();
  private __updateFlag_all = true;
  private listners: readonly Listener[] = [];

  /** Runs at the end of each login. Subclasses subscribe and compute first, and end with this. */
  Init(): boolean {
    this.Flag |= READY;
    this.SetUpdateFlagAll();
    if (!flagSet.includes(this)) flagSet.push(this);
    return true;
  }

  // ---- for windows

  /** Calls back whenever the dots may have changed. */
  RegToListnen(func: () => void, obj: object): void {
    this.UnRegFromListnen(func, obj);
    this.listners = [...this.listners, { func, obj }];
  }

  UnRegFromListnen(func: () => void, obj: object): void {
    const listener = this.listners.findLast((one) => one.func === func && one.obj === obj);
    if (!listener) return;
    // A walk that is under way passes it over.
    listener.func = undefined;
    this.listners = this.listners.filter((one) => one !== listener);
  }

  /** The last one that came is called first. Who joins during the walk waits for the next one. */
  NotifyAllListneners(): void {
    for (const listener of [...this.listners].reverse()) guarded('red dots', () => listener.func?.call(listener.obj));
  }

  // ---- for models

  /** Something has changed: the dots are computed anew within a second. */
  OnNotifyToUpdate(): void {
    this.Flag |= DIRTY;
  }

  /** Goes on after `EndToListnen`. */
  BegToListnen(): void {
    this.Flag &= ~SUSPENDED;
  }

  EndToListnen(): void {
    this.Flag |= SUSPENDED;
  }

  // ---- for the manager, and for flags that compute at once

  IsNeedUpdate(): boolean {
    if (gGameCfg.platform === REVIEW_PLATFORM && gRemoteGameCfg.quenta_sh) return false;
    return this.Flag === IS_NEED_UPD_FLAG;
  }

  DoUpdate(): void {}

  /** Tells the windows. What they mark on this flag meanwhile counts as done; parts that they ask for stay asked for. */
  UpdateDone(): void {
    this.ClearUpdateFlag();
    this.NotifyAllListneners();
    this.Flag &= ~DIRTY;
  }

  /** The dot of an activity that this flag stands for. */
  GetBaseFlag(_activity: number): boolean {
    return false;
  }

  // ---- parts

  SetUpdateFlag(part: number): void {
    this.__updateFlag.add(part);
  }

  SetUpdateFlagAll(): void {
    this.__updateFlag_all = true;
  }

  TestUpdateFlag(part: number): boolean {
    return this.__updateFlag_all || this.__updateFlag.has(part);
  }

  TestFlagAll(): boolean {
    return this.__updateFlag_all;
  }

  ClearUpdateFlag(): void {
    this.__updateFlag_all = false;
    this.__updateFlag.clear();
  }

  /** Whether anything in it is set, however deep. */
  GetObjFlag(value: unknown): boolean {
    if (value instanceof Map) return this.GetObjFlag([...value.values()]);
    return typeof value === 'object' && value ? Object.values(value).some((member) => this.GetObjFlag(member)) : !!value;
  }

  OnLogout(): void {}
}
