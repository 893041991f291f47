import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZxGodAreaMgr {
  static get Ins(): ZxGodAreaMgr {
    return singleton(this);
  }

  parseGodAreaInfo(_buf: InBuffer): void {
    later('ZxGodAreaMgr.parseGodAreaInfo');
  }

  parseGodAreaList(_buf: InBuffer): void {
    later('ZxGodAreaMgr.parseGodAreaList');
  }

  MasterLev(_theme: number): number {
    later('ZxGodAreaMgr.MasterLev');
    return 0;
  }

  IsAllActMaster(_theme: number): boolean {
    later('ZxGodAreaMgr.IsAllActMaster');
    return false;
  }

  GetWearSaint(_idCard: number): { readonly nSkinType: number } | undefined {
    later('ZxGodAreaMgr.GetWearSaint');
    return undefined;
  }
}
