import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { useCrystal } from '#game/model/CardInfo';
import type { InBuffer } from '#wire/InBuffer';

export class ZxCrystalSlotMgr {
  static get Ins(): ZxCrystalSlotMgr {
    return singleton(this);
  }

  parseActivateCrystalRet(_buf: InBuffer): void {
    later('ZxCrystalSlotMgr.parseActivateCrystalRet');
  }

  parseCrystalInfo(_buf: InBuffer): void {
    later('ZxCrystalSlotMgr.parseCrystalInfo');
  }

  parseCrystalSlotInfo(_buf: InBuffer): void {
    later('ZxCrystalSlotMgr.parseCrystalSlotInfo');
  }

  parseCrystalSlotInfoList(_buf: InBuffer): void {
    later('ZxCrystalSlotMgr.parseCrystalSlotInfoList');
  }

  parseCrystalSlotRet(_buf: InBuffer): void {
    later('ZxCrystalSlotMgr.parseCrystalSlotRet');
  }

  parseSpeedupCrystalSlotRet(_buf: InBuffer): void {
    later('ZxCrystalSlotMgr.parseSpeedupCrystalSlotRet');
  }

  CrystalLev = 0;

  GetCrystalSlotInfoByIdCard(_idCard: number): object | undefined {
    later('ZxCrystalSlotMgr.GetCrystalSlotInfoByIdCard');
    return undefined;
  }

  get IsActivate(): boolean {
    later('ZxCrystalSlotMgr.IsActivate');
    return false;
  }

  IsIntSlot(_idCard: number): boolean {
    later('ZxCrystalSlotMgr.IsIntSlot');
    return false;
  }

  GetCrystalSlotInfoByPos(_pos: number): { readonly idCard: number } | undefined {
    later('ZxCrystalSlotMgr.GetCrystalSlotInfoByPos');
    return undefined;
  }
}

useCrystal((idCard) => {
  const crystal = ZxCrystalSlotMgr.Ins;
  return crystal.GetCrystalSlotInfoByIdCard(idCard) ? crystal.CrystalLev : 0;
});
