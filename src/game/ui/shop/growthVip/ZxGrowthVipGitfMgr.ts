import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZxGrowthVipGitfMgr {
  static get Ins(): ZxGrowthVipGitfMgr {
    return singleton(this);
  }

  parseGiftInfo(_buf: InBuffer): void {
    later('ZxGrowthVipGitfMgr.parseGiftInfo');
  }
}
