import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

interface ServerBattleUser {
  readonly nLookface: number;
  readonly nLookfaceFrame: number;
  readonly szName: string;
  readonly nGrowthVip: number;
}

export class ServerBattleMgr {
  static get Ins(): ServerBattleMgr {
    return singleton(this);
  }

  parseCardBrief(_buf: InBuffer): void {
    later('ServerBattleMgr.parseCardBrief');
  }

  parseGroupInfoList(_buf: InBuffer): void {
    later('ServerBattleMgr.parseGroupInfoList');
  }

  parseGuessCount(_buf: InBuffer): void {
    later('ServerBattleMgr.parseGuessCount');
  }

  parseGuessItemNum(_buf: InBuffer): void {
    later('ServerBattleMgr.parseGuessItemNum');
  }

  parsePosInfo(_buf: InBuffer): void {
    later('ServerBattleMgr.parsePosInfo');
  }

  parsePosLog(_buf: InBuffer): void {
    later('ServerBattleMgr.parsePosLog');
  }

  parseSkillInfo(_buf: InBuffer): void {
    later('ServerBattleMgr.parseSkillInfo');
  }

  parseSvrToptenz(_buf: InBuffer): void {
    later('ServerBattleMgr.parseSvrToptenz');
  }

  parseUserGuess(_buf: InBuffer): void {
    later('ServerBattleMgr.parseUserGuess');
  }

  parseUserInfo(_buf: InBuffer): void {
    later('ServerBattleMgr.parseUserInfo');
  }

  GetSelfInfo(): { readonly nSvrID: number; readonly allCard: readonly number[] } | undefined {
    later('ServerBattleMgr.GetSelfInfo');
    return undefined;
  }

  parseUserSelfInfo(_buf: InBuffer): void {
    later('ServerBattleMgr.parseUserSelfInfo');
  }

  GetUserInfo(_idUser: number): ServerBattleUser | undefined {
    later('ServerBattleMgr.GetUserInfo');
    return undefined;
  }

  StartProcess(): void {
    later('ServerBattleMgr.StartProcess');
  }
}
