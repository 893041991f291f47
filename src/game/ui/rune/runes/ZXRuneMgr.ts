import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';
import type { RuneInfo } from './RuneInfo';

export class ZXRuneMgr {
  static get Ins(): ZXRuneMgr {
    return singleton(this);
  }

  RuneInheritRet(_buf: InBuffer): void {
    later('ZXRuneMgr.RuneInheritRet');
  }

  RuneSellRet(_buf: InBuffer): void {
    later('ZXRuneMgr.RuneSellRet');
  }

  RuneWashRet(_buf: InBuffer): void {
    later('ZXRuneMgr.RuneWashRet');
  }

  SetRecastRune(_buf: InBuffer): void {
    later('ZXRuneMgr.SetRecastRune');
  }

  parseUserRuneDel(_buf: InBuffer): void {
    later('ZXRuneMgr.parseUserRuneDel');
  }

  parseUserRuneList(_buf: InBuffer): void {
    later('ZXRuneMgr.parseUserRuneList');
  }

  parseUserRuneNew(_buf: InBuffer): void {
    later('ZXRuneMgr.parseUserRuneNew');
  }

  parseUserRuneUpdate(_buf: InBuffer): void {
    later('ZXRuneMgr.parseUserRuneUpdate');
  }

  GetRuneNum(_itemType: number): number {
    later('ZXRuneMgr.GetRuneNum');
    return 0;
  }

  GetRuneInfo(_idRune: number): RuneInfo | undefined {
    later('ZXRuneMgr.GetRuneInfo');
    return undefined;
  }

  /** Those that nobody wears. */
  GetFreeRuneList(): RuneInfo[] {
    later('ZXRuneMgr.GetFreeRuneList');
    return [];
  }
}
