import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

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
}
