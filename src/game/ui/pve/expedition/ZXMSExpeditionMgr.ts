import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';
import type { UserMsExpeditionInfo } from './UserMsExpeditionInfo';

export class ZXMSExpeditionMgr {
  static get Ins(): ZXMSExpeditionMgr {
    return singleton(this);
  }

  parseLoanCardList(_buf: InBuffer): void {
    later('ZXMSExpeditionMgr.parseLoanCardList');
  }

  parseUserExpeditionCard(_buf: InBuffer): void {
    later('ZXMSExpeditionMgr.parseUserExpeditionCard');
  }

  parseUserMSLoanCardInfo(_buf: InBuffer): void {
    later('ZXMSExpeditionMgr.parseUserMSLoanCardInfo');
  }

  parseUserMsExpeditionInfo(_buf: InBuffer): void {
    later('ZXMSExpeditionMgr.parseUserMsExpeditionInfo');
  }

  parseUserMsExpeditionList(_buf: InBuffer): void {
    later('ZXMSExpeditionMgr.parseUserMsExpeditionList');
  }

  /** 1 easy, 2 hard. */
  GetUserInfo(_difficulty: number): UserMsExpeditionInfo | undefined {
    later('ZXMSExpeditionMgr.GetUserInfo');
    return undefined;
  }

  /** Difficulty 0 is the chosen one. */
  checkIsOp(_tip = false, _difficulty = 0): boolean {
    later('ZXMSExpeditionMgr.checkIsOp');
    return false;
  }

  /** The function of a difficulty. */
  GetWayType(_rank: number): number {
    later('ZXMSExpeditionMgr.GetWayType');
    return 0;
  }

  GetRankType(): number {
    later('ZXMSExpeditionMgr.GetRankType');
    return 0;
  }

  GetBtlType(_rank: number): number {
    later('ZXMSExpeditionMgr.GetBtlType');
    return 0;
  }
}
