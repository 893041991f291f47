import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXVoidVoyageMgr {
  static get Ins(): ZXVoidVoyageMgr {
    return singleton(this);
  }

  parseDispatch(_buf: InBuffer): void {
    later('ZXVoidVoyageMgr.parseDispatch');
  }

  parseEventList(_buf: InBuffer): void {
    later('ZXVoidVoyageMgr.parseEventList');
  }

  parseVInfoComplete(_buf: InBuffer): void {
    later('ZXVoidVoyageMgr.parseVInfoComplete');
  }

  parseVInfoCompleteRet(_buf: InBuffer): void {
    later('ZXVoidVoyageMgr.parseVInfoCompleteRet');
  }

  parseVInfoList(_buf: InBuffer): void {
    later('ZXVoidVoyageMgr.parseVInfoList');
  }

  /** One has come back. */
  Check(): boolean {
    later('ZXVoidVoyageMgr.Check');
    return false;
  }

  /** There are points for another one. */
  CheckPoint(): boolean {
    later('ZXVoidVoyageMgr.CheckPoint');
    return false;
  }
}
