import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXPKCSMgr {
  static get Ins(): ZXPKCSMgr {
    return singleton(this);
  }

  parseSeasonInfo(_buf: InBuffer): void {
    later('ZXPKCSMgr.parseSeasonInfo');
  }

  parseUsreInfo(_buf: InBuffer): void {
    later('ZXPKCSMgr.parseUsreInfo');
  }

  /** The running season; 0 for none. */
  GetSeason(): number {
    later('ZXPKCSMgr.GetSeason');
    return 0;
  }

  CheckRankUp(): void {
    later('ZXPKCSMgr.CheckRankUp');
  }

  GetUserInfo(): { readonly nScore: number } | undefined {
    later('ZXPKCSMgr.GetUserInfo');
    return undefined;
  }

  /** Points for beating somebody. */
  GetTargetScore(_target: number): number {
    later('ZXPKCSMgr.GetTargetScore');
    return 0;
  }
}
