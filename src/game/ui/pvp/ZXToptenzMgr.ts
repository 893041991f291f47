import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

interface ToptenzUserInfo {
  readonly idRole: number;
  readonly name: string;
  readonly lookface: number;
  readonly qua: number;
  readonly avatarUrl: string;
}

interface ToptenzData {
  readonly myPos: number;
  /** By position, from 1. */
  readonly allTUInfo: ReadonlyMap<number, ToptenzUserInfo>;
}

export class ZXToptenzMgr {
  static get Ins(): ZXToptenzMgr {
    return singleton(this);
  }

  parseToptenzInfoEnd(): void {
    later('ZXToptenzMgr.parseToptenzInfoEnd');
  }

  parseToptenzGuild(_buf: InBuffer): void {
    later('ZXToptenzMgr.parseToptenzGuild');
  }

  parseToptenzInfoRobot(_buf: InBuffer): void {
    later('ZXToptenzMgr.parseToptenzInfoRobot');
  }

  parseToptenzInfoStart(_buf: InBuffer): void {
    later('ZXToptenzMgr.parseToptenzInfoStart');
  }

  parseToptenzInfoUser(_buf: InBuffer): void {
    later('ZXToptenzMgr.parseToptenzInfoUser');
  }

  parseToptenzVal(_buf: InBuffer): void {
    later('ZXToptenzMgr.parseToptenzVal');
  }

  parseUserPos(_buf: InBuffer): void {
    later('ZXToptenzMgr.parseUserPos');
  }

  /** Asks for a part of a ranking that is not known, or is `force`d. */
  UpdateData(_topType: number, _from = 0, _to = 19, _force = false): void {
    later('ZXToptenzMgr.UpdateData');
  }

  GetTData(_topType: number): ToptenzData | undefined {
    later('ZXToptenzMgr.GetTData');
    return undefined;
  }

  /** What the player has in a ranking. */
  GetMyVal(_topType: number): number {
    later('ZXToptenzMgr.GetMyVal');
    return 0;
  }

  /** The player's place in a ranking, from 1; 0 for none. */
  GetMyPos(_topType: number): number {
    later('ZXToptenzMgr.GetMyPos');
    return 0;
  }

  GetTUInfo(_topType: number, _place: number): { readonly idRole: number; readonly name: string; readonly val: number } | undefined {
    later('ZXToptenzMgr.GetTUInfo');
    return undefined;
  }

  /** The lowest value of each place. */
  GetToptenzVal(_topType: number): readonly number[] {
    later('ZXToptenzMgr.GetToptenzVal');
    return [];
  }
}
