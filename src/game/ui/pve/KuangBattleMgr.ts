/*
 * Offers one shared object for ore battles that takes in server data and answers questions about
 * it. The methods that take a buffer pass their own name to `later` and do not read from it, so
 * the read position stays where the caller left it. The getters answer with fixed values, and
 * `mStoneMap` starts empty and is not filled here.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class KuangBattleMgr {
  static get Ins(): KuangBattleMgr {
    return singleton(this);
  }

  /** The place in the middle of an area. */
  readonly mMidPos = 5;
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

  /**
   * The answer is `undefined`, so a caller must cope with a player who has no place.
   */
  GetMyKuangInfo(): { group: number; pos: number } | undefined {
    later('KuangBattleMgr.GetMyKuangInfo');
    return undefined;
  }

  getPersonInfo(): object | undefined {
    later('KuangBattleMgr.getPersonInfo');
    return undefined;
  }

  GetIsHaveHelper(_group: number, _index: number, _pos: number): boolean {
    later('KuangBattleMgr.GetIsHaveHelper');
    return false;
  }

  SetLastHpPercent(_group: number, _pos: number): void {
    later('KuangBattleMgr.SetLastHpPercent');
  }
}
