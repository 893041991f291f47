import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

interface GuildFort {
  readonly nFortId: number;
  readonly HP: number;
  readonly HP2: number;
}

export class ZXGuildBattleMgr {
  static get Ins(): ZXGuildBattleMgr {
    return singleton(this);
  }

  parseClearGuildBattleCDRet(_buf: InBuffer): void {
    later('ZXGuildBattleMgr.parseClearGuildBattleCDRet');
  }

  parseEvilDragonInfo(_buf: InBuffer): void {
    later('ZXGuildBattleMgr.parseEvilDragonInfo');
  }

  parseEvilDragonInfoList(_buf: InBuffer): void {
    later('ZXGuildBattleMgr.parseEvilDragonInfoList');
  }

  parseGuildBattleForts(_buf: InBuffer): void {
    later('ZXGuildBattleMgr.parseGuildBattleForts');
  }

  parseGuildBattleGroupLogList(_buf: InBuffer): void {
    later('ZXGuildBattleMgr.parseGuildBattleGroupLogList');
  }

  parseGuildBattleInfo(_buf: InBuffer): void {
    later('ZXGuildBattleMgr.parseGuildBattleInfo');
  }

  parseGuildBattleLog(_buf: InBuffer): void {
    later('ZXGuildBattleMgr.parseGuildBattleLog');
  }

  parseUnJoin(_buf: InBuffer): void {
    later('ZXGuildBattleMgr.parseUnJoin');
  }

  parseUpdateGuildBattleFort(_buf: InBuffer): void {
    later('ZXGuildBattleMgr.parseUpdateGuildBattleFort');
  }

  parseUserGuildBattleInfo(_buf: InBuffer): void {
    later('ZXGuildBattleMgr.parseUserGuildBattleInfo');
  }

  parseUserInfo(_buf: InBuffer): void {
    later('ZXGuildBattleMgr.parseUserInfo');
  }

  GetTimeState(_extended = false): number {
    later('ZXGuildBattleMgr.GetTimeState');
    return 0;
  }

  /** The fort that was attacked last, as it was before. */
  GetLastFort(): GuildFort | undefined {
    later('ZXGuildBattleMgr.GetLastFort');
    return undefined;
  }

  GetFortRole(_fort: number): GuildFort | undefined {
    later('ZXGuildBattleMgr.GetFortRole');
    return undefined;
  }

  GetMyFort(): GuildFort | undefined {
    later('ZXGuildBattleMgr.GetMyFort');
    return undefined;
  }

  GetUserInfo(): { readonly dragonLeftAtkNum: number } | undefined {
    later('ZXGuildBattleMgr.GetUserInfo');
    return undefined;
  }

  GetDragonInfoAll(): ReadonlyMap<number, { readonly nCurHp: number }> {
    later('ZXGuildBattleMgr.GetDragonInfoAll');
    return new Map();
  }
}
