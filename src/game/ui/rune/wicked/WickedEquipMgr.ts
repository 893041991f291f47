import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';
import type { WickedEquipInfo } from './WickedEquipInfo';

export class WickedEquipMgr {
  static get Ins(): WickedEquipMgr {
    return singleton(this);
  }

  parseEquipAdd(_buf: InBuffer): void {
    later('WickedEquipMgr.parseEquipAdd');
  }

  parseEquipAddList(_buf: InBuffer): void {
    later('WickedEquipMgr.parseEquipAddList');
  }

  parseMakeInfo(_buf: InBuffer): void {
    later('WickedEquipMgr.parseMakeInfo');
  }

  parseMakeInfoList(_buf: InBuffer): void {
    later('WickedEquipMgr.parseMakeInfoList');
  }

  parseRecipeInfo(_buf: InBuffer): void {
    later('WickedEquipMgr.parseRecipeInfo');
  }

  parseRecipeInfoList(_buf: InBuffer): void {
    later('WickedEquipMgr.parseRecipeInfoList');
  }

  parseEquipDel(_id: number): void {
    later('WickedEquipMgr.parseEquipDel');
  }

  parseEquipOwner(_id: number, _owner: number): void {
    later('WickedEquipMgr.parseEquipOwner');
  }

  GetWEInfo(_idEquip: number): WickedEquipInfo | undefined {
    later('WickedEquipMgr.GetWEInfo');
    return undefined;
  }

  GetHistoryAllEquipDic(): ReadonlyMap<number, unknown> {
    later('WickedEquipMgr.GetHistoryAllEquipDic');
    return new Map();
  }

  /** The player may only keep it for a while. */
  GetIsTimerEquip(_id: number): boolean {
    later('WickedEquipMgr.GetIsTimerEquip');
    return false;
  }

  /** What nobody wears and what does not expire. */
  GetBagWEInfo(): WickedEquipInfo[] {
    later('WickedEquipMgr.GetBagWEInfo');
    return [];
  }

  GetBagMaxNum(): number {
    later('WickedEquipMgr.GetBagMaxNum');
    return 0;
  }

  GetBagFreeNum(): number {
    later('WickedEquipMgr.GetBagFreeNum');
    return 0;
  }
}
