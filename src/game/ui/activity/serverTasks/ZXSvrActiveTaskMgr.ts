import { errorTip_strGet } from '#core/base/tips';
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXSvrActiveTaskMgr {
  static get Ins(): ZXSvrActiveTaskMgr {
    return singleton(this);
  }

  parseSvrActiveTaskInfo(_buf: InBuffer): void {
    later('ZXSvrActiveTaskMgr.parseSvrActiveTaskInfo');
  }

  parseSvrActiveTaskList(_buf: InBuffer): void {
    later('ZXSvrActiveTaskMgr.parseSvrActiveTaskList');
  }

  parseSvrActiveTaskLogList(_buf: InBuffer): void {
    later('ZXSvrActiveTaskMgr.parseSvrActiveTaskLogList');
  }

  parseUserSvrActiveTaskList(_buf: InBuffer): void {
    later('ZXSvrActiveTaskMgr.parseUserSvrActiveTaskList');
  }

  /** Two kinds of weeks take turns; 0 before the server has told. */
  ODD_OR_EVEN_WEEK = 0;

  /** Leads to what the server's players do together. */
  GoFunc(_task: number): void {
    later('ZXSvrActiveTaskMgr.GoFunc');
    errorTip_strGet(510000386);
  }

  TaskOver(_task: number): boolean {
    later('ZXSvrActiveTaskMgr.TaskOver');
    return false;
  }
}
