/*
 * Both methods pass their names to `later` and return nothing; the parsing method takes nothing
 * out of its buffer.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXLevPackageMgr {
  static get Ins(): ZXLevPackageMgr {
    return singleton(this);
  }

  DoUpd(): void {
    later('ZXLevPackageMgr.DoUpd');
  }

  parseUserLevPackageInfo(_buf: InBuffer): void {
    later('ZXLevPackageMgr.parseUserLevPackageInfo');
  }
}
