import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXGodWeaponMgr {
  static get Ins(): ZXGodWeaponMgr {
    return singleton(this);
  }

  parseUserGodWeaponList(_buf: InBuffer): void {
    later('ZXGodWeaponMgr.parseUserGodWeaponList');
  }

  QueryAllGWInfo(): ReadonlyMap<number, unknown> {
    later('ZXGodWeaponMgr.QueryAllGWInfo');
    return new Map();
  }

  QueryGodWeapon(_type: number): { readonly WearGemArr: readonly number[] } | undefined {
    later('ZXGodWeaponMgr.QueryGodWeapon');
    return undefined;
  }
}
