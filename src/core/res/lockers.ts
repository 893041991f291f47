import { clipRecords } from '#core/anim/AniActItem';
import { BonesFactory } from '#core/anim/BonesFactory';
import type { MovieClipData } from '#platform/anim/MovieClipData';
import { resources } from '#platform/resource/ResourceManager';
import { GetTime } from '#platform/time/clock';
import { MINUTE_MS } from '#platform/time/durations';
import { LockerBase } from './LockerBase';

/** A release time in the past: the resource is released in the next pass. */
const AT_ONCE = 1;

/** Locks clips. When a clip is released, its sheet is unlocked. */
export class MCLocker extends LockerBase<MovieClipData> {
  constructor(private readonly sheets: ResLocker) {
    super();
  }

  protected getDataID(clip: MovieClipData): number {
    return clip.hashCode;
  }

  protected recycleData(clip: MovieClipData): void {
    const record = clipRecords.get(clip);
    if (!record) return;
    this.sheets.unlockFile(record.img, AT_ONCE);
    record.cache = undefined;
    clipRecords.delete(clip);
  }
}

/** Locks resources by their keys. */
export class ResLocker extends LockerBase<string> {
  protected getDataID(key: string): string {
    return key;
  }

  protected recycleData(key: string): void {
    resources.destroy(key);
  }
}

/** Locks skeleton data by name. Reading them is expensive, so they stay longer than other resources. */
export class DBLocker extends LockerBase<string> {
  protected getDataID(name: string): string {
    return name;
  }

  protected override getDeadST(name: string): number {
    return GetTime() + (BonesFactory.Ins.getBCInfo(name)?.p ? 30 : 20) * MINUTE_MS;
  }

  protected recycleData(name: string): void {
    BonesFactory.Ins.removeDB(name);
  }
}
