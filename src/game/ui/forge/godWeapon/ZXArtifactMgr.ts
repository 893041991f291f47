import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXArtifactMgr {
  static get Ins(): ZXArtifactMgr {
    return singleton(this);
  }

  parseArtifactInfo(_buf: InBuffer): void {
    later('ZXArtifactMgr.parseArtifactInfo');
  }

  parseArtifactList(_buf: InBuffer): void {
    later('ZXArtifactMgr.parseArtifactList');
  }
}
