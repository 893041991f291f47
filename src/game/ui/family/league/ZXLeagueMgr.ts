import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ItemBase } from '#game/data/ItemBase';
import type { InBuffer } from '#wire/InBuffer';

export class ZXLeagueMgr {
  static get Ins(): ZXLeagueMgr {
    return singleton(this);
  }

  parseActPoint(_buf: InBuffer): void {
    later('ZXLeagueMgr.parseActPoint');
  }

  parseBossInfo(_buf: InBuffer): void {
    later('ZXLeagueMgr.parseBossInfo');
  }

  parseDepotList(_buf: InBuffer): void {
    later('ZXLeagueMgr.parseDepotList');
  }

  parseDepotRechange(_buf: InBuffer): void {
    later('ZXLeagueMgr.parseDepotRechange');
  }

  parseLeaderNotify(_buf: InBuffer): void {
    later('ZXLeagueMgr.parseLeaderNotify');
  }

  parseLeagueInfo(_buf: InBuffer): void {
    later('ZXLeagueMgr.parseLeagueInfo');
  }

  parseLeagueMemberInfo(_buf: InBuffer): void {
    later('ZXLeagueMgr.parseLeagueMemberInfo');
  }

  parseLeagueUserInfo(_buf: InBuffer): void {
    later('ZXLeagueMgr.parseLeagueUserInfo');
  }

  parseMapInfo(_buf: InBuffer): void {
    later('ZXLeagueMgr.parseMapInfo');
  }

  parseMapPassInfo(_buf: InBuffer): void {
    later('ZXLeagueMgr.parseMapPassInfo');
  }

  parseUserActPoint(_buf: InBuffer): void {
    later('ZXLeagueMgr.parseUserActPoint');
  }

  /** The player's family. */
  GetLeagueInfo(): { readonly nLev: number; readonly name: string } | undefined {
    later('ZXLeagueMgr.GetLeagueInfo');
    return undefined;
  }

  /** The player's place in his family. */
  GetLeagueUserInfo(): { readonly medalLev: number } | undefined {
    later('ZXLeagueMgr.GetLeagueUserInfo');
    return undefined;
  }

  get LeagueLev(): number {
    later('ZXLeagueMgr.LeagueLev');
    return 0;
  }

  GetLeagueItem(): readonly ItemBase[] {
    later('ZXLeagueMgr.GetLeagueItem');
    return [];
  }

  /** The boss as it was before the battle. */
  GetLeagueBossPreBattle(): { readonly isDead: boolean } | undefined {
    later('ZXLeagueMgr.GetLeagueBossPreBattle');
    return undefined;
  }

  get JoinLeague(): boolean {
    later('ZXLeagueMgr.JoinLeague');
    return false;
  }

  /** The box that a stage of the family has reached. */
  GetLeagueBoxCanGet(_stage: number): { readonly sk_league_lev: number } | undefined {
    later('ZXLeagueMgr.GetLeagueBoxCanGet');
    return undefined;
  }

  /** The player's own part in a stage. */
  GetLeagueUserActPoint(_stage: number): { readonly point: number } | undefined {
    later('ZXLeagueMgr.GetLeagueUserActPoint');
    return undefined;
  }

  /** Milliseconds until families get to a level. */
  GetLeagueLevUpLeftTime(_level: number): number {
    later('ZXLeagueMgr.GetLeagueLevUpLeftTime');
    return 0;
  }
}
