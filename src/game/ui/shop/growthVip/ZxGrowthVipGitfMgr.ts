import { singleton } from '#core/host/singleton';
import { readRecord } from '#wire/codec';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgVD';

/** Which of today's two gifts the player has received. 0 means "not yet". */
export interface GrowthVipGiftInfo {
  readonly nFreeRecv: number;
  readonly nMonthCardRecv: number;
}

/** The daily gifts of the growth VIP. The server resets them each day. */
export class ZxGrowthVipGitfMgr {
  static get Ins(): ZxGrowthVipGitfMgr {
    return singleton(this);
  }

  private record?: GrowthVipGiftInfo;

  /** Undefined until the server has sent them. */
  GetVipGiftInfo(): GrowthVipGiftInfo | undefined {
    return this.record;
  }

  parseGiftInfo(buf: InBuffer): void {
    this.record = readRecord(buf, wire.GrowthVipGiftInfo);
  }

  ReloginClearData(): void {
    this.record = undefined;
  }
}
