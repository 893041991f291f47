import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class HBdropMgr {
  static get Ins(): HBdropMgr {
    return singleton(this);
  }

  /** The envelope that the player is opening. */
  get CurNeedOpenHb(): { idRedPackage: number } | undefined {
    later('HBdropMgr.CurNeedOpenHb');
    return undefined;
  }

  ClearItemId(): void {
    later('HBdropMgr.ClearItemId');
  }

  NotifyAddNum(): void {
    later('HBdropMgr.NotifyAddNum');
  }

  parseDeleteRedPackageData(_buf: InBuffer): void {
    later('HBdropMgr.parseDeleteRedPackageData');
  }

  parseRedPackageGetListData(_buf: InBuffer): void {
    later('HBdropMgr.parseRedPackageGetListData');
  }

  parseRedPackageHistoryData(_buf: InBuffer): void {
    later('HBdropMgr.parseRedPackageHistoryData');
  }

  parseRedPackageInfoData(_buf: InBuffer): void {
    later('HBdropMgr.parseRedPackageInfoData');
  }

  parseRedPackageListData(_buf: InBuffer): void {
    later('HBdropMgr.parseRedPackageListData');
  }

  parseUpdateRedPackageData(_buf: InBuffer): void {
    later('HBdropMgr.parseUpdateRedPackageData');
  }

  GetRedPackageCanGet(): readonly unknown[] {
    later('HBdropMgr.GetRedPackageCanGet');
    return [];
  }

  GetPlayParam(): boolean {
    later('HBdropMgr.GetPlayParam');
    return false;
  }

  CheckHB(): boolean {
    later('HBdropMgr.CheckHB');
    return false;
  }
}
