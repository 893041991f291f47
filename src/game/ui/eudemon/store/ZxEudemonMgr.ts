import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';
import type { EudemonInfo } from './EudemonInfo';

export class ZxEudemonMgr {
  static get Ins(): ZxEudemonMgr {
    return singleton(this);
  }

  parseEudemonInfo(_buf: InBuffer, _owned = true): number {
    later('ZxEudemonMgr.parseEudemonInfo');
    return 0;
  }

  parseDelEudemon(_buf: InBuffer): void {
    later('ZxEudemonMgr.parseDelEudemon');
  }

  parseDelEudemonHatch(_buf: InBuffer): void {
    later('ZxEudemonMgr.parseDelEudemonHatch');
  }

  parseEudemonBroad(_buf: InBuffer): void {
    later('ZxEudemonMgr.parseEudemonBroad');
  }

  parseEudemonHatch(_buf: InBuffer): void {
    later('ZxEudemonMgr.parseEudemonHatch');
  }

  parseEudemonHatchList(_buf: InBuffer): void {
    later('ZxEudemonMgr.parseEudemonHatchList');
  }

  parseEudemonList(_buf: InBuffer): void {
    later('ZxEudemonMgr.parseEudemonList');
  }

  /** All that the player has, by their ids. */
  GetEudemonObj(): ReadonlyMap<number, EudemonInfo> {
    later('ZxEudemonMgr.GetEudemonObj');
    return new Map();
  }

  /** Those in the main formation. */
  GetEudemonInBattle(): readonly EudemonInfo[] {
    later('ZxEudemonMgr.GetEudemonInBattle');
    return [];
  }

  /** The egg in a slot, from 1 to 6, with the second at which it hatches. */
  GetHatchByPos(_slot: number): { readonly nEndTime: number } | undefined {
    later('ZxEudemonMgr.GetHatchByPos');
    return undefined;
  }

  GetEudemonByID(_id: number): EudemonInfo | undefined {
    later('ZxEudemonMgr.GetEudemonByID');
    return undefined;
  }

  /** One to show of a type that the player may not have. */
  GetPreEudemonByTypeID(_type: number): EudemonInfo | undefined {
    later('ZxEudemonMgr.GetPreEudemonByTypeID');
    return undefined;
  }

  /** Those of a type that the player has; with an id, only that one. */
  GetEudemonByItemType(_type: number, _id = 0): EudemonInfo[] {
    later('ZxEudemonMgr.GetEudemonByItemType');
    return [];
  }
}
