import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXLevPackageMgr {
  static get Ins(): ZXLevPackageMgr {
    return singleton(this);
  }

  /** The level of the last package that was taken. */
  readonly mLevPackageInfo = { CurPackageLev: 0 };

  DoUpd(): void {
    later('ZXLevPackageMgr.DoUpd');
  }

  parseUserLevPackageInfo(_buf: InBuffer): void {
    later('ZXLevPackageMgr.parseUserLevPackageInfo');
  }
}
