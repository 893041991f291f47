import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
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
}
