import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZxVoyageMgr {
  static get Ins(): ZxVoyageMgr {
    return singleton(this);
  }

  get mVoyageLev(): number {
    later('ZxVoyageMgr.mVoyageLev');
    return 0;
  }

  parseDispatch(_buf: InBuffer): void {
    later('ZxVoyageMgr.parseDispatch');
  }

  parseEventList(_buf: InBuffer): void {
    later('ZxVoyageMgr.parseEventList');
  }

  parseVInfoComplete(_buf: InBuffer): void {
    later('ZxVoyageMgr.parseVInfoComplete');
  }

  parseVInfoCompleteRet(_buf: InBuffer): void {
    later('ZxVoyageMgr.parseVInfoCompleteRet');
  }

  parseVInfoList(_buf: InBuffer): void {
    later('ZxVoyageMgr.parseVInfoList');
  }

  get isAdvance(): boolean {
    later('ZxVoyageMgr.isAdvance');
    return false;
  }

  get isSuper(): boolean {
    later('ZxVoyageMgr.isSuper');
    return false;
  }

  get isEpicRefreshPrivilege(): boolean {
    later('ZxVoyageMgr.isEpicRefreshPrivilege');
    return false;
  }

  get isLegendRefreshPrivilege(): boolean {
    later('ZxVoyageMgr.isLegendRefreshPrivilege');
    return false;
  }

  get isUltimateRefreshPrivilege(): boolean {
    later('ZxVoyageMgr.isUltimateRefreshPrivilege');
    return false;
  }
}
