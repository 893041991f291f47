import { CacheMgr } from '#core/base/CacheMgr';
import type { IUpdate } from '#core/base/RhythmMgr';
import { DisplayObject } from '#platform/display/DisplayObject';
import type { DigitalShow } from './DigitalShow';

/** Stands for numbers of every kind. */
export const ANY_TYPE = 15;
/** Milliseconds that numbers of one id keep between them once they are pushed. */
const APART_MS = 100;

/** Holds floating numbers, moves them, and keeps those of one id out of each other's way. */
export class DigitalShowBase extends DisplayObject implements IUpdate {
  /** The numbers under way by their id, the oldest first. */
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

  /** Whether a newer number of the same id is under way. */
  IsHasNewDS(number: DigitalShow): boolean {
    return this.LogList.get(number.LogID)?.some((other) => other.time > number.time) ?? false;
  }

  /** Makes room for a new number: the last one that still stands clear moves on, and the older ones keep their distance to it. */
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

  /** It has gone, and goes back to its pool. */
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
