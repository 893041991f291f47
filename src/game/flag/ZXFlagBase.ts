import { isInReview } from '#core/host/isInReview';
import { guarded } from '#platform/time/Ticker';
import { flagSet } from './flagSet';

const DIRTY = 1;
const READY = 2;
const SUSPENDED = 4;
/** The bits that a flag must have to be computed; it must have no others. */
const IS_NEED_UPD_FLAG = DIRTY | READY;

interface Listener {
  /** Undefined when it has been removed. */
  func?: () => void;
  readonly obj: object;
}

/**
 * A group of red dots. The dots are computed at most once a second, and any number of windows can read them.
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
 * Getters only read the results of `DoUpdate`. `DoUpdate` only reads the model, in which tables and records may still be missing.
 */
export class ZXFlagBase {
  private Flag = 0;
  /** The parts that have to be computed. Flags with parts that take long give them numbers. After each login, all of them are computed. */
  private readonly __updateFlag = new Set<number>();
  private __updateFlag_all = true;
  private listners: readonly Listener[] = [];

  /** Called at the end of each login. Subclasses add their listeners and compute their dots before they call this. */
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
    // A loop over the old list skips this listener.
    listener.func = undefined;
    this.listners = this.listners.filter((one) => one !== listener);
  }

  /** The newest listener is called first. Listeners that are added meanwhile are not called this time. */
  NotifyAllListneners(): void {
    for (const listener of [...this.listners].reverse()) guarded('red dots', () => listener.func?.call(listener.obj));
  }

  // ---- for models

  /** Called when something has changed. The dots are computed again within a second. */
  OnNotifyToUpdate(): void {
    this.Flag |= DIRTY;
  }

  /** The same, for whoever changes what the flag reads. Flags with parts are told which one has changed. */
  Notify(_changed?: unknown): void {
    this.OnNotifyToUpdate();
  }

  /** Resumes the updates after `EndToListnen`. */
  BegToListnen(): void {
    this.Flag &= ~SUSPENDED;
  }

  EndToListnen(): void {
    this.Flag |= SUSPENDED;
  }

  // ---- for the manager, and for flags that compute at once

  IsNeedUpdate(): boolean {
    if (isInReview()) return false;
    return this.Flag === IS_NEED_UPD_FLAG;
  }

  DoUpdate(): void {}

  /** Tells the windows. If they request an update of this flag meanwhile, that is ignored, but parts that they request stay marked. */
  UpdateDone(): void {
    this.ClearUpdateFlag();
    this.NotifyAllListneners();
    this.Flag &= ~DIRTY;
  }

  /** The dot of a local activity that belongs to this flag. */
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

  /** Whether any value in it is true, at any depth. */
  GetObjFlag(value: unknown): boolean {
    if (value instanceof Map) return this.GetObjFlag([...value.values()]);
    return typeof value === 'object' && value ? Object.values(value).some((member) => this.GetObjFlag(member)) : !!value;
  }

  OnLogout(): void {}
}
