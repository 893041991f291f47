import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXDestinyTowerUserMgr {
  static get Ins(): ZXDestinyTowerUserMgr {
    return singleton(this);
  }

  parseDestinyTowerFirstUserInfoAdd(_buf: InBuffer): void {
    later('ZXDestinyTowerUserMgr.parseDestinyTowerFirstUserInfoAdd');
  }

  parseDestinyTowerUserInfoAdd(_buf: InBuffer): void {
    later('ZXDestinyTowerUserMgr.parseDestinyTowerUserInfoAdd');
  }

  parseSignin(_buf: InBuffer): void {
    later('ZXDestinyTowerUserMgr.parseSignin');
  }

  parseStartTime(_buf: InBuffer): void {
    later('ZXDestinyTowerUserMgr.parseStartTime');
  }

  get UserInfo(): { readonly posRate: number; readonly Rank: number } {
    later('ZXDestinyTowerUserMgr.UserInfo');
    return { posRate: 0, Rank: 0 };
  }
}
