import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXNewGuildBossMgr {
  static get Ins(): ZXNewGuildBossMgr {
    return singleton(this);
  }

  PerseBoss(_buf: InBuffer): void {
    later('ZXNewGuildBossMgr.PerseBoss');
  }

  parseAtkLog(_buf: InBuffer): void {
    later('ZXNewGuildBossMgr.parseAtkLog');
  }

  parseGetGift(_buf: InBuffer): void {
    later('ZXNewGuildBossMgr.parseGetGift');
  }

  /** It is the last map of the boss's level. */
  IsBattleMax(_map: number): boolean {
    later('ZXNewGuildBossMgr.IsBattleMax');
    return false;
  }
}
