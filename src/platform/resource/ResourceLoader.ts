import { GetTime } from '../time/clock';
import { clearTimeOut, setTimeOut } from '../time/Ticker';
import type { ResourceItem } from './ResourceItem';

/** The shortest time until a failed file is tried again. Without a network all files would otherwise fail again and again at once. */
const RETRY_PAUSE_MS = 1000;

/** Priorities from this one on have permanent waiting lists. Others get one when they are used. */
const FIRST_CACHED_PRIORITY = 2;

const idOf = (item: ResourceItem) => item.root + item.name;

/** The owner of a loader. `read` loads an item. `settled` is called once for each item, when it has been loaded or has failed for good. */
export interface LoaderOwner {
  read(item: ResourceItem): Promise<unknown>;
  settled(item: ResourceItem, resource: unknown, error?: unknown): void;
}

/** Loads items, a few at a time and in the order of their priority, and tries failed ones again. */
export class ResourceLoader {
  /** The number of items that are loaded at the same time. */
  thread = 4;
  maxRetryTimes = 3;
  /** Waiting items by priority. */
  readonly itemListPriorityDic = new Map<number, ResourceItem[]>();
  readonly priorityCache: readonly ResourceItem[][] = [[], [], [], [], []];
  /** Items from the start of their loading until they are loaded or given up. */
  readonly itemLoadDic = new Map<string, ResourceItem>();
  /** Failed items that wait for another try, the oldest first, and in the second list the time at which each failed. */
  readonly failedList: ResourceItem[] = [];
  readonly failLogST: number[] = [];

  private readonly waitsAt = new Map<string, number>();
  private readonly failures = new Map<string, number>();
  private running = 0;
  private retryTimer = 0;
  /** Increased by `clear`, so that results of earlier loads are ignored. */
  private run = 0;

  constructor(private readonly owner: LoaderOwner) {}

  /** Adds items to the queue at a priority. An item that already waits can only move up. One that is being loaded is left alone. */
  updatelistPriority(items: readonly ResourceItem[], priority: number): void {
    const waiting = this.listAt(priority);
    for (const item of items) {
      const id = idOf(item);
      if (this.itemLoadDic.has(id)) continue;
      const old = this.waitsAt.get(id);
      if (old !== undefined) {
        if (old >= priority) continue;
        const list = this.itemListPriorityDic.get(old) ?? [];
        const at = list.findIndex((other) => idOf(other) === id);
        if (at >= 0) list.splice(at, 1);
      }
      waiting.push(item);
      this.waitsAt.set(id, priority);
    }
  }

  /** Takes the next item from the queue: one with the highest priority, and of these the one added last. */
  getOneResourceInfoInGroup(failedFirst: boolean): ResourceItem | undefined {
    if (failedFirst && this.failedList.length) {
      this.failLogST.shift();
      return this.failedList.shift();
    }
    while (this.itemListPriorityDic.size) {
      const highest = Math.max(...this.itemListPriorityDic.keys());
      const item = this.itemListPriorityDic.get(highest)?.pop();
      if (item) {
        this.waitsAt.delete(idOf(item));
        return item;
      }
      this.itemListPriorityDic.delete(highest);
    }
    return undefined;
  }

  /** Adds items to the queue and starts as many loads as allowed. */
  add(items: readonly ResourceItem[], priority: number): void {
    this.updatelistPriority(items, priority);
    this.startNext();
  }

  clear(): void {
    this.run++;
    this.running = 0;
    this.thread = 4;
    this.maxRetryTimes = 3;
    clearTimeOut(this.retryTimer);
    this.retryTimer = 0;
    for (const list of this.itemListPriorityDic.values()) list.length = 0;
    for (const map of [this.itemListPriorityDic, this.itemLoadDic, this.waitsAt, this.failures]) map.clear();
    this.failedList.length = this.failLogST.length = 0;
  }

  private listAt(priority: number): ResourceItem[] {
    let waiting = this.itemListPriorityDic.get(priority);
    if (!waiting) this.itemListPriorityDic.set(priority, (waiting = this.priorityCache[priority - FIRST_CACHED_PRIORITY] ?? []));
    return waiting;
  }

  private startNext(): void {
    while (this.running < this.thread) {
      const retryIsDue = this.failLogST.length > 0 && GetTime() - this.failLogST[0] >= RETRY_PAUSE_MS;
      const item = this.getOneResourceInfoInGroup(retryIsDue);
      if (!item) break;
      this.start(item);
    }
    // If all loads are in use, this function is called again when one of them ends.
    if (this.failedList.length && !this.retryTimer && this.running < this.thread)
      this.retryTimer = setTimeOut(this.onRetryDue, this, this.failLogST[0] + RETRY_PAUSE_MS - GetTime());
  }

  private onRetryDue(): void {
    this.retryTimer = 0;
    this.startNext();
  }

  private start(item: ResourceItem): void {
    const { run } = this;
    this.running++;
    this.itemLoadDic.set(idOf(item), item);
    const end = (resource: unknown, error?: unknown) => {
      if (run !== this.run) return;
      this.running--;
      if (error === undefined || !this.triesAgain(item)) this.settle(item, resource, error);
      this.startNext();
    };
    this.owner.read(item).then(
      (resource) => end(resource),
      (error) => end(undefined, error ?? 'failed'),
    );
  }

  private triesAgain(item: ResourceItem): boolean {
    const id = idOf(item);
    const failures = (this.failures.get(id) ?? 0) + 1;
    if (failures > this.maxRetryTimes) return false;
    this.failures.set(id, failures);
    this.failedList.push(item);
    this.failLogST.push(GetTime());
    return true;
  }

  private settle(item: ResourceItem, resource: unknown, error: unknown): void {
    const id = idOf(item);
    this.itemLoadDic.delete(id);
    this.failures.delete(id);
    this.owner.settled(item, resource, error);
  }
}
