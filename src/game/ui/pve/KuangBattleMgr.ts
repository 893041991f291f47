import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class KuangBattleMgr {
  static get Ins(): KuangBattleMgr {
    return singleton(this);
  }

  /** Ore stone that waits to be collected, by player. */
  readonly mStoneMap = new Map<number, number>();

  SetOneBattleInfo(_buf: InBuffer, _idSelf: number, _notify = false): void {
    later('KuangBattleMgr.SetOneBattleInfo');
  }

  parseGuildCaptures(_buf: InBuffer): void {
    later('KuangBattleMgr.parseGuildCaptures');
  }

  parsePersonalOreVein(_buf: InBuffer): void {
    later('KuangBattleMgr.parsePersonalOreVein');
  }

  parseRandAdds(_buf: InBuffer): void {
    later('KuangBattleMgr.parseRandAdds');
  }

  parseUserOreVein(_buf: InBuffer): void {
    later('KuangBattleMgr.parseUserOreVein');
  }
}
