import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXKataMgr {
  static get Ins(): ZXKataMgr {
    return singleton(this);
  }

  parsePkgInfo(_buf: InBuffer): void {
    later('ZXKataMgr.parsePkgInfo');
  }

  parsePkgInfoList(_buf: InBuffer): void {
    later('ZXKataMgr.parsePkgInfoList');
  }

  /** Whether the kata bag takes what a package brings so many times; else the player is told. */
  CheckNeedBag(_package: number, _count: number): boolean {
    later('ZXKataMgr.CheckNeedBag');
    return true;
  }
}
