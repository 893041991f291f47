import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXGuildMgr {
  static get Ins(): ZXGuildMgr {
    return singleton(this);
  }

  /** How many red packages of the guild are finished; -1 before the server was asked. */
  mRPOverNum = -1;

  OnLoginEnd(): void {
    later('ZXGuildMgr.OnLoginEnd');
  }

  ExitGuild(): void {
    later('ZXGuildMgr.ExitGuild');
  }

  UpdateSkill(_attribute: number, _value: number): void {
    later('ZXGuildMgr.UpdateSkill');
  }

  GetGuildList(): unknown[] {
    later('ZXGuildMgr.GetGuildList');
    return [];
  }

  GetMemberList(): unknown[] {
    later('ZXGuildMgr.GetMemberList');
    return [];
  }

  GetJoinList(): { idTarget: number }[] {
    later('ZXGuildMgr.GetJoinList');
    return [];
  }

  GetGuildLogList(): unknown[] {
    later('ZXGuildMgr.GetGuildLogList');
    return [];
  }

  parseRedPackageInfo(_buf: InBuffer, _notify = true): { idRedPackage: number } {
    later('ZXGuildMgr.parseRedPackageInfo');
    return { idRedPackage: 0 };
  }

  parseGuildListInfo(_buf: InBuffer): void {
    later('ZXGuildMgr.parseGuildListInfo');
  }

  parseJoinListInfo(_buf: InBuffer): void {
    later('ZXGuildMgr.parseJoinListInfo');
  }

  parseLogListInfo(_buf: InBuffer): void {
    later('ZXGuildMgr.parseLogListInfo');
  }

  parseMemberListInfo(_buf: InBuffer): void {
    later('ZXGuildMgr.parseMemberListInfo');
  }

  parseMyGuildInfo(_buf: InBuffer): void {
    later('ZXGuildMgr.parseMyGuildInfo');
  }

  parseRedPackageLog(_buf: InBuffer): void {
    later('ZXGuildMgr.parseRedPackageLog');
  }

  parseRedPackageLogList(_buf: InBuffer): void {
    later('ZXGuildMgr.parseRedPackageLogList');
  }

  GetMyGuildInfo(): { idGuild: number; guildName: string; totalDevote: number; todayPoint: number; job: number; lev: number } | undefined {
    later('ZXGuildMgr.GetMyGuildInfo');
    return undefined;
  }

  CreateJoinGuildList(): void {
    later('ZXGuildMgr.CreateJoinGuildList');
  }

  ReloginClearData(): void {
    this.mRPOverNum = -1;
  }
}
