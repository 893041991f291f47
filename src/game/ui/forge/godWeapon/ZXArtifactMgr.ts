/*
 * Keeps one `ArtifactInfo` for each artifact type and fills it from the server's messages. A
 * single record and a whole list both pass through `store`, which merges them into the map that
 * the getters read.
 */
import { singleton } from '#core/host/singleton';
import { readRecord } from '#wire/codec';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgCommon';
import { ArtifactInfo } from './ArtifactInfo';

/** The artifacts that the server has told of, by their types. */
export class ZXArtifactMgr {
  static get Ins(): ZXArtifactMgr {
    return singleton(this);
  }

  /**
   * The string has to match the name of the field below, so rename them together.
   */
  static readonly keptAtRelogin = ['artifacts'];

  private readonly artifacts = new Map<number, ArtifactInfo>();

  GetArtifactInfo(type: number): ArtifactInfo | undefined {
    return this.artifacts.get(type);
  }

  GetArtifactInfoAll(): ReadonlyMap<number, ArtifactInfo> {
    return this.artifacts;
  }

  GetCurUnlockNum(): number {
    return this.artifacts.size;
  }

  parseArtifactInfo(buf: InBuffer): void {
    this.store(readRecord(buf, wire.parseArtifactInfo));
  }

  parseArtifactList(buf: InBuffer): void {
    for (const record of readRecord(buf, wire.parseArtifactList)) this.store(record);
  }

  /**
   * An artifact already known is changed in place, so whoever holds the object sees the new
   * values.
   */
  private store(record: RecordOf<typeof wire.artifact>): void {
    this.artifacts.set(record.nArtifactType, Object.assign(this.artifacts.get(record.nArtifactType) ?? new ArtifactInfo(), record));
  }
}
