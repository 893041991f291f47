import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { GetTime } from '#platform/time/clock';

/** How many milliseconds a resource stays after its last use, unless the operator sets another time (`resCD`). */
export const RES_RECYCLE_DT = 120_000;

interface LockEntry<T> {
  data: T;
  /** The number of locks. It becomes negative if a lock is released twice. */
  count: number;
  /** The time at which the resource is released; 0 while it is locked. */
  deadST: number;
}

type Id = string | number;

/**
 * Counts the users of a kind of resource, and releases resources that were not used for a while.
 *
 * The entries are in three zones: waiting ones before `begIdx`, locked ones from there on, and spare records from `endIdx` on. Every
 * operation only swaps two entries and moves a boundary, so its time does not depend on the number of resources.
 */
export abstract class LockerBase<T> {
  /** Index 0 stays empty, so that it can mean "none". */
  private readonly waitBuffer: LockEntry<T>[] = [{ data: undefined as T, count: 0, deadST: 0 }];
  private readonly waitID = new Map<Id, number>();
  private begIdx = 1;
  private endIdx = 1;

  protected abstract getDataID(data: T): Id;
  protected abstract recycleData(data: T): void;

  /** The release time for a resource whose last lock was just removed. */
  protected getDeadST(_data: T): number {
    return GetTime() + (gRemoteGameCfg.resCD || RES_RECYCLE_DT);
  }

  lockFile(data: T): void {
    const id = this.getDataID(data);
    const at = this.waitID.get(id);
    if (at === undefined) {
      const entry = (this.waitBuffer[this.endIdx] ??= { data, count: 0, deadST: 0 });
      Object.assign(entry, { data, count: 1, deadST: 0 });
      this.waitID.set(id, this.endIdx++);
      return;
    }
    const entry = this.waitBuffer[at];
    entry.count++;
    if (at >= this.begIdx) return;
    this.swap(at, --this.begIdx);
    entry.deadST = 0;
  }

  /** Removes a lock. Resources that were never locked are ignored. `deadST` replaces the usual release time. */
  unlockFile(data: T, deadST = 0): void {
    const at = this.waitID.get(this.getDataID(data));
    if (at === undefined) return;
    const entry = this.waitBuffer[at];
    entry.count--;
    if (entry.count > 0 || at < this.begIdx) return;
    entry.deadST = deadST || this.getDeadST(data);
    this.swap(at, this.begIdx++);
  }

  /** Releases up to `budget` resources whose time has come, the latest first. If `now` is -1, all waiting resources count. */
  doRecycle(now: number, budget: number): void {
    for (let at = this.begIdx - 1; at > 0 && budget > 0; at--) {
      const entry = this.waitBuffer[at];
      if (now !== -1 && entry.deadST >= now) continue;
      this.swap(at, --this.begIdx);
      this.swap(this.begIdx, --this.endIdx);
      this.waitID.delete(this.getDataID(entry.data));
      budget--;
      this.recycleData(entry.data);
      // The spare record must not keep a reference to the data.
      entry.data = undefined as T;
    }
  }

  private swap(a: number, b: number): void {
    if (a === b) return;
    const { waitBuffer } = this;
    [waitBuffer[a], waitBuffer[b]] = [waitBuffer[b], waitBuffer[a]];
    this.waitID.set(this.getDataID(waitBuffer[a].data), a);
    this.waitID.set(this.getDataID(waitBuffer[b].data), b);
  }
}
