import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZxActNpcGiftMgr {
  static get Ins(): ZxActNpcGiftMgr {
    return singleton(this);
  }

  parseNpcGiftInfo(_buf: InBuffer): void {
    later('ZxActNpcGiftMgr.parseNpcGiftInfo');
  }

  parseRedPackageInfo(_buf: InBuffer): void {
    later('ZxActNpcGiftMgr.parseRedPackageInfo');
  }

  parseRedPackageUserInfo(_buf: InBuffer): void {
    later('ZxActNpcGiftMgr.parseRedPackageUserInfo');
  }

  /** The round of packets that falls from the sky. */
  GetRedPackagenfo(): { readonly nType: number; readonly nEndTimeStamep: number } | undefined {
    later('ZxActNpcGiftMgr.GetRedPackagenfo');
    return undefined;
  }

  GetRedPackageUserInfo(): object | undefined {
    later('ZxActNpcGiftMgr.GetRedPackageUserInfo');
    return undefined;
  }

  GetRedPackage(): boolean {
    later('ZxActNpcGiftMgr.GetRedPackage');
    return false;
  }

  /** The visitor who brings gifts, and how many he has given away. */
  GetNpcInfo(): { readonly u32NpcId: number; readonly u32RecvNum: number } | undefined {
    later('ZxActNpcGiftMgr.GetNpcInfo');
    return undefined;
  }
}
