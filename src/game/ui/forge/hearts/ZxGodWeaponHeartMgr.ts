import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZxGodWeaponHeartMgr {
  static get Ins(): ZxGodWeaponHeartMgr {
    return singleton(this);
  }

  parseUserGodWeaponHeartInfo(_buf: InBuffer, _notify: boolean): void {
    later('ZxGodWeaponHeartMgr.parseUserGodWeaponHeartInfo');
  }

  parseUserGodWeaponHeartList(_buf: InBuffer): void {
    later('ZxGodWeaponHeartMgr.parseUserGodWeaponHeartList');
  }

  DeleteHeart(_id: number): void {
    later('ZxGodWeaponHeartMgr.DeleteHeart');
  }
}
