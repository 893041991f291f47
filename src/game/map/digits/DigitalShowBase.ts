import { CacheMgr } from '#core/base/CacheMgr';
import type { IUpdate } from '#core/base/RhythmMgr';
import { DisplayObject } from '#platform/display/DisplayObject';
import type { DigitalShow } from './DigitalShow';

/** Stands for all types of numbers. */
export const ANY_TYPE = 15;
/** Milliseconds between two numbers of one id that make room. */
const APART_MS = 100;

/** Holds and moves floating numbers. Those with the same id keep apart. */
export class DigitalShowBase extends DisplayObject implements IUpdate {
  /** The numbers that are shown, by id, the oldest first. */
  private readonly LogList = new Map<number, DigitalShow[]>();

  OnUpdate(ms: number): void {
    for (const number of this.newestFirst) number.OnUpdate(ms);
  }

  Clear(): void {
    for (const number of this.newestFirst) number.Release();
  }

  GetLogIDAmount(id: number): number {
    return this.LogList.get(id)?.length ?? 0;
  }

  /** Whether a newer number with the same id is shown. */
  IsHasNewDS(number: DigitalShow): boolean {
    return this.LogList.get(number.LogID)?.some((other) => other.time > number.time) ?? false;
  }

  /**
   * Makes room for a new number: the newest one that has not come as far as `rest` is moved there, and the older ones keep their distance
   * to it.
   */
  AdjustPassTime(id: number, type: number, rest: number): void {
    if (!rest) return;
    let newer: DigitalShow | undefined;
    for (const number of [...(this.LogList.get(id) ?? [])].reverse()) {
      if (type !== ANY_TYPE && number.type !== type) continue;
      if (newer) number.passTime = Math.max(number.passTime, newer.passTime + APART_MS);
      else if (number.passTime < rest) number.passTime = rest;
      else continue;
      newer = number;
    }
  }

  protected addShow(number: DigitalShow): void {
    this.LogList.set(number.LogID, [...(this.LogList.get(number.LogID) ?? []), number]);
    this.addChild(number);
  }

  /** Returns a number that has ended to its pool. */
  removeShow(number: DigitalShow): void {
    const rest = (this.LogList.get(number.LogID) ?? []).filter((other) => other !== number);
    if (rest.length) this.LogList.set(number.LogID, rest);
    else this.LogList.delete(number.LogID);
    CacheMgr.Ins.Delete(number);
  }

  private get newestFirst(): DigitalShow[] {
    return [...(this.children as readonly DigitalShow[])].reverse();
  }
}
