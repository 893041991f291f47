import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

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

  GetTData(_topType: number): { readonly myPos: number } | undefined {
    later('ZXToptenzMgr.GetTData');
    return undefined;
  }
}
