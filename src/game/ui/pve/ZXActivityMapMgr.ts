import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

interface ActivityMapInfo {
  readonly nCurMap: number;
  readonly nMaxMap: number;
  /** Fights that are left today. */
  readonly RemainAmount: number;
  readonly nHelpedNum: number;
  /** Some fields of a map with several have been won. */
  readonly nMultiFieldFlag: number;
}

export class ZXActivityMapMgr {
  static get Ins(): ZXActivityMapMgr {
    return singleton(this);
  }

  parseActivityMapBoss(_buf: InBuffer): void {
    later('ZXActivityMapMgr.parseActivityMapBoss');
  }

  parseActivityMapDetail(_buf: InBuffer): void {
    later('ZXActivityMapMgr.parseActivityMapDetail');
  }

  parseActivityMapInfo(_buf: InBuffer): void {
    later('ZXActivityMapMgr.parseActivityMapInfo');
  }

  parseHolyLandMapInfo(_buf: InBuffer): void {
    later('ZXActivityMapMgr.parseHolyLandMapInfo');
  }

  parseHolyLandMapInfoList(_buf: InBuffer): void {
    later('ZXActivityMapMgr.parseHolyLandMapInfoList');
  }

  /** The progress in a kind of maps; with `create` there always is one. */
  GetInfo(_mapType: number, _create = false): ActivityMapInfo | undefined {
    later('ZXActivityMapMgr.GetInfo');
    return undefined;
  }

  /** What the player has reached on a map. */
  GetDetail(_mapId: number): { readonly nStar: number } | undefined {
    later('ZXActivityMapMgr.GetDetail');
    return undefined;
  }

  GetPassMapbyAType(_mapType: number): number {
    later('ZXActivityMapMgr.GetPassMapbyAType');
    return 0;
  }

  GetPassMapbyMapID(_map: number): number {
    later('ZXActivityMapMgr.GetPassMapbyMapID');
    return 0;
  }
}
