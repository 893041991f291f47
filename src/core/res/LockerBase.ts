import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { GetTime } from '#platform/time/clock';

/** How long a resource stays after its last user has let go, unless the operator says otherwise (`resCD`). */
export const RES_RECYCLE_DT = 120_000;

interface LockEntry<T> {
  data: T;
  /** Locks in force. It sinks below zero when somebody lets go twice. */
  count: number;
  /** When it is to be released; 0 while it is locked. */
  deadST: number;
}

type Id = string | number;

/**
 * Counts who uses a kind of resource, and releases what nobody has used for a while.
 *
 * The entries lie in three zones: waiting ones before `begIdx`, locked ones from there on, spare records from `endIdx` on.
 * Everything is a matter of swapping two entries and moving a boundary, so nothing here grows slower with the number of resources.
 */
export abstract class LockerBase<T> {
  /** Place 0 stays empty, so that it can stand for "none". */
  private readonly waitBuffer: LockEntry<T>[] = [{ data: undefined as T, count: 0, deadST: 0 }];
  private readonly waitID = new Map<Id, number>();
  private begIdx = 1;
  private endIdx = 1;

  protected abstract getDataID(data: T): Id;
  protected abstract recycleData(data: T): void;

  /** When a resource goes whose last lock has just gone. */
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

  /** What was never locked is no matter. A time given here takes the place of the locker's own. */
  unlockFile(data: T, deadST = 0): void {
    const at = this.waitID.get(this.getDataID(data));
    if (at === undefined) return;
    const entry = this.waitBuffer[at];
    entry.count--;
    if (entry.count > 0 || at < this.begIdx) return;
    entry.deadST = deadST || this.getDeadST(data);
    this.swap(at, this.begIdx++);
  }

  /** Releases what is due, the latest first; with -1 for now, all that waits. */
  doRecycle(now: number, budget: number): void {
    for (let at = this.begIdx - 1; at > 0 && budget > 0; at--) {
      const entry = this.waitBuffer[at];
      if (now !== -1 && entry.deadST >= now) continue;
      this.swap(at, --this.begIdx);
      this.swap(this.begIdx, --this.endIdx);
      this.waitID.delete(this.getDataID(entry.data));
      budget--;
      this.recycleData(entry.data);
      // The spare record must not keep alive what it held.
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
