import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXUserHeroSoulMgr {
  static get Ins(): ZXUserHeroSoulMgr {
    return singleton(this);
  }

  parseAddUserSoulInfo(_buf: InBuffer): void {
    later('ZXUserHeroSoulMgr.parseAddUserSoulInfo');
  }

  parseUserSoulInfoList(_buf: InBuffer): void {
    later('ZXUserHeroSoulMgr.parseUserSoulInfoList');
  }
}
