import { CacheMgr } from '#core/base/CacheMgr';
import { type IUpdate, RhythmMgr } from '#core/base/RhythmMgr';
import { singleton } from '#core/host/singleton';
import { DisplayObject } from '#platform/display/DisplayObject';
import { MapLayerName } from '../MapLayerName';
import { MapLayers } from '../MapLayers';
import { SimpleRect } from '../Rect';
import { DigitalShow } from './DigitalShow';
import type { DigitalShowParam } from './DigitalShowParam';

/** For whoever places something beside a role; nobody keeps it. */
export const rectHelper = new SimpleRect();

/** Stands for numbers of every kind. */
const ANY_TYPE = 15;
/** Milliseconds that numbers of one id keep between them once they are pushed. */
const APART_MS = 100;

/** Numbers that float up over the map, in real time. */
export class DigitalShowManager extends DisplayObject implements IUpdate {
  static get Ins(): DigitalShowManager {
    return singleton(this);
  }

  /** The numbers under way by their id, the oldest first. */
  private readonly LogList = new Map<number, DigitalShow[]>();

  Load(): void {
    MapLayers.Ins.GetLayer(MapLayerName.Ground_F).addChild(this);
    RhythmMgr.Ins.Register(this);
  }

  Release(): void {
    this.parent?.removeChild(this);
    RhythmMgr.Ins.UnRegister(this);
  }

  AddDigitalShow(param: DigitalShowParam): void {
    this.AdjustPassTime(param.LogID, ANY_TYPE, DigitalShow.stayOf(param.eType));
    const number = CacheMgr.Ins.New(DigitalShow);
    number.show(param, this.GetLogIDAmount(param.LogID));
    const others = this.LogList.get(param.LogID);
    if (others) others.push(number);
    else this.LogList.set(param.LogID, [number]);
    this.addChild(number);
  }

  OnUpdate(ms: number): void {
    for (const number of [...this.shows].reverse()) if (!number.move(ms)) this.removeShow(number);
  }

  Clear(): void {
    for (const number of [...this.shows].reverse()) this.removeShow(number);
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

  private removeShow(number: DigitalShow): void {
    this.removeChild(number);
    const rest = (this.LogList.get(number.LogID) ?? []).filter((other) => other !== number);
    if (rest.length) this.LogList.set(number.LogID, rest);
    else this.LogList.delete(number.LogID);
    CacheMgr.Ins.Delete(number);
  }

  private get shows(): readonly DigitalShow[] {
    return this.children as readonly DigitalShow[];
  }
}
