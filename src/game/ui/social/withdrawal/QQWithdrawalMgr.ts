import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class QQWithdrawalMgr {
  static get Ins(): QQWithdrawalMgr {
    return singleton(this);
  }

  parseQQActRedpackQueryBalanceRet(_buf: InBuffer): void {
    later('QQWithdrawalMgr.parseQQActRedpackQueryBalanceRet');
  }

  parseQQTaskInfo(_buf: InBuffer): void {
    later('QQWithdrawalMgr.parseQQTaskInfo');
  }

  parseQQTaskList(_buf: InBuffer): void {
    later('QQWithdrawalMgr.parseQQTaskList');
  }

  parseQQTaskQueryGetRedPackNum(_buf: InBuffer): void {
    later('QQWithdrawalMgr.parseQQTaskQueryGetRedPackNum');
  }

  parseQQTaskWithdrawalList(_buf: InBuffer): void {
    later('QQWithdrawalMgr.parseQQTaskWithdrawalList');
  }

  GetTaskInfo(_task: number): { readonly nStatus: number } | undefined {
    later('QQWithdrawalMgr.GetTaskInfo');
    return undefined;
  }

  OnCouponsReq(): void {
    later('QQWithdrawalMgr.OnCouponsReq');
  }
}
