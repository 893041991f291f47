import './uploadRelease';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { singleton } from '#core/host/singleton';
import type { MovieClipData } from '#platform/anim/MovieClipData';
import { type ResourceCallback, resources } from '#platform/resource/ResourceManager';
import { ticker } from '#platform/time/Ticker';
import type { LockerBase } from './LockerBase';
import { DBLocker, MCLocker, ResLocker } from './lockers';

/** The kinds of resources that are locked, by the number that callers pass. */
export enum LockKind {
  clip = 0,
  resource = 1,
  skeleton = 2,
}

interface LockedThings {
  [LockKind.clip]: MovieClipData;
  [LockKind.resource]: string;
  [LockKind.skeleton]: string;
}

type Lockers = { [K in LockKind]: LockerBase<LockedThings[K]> };

const PASS_MS = 500;
const PASS_BUDGET = 30;

/**
 * Keeps resources while they are used and for a while afterwards. Objects that show a resource lock it, and unlock it when they no longer
 * need it.
 *
 * ```ts
 * ResMgr.Ins.lockFile(LockKind.resource, key);
 * ```
 */
export class ResMgr {
  static get Ins(): ResMgr {
    return singleton(this);
  }

  private readonly resLocker = new ResLocker();
  /** Lockers by kind. Clips come first, so that a sheet is released in the same pass as its last clip. */
  private readonly deqLock: Lockers = {
    [LockKind.clip]: new MCLocker(this.resLocker),
    [LockKind.resource]: this.resLocker,
    [LockKind.skeleton]: new DBLocker(),
  };
  private lastTestST = 0;
  private stopped = false;

  constructor() {
    ticker.add(this.pass, this);
  }

  lockFile<K extends LockKind>(kind: K, resource: LockedThings[K]): void {
    if (!this.isStopped) this.deqLock[kind].lockFile(resource);
  }

  unlockFile<K extends LockKind>(kind: K, resource: LockedThings[K], deadST?: number): void {
    if (!this.isStopped) this.deqLock[kind].unlockFile(resource, deadST);
  }

  /** Locks a loaded resource and returns it. Undefined if it is not loaded. */
  getRes(key: string): unknown {
    const resource = resources.get(key);
    if (resource) this.lockFile(LockKind.resource, key);
    return resource;
  }

  /** Loads a resource and locks it before the callback gets it. */
  getResAsync(key: string, callback: ResourceCallback, owner?: unknown, priority?: number): void {
    resources.load(key, this.lockFirst(callback, owner), undefined, priority);
  }

  /** Loads a picture by its address. */
  getResByUrl(url: string, callback: ResourceCallback, owner?: unknown, priority?: number): void {
    resources.loadByUrl(url, this.lockFirst(callback, owner), undefined, 'image', priority);
  }

  private lockFirst(callback: ResourceCallback, owner: unknown): ResourceCallback {
    return (resource, key) => {
      if (resource) this.lockFile(LockKind.resource, key);
      callback.call(owner, resource, key);
    };
  }

  /** Releases all unlocked resources at once. */
  forceClear(): void {
    for (const locker of Object.values(this.deqLock)) locker.doRecycle(-1, 9999);
  }

  /** Ends all locking and releasing for the rest of the run. */
  stopLock(): void {
    this.stopped = true;
    ticker.remove(this.pass, this);
  }

  /** Whether releasing has ended. The operator can also switch it off. */
  private get isStopped(): boolean {
    return this.stopped || gRemoteGameCfg.noReleaseRes;
  }

  private pass(now: number): undefined {
    if (this.isStopped || now - this.lastTestST < PASS_MS) return;
    this.lastTestST = now;
    for (const locker of Object.values(this.deqLock)) locker.doRecycle(now, PASS_BUDGET);
  }
}
